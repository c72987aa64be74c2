namespace Skirmora.Game;

public sealed class IsCharacterActive : ConditionTask<CharacterControl>
{
    protected override bool Check() => agent.IsAlive;
}

public sealed class IsMyCharacter : ConditionTask<CharacterControl>
{
    protected override bool Check() => agent.IsMyPlayer;
}

public sealed class IsPlayer : ConditionTask<CharacterControl>
{
    protected override bool Check() => agent.Property.Identity.IsPlayer;
}

public sealed class IsPhotonViewMine : ConditionTask<CharacterControl>
{
    protected override bool Check() => agent.IsMine;
}

public sealed class IsNavMeshAgentActive : ConditionTask<CharacterControl>
{
    protected override bool Check() => agent.Components.NavMesh.IsValid;
}

/// <summary>In the middle of a blow, a shot or a skill.</summary>
public sealed class IsActing : ConditionTask<CharacterControl>
{
    protected override bool Check() => agent.Components.Animator.ActionSwitch;
}

/// <summary>
/// It is hurt, and loses its nerve: drawn anew each time, so that it doesn't always run. With another comparison it can ask
/// for something else.
/// </summary>
public sealed class IsGoodHealth : ConditionTask<CharacterControl>
{
    /// <summary>Seconds for which an answer holds.</summary>
    public Variable<float> interval = 1;

    /// <summary>The chance of a yes while the comparison holds.</summary>
    public Variable<float> fleePercentage = 0;

    public required Variable<float> healthMin;
    public Comparison checkType = Comparison.Less;
    public float floatingPoint = 0.05f;

    private float timer;
    private bool answer;

    protected override bool Check()
    {
        if (timer > 0)
        {
            timer -= Time.Delta;
            return answer;
        }
        timer += interval.Value;
        return answer = RandomUtility.Value < fleePercentage.Value
            && checkType.Holds(agent.HealthNormal, healthMin.Value, floatingPoint);
    }
}

/// <summary>Its target has less left than itself: no moment to run.</summary>
public sealed class IsWinning : ConditionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;

    protected override bool Check() =>
        target.Value.Exists() && target.Value.IsAlive && target.Value.HealthNormal < agent.HealthNormal;
}

/// <summary>Says yes now and then.</summary>
public sealed class Chance : ConditionTask
{
    /// <summary>Seconds between two draws.</summary>
    public required Variable<float> interval;

    public required Variable<float> probability;

    private double next;

    protected override bool Check()
    {
        if (Time.Now < next) return false;
        next = Time.Now + interval.Value;
        return RandomUtility.Value < probability.Value;
    }
}

public sealed class CheckAngleToTarget : ConditionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;

    /// <summary>To either side.</summary>
    public Variable<float> viewAngle = 70;

    protected override bool Check()
    {
        if (!target.Value.Exists()) return false;
        Vector3 way = target.Value.transform.Position - agent.transform.Position;
        float cosine = Vector3.Dot(agent.transform.Forward, way) / way.Length();
        return MathF.Acos(Math.Clamp(cosine, -1, 1)) / Space.Radians < viewAngle.Value;
    }
}

/// <summary>Whether the target is within reach of a skill.</summary>
public sealed class CheckDistanceToTarget : ConditionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;
    public required SkillDataCategory skillCategory;
    public Comparison checkType = Comparison.Less;
    public float floatingPoint = 0.05f;

    protected override bool Check() =>
        target.Value.Exists() && agent.Behaviours[skillCategory] is SkillActive skill && checkType.Holds(
            Vector3.DistanceSquared(agent.transform.Position, target.Value.transform.Position), skill.Range * skill.Range,
            floatingPoint);
}

/// <summary>For whoever tries out a tree: it writes down what it has measured, each time.</summary>
public sealed class CheckDistanceToVector : ConditionTask<CharacterControl>
{
    public required Variable<Vector3> vectorA;
    public required Comparison comparison;
    public required Variable<float> distance;

    protected override bool Check()
    {
        Vector3 place = agent.transform.Position;
        float measured = Vector3.Distance(vectorA.Value, place);
        bool answer = comparison.Holds(measured, distance.Value);
        Debug.LogErrorFormat("{0} to {1}: {2} ({3})", place, vectorA.Value, measured, answer);
        return answer;
    }
}

/// <summary>Nearer than so many metres.</summary>
public sealed class IsNear : ConditionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;
    public required Variable<float> distance;

    protected override bool Check() => target.Value.Exists()
        && Vector3.Distance(agent.transform.Position, target.Value.transform.Position) < distance.Value;
}

/// <summary>Nothing stands in the way of a blow, or of a shot, which needs more room than a look.</summary>
public sealed class IsInSight : ConditionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;

    protected override bool Check() =>
        CharacterScope.IsTargetValid(agent, target.Value, float.MaxValue, 360, CharacterScope.DefaultAvoidLayerMask)
        && agent.Behaviours.Get<SkillActive_AttackRange>()?.IsWayFree(target.Value) != false;
}
