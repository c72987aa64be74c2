/*
 * Defines the arenas, rules and clocks that the test modes are put together from. Both yards are
 * built by the same method and differ in their balance. The rule sets are either a plain lifecycle
 * with a rule that can be made to fail, or timed rounds with scores, which show their time through
 * the templates in TestClocks. Passage is the scene between matches, and its only object loads the
 * next mode.
 */
namespace Skirmora.Tests.Stage;

using static Assets;

/// <summary>A mode with one arena, and the way into it and back.</summary>
public static class TestArenas
{
    public static readonly Vector3 KioskPlace = new(8, 0, 8);

    public static readonly SceneReferenceRegistry Yard = Define<SceneReferenceRegistry>("Yard", it =>
    {
        it.reference = Scenes.Define("Yard", Build);
        it.balance = new() { pseudoPlayerCount = 3, keyPilotRaceRatio = 0.5f };
        it.balance.humanCharacterRatioFactorTable = [new(Character.hSlugger, 1)];
        it.balance.zombieCharacterRatioFactorTable = [new(Character.zBiter, 1)];
    });

    /// <summary>
    /// Has the same objects as Yard, but sets no balance of its own, so neither the three pseudo
    /// players nor the character tables apply.
    /// </summary>
    public static readonly SceneReferenceRegistry EmptyYard =
        Define<SceneReferenceRegistry>("EmptyYard", it => it.reference = Scenes.Define("Empty Yard", Build));

    public static readonly SceneSettings All = Define<SceneSettings>("SceneSettings", it => it.Database = [Yard, EmptyYard]);

    /// <summary>
    /// Four entries of the same white, so a test can't tell slots apart by their colour.
    /// </summary>
    public static readonly SlotDataCategory Colors = Define<SlotDataCategory>("Colors",
        it => it.Database = [Color.White, Color.White, Color.White, Color.White]);

    /// <summary>
    /// Stands above TimedRules, which takes its slotTargets for the kill reward.
    /// </summary>
    public static readonly GameModeSlotData Slots = new()
    {
        category = Colors,
        slotTargets = new() { includeLocalPlayer = true, includeOtherPlayers = true, includePseudoPlayers = true },
    };

    /// <summary>
    /// TestRule does nothing until IsBroken is set, so the lifecycle alone shapes an ordinary
    /// match.
    /// </summary>
    public static readonly GameModeRuleData Rules =
        Define<GameModeRuleData>(
            "Rules", it => it.Database = [new TestRule { Name = "Test" }, new SegmentLifecycle_Default { Name = "Whole" }]);

    /// <summary>
    /// A kill is worth 5 and a death costs 2, so one of each leaves 3 before any spurt factor.
    /// </summary>
    public static readonly GameModeRuleData TimedRules = Define<GameModeRuleData>("TimedRules", it => it.Database =
    [
        new SegmentLifecycle_Repetitive
        {
            Name = "Rounds", playTime = 10, loadingTime = 2, spurtTime = 3, spurtPhaseScoreFactor = 1.5f,
            gameTimerPrefab = TestClocks.Clock, intermissionWindowPrefab = TestClocks.Countdown,
        },
        new IngameCharacterKill_Score { Name = "KillScore", rewardAmount = [new(Slots.slotTargets, 5)] },
        new IngameCharacterDie_Score { Name = "DieScore", penaltyAmount = -2 },
    ]);

    /// <summary>Between two matches.</summary>
    public static readonly SceneReferenceRegistry Passage = Define<SceneReferenceRegistry>("Passage",
        it => it.reference = Scenes.Define("Passage", () => [new("Next", new NextGameModeLoader())]));

    public static readonly Template Session = new("Session", () => new GameObject(new GameSession()));

    /// <summary>
    /// Makes new objects at each call, so that scenes don't share them. The floor is 1 high with
    /// its centre at -0.5, which puts its top at 0; it reaches from -10 to 10 both ways, and the
    /// kiosk at (8, 8) stands on it.
    /// </summary>
    private static IEnumerable<GameObject> Build() =>
    [
        new("Floor", new BoxCollider { size = new(20, 1, 20), center = new(0, -0.5f, 0) }) { Layer = (int)Layer.Floor },
        new("Kiosk Place", new Pivot_Kiosk { kioskData = TestKiosks.Counter }) { transform = { LocalPosition = KioskPlace } },
        new("Manager Game", new Manager_Game()),
        new("Manager Game Photon", new Manager_GamePhoton(), new MatchCalls()),
    ];
}

/// <summary>What rules show of the time.</summary>
public static class TestClocks
{
    private static readonly AnimatorController moves = Define<AnimatorController>("TestClockMoves", it =>
    {
        it.State("Idle");
        it.Bool("IsLive");
        foreach (string number in (string[])["Elapsed Minute", "Elapsed Second", "Remaining Minute", "Remaining Second"])
            it.Integer(number);
    });

    public static readonly Template Clock = new("TestClock", () =>
    {
        // The same animator goes on the object and into the window, so what the window sets can be
        // read from the object.
        var animator = new Animator { Controller = moves };
        return new(animator, new UIGameTimerWindow { states = [], stateMecanim = animator, tick = new() { valueLabel = new() } });
    });

    public static readonly Template Countdown = new("TestCountdown", () => new(new Canvas(), new SimpleTimerInterface()));
}

/// <summary>A rule with a fault, when a test wants one.</summary>
public sealed class TestRule : AbstractSegmentHandler
{
    /// <summary>
    /// Static, and so shared by all tests: whoever sets it has to clear it again, or later matches
    /// with these rules fail too.
    /// </summary>
    public static bool IsBroken { get; set; }

    public override void OnSceneLoaded(GameSession session) => Fail();

    public override void UnsubscribeGameEvents(GameSession session) => Fail();

    private static void Fail()
    {
        if (IsBroken) throw new InvalidOperationException("A broken rule.");
    }
}
