namespace Skirmora.Game;

public sealed class SetCurrentPosition : ActionTask<CharacterControl>
{
    public required Variable<Vector3> valueA;

    protected override BehaviourStatus OnUpdate()
    {
        valueA.Value = agent.transform.Position;
        return BehaviourStatus.Success;
    }
}

/// <summary>Remembers where somebody was seen last.</summary>
public sealed class Remember : ActionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;
    public required Variable<Vector3?> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        if (target.Value.Exists()) saveAs.Value = target.Value.transform.Position;
        return BehaviourStatus.Success;
    }
}

/// <summary>
/// Looks for a place some steps away from which somebody is as far as the distance says: a step aside between two blows, the
/// right range for a rifle, or just away.
/// </summary>
public sealed class SelectDistance : ActionTask<CharacterControl>
{
    private const int Ways = 12;

    public required Variable<CharacterControl> target;
    public required Variable<float> distance, step;
    public required Variable<Vector3?> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        if (!target.Value.Exists()) return BehaviourStatus.Failure;

        Vector3 here = agent.transform.Position, other = target.Value.transform.Position;
        float least = float.PositiveInfinity, first = RandomUtility.Range(0, 360f);
        saveAs.Value = null;
        for (int i = 0; i < Ways; i++)
        {
            Vector3 there = here + Space.Heading(first + i * (360f / Ways)) * step.Value;
            if (!Navigation.IsClear(here, there)) continue;
            // Not always the best one, or everybody would know where it goes.
            float error = MathF.Abs(Vector3.Distance(there, other) - distance.Value) + RandomUtility.Value * step.Value / 2;
            if (error < least) (saveAs.Value, least) = (there, error);
        }
        return saveAs.Value is null ? BehaviourStatus.Failure : BehaviourStatus.Success;
    }
}

/// <summary>Chooses among a few places to go: the one with the most light, or with the least.</summary>
public sealed class SelectHaunt : ActionTask<CharacterControl>
{
    private const int Choices = 6;

    public required bool isLit;
    public required Variable<Vector3?> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        float best = float.NegativeInfinity;
        for (int i = 0; i < Choices; i++)
            if (Navigation.RandomPlace() is { } place && (isLit ? 1 : -1) * LightAt(place) is var value && value > best)
                (saveAs.Value, best) = (place, value);
        return saveAs.Value is null ? BehaviourStatus.Failure : BehaviourStatus.Success;
    }

    private static float LightAt(Vector3 place)
    {
        float light = 0;
        for (int i = 0; i < Light.All.Count; i++)
            if (!Light.All[i].isPassing) light += Light.All[i].Source.StrengthAt(place);
        return light;
    }
}

/// <summary>The nearest bush.</summary>
public sealed class SelectBush : ActionTask<CharacterControl>
{
    public required Variable<Vector3?> saveAs;

    protected override BehaviourStatus OnUpdate()
    {
        var nearest = new Nearest<GameObject>(agent.transform.Position);
        IReadOnlyList<GameObject> bushes = Containers.Bushes.Children;
        for (int i = 0; i < bushes.Count; i++)
            if (bushes[i].IsActive) nearest.Offer(bushes[i], bushes[i].transform.Position);
        saveAs.Value = nearest.Found?.transform.Position;
        return saveAs.Value is null ? BehaviourStatus.Failure : BehaviourStatus.Success;
    }
}
