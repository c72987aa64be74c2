namespace Skirmora.Game;

/// <summary>Keeps a character on the ground, and turns the computer's characters to where their way leads.</summary>
public sealed class CharacterNavMeshHelper : CharacterComponentAgent
{
    private const float TurnSpeed = 8;

    /// <summary>What two characters leave between them, and how fast they give way, in metres a second.</summary>
    private const float Room = 0.9f, Yielding = 2.5f;

    private const float ArmsLength = 1.2f;

    private Vector3 before;

    public NavigationAgent Agent => field ??= gameObject.Need<NavigationAgent>();

    public bool IsValid => Agent.IsOnNavMesh;

    /// <summary>Metres a second, over the last frame.</summary>
    public Vector3 Velocity { get; private set; }

    public bool IsBesideSomebody { get; private set; }

    /// <summary>A skill that moves the character itself takes it off the ground for so long. The dead stay off.</summary>
    public void SetEnabled(bool value) => Enabled = value && Control.IsAlive;

    public void Warp(Vector3 position) => Agent.Warp(position);

    protected override void OnEnable()
    {
        Agent.Enabled = true;
        before = transform.Position;
    }

    protected override void OnDisable() => Agent.Enabled = false;

    protected override void OnFrame()
    {
        if (Time.Delta > 0) Velocity = (transform.Position - before) / Time.Delta;
        before = transform.Position;
        if (!Control.IsMine || !Control.IsAlive) return;
        if (Components.Animator.OnAnimatorMoveDelegate is null) MakeRoom();
        if (Control.IsMyPlayer) return;
        if (!Components.Animator.IsInState("Move")) return; // nobody turns in the middle of a blow

        Vector3 way = Agent.SteeringTarget - transform.Position;
        if (way.LengthSquared() <= Agent.Radius * Agent.Radius) return;
        Quaternion ahead = Transform.Turned(MathF.Atan2(way.X, way.Z) / Space.Radians);
        transform.Rotation = Quaternion.Slerp(transform.Rotation, ahead, MathF.Min(Time.Delta * TurnSpeed, 1));
    }

    /// <summary>Nobody stands in somebody else. Each client moves its own characters, and only out of the way.</summary>
    private void MakeRoom()
    {
        Vector3 here = transform.Position, step = default;
        IsBesideSomebody = false;
        foreach (CharacterControl it in Manager_Game.I.Characters)
        {
            Vector3 away = here - it.transform.Position;
            float distance = away.Length();
            if (distance >= ArmsLength || it == Control || !it.IsAlive) continue;
            IsBesideSomebody = true;
            if (distance >= Room || distance < 0.01f) continue;
            // Backwards and to the right, or two who meet in an alley would push each other for ever.
            Vector3 aside = away + new Vector3(away.Z, 0, -away.X) * 0.6f;
            step += aside / distance * MathF.Min((Room - distance) / 2, Yielding * Time.Delta);
        }
        if (step != default) Agent.NextPosition = here + step;
    }
}
