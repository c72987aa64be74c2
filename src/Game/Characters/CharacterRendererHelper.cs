namespace Skirmora.Game;

/// <summary>
/// Whether and how this client's player sees a character. Zombies see others only while they are revealed; humans see
/// whoever isn't hidden in a bush.
/// </summary>
public sealed class CharacterRendererHelper : CharacterComponentAgent, IHaveAppearance
{
    /// <summary>Seconds in which who was revealed goes back into the dark.</summary>
    private const float VanishTime = 0.5f;

    /// <summary>Whatever stands so near before the player's own character hides it.</summary>
    private const float ScreenReach = 3;

    /// <summary>Light on the floor around whoever is revealed.</summary>
    public required EffectRenderer aura;

    private static readonly int screens = Layer.Obstacle.ToLayerMask() | Layer.Kiosk.ToLayerMask();

    private readonly List<Renderer> renderers = [];
    private Race viewer;
    private bool isEnabled = true, isHunted;
    private Material? material;

    public bool animation_enabled { private get; set; } = true;
    public Material? animation_material { private get; set; }

    public Animator Animator => field ??= gameObject.Need<Animator>();

    /// <summary>The body as it stands and moves now; known without a window, too.</summary>
    public FigureRenderer Figure => field ??= gameObject.GetBelow<FigureRenderer>(includeInactive: true)!;

    /// <summary>Where blows land and shots leave.</summary>
    public Vector3 WeaponTip => Figure.PointOn(Bone.Weapon, Figure.figure.WeaponTip);

    /// <summary>Seconds for which the character stays revealed.</summary>
    public float ViewOverrideDuration { get; private set; }

    public bool IsVisible =>
        Control.IsMyPlayer
        || (viewer == Race.Zombie ? IsViewOverride : GetEnabled());

    /// <summary>A bush keeps the character from this client's player. Zombies hear everybody.</summary>
    public bool IsHidden => viewer == Race.Human && !IsVisible;

    /// <summary>Somebody has revealed the character, or it is out of play.</summary>
    public bool IsViewOverride
    {
        get => Animator.GetBool("View Override Switch");
        set => Reveal(value ? CharacterInteract.RevealDuration : 0);
    }

    /// <summary>What all its renderers are painted with.</summary>
    public Material? Material
    {
        get => renderers.FirstOrDefault()?.Material;
        set
        {
            if (value is null) return;
            foreach (Renderer it in renderers) it.Material = value;
        }
    }

    /// <summary>As it was last told.</summary>
    public int BushIndex => Animator.GetInteger("Bush Index");

    public int StateIndex
    {
        get => Animator.GetInteger("State Index");
        set
        {
            Animator.SetInteger("State Index", value);
            Figure.fade = 1;
        }
    }

    public Vector3 PositionOf(Foot foot)
    {
        Bone shin = foot == Foot.Left ? Bone.LeftShin : Bone.RightShin;
        return Figure.PointOn(shin, Figure.figure.Skeleton[shin] with { Y = 0 });
    }

    public Vector3 PositionOf(Bone bone) => Figure.PointOn(bone, Figure.figure.Skeleton[bone]);

    public bool GetEnabled() => renderers is [{ Enabled: true }, ..];

    /// <summary>Shows or hides all of it.</summary>
    public void SetEnabled(bool value)
    {
        foreach (Renderer it in renderers) it.Enabled = value;
    }

    /// <summary>Puts the weapon away: what the hands hold, and the renderers that are a weapon, or loose parts of a simple body.</summary>
    public void Relax()
    {
        Figure.isUnarmed = true;
        foreach (Renderer it in renderers)
            if (renderers.Count < 5 ? it is MeshRenderer : it.Name.Contains("Weapon", StringComparison.Ordinal)) it.Enabled = false;
    }

    public void Reveal(float duration)
    {
        ViewOverrideDuration = duration;
        Animator.SetBool("View Override Switch", duration > 0);
    }

    /// <inheritdoc cref="IHearCharacterClips.Leave"/>
    public void Leave(int effect) => Control.Leave(effect > 0);

    public void SetHit()
    {
        Figure.Hold(0); // the last blow may still throw it back, and this one begins anew
        Animator.SetTrigger("GetHit Trigger");
    }

    /// <param name="index">0: in the open, 1: in a bush, 2: in the local player's bush.</param>
    public void SetBush(int index) => Animator.SetInteger("Bush Index", index);

    protected override void OnCreate()
    {
        renderers.AddRange(gameObject.AllBelow<Renderer>(includeInactive: true));
        CharacterRaceData race = DataHub.Account.ActiveCharacter.Data.profile.race;
        viewer = race.enumFlag;
        bool isMine = Control.IsMyPlayer;
        Animator.SetInteger("Race Index", isMine ? 0 : (int)viewer);
        isHunted = !isMine && viewer == Race.Zombie;
        if (isMine) race.surroundings?.Instantiate(gameObject);
    }

    /// <summary>Who is out of play is always seen.</summary>
    protected override void OnFrame()
    {
        bool isOver = StateIndex != (int)State.Alive;
        if (isOver != IsViewOverride && (isOver || ViewOverrideDuration <= 0))
            Reveal(isOver ? CharacterInteract.RevealDuration : 0);
        else if (!isOver && ViewOverrideDuration > 0) ViewOverrideDuration -= Time.Delta;
        if (isHunted) aura.alpha = Figure.fade = isOver ? Figure.fade : Math.Clamp(ViewOverrideDuration / VanishTime, 0, 1);
    }

    protected override void OnLateFrame()
    {
        if (Control.IsMyPlayer) Figure.isForemost = BushIndex == 0 && !IsBehindSomething();
        if (animation_enabled != isEnabled) SetEnabled(isEnabled = animation_enabled);
        if (animation_material is not null && animation_material != material) Material = material = animation_material;
    }

    private bool IsBehindSomething() =>
        Camera.Main is { } camera && Physics.Raycast(
            transform.Position + new Vector3(0, .1f, 0), -camera.transform.Forward, ScreenReach, screens);
}
