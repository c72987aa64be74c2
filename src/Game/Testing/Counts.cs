/*
 * Keeps two labels up to date from game events, in two different ways. The character label walks
 * through the whole list again at each event, so it holds no state of its own. The bundle label
 * keeps a running tally, so it knows only the bundles whose events it has heard.
 */
namespace Skirmora.Game;

/// <summary>Shows testers how many of a race are alive.</summary>
public sealed class UIIngameCharacterCount : AbstractGameEventBaseComponent
{
    public required Label counter;
    public required Race race;

    public override void ForceRefresh()
    {
        int players = 0, creeps = 0;
        // Those of another race and the dead are skipped before the split into creeps and players.
        foreach (CharacterControl it in Manager_Game.I.Characters)
            if (!it.Is(race) || !it.IsAlive) continue;
            else if (it.Property.Identity.IsCreep) creeps++;
            else players++;
        counter.Text = $"{race}: Player: {players} | NPC: {creeps}";
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterInitializationComplete>(_ => ForceRefresh());
        SubscribeGameEvent<IngameCharacterDeinitializationBegin>(_ => ForceRefresh());
        SubscribeGameEvent<IngameCharacterEnableComplete>(_ => ForceRefresh());
        SubscribeGameEvent<IngameCharacterDisableBegin>(_ => ForceRefresh());
    }
}

/// <summary>Shows testers how many bundles of one item lie about, by kind.</summary>
public sealed class UIIngameItemBundleCount : AbstractGameEventBaseComponent
{
    public required Label counter;
    public required ItemData item;

    private readonly OrderedDictionary<ItemBundleData, int> cached = [];

    public override void ForceRefresh() =>
        counter.Text = string.Join(" :: ", cached.Select(static kind => $"{kind.Key.Name}: {kind.Value}"));

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameItemEnableComplete>(it => Count(it.bundle.data, +1));
        SubscribeGameEvent<IngameItemDisableBegin>(it => Count(it.bundle.data, -1));
    }

    /// <summary>
    /// The result tells whether the event concerned the chosen item; for another item neither the
    /// tally nor the label changes.
    /// </summary>
    private bool Count(ItemBundleData bundle, int change)
    {
        if (bundle.item != item) return false;
        // A kind not seen before counts from 0, so its first bundle stores 1. A kind that drops
        // back to 0 keeps its entry and its place in the text.
        cached[bundle] = cached.GetValueOrDefault(bundle) + change;
        ForceRefresh();
        return true;
    }
}
