namespace Skirmora.Tests.Game;

/// <summary>Another life, and what stands in its way.</summary>
public sealed class ContinueTests
{
    private const string Back = "back";

    private TestMatch match = null!;

    private static GameModeData Mode => TestPlayer.Own;

    private static CurrencyInstance Wallet => DataHub.Currencies.Get(TestMoney.Gold);

    [SetUp]
    public void Begin()
    {
        match = new(new SessionOver_CharacterDie { isGameClear = false });
        match.Note<SystemMessageRequest>(it => it.key);
        match.Note<SegmentHandler_CharacterCreateRequest>(_ => Back);
        Mode.globalContinueCountLimit =
            Mode.prepaidContinueCountLimit = Mode.purchasedContinueCountLimit = Mode.rewardedContinueCountLimit = -1;
        (Mode.prepaidContinueChargeCurrency, Mode.prepaidContinueChargeAmount) = (TestMoney.Gold, 10);
        (Mode.purchasedContinueChargeCurrency, Mode.purchasedContinueChargeAmount) = (TestMoney.Gold, 30);
        Mode.decoration = new() { messageKey_FreeContinueNotAllowed = "not for free", messageKey_PaidContinueNotAllowed = "not for money" };
        match.Kill(match.Me);
    }

    [TearDown]
    public void End() => match.Dispose();

    [TestCase(-1, -1, "back, back, back")]
    [TestCase(0, -1, "Total Continue Disabled., Total Continue Disabled., Total Continue Disabled.")]
    [TestCase(2, -1, "back, back, Total Continue Exceeded.")]
    [TestCase(-1, 0, "Prepaid Continue Disabled., Prepaid Continue Disabled., back")]
    [TestCase(-1, 1, "back, Prepaid Continue Exceeded., back")]
    public void Each_match_has_its_limits(int all, int prepaid, string expected)
    {
        (Mode.globalContinueCountLimit, Mode.prepaidContinueCountLimit, Wallet.Amount) = (all, prepaid, 100);
        GameSessionContext context = GameSession.Context;

        Assert.That(string.Join(", ", Answer(context.PrepaidContinue), Answer(context.PrepaidContinue), Answer(context.RewardedContinue)),
            Is.EqualTo(expected));
    }

    [TestCase(9, "No Gold", 9)]
    [TestCase(10, Back, 0)]
    public void A_prepaid_life_costs_its_price(int amount, string answer, int left)
    {
        Wallet.Amount = amount;
        Assert.That(GameSession.Context.PrepaidContinue.IsConsumable, Is.EqualTo(answer == Back));
        Assert.That((Answer(GameSession.Context.PrepaidContinue), Wallet.Amount), Is.EqualTo((answer, left)));
    }

    [Test]
    public void Who_has_no_objection_does_not_hide_the_one_after_him()
    {
        Wallet.Amount = 0;
        var early = new GameEventSubscriptions(match.Me);
        early.Add<RequestGameSessionPrepaidContinue, string?>((RequestGameSessionPrepaidContinue _, out string? answer) =>
        {
            answer = null;
            return true;
        });
        Assert.That((Answer(GameSession.Context.PrepaidContinue), GameSession.Context.GlobalContinueCount), Is.EqualTo(("No Gold", 0)));
        early.Drop();
    }

    [TestCase(-1, -1, 10, "Prepaid Rewarded")]
    [TestCase(-1, -1, 30, "Prepaid Rewarded Purchased")]
    [TestCase(-1, 0, 30, "Rewarded Purchased")]
    [TestCase(0, -1, 30, "")]
    public void A_story_can_ask_which_ways_are_open(int all, int prepaid, int amount, string open)
    {
        (Mode.globalContinueCountLimit, Mode.prepaidContinueCountLimit, Wallet.Amount) = (all, prepaid, amount);
        Assert.That(string.Join(' ', Enum.GetValues<GameSessionContinueMethod>().Where(
            static it => new CheckActiveSessionContinuability { method = it }.Tick() == BehaviourStatus.Success)), Is.EqualTo(open));
    }

    [TestCase(0, true, "No Gold", "No Gold", 0)]
    [TestCase(1, true, Back, "No Gold", 1)] // a ticket has to be there, but stays
    [TestCase(30, true, Back, Back, 0)]
    [TestCase(30, false, "not for free", "not for money", 30)]
    public void The_result_window_sells_lives_too(int amount, bool isOffered, string free, string paid, int left)
    {
        Wallet.Amount = amount;
        if (!isOffered) Mode.rewardedContinueCountLimit = Mode.purchasedContinueCountLimit = 0;
        GameEvent.Broadcast(new RequestActiveGameSessionFreeContinue(match.Me.gameObject));
        Assert.That(match.Heard, Is.EqualTo(free));
        GameEvent.Broadcast(new RequestActiveGameSessionPaidContinue(match.Me.gameObject));
        Assert.That((match.Heard, Wallet.Amount), Is.EqualTo((paid, left)));
    }

    [Test]
    public void Nobody_pays_for_a_life_between_two_rounds()
    {
        Wallet.Amount = 30;
        GameEvent.Broadcast<IngameSegmentFinish>();
        GameEvent.Broadcast(new RequestActiveGameSessionPaidContinue(match.Me.gameObject));
        Assert.That((match.Heard, Wallet.Amount), Is.EqualTo((Back, 30)));
    }

    [Test]
    public void Nobody_pays_for_a_life_in_a_match_that_he_is_leaving()
    {
        Wallet.Amount = 100;
        DataHub.Account.ActiveGameMode.RequestExit();
        GameEvent.Broadcast(new RequestActiveGameSessionPaidContinue(match.Me.gameObject));
        GameSession.Context.PrepaidContinue.Request();
        GameSession.Context.PurchasedContinue.Request();
        Assert.That((Wallet.Amount, GameSession.Context.GlobalContinueCount), Is.EqualTo((100, 0)));
    }

    [Test]
    public void Nobody_sells_for_money_that_nobody_has()
    {
        Mode.prepaidContinueChargeCurrency = Mode.purchasedContinueChargeCurrency = TestMoney.Points;
        GameEvent.Broadcast(new RequestActiveGameSessionFreeContinue(match.Me.gameObject));
        GameEvent.Broadcast(new RequestActiveGameSessionPaidContinue(match.Me.gameObject));
        Assert.That(match.Heard, Is.EqualTo("not for free not for money"));
    }

    [Test]
    public void Taking_one_way_tells_those_who_show_the_others()
    {
        Mode.globalContinueCountLimit = 1;
        List<bool> seen = [];
        Binding<bool> isOpen = GameSession.Context.PrepaidContinue.To(it => it.IsAvailable);
        isOpen.Changed += () => seen.Add(isOpen.Value);
        GameSession.Context.RewardedContinue.Request();
        Assert.That((seen.Last(), GameSession.Context.GlobalContinueCount), Is.EqualTo((false, 1)));
    }

    private string Answer(GameSessionContinue way)
    {
        way.Request();
        return match.Heard;
    }
}
