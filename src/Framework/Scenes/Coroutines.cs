namespace Tarnwick;

/// <summary>Waits that all routines may share: <c>yield return Coroutines.QuarterSecond;</c></summary>
public static class Coroutines
{
    public static readonly PhysicsStep FixedUpdate = PhysicsStep.Next;
    public static readonly Seconds QuarterSecond = new(.25f), HalfSecond = new(.5f), OneSecond = new(1), TwoSeconds = new(2);
}
