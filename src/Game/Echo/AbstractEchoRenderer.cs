namespace Skirmora.Game;

/// <summary>Something that a sound or a step leaves for a while. Its object is switched off until its next turn.</summary>
public abstract class AbstractEchoRenderer : Component
{
    public bool IsActive => gameObject.ActiveSelf;

    /// <summary>When it began: the oldest make room for new ones.</summary>
    public double Timestamp { get; private set; }

    /// <summary>It is there, and hasn't begun to go.</summary>
    public abstract bool IsStaying { get; }

    public void Activate()
    {
        Timestamp = Time.SinceStart;
        gameObject.SetActive(true);
    }

    public void Deactivate() => gameObject.SetActive(false);
}

/// <summary>A picture on the floor that comes, remains and goes, as its animator has it.</summary>
public abstract class AbstractEchoSprite : AbstractEchoRenderer
{
    private const string Expand = "Echo@Expand", Recoil = "Echo@Recoil";

    /// <summary>The animator's part of the colour.</summary>
    public float alpha;

    private Color color;

    public override bool IsStaying => IsActive && !InAnimState(Recoil);

    protected Animator Animator => field ??= gameObject.Need<Animator>();

    protected SpriteRenderer Picture => field ??= gameObject.GetBelow<SpriteRenderer>(includeInactive: true)!;

    public bool InAnimState(string stateName) => Animator.GetState().Name == stateName;

    protected void Activate(Vector3 position, Quaternion rotation, Color color)
    {
        this.color = color;
        alpha = 0;
        transform.Place(position, rotation);
        Activate();
        Animator.Play(Expand);
        OnLateFrame();
    }

    protected void GoAway() => Animator.Play(Recoil);

    protected override void OnLateFrame() => Picture.color = color.WithAlpha(color.A * alpha);
}
