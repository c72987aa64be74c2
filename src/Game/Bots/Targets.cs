namespace Skirmora.Game;

/// <summary>
/// Keeps an eye on the nearest enemy. A nearer one takes its place only when the next look around is due, but one that is
/// dead, far away or out of sight is forgotten at once.
/// </summary>
public sealed class CheckNearbyTarget : ConditionTask<CharacterControl>
{
    /// <summary>Seconds between two looks around.</summary>
    public Variable<float> interval = 1;

    public required Variable<CharacterControl> saveAs;

    private float timer;
    private bool isLocked;

    protected override bool Check()
    {
        bool isFound = Look();
        agent.Local.Prey = isFound ? saveAs.Value : null;
        return isFound;
    }

    private bool Look()
    {
        CharacterTargetingData wanted = agent.TargetingData;
        float range = agent.data.aggressiveRange;
        if (timer > 0)
        {
            timer -= Time.Delta;
            if (isLocked && (!CharacterScope.IsTargetValid(agent, saveAs.Value, range, 360, wanted.avoidLayers)
                || CharacterScope.IsLeftToAnother(agent, saveAs.Value)))
                (saveAs.Value, isLocked) = (null, false);
            return isLocked;
        }

        timer = interval.Value;
        if (CharacterScope.FindFairTarget(agent, range, 360, wanted.avoidLayers) is { } found
            && (found.Property.Identity.IsCreep ? wanted.targetCreeps : wanted.targetPlayers))
            (saveAs.Value, isLocked) = (found, true);
        return isLocked;
    }
}

/// <summary>Who hurt it last.</summary>
public sealed class CheckAttackerTarget : ConditionTask<CharacterControl>
{
    public required Variable<CharacterControl> saveAs;

    protected override bool Check()
    {
        if (agent.Local.FocusedTarget is not { } attacker || !agent.CanTarget(attacker)) return false;
        saveAs.Value = attacker;
        return true;
    }
}

public sealed class SelectTargetsWithinRange : ActionTask<CharacterControl>
{
    public required Variable<List<CharacterControl>> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        saveAs.Value =
        [
            .. CharacterScope.FindTargets(agent, agent.data.aggressiveRange, 360, agent.TargetingData.avoidLayers)
                .OfType<CharacterControl>(),
        ];
        return BehaviourStatus.Success;
    }
}

/// <summary>Humans don't see who is behind a bush; zombies do. Nobody sees through a wall.</summary>
public sealed class FilterCharactersInLineOfSight : ActionTask<CharacterControl>
{
    /// <summary>All but how far others can look.</summary>
    private static readonly int solid = Physics.UsualLayers & ~Layer.HumanoidScope.ToLayerMask();

    public required Variable<List<CharacterControl>> candidateList, saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        if (candidateList.Value is not { Count: > 0 } candidates) return BehaviourStatus.Failure;
        saveAs.Value = candidates.FindAll(Sees);
        return saveAs.Value.Count > 0 ? BehaviourStatus.Success : BehaviourStatus.Failure;
    }

    private bool Sees(CharacterControl it)
    {
        if (!it.Exists()) return false;
        Vector3 from = agent.transform.Position, way = it.transform.Position - from;
        if (!Physics.Raycast(from + Vector3.UnitY, way, way.Length(), solid, out RaycastHit first)) return true;
        return (Layer)first.Collider.gameObject.Layer switch
        {
            Layer.Obstacle => false,
            Layer.Bush => !agent.Is(Race.Human),
            _ => true,
        };
    }
}

public sealed class FilterCharactersByDistance : ActionTask<CharacterControl>
{
    public required Variable<List<CharacterControl>> candidateList;

    /// <summary>The nearest.</summary>
    public required Variable<CharacterControl> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        var nearest = new Nearest<CharacterControl>(agent.transform.Position);
        foreach (CharacterControl it in candidateList.Value ?? [])
            if (it != agent && it.Exists()) nearest.Offer(it, it.transform.Position);
        if (nearest.Found is null) return BehaviourStatus.Failure;
        saveAs.Value = nearest.Found;
        return BehaviourStatus.Success;
    }
}

public sealed class SelectNearestHeal : ActionTask<CharacterControl>
{
    public required Variable<ItemBundleControl> saveAs;

    protected override BehaviourStatus OnUpdate() =>
        (saveAs.Value = CharacterScope.FindNearestHeal(agent)) is null ? BehaviourStatus.Failure : BehaviourStatus.Success;
}

/// <summary>Whatever lies near by and is of use: money always, healing only to the hurt.</summary>
public sealed class SelectLoot : ActionTask<CharacterControl>
{
    public required Variable<float> distance;
    public required Variable<ItemBundleControl> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        saveAs.Value = null;
        float least = distance.Value;
        foreach (ItemBundleControl it in Manager_Game.I.Bundles)
        {
            if (!it.IsActive || (it.data.item is HealItemData && agent.HealthNormal > 0.9f)) continue;
            float away = Vector3.Distance(agent.transform.Position, it.transform.Position);
            if (away < least) (saveAs.Value, least) = (it, away);
        }
        return saveAs.Value is null ? BehaviourStatus.Failure : BehaviourStatus.Success;
    }
}
