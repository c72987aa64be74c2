using Skirmora.Content;

namespace Skirmora.Tests.Game;

public sealed class HudTests
{
    private static readonly GameSessionActionTargetData everybody =
        new() { includeLocalPlayer = true, includeOtherPlayers = true, includePseudoPlayers = true };

    private static readonly Template plate = new("Test Plate", () =>
    {
        var charm = new UICharacterHudCharm { icon = new(), frame = new(), ground = new(), ring = new(), stackLabel = new() };
        return new(new Area(), new UICharacterHud { charms = [charm] }, new GameObject(new Area(), charm));
    });

    private static readonly Template news =
        new("Test News", () => new(new Area(), new UIGameAnnouncementLayout { autoDispose = true, lifetime = 2 }));

    private static readonly Template rank = new("Test Rank", () => new(new Area(), new GameSessionKillDeathLeaderboardItem
    {
        icon = new() { background = new Disc(), frame = new Disc(), portrait = new(), nickname = new() },
        scoreLabel = new(), scoreTickLabel = new(), scoreTickFormat_inc = "+{0}", animateScore = true,
    }));

    private static readonly AnimatorController flight = new();

    private static readonly Template text = new("Test Text", () =>
    {
        var animator = new Animator { Controller = flight };
        var label = new Label();
        return new(new Area(), label, animator, new UIFloatingText { text = label, animator = animator });
    });

    private TestMatch match = null!;
    private GameObject screen = null!, texts = null!;
    private UIIngameCharacterHudPool pool = null!;

    private UICharacterHud Own => pool.Find(match.Me.Property.Pilot!.UUID)!;

    private IEnumerable<string> Texts => texts.Children.Where(it => it.ActiveSelf).Select(it => it.Need<Label>().Text);

    [OneTimeSetUp]
    public void Prepare()
    {
        flight.State("Idle");
        flight.State("Play", new AnimatorClip(0.5f));
    }

    [SetUp]
    public void Begin()
    {
        SkillSettings.I.categoryForAttack = TestSkills.Own;
        TestPlayer.Own.characterHudNicknameTarget = everybody;
        FloatingTextSettings settings = FloatingTextSettings.I;
        settings.playerDamageText = new() { prefab = text, format = "-{0}" };
        settings.characterDamageText = settings.foreignDamageText = new() { prefab = text, screenOffset = new(50, 0) };
        settings.characterHeavyDamageText = new() { prefab = text, format = "{0}!", screenOffset = new(50, 0) };

        TestPlayer.Own.characterHudPrefab = plate;
        match = new(new IngameCharacterDie_Wait { waitTime = 3, intermissionWindowPrefab = TestClocks.Countdown });
        Font.Standard = Font.Load("Fonts/PretendardJP-Regular.otf");
        Cameras.Above(default).Enter().Need<Camera>().visibleHeight = 80; // all of the arena
        pool = new();
        texts = new GameObject(new Area(), new UIIngameCharacterFloatingTextPool { room = pool.room });
        screen = new GameObject(new Canvas(), new GameObject(new Area(), pool), texts).Enter();
        match.Step(0.1f);
    }

    [TearDown]
    public void End()
    {
        screen.Destroy();
        match.Dispose();
        SkillSettings.I.categoryForAttack = TestSkills.Attack;
    }

    [Test]
    public void A_plate_goes_with_its_player_and_keeps_nothing_for_the_next()
    {
        CharacterControl bot = match.Bring(TestCast.Biter);
        match.Step(0.1f);
        UICharacterHud over = pool.Find(bot.Property.Pilot!.UUID)!;
        Assert.That((over.IsVisible, over.Health, over.Nickname), Is.EqualTo((true, 150, bot.Property.Pilot.Identity.Nickname)));
        CharacterControl creep = match.Bring(TestCast.Pedestrian);
        Assert.That(
            (pool.Find(creep.ViewID)?.Nickname, creep.Property.Pilot!.Identity.Nickname), Is.EqualTo(("", "Creep")), "no name, but health");

        TestCharms.StunShort.ToScript().Initialize(bot, match.Me.ViewID, TestCharms.StunShort.ToInfo());
        match.Step(0.1f);
        Assert.That(over.charms[0].IsVisible);
        match.Kill(bot);
        match.Step(0.1f);
        Assert.That((over.IsVisible, over.charms[0].IsVisible), Is.EqualTo((false, false)));

        bot.Destroy();
        match.Step(0.1f);
        Assert.That((over.Pilot, over.gameObject.ActiveSelf), Is.EqualTo(((Pilot?)null, false)));

        int plates = pool.Container.Children.Count, free = pool.Container.Children.Count(it => !it.ActiveSelf);
        for (int i = 0; i < free; i++) match.Bring(TestCast.Biter);
        match.Step(0.1f);
        Assert.That((pool.Container.Children.Count, over.Health, over.score.Change), Is.EqualTo((plates, 150, 0)));
    }

    [Test]
    public void Plates_go_by_the_mode_of_the_match_whatever_is_chosen_meanwhile()
    {
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(TestPlayer.Brawl));
        Pilot bot = match.Bring(TestCast.Biter).Property.Pilot!;
        Assert.That(pool.Find(bot.UUID)!.Nickname, Is.EqualTo(bot.Identity.Nickname));
    }

    [Test]
    public void Whoever_was_away_for_a_moment_sees_no_charm_that_is_over()
    {
        CharacterControl bot = match.Bring(TestCast.Biter);
        TestCharms.StunShort.ToScript().Initialize(bot, match.Me.ViewID, TestCharms.StunShort.ToInfo());
        match.Step(.1f);
        UICharacterHud over = pool.Find(bot.Property.Pilot!.UUID)!;
        Assert.That(over.charms[0].IsVisible);

        // He gets the computer's characters anew, with the same ids.
        bot.Components.PhotonView.Network!.Registers[0] = int.MinValue;
        TestCast.Biter.rendering.playModel.Instantiate(
            copy => copy.GetBelow<CharacterPhotonView>()!.Network = bot.Components.PhotonView.Network);
        match.Step(.1f);
        Assert.That((over.Control != bot, over.IsVisible, over.charms[0].IsVisible), Is.EqualTo((true, true, false)));
    }

    [Test]
    public void In_a_crowd_each_plate_can_be_read()
    {
        UICharacterHud[] all = [Own, .. Enumerable.Range(0, 4).Select(_ =>
        {
            CharacterControl bot = match.Bring(TestCast.Biter);
            bot.Components.NavMesh.Agent.Warp(match.Me.transform.Position);
            return pool.Find(bot.Property.Pilot!.UUID)!;
        })];
        match.Step(2); // a plate that has made room waits a moment before it comes back
        Assert.That(Own.gameObject.Need<Area>().Shift, Is.EqualTo(Own.Place));
        for (int i = 0; i < all.Length; i++)
            for (int j = 0; j < i; j++)
            {
                Vector2 away = Vector2.Abs(all[i].gameObject.Need<Area>().Shift - all[j].gameObject.Need<Area>().Shift);
                Assert.That(away.X > 90 || away.Y > 30, $"{i} and {j} are {away} apart");
            }
        Assert.That(all.Max(it => (it.gameObject.Need<Area>().Shift - Own.Place).Length()), Is.LessThan(170), "far from its character");

        foreach (CharacterControl it in Manager_Game.I.Characters.All) Hit(it, 25);
        Rect[] numbers = [.. texts.AllBelow<UIFloatingText>().Select(it => it.Room)], plates = [.. all.Select(HudRoom.Around)];
        Assert.That(numbers, Has.Length.EqualTo(all.Length));
        Assert.That(
            numbers.SelectMany(_ => plates, (number, plate) => number.Overlap(plate)).Where(it => it is { Width: > 1, Height: > 1 }),
            Is.Empty);
    }

    [Test]
    public void Nobody_elses_plate_lies_on_the_players_own_figure()
    {
        UICharacterHud[] others = [.. Enumerable.Range(1, 3).Select(i =>
        {
            CharacterControl bot = match.Bring(TestCast.Biter);
            bot.Components.NavMesh.Agent.Warp(match.Me.transform.Position + new Vector3(.3f * i - .5f, 0, 3 + 2 * i)); // the camera is far away
            return pool.Find(bot.Property.Pilot!.UUID)!;
        })];
        match.Step(2);
        Vector2 own = Own.Place;
        var body = new Rect(own.X - 25, own.Y, 50, 80);
        Assert.That(others.Any(it => it.Place != it.Place + it.Room), "none was in the way");
        Assert.That(others.Where(it => HudRoom.Around(it).Overlap(body) is { Width: > 1, Height: > 1 }), Is.Empty);
    }

    [Test]
    public void What_has_to_be_read_has_nothing_below_it_but_the_players_own()
    {
        CharacterControl bot = match.Bring(TestCast.Biter);
        UICharacterHud over = pool.Find(bot.Property.Pilot!.UUID)!;
        match.Step(1);
        new GameObject(new Area { Anchors = Anchors.Fill }, new HudCover()).SetParent(screen);
        Hit(bot, 25);
        match.Step(.1f);
        Assert.That((Own.IsVisible, over.IsVisible, Texts.Count()), Is.EqualTo((true, false, 0)));
    }

    [Test]
    public void Each_knock_out_is_told_one_after_the_other()
    {
        var moves = new AnimatorController();
        AnimatorState idle = moves.State("Idle");
        moves.State("Kill", new AnimatorClip(1)).Then(idle);
        moves.State("Death", new AnimatorClip(1)).Then(idle);
        var animator = new Animator { Controller = moves };
        PilotIcon Icon() => new() { background = new Disc(), frame = new Disc(), portrait = new(), nickname = new() };
        var told = new LocalPlayerKillDeathDisplay
        {
            victimValidator = everybody, killerValidator = everybody, animator = animator, killerIcon = Icon(), victimIcon = Icon(),
            defaultStateName = "Idle", stateNameOnKill = "Kill", stateNameOnDeath = "Death",
        };
        new GameObject(new Area(), animator, told).SetParent(screen);

        CharacterControl[] victims = [.. Enumerable.Range(0, 6).Select(_ => match.Bring(TestCast.Biter)), match.Bring(TestCast.Pedestrian)];
        string[] names = [.. victims[..6].Select(it => it.Property.Pilot!.Identity.Nickname)];
        foreach (CharacterControl it in victims) match.Kill(it, killer: match.Me);
        List<string> seen = [];
        for (int i = 0; i < 200; i++)
        {
            match.Step(.05f);
            if (animator.GetState().Name == "Kill" && seen.LastOrDefault() != told.victimIcon.nickname.Text)
                seen.Add(told.victimIcon.nickname.Text);
        }
        Assert.That(seen, Is.EqualTo(names));
    }

    [TestCase(2, "two three")]
    [TestCase(0, "one two three")]
    public void The_latest_news_are_seen_until_their_time_is_over(int limit, string seen)
    {
        GameObject lines = new(new Area());
        lines.Add(new UIGameAnnouncementWindow
        {
            availableCategories = [AnnouncementCategory.Log], bufferLimit = limit, container = lines.Need<Area>(), itemPrefab = news,
        });
        lines.SetParent(screen);
        Assert.That(GameEvent.Broadcast(new AnnouncementData(AnnouncementCategory.Headline, "elsewhere")), Is.Zero);
        foreach (string text in (string[])["one", "two", "three"])
            GameEvent.Broadcast(new AnnouncementData(AnnouncementCategory.Log, text));
        Assert.That(Seen(), Is.EqualTo(seen));
        match.Step(1.8f);
        Assert.That(Seen(), Is.EqualTo(seen));
        match.Step(.4f);
        Assert.That(Seen(), Is.Empty);

        string Seen() =>
            string.Join(' ', lines.Children.Where(it => it.ActiveSelf).Select(it => it.Need<UIGameAnnouncementLayout>().Context.Message));
    }

    [Test]
    public void News_take_their_values_also_without_a_place_for_the_first()
    {
        GameObject lines = new(new Area());
        lines.Add(new UIGameAnnouncementWindow { container = lines.Need<Area>(), itemPrefab = news });
        lines.SetParent(screen);
        GameEvent.Broadcast(new AnnouncementData(AnnouncementCategory.Log, "{1} is out", "Pip", "Biter"));
        Assert.That(lines.GetBelow<UIGameAnnouncementLayout>()!.Context.Message, Is.EqualTo("Biter is out"));
    }

    [Test]
    public void A_board_for_some_numbers_and_limits_its_own_rows()
    {
        Area rows = new();
        var board = new GameSessionKillDeathLeaderboard
        {
            entryValidator = new() { includePseudoPlayers = true }, entryLimit = 1, container = rows, itemPrefab = rank,
        };
        new GameObject(new Area(), board, new GameObject(rows)).SetParent(screen);
        Pilot best = match.Bring(TestCast.Biter).Property.Pilot!;
        match.Bring(TestCast.Biter);
        (match.Me.Property.Pilot!.Stat.LeaderboardScore, best.Stat.LeaderboardScore) = (9, 5);
        match.Step(.1f);

        Assert.That(board.Table.Select(it => (it.LeaderboardIndex, it.gameObject.ActiveSelf)), Is.EqualTo(new[] { (0, true), (1, false) }));
        Assert.That((board.Table[0].Pilot, best.Stat.LeaderboardIndex), Is.EqualTo((best, 1)), "his place in the match stays");
    }

    [Test]
    public void The_board_follows_who_is_ahead()
    {
        Area rows = new();
        var board = new GameSessionKillDeathLeaderboard { entryValidator = everybody, entryLimit = 2, container = rows, itemPrefab = rank };
        new GameObject(new Area(), board, new GameObject(rows)).SetParent(screen);
        Pilot[] all = [match.Me.Property.Pilot!, match.Bring(TestCast.Biter).Property.Pilot!, match.Bring(TestCast.Biter).Property.Pilot!];
        match.Bring(TestCast.Pedestrian);
        (all[1].Stat.LeaderboardScore, all[2].Stat.LeaderboardScore) = (5, 7);
        match.Step(4);
        Assert.That(Seen(), Is.EqualTo($"{all[2].Identity.Nickname} 7 +7, {all[1].Identity.Nickname} 5 +5"));

        all[1].Stat.LeaderboardScore = 8;
        all[2].Character!.Owner.Destroy();
        match.Step(4);
        Assert.That(Seen(), Is.EqualTo($"{all[1].Identity.Nickname} 8 +3, {all[0].Identity.Nickname} 0 "));

        Pilot rival = match.Bring(TestCast.Biter).Property.Pilot!;
        all[0].Stat.LeaderboardScore = 4;
        match.Step(.1f);
        rival.Stat.LeaderboardScore = 6; // and the player drops off the board before it has counted to 4
        match.Step(.1f);
        rival.Character!.Owner.Destroy();
        match.Step(.1f);
        Assert.That(Seen(), Is.EqualTo($"{all[1].Identity.Nickname} 8 +3, {all[0].Identity.Nickname} 4 +4"));

        string Seen() => string.Join(", ", board.Table.Where(it => it.gameObject.ActiveSelf)
            .Select(it => $"{it.icon.nickname.Text} {it.scoreLabel.Text} {it.scoreTickLabel!.Text}"));
    }

    [TestCase(0, 3, 3)]
    [TestCase(0, 1, 1)]
    [TestCase(3, 9, 4)]
    public void What_is_done_is_ticked_off_one_by_one(int before, int done, int ticked)
    {
        var moves = new AnimatorController();
        BoolParameter isBusy = moves.Bool("IsBusy");
        AnimatorState idle = moves.State("Idle"), wait = moves.State("Wait");
        idle.To(wait, isBusy);
        wait.To(idle, !isBusy);
        var counter = new UISessionKillCounterWindow();
        new GameObject(new Area(), counter, new Animator { Controller = moves }).SetParent(screen);
        counter.Initialize(new SessionClear_CharacterKill { requiredKillCount = 4 });
        GameEvent.Broadcast(new GameSessionKillCountUpdate(0, before));
        match.Step(4);

        GameEvent.Broadcast(new GameSessionKillCountUpdate(before, done));
        Assert.That(counter.Context!.CountRemaining, Is.EqualTo(4 - done), "the number doesn't wait");
        match.Step(.1f);
        Assert.That(Done(), Is.EqualTo(before + 1));
        match.Step(4);
        Assert.That((Done(), counter.gameObject.Need<Animator>().GetState().Name), Is.EqualTo((ticked, "Idle")));

        int Done() => counter.Context.Slots.Count(it => it.IsDone);
    }

    [Test]
    public void The_players_own_plate_outlasts_death()
    {
        Assert.That((Own.IsVisible, Own.Health), Is.EqualTo((true, 200)));
        match.Kill(match.Me, killer: match.Bring(TestCast.Biter));
        match.Step(0.5f);
        Assert.That((Own.IsVisible, Own.Health, Own.HealthNormal), Is.EqualTo((true, 0, 0f)));
        match.Step(3);
        Assert.That((Own.IsVisible, Own.Health), Is.EqualTo((true, 200)));
    }

    [Test]
    public void Blows_are_told_over_the_head_that_they_hit()
    {
        CharacterControl bot = match.Bring(TestCast.Biter);
        Hit(bot, 10);
        Assert.That(Texts, Is.Empty, "it has just come");

        match.Step(1);
        Hit(bot, 0);
        Hit(bot, 10);
        Hit(bot, 60);
        Hit(match.Me, 7);
        Assert.That(Texts, Is.EquivalentTo(new[] { "10", "60!", "-7" }));
        match.Step(0.1f);
        Assert.That(texts.Children.Select(it => it.Need<Area>().Shift).Distinct().Count(), Is.EqualTo(3), "one hides the other");

        bot.Destroy();
        match.Step(0.2f);
        Assert.That(Texts, Is.EqualTo(new[] { "-7" }), "the others went with their character");
        match.Step(0.5f);
        Assert.That(Texts, Is.Empty);
        Hit(match.Me, 8);
        Assert.That((texts.Children.Count, Texts.Single()), Is.EqualTo((3, "-8")));
    }

    [Test]
    public void A_clock_shows_the_time_of_its_rule_and_what_that_wins()
    {
        Label minutes = new(), seconds = new(), bonus = new();
        var animator = new AnimatorController();
        animator.Bool("IsLive");
        foreach (string number in (string[])["Elapsed Minute", "Elapsed Second", "Remaining Minute", "Remaining Second"])
            animator.Integer(number);
        var clock = new UIGameTimerWindow
        {
            states = [new() { minuteLabel = minutes, secondLabel = seconds }], stateMecanim = new() { Controller = animator },
            tick = new() { valueLabel = bonus },
        };
        new GameObject(new Area(), clock, clock.stateMecanim).SetParent(screen);
        var rule = new Rule { ElapsedTime = 60, TimerDuration = 121.5f };

        Assert.That(GameEvent.Broadcast(new IngameTimeBonus(null, 10)), Is.Zero, "nobody counts yet");
        clock.Initialize(rule);
        Assert.That(Shown(), Is.EqualTo("01:02"));
        (rule.ElapsedTime, rule.IsActiveTimer) = (119, false);
        match.Step(.1f);
        Assert.That((Shown(), GameEvent.Broadcast(new IngameTimeBonus(null, 10))), Is.EqualTo(("01:02", 0)));
        rule.IsActiveTimer = true;
        match.Step(.1f);
        Assert.That((Shown(), GameEvent.Broadcast(new IngameTimeBonus(null, 10)), bonus.Text), Is.EqualTo(("00:02", 1, "+10")));

        string Shown() => $"{minutes.Text}:{seconds.Text}";
    }

    [TestCase(10, 40, "21 32 33 34 35 36 37 38 39 40 40", 30)]
    [TestCase(40, 35, "39 38 37 36 35 35 35 35 35 35 35", -5)]
    [TestCase(0, 40, "40 40 40 40 40 40 40 40 40 40 40", 0)] // it has only become known
    public void A_score_climbs_in_steps(int from, int to, string shown, int tick)
    {
        var score = new ScoreTicker();
        score.Reset(from);
        List<int> seen = [];
        for (int i = 0; i < 11; i++)
        {
            Loop.Frame(0.1f);
            score.Follow(to);
            seen.Add(score.Shown);
        }
        Assert.That((string.Join(' ', seen), score.Change), Is.EqualTo((shown, tick)));
    }

    private static void Hit(CharacterControl victim, int amount) =>
        GameEvent.Broadcast(
            new IngameCharacterDamageReceiveComplete(Manager_Game.I.Characters.MyCharacter!.ViewID, victim.ViewID, "", amount));

    private sealed class Rule : IGameTimerController
    {
        public bool IsActiveTimer { get; set; } = true;
        public float ElapsedTime { get; set; }
        public float TimerDuration { get; init; }
    }
}
