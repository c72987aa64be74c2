namespace Skirmora.Game;

/// <summary>Something that a bot does on its feet. Whatever it was striking at, it leaves off.</summary>
public abstract class MoveTask : ActionTask<CharacterControl>
{
    /// <summary>0.5 walks, 1 runs.</summary>
    public Variable<float> speed = 1;

    /// <summary>From here on it counts as there.</summary>
    public Variable<float> keepDistance = 0.1f;

    protected CharacterNavMeshHelper Feet => agent.Components.NavMesh;

    protected bool HasArrived =>
        !Feet.Agent.PathPending && Feet.Agent.RemainingDistance <= Feet.Agent.StoppingDistance + keepDistance.Value;

    private Vector3? destination;

    protected void HeadFor(Vector3 place)
    {
        if (place == destination) return;
        destination = place;
        Feet.Agent.SetDestination(place);
    }

    protected void Go()
    {
        agent.Components.Animator.ActionSwitch = false;
        agent.Components.Animator.Speed = speed.Value;
    }

    /// <summary>The next task may have chosen another way already.</summary>
    protected override void OnStop()
    {
        if (Feet.Agent.Destination == destination) Feet.Agent.ResetPath();
        destination = null;
    }
}

/// <summary>Runs after somebody until a skill reaches that far.</summary>
public sealed class SeekCharacterControl : MoveTask
{
    public required Variable<CharacterControl> target;
    public required SkillDataCategory skillCategory;

    /// <summary>Seconds after which it gives up.</summary>
    public Variable<float> patience = float.PositiveInfinity;

    private double end;

    protected override void OnStart() => end = Time.Now + patience.Value;

    protected override BehaviourStatus OnUpdate()
    {
        if (!Feet.IsValid || !target.Value.Exists() || !target.Value.IsAlive || Time.Now > end) return BehaviourStatus.Failure;
        if (agent.Behaviours[skillCategory] is not SkillActive skill) return BehaviourStatus.Failure;

        Vector3 place = target.Value.transform.Position;
        if (Vector3.Distance(agent.transform.Position, place) < skill.Range + keepDistance.Value) return BehaviourStatus.Success;
        HeadFor(place);
        Go();
        return BehaviourStatus.Running;
    }
}

public sealed class SeekItemBundle : MoveTask
{
    public required Variable<ItemBundleControl> bundle;

    protected override void OnStart()
    {
        if (Feet.IsValid && bundle.Value.Exists()) HeadFor(bundle.Value.transform.Position);
    }

    protected override BehaviourStatus OnUpdate()
    {
        if (!Feet.IsValid || !bundle.Value.Exists() || !bundle.Value.IsActive) return BehaviourStatus.Failure;
        Go();
        return HasArrived ? BehaviourStatus.Success : BehaviourStatus.Running;
    }
}

/// <summary>Walks somewhere, and then somewhere else.</summary>
public sealed class Wander_modif : MoveTask
{
    public Variable<float> minWanderDistance = 5, maxWanderDistance = 20;
    public bool repeat = true;

    public Wander_modif() => speed = 4;

    protected override void OnStart()
    {
        if (Feet.IsValid) Wander();
    }

    protected override BehaviourStatus OnUpdate()
    {
        if (!Feet.IsValid || !HasArrived) return BehaviourStatus.Running;
        if (!repeat) return BehaviourStatus.Success;
        Wander();
        return BehaviourStatus.Running;
    }

    /// <summary>The distance counts before the ground is looked for, so a step can turn out shorter.</summary>
    private void Wander()
    {
        float max = MathF.Max(maxWanderDistance.Value, 0.01f), min = Math.Clamp(minWanderDistance.Value, 0.01f, max);
        Vector3 step = default;
        for (int tries = 0; step.LengthSquared() < min && tries < 64; tries++) step = RandomUtility.InsideUnitSphere() * max;
        if (Navigation.Nearest(agent.transform.Position + step) is { } place) HeadFor(place);
        Go();
    }
}

/// <summary>Runs to a place that another task has chosen, and forgets it there.</summary>
public sealed class SeekPlace : MoveTask
{
    public required Variable<Vector3?> place;

    /// <summary>Seconds after which it thinks of something else.</summary>
    public Variable<float> patience = 8;

    private double end;

    /// <summary>Near enough: whoever runs fast would circle around the point itself.</summary>
    public SeekPlace() => keepDistance = 0.5f;

    protected override void OnStart()
    {
        end = Time.Now + patience.Value;
        if (Feet.IsValid && place.Value is { } there) HeadFor(there);
    }

    protected override BehaviourStatus OnUpdate()
    {
        if (!Feet.IsValid || place.Value is null) return BehaviourStatus.Failure;
        Go();
        if (!HasArrived && Time.Now < end) return BehaviourStatus.Running;
        place.Value = null;
        return BehaviourStatus.Success;
    }
}

public sealed class LookAt_modif : ActionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;

    /// <summary>Follows the target with its eyes, without end.</summary>
    public bool repeat;

    protected override BehaviourStatus OnUpdate()
    {
        if (!target.Value.Exists()) return BehaviourStatus.Failure;
        if (!agent.Property.State.IsStun) agent.transform.LookAt(target.Value.transform.Position);
        return repeat ? BehaviourStatus.Running : BehaviourStatus.Success;
    }
}

public sealed class Stop_modif : ActionTask<CharacterControl>
{
    protected override BehaviourStatus OnUpdate()
    {
        (agent.Components.Animator.ActionSwitch, agent.Components.Animator.Speed) = (false, 0);
        return BehaviourStatus.Success;
    }
}
