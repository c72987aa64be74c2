namespace Skirmora.Engine;

/// <summary>
/// Flies straight, or in an arc, through everything. A trigger collider on the same object tells what it touches,
/// however fast it is.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Metres per second.</summary>
    public Vector3 velocity;

    public bool useGravity;

    internal static readonly TickList Flying = new(static it => ((Body)it).Fly());

    protected internal override void OnEnable() => Flying.Add(this);

    protected internal override void OnDisable() => Flying.Remove(this);

    private void Fly()
    {
        if (useGravity) velocity += Physics.Gravity * Time.PhysicsStep;
        if (velocity == Vector3.Zero || gameObject.IsLeaving) return;

        Vector3 way = velocity * Time.PhysicsStep;
        if (Get<Collider>() is { IsLive: true } collider) Contacts.Move(collider, way);
        else transform.Position += way;
    }
}
