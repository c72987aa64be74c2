namespace Skirmora.Tests.Game;

public sealed class ResultTests
{
    private static readonly Template over = new("Test Over", () => new(new Canvas(), new UIGameOverWindow()));
    private static readonly Template clear = new("Test Clear", () => new(new Canvas(), new UIGameClearWindow()));

    private TestMatch match = null!;

    private static GameModeData Mode => TestPlayer.Own;

    /// <summary>Of the results: whoever comes back beside a kiosk has its window, too.</summary>
    private static string Open => string.Join(' ', Scenes.Roots.Select(it => it.Get<AbstractUICanvas>())
        .Where(it => it is UIGameOverWindow or UIGameClearWindow).Select(it => it!.gameObject.Name));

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
        Mode.prepaidContinueChargeCurrency = TestMoney.Gold;
        DataHub.Currencies.Get(TestMoney.Gold).Amount = amount;
        TextColorSetSource green = new(Color.Hex("00FF00"), default, default), red = new(Color.Hex("FF0000"), default, default);
        TestMoney.Gold.decoration = new() { messageKey_NotEnough = "No Gold", colors = new(green, green, red) };

        ContinueOffer free = ContinueOffer.Free(DataHub.Account.ActiveGameMode), paid = ContinueOffer.Paid(DataHub.Account.ActiveGameMode);
        Assert.That((free.IsOffered, free.Counter), Is.EqualTo((isFree, In(tickets, isFree))));
        Assert.That((paid.IsOffered, paid.Counter), Is.EqualTo((isPaid, In(money, isPaid))));

        static string In(string text, bool isGreen) => $"<color=#{(isGreen ? "00FF00FF" : "FF0000FF")}>{text}</color>";
    }

    [TestCase(0, 0, true)]
    [TestCase(5, 0, false)]
    [TestCase(5, 1, true)] // nobody takes it, so one is enough
    public void A_free_offer_stands_whenever_it_is_granted(int charge, int tickets, bool isOffered)
    {
        Mode.globalContinueCountLimit = Mode.rewardedContinueCountLimit = -1;
        Mode.prepaidContinueCountLimit = charge > 0 ? -1 : 0;
        (Mode.prepaidContinueChargeCurrency, Mode.prepaidContinueChargeAmount) = (TestMoney.Gold, charge);
        DataHub.Currencies.Get(TestMoney.Gold).Amount = tickets;
        match.Note<ConfirmActiveGameSessionFreeContinue>(_ => "granted");

        Assert.That(ContinueOffer.Free(DataHub.Account.ActiveGameMode).IsOffered, Is.EqualTo(isOffered));
        GameEvent.Broadcast(new RequestActiveGameSessionFreeContinue(match.Me.gameObject));
        Assert.That(match.Heard, Is.EqualTo(isOffered ? "granted" : ""));
    }

    [TestCase(0, 50, 0, .5f)]
    [TestCase(.4f, 150, 1, 1 / 3f)]
    [TestCase(1, 300, 2, .2f)]
    public void A_played_bar_runs_through_the_levels(float progress, float value, int level, float normal)
    {
        var it = new PlayableLevelSliderContext([100, 250, 500], 50, 300);
        it.Update(progress);
        Assert.That((it.Value, it.Level, it.LevelPlusOne), Is.EqualTo((value, level, level + 1)));
        Assert.That(it.NormalizedValue, Is.EqualTo(normal).Within(.001f));
    }

    [Test]
    public void A_bar_without_a_gain_stands_still()
    {
        var it = new PlayableLevelSliderContext([100], 75, 75);
        for (float progress = 0; progress < 1; progress += .001f)
        {
            it.Update(progress);
            Assert.That(it.Value, Is.EqualTo(75));
        }
    }

    [Test]
    public void A_holder_plays_each_record_once()
    {
        int begun = 0, ended = 0;
        var holder = new PlayableContextHolder(new PlayableSliderContext(0, 10)) { animationDelay = .5f };
        holder.OnAnimationBegin += () => begun++;
        holder.OnAnimationComplete += () => ended++;
        new GameObject(holder).Enter();
        holder.Play();
        match.Step(.4f);
        Assert.That(holder.Record!.Value, Is.Zero);
        match.Step(1.2f);
        holder.Play();
        match.Step(.1f);
        Assert.That((holder.Record.Value, holder.Record.NormalizedValue, begun, ended), Is.EqualTo((10f, 1f, 1, 1)));

        holder.Record = new PlayableSliderContext(0, 0);
        Assert.That((holder.IsComplete, holder.Record.NormalizedValue), Is.EqualTo((false, 0f)));
    }

    [TestCase(25, false, "0 10 25")]
    [TestCase(25, true, "0 25 25")]
    [TestCase(-3, false, "0 0 0")] // nobody counts down
    [TestCase(25, false, "0 22 25", 12)]
    public void A_score_line_counts_up_until_a_key_shows_the_end(int target, bool isSkipped, string expected, int from = 0)
    {
        Label name = new(), value = new();
        var line = new UIGameResultScoreFormula { nameComponent = name, valueComponent = value, playDelay = .5f };
        var moves = new Animator { Controller = TestPlayer.Moves };
        new GameObject(line, moves, new GameObject(new Area(), name), new GameObject(new Area(), value)).Enter();
        line.Initialize("Kills", "{1}", "", target);
        line.value = from;
        line.Play();
        match.Step(.2f);
        TestScreen.Press(Control.A); // too early
        string shown = value.Text;

        match.Step(.45f);
        if (isSkipped) TestScreen.Press(Control.A);
        else match.Step(1);
        shown += $" {value.Text}";
        match.Step(3);
        Assert.That($"{shown} {value.Text}", Is.EqualTo(expected));
    }

    [Test]
    public void Decorators_come_first_and_then_line_after_line()
    {
        ObservableList<RewardContext> lines = GameSession.Context.RewardCollection;
        foreach (string id in (string[])["Kill", "Level", "Place"]) lines.Add(new(id, RewardData.DefaultOrder, "", null, 1, ""));
        GameEvent.Broadcast(new RequestAccountPointAdd(DataHub.Account, 250));
        var decorator = new AccountLevelUpRewardDecorator
        {
            rewardHandler = new AccountLevel_EnqueueReward { Name = "Level" },
            animationUpdateCurve = Curve.Linear(0, 0, 1, 1), expSlider = new(),
        };
        var list = new RewardBufferList(lines, static _ => new()) { decorators = [decorator] };
        new GameObject(decorator, list).Enter();
        Assert.That(Shown(), Is.EqualTo("Level"), "it is there from the start");

        match.Step(.9f);
        Assert.That(Shown(), Is.EqualTo("Level"));
        match.Step(.35f);
        Assert.That(Shown(), Is.EqualTo("Level Kill"));
        match.Step(.2f);
        Assert.That((Shown(), list.IsPlaying, decorator.expSlider.Value), Is.EqualTo(("Level Kill Place", false, 250f)));

        list.Initialize();
        list.Skip();
        Assert.That((Shown(), list.IsPlaying), Is.EqualTo(("Level Kill Place", false)));

        string Shown() => string.Join(' ', list.gameObject.Children.Select(it => it.Need<Bound<RewardContext>>().Record!)
            .Where(it => !it.IsHidden).Select(it => it.RewardID));
    }
}
