namespace Skirmora.Tests.Game;

public sealed class ResultTests
{
    private static readonly Template over = new("Test Over", () => new(new Canvas(), new UIGameOverWindow()));
    private static readonly Template clear = new("Test Clear", () => new(new Canvas(), new UIGameClearWindow()));

    private TestMatch match = null!;

    private static GameModeData Mode => TestPlayer.Own;

    private static string Open => string.Join(' ', Scenes.Roots.Where(it => it.Get<AbstractUICanvas>() is not null).Select(it => it.Name));

    [SetUp]
    public void Begin()
    {
        match = new(new SessionOver_CharacterDie { isGameClear = false });
        new GameObject(new GameSessionResultOpener { gameOverWindowPrefab = over, gameClearWindowPrefab = clear, delay = 1 }).Enter();
    }

    [TearDown]
    public void End() => match.Dispose();

    [Test]
    public void The_result_opens_once_and_closes_when_the_player_is_back()
    {
        match.Kill(match.Me);
        match.Step(0.5f);
        Assert.That(Open, Is.Empty, "let him see it");
        for (int i = 0; i < 3; i++)
        {
            GameEvent.Broadcast(new ConfirmGameOver(GameSession.Instance!));
            match.Step(1);
            Assert.That(Open, Is.EqualTo("UIGameOverWindow"));
        }

        GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
        match.Step(0.5f);
        Assert.That(Open, Is.Empty);
    }

    [Test]
    public void Who_is_back_already_needs_no_result()
    {
        match.Kill(match.Me);
        match.Step(0.5f);
        GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
        match.Step(2);
        Assert.That(Open, Is.Empty);

        GameEvent.Broadcast(new ConfirmGameClear(GameSession.Instance!));
        match.Step(2);
        Assert.That(Open, Is.EqualTo("UIGameClearWindow"));
    }

    [TestCase(1, 50, 50, true, "3", true, "50")]
    [TestCase(1, 50, 49, true, "3", false, "50")]
    [TestCase(0, 50, 50, false, "--", false, "--")]
    public void An_offer_stands_as_long_as_it_can_be_paid(
        int limit, int price, int amount, bool isFree, string tickets, bool isPaid, string money)
    {
        Mode.globalContinueCountLimit = -1;
        Mode.rewardedContinueCountLimit = Mode.purchasedContinueCountLimit = limit;
        (Mode.purchasedContinueChargeCurrency, Mode.purchasedContinueChargeAmount) = (TestMoney.Gold, price);
        DataHub.Currencies.Get(TestMoney.Gold).Amount = amount;

        ContinueOffer free = ContinueOffer.Free(DataHub.Account.ActiveGameMode), paid = ContinueOffer.Paid(DataHub.Account.ActiveGameMode);
        Assert.That((free.IsOffered, free.Counter, paid.IsOffered, paid.Counter), Is.EqualTo((isFree, tickets, isPaid, money)));
    }

    [Test]
    public void Progress_runs_through_the_levels()
    {
        var it = new RewardProgress { table = [100, 200, 0], before = 50, after = 150, delay = 0.2f, duration = 1 };
        new GameObject(it).Enter();
        Assert.That((it.Current, it.Level, it.Required, it.Normal), Is.EqualTo((50, 0, 100, 0.5f)));
        match.Step(0.9f);
        Assert.That(it.Current, Is.InRange(115, 125));
        Assert.That((it.Level, it.Required), Is.EqualTo((1, 200)));
        it.Skip();
        Assert.That((it.Current, it.Normal), Is.EqualTo((150, 0.5f)));
    }
}
