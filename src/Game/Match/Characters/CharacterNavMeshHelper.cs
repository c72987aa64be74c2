namespace Skirmora.Game.Match;

/// <summary>Keeps a character on the ground, and turns the computer's characters to where their way leads.</summary>
public sealed class CharacterNavMeshHelper : CharacterComponentAgent
{
    private const float TurnSpeed = 8;

    public NavigationAgent Agent => field ??= gameObject.Need<NavigationAgent>();

    public bool IsValid => Agent.IsOnNavMesh;

    /// <summary>A skill that moves the character itself takes it off the ground for so long. The dead stay off.</summary>
    public void SetEnabled(bool value) => Enabled = value && Control.IsAlive;

    public void Warp(Vector3 position) => Agent.Warp(position);

    protected override void OnEnable() => Agent.Enabled = true;

    protected override void OnDisable() => Agent.Enabled = false;

    protected override void OnFrame()
    {
        if (Property.Identity.IsMyPlayer || !Control.IsMine || !Control.IsAlive) return;
        if (!Components.Animator.IsInState("Move")) return; // nobody turns in the middle of a blow

        Vector3 way = Agent.SteeringTarget - transform.Position;
        if (way.LengthSquared() <= Agent.Radius * Agent.Radius) return;
        Quaternion ahead = Transform.Turned(MathF.Atan2(way.X, way.Z) / Space.Radians);
        transform.Rotation = Quaternion.Slerp(transform.Rotation, ahead, MathF.Min(Time.Delta * TurnSpeed, 1));
    }
}
