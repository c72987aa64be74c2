namespace Skirmora.Game;

/// <summary>The master puts a bundle somewhere every now and then, until enough of them lie about.</summary>
public sealed class IngameItemInstantiate_FixedPeriod : AbstractSegmentHandler
{
    private const string HASHTABLE_KEY_ITEM_ID = "Item.Create.{0}.Count", HASHTABLE_KEY_TIMER = "Item.Create.Timer";

    public ItemBundleData bundle = null!;
    public int maxCount;

    /// <summary>Seconds from one to the next.</summary>
    public float interval;

    /// <summary>How many of them lie about. Every client counts, because each may become the master.</summary>
    public int ItemCount
    {
        get => Session.GetProperty(ToHashtableID(), 0);
        private set => Session.SetProperty(ToHashtableID(), Math.Max(value, 0));
    }

    /// <summary>Seconds since the last one. All rules of this kind wind the same clock.</summary>
    private static float Timer
    {
        get => Session.GetProperty(HASHTABLE_KEY_TIMER, 0f);
        set => Session.SetProperty(HASHTABLE_KEY_TIMER, value);
    }

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<IngameItemEnableComplete>(it => it.bundle.data == bundle, _ => ItemCount++);
        session.SubscribeGameEvent<IngameItemDisableComplete>(it => it.bundle.data == bundle, _ => ItemCount--);
        session.OnGameSessionUpdate += Update;
    }

    public override void UnsubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate -= Update;

    private void Update()
    {
        if (!OnlineService.Realtime.LocalPlayer.IsMaster) return;
        Timer += Time.Delta;
        if (Timer <= interval) return;
        Timer -= interval;
        if (ItemCount < maxCount)
            GameEvent.Broadcast(Session, new IngameItemCreateRequest(bundle.ID, ProjectUtilities.Game.RandomPosition()));
    }

    private string ToHashtableID() => string.Format(HASHTABLE_KEY_ITEM_ID, bundle.ID);
}

/// <summary>Whoever dies loses something: big bundles first, then small ones.</summary>
public sealed class IngameItemInstantiate_CharacterDie : AbstractSegmentHandler<IngameCharacterDieReceiveComplete>
{
    public ItemBundleData bundleSmall = null!, bundleBig = null!;

    /// <summary>What somebody at level 1 loses.</summary>
    public int playerAmount, zombiePedestrianAmount, humanPedestrianAmount;

    /// <summary>How much more it is with each level.</summary>
    public float levelFactor = 1;

    /// <summary>How far it scatters, in metres.</summary>
    public float positionFactor = 1;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterDieReceiveComplete data) =>
        OnlineService.Realtime.LocalPlayer.IsMaster; // bundles are the room's

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterDieReceiveComplete data)
    {
        CharacterControl victim = data.target;
        int amount = !victim.Property.Identity.IsCreep ? playerAmount
            : victim.data.profile.race.enumFlag == Race.Human ? humanPedestrianAmount : zombiePedestrianAmount;
        for (int left = (int)(MathF.Pow(levelFactor, victim.Level - 1) * amount); left > 0;)
        {
            ItemBundleData bundle = left < bundleBig.value ? bundleSmall : bundleBig;
            if (bundle.value < 1)
            {
                Log.Error($"{bundle.Name} is worth nothing, so no number of them would do.", this);
                return;
            }
            GameEvent.Broadcast(
                session,
                new IngameItemCreateRequest(bundle.ID, ProjectUtilities.Game.StirredPosition(victim.transform.Position, positionFactor)));
            left -= bundle.value;
        }
    }
}
