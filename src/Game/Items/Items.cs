namespace Skirmora.Game;

/// <summary>The master puts a bundle somewhere every now and then, until enough of them lie about.</summary>
public sealed class IngameItemInstantiate_FixedPeriod : AbstractSegmentHandler
{
    public ItemBundleData bundle = null!;
    public int maxCount;

    /// <summary>Seconds from one to the next.</summary>
    public float interval;

    private float timer;

    public override void SubscribeGameEvents(GameSession session)
    {
        timer = 0;
        session.OnGameSessionUpdate += Update;
    }

    public override void UnsubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate -= Update;

    private void Update()
    {
        if (!OnlineService.Realtime.LocalPlayer.IsMaster) return;
        timer += Time.Delta;
        if (timer <= interval) return;
        timer -= interval;
        if (Manager_Game.I.Bundles.All.Count(it => it.data == bundle) < maxCount)
            GameEvent.Broadcast(
                GameSession.Instance, new IngameItemCreateRequest(bundle.ID, ProjectUtilities.Game.RandomPosition()));
    }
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
                session, new IngameItemCreateRequest(bundle.ID, ProjectUtilities.Game.StirredPosition(victim.transform.Position, positionFactor)));
            left -= bundle.value;
        }
    }
}
