namespace Skirmora.Game;

/// <summary>
/// Draws a line from each talent below it to everything that the talent requires. Whatever is bound to a talent or a skill is a node of
/// the tree, and stays where it was put.
/// </summary>
public sealed class UICharacterTechtreeBox : AbstractUITalentBox
{
    public required GameObject requisitionLineContainer;

    /// <summary>
    /// With a <see cref="UITalentRequisitionLine"/>, and a <see cref="Bound{T}"/> for the talent that requires something.
    /// </summary>
    public required Template requisitionLinePrefab;

    public override void ForceRefresh()
    {
        requisitionLineContainer.DestroyChildren();
        requisitionLineContainer.Need<Area>().Rebuild(); // a node may stand in a row, which decides where that is
        List<Bound<SkillInstance>> skills = gameObject.AllBelow<Bound<SkillInstance>>();
        List<Bound<TalentInstance>> talents = gameObject.AllBelow<Bound<TalentInstance>>();
        foreach (Bound<TalentInstance> node in talents)
        {
            TalentInstance talent = node.Record ?? throw new InvalidOperationException($"Talent Asset Not Found: {node.gameObject.Name}");
            if (skills.Find(it => it.Record?.Data == talent.Data.skillRequirement && it.Record is not null) is { } skill) Draw(node, skill);
            foreach (TalentRequirementData required in talent.Data.talentRequirements)
                if (talents.Find(it => it.Record?.Data == required.talent) is { } other) Draw(node, other);
        }
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmTalentUnlock>(_ => ForceRefresh());
        SubscribeGameEvent<ConfirmTalentLevelUp>(_ => ForceRefresh());
    }

    private void Draw(Bound<TalentInstance> from, Bound to) => requisitionLinePrefab.Instantiate(line =>
    {
        line.Need<Bound<TalentInstance>>().Record = from.Record;
        line.Need<UITalentRequisitionLine>().SetTransform(PlaceOf(from), PlaceOf(to));
    }, requisitionLineContainer);

    /// <summary>As the lines' container sees it.</summary>
    private Vector2 PlaceOf(Bound node)
    {
        Area area = node.gameObject.Need<Area>();
        return area.Rect.At(area.Pivot) - requisitionLineContainer.Need<Area>().Rect.Corner;
    }
}

/// <summary>One straight line between two places, from the top left corner of whatever it lies in.</summary>
public sealed class UITalentRequisitionLine : Component
{
    public void SetTransform(Vector2 from, Vector2 to)
    {
        Area area = gameObject.Need<Area>();
        Vector2 way = to - from;
        (area.Size, area.Pivot, area.Position) = (new(way.Length(), area.Size.Y), new(0, .5f), from);
        area.Angle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
    }
}

/// <summary>What a part of a window may want to know of a talent.</summary>
public enum TalentState { Available, Unlockable, Promotable, NotMaximumPromotion }

public static class TalentStateExtensions
{
    public static bool Validate(this TalentInstance it, TalentState state) => state switch
    {
        TalentState.Available => it.IsUnlocked,
        TalentState.Unlockable => it.IsUnlockPurchasable,
        TalentState.Promotable => it.IsLevelUpAvailable,
        TalentState.NotMaximumPromotion => !it.IsMaximumLevel,
        _ => false,
    };

    /// <param name="validOnAny">One of them is enough.</param>
    public static bool Validate(this TalentInstance it, TalentState[] validations, bool validOnAny = true) =>
        validOnAny ? validations.Exists(it.Validate) : validations.TrueForAll(it.Validate);
}
