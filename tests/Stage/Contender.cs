using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>
/// Somebody who plays whole matches with the player's own keys: he finds his way, aims and strikes. One kind goes for whoever is
/// near until he falls; the other runs when he is hurt or when two come, and returns when he has rested.
/// </summary>
public sealed class Contender : IClientScript
{
    private const float Frame = 1 / 60f, Reaction = .2f, Sight = 11, Longest = 900;

    private readonly GameModeData mode;
    private readonly bool flees;
    private readonly Action<float> advance;
    private readonly List<string> errors = [], lines = [];
    private readonly List<float> lives = [];
    private readonly Dictionary<string, double> attackers = [];
    private CharacterControl? foe, body;
    private Vector3 goal;
    private bool isAfraid;
    private string? result;
    private float life, time;

    /// <param name="advance">What makes a frame: with a window, one can look on.</param>
    public Contender(string folder, string mode, string character, bool flees, Action<float>? advance = null)
    {
        (this.flees, this.advance) = (flees, advance ?? Loop.Step);
        Profile.Use(folder);
        GameContent.Open();
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) errors.Add(line + trace);
        };
        DataHub.Initialize();
        this.mode = Assets.Load<GameModeData>(mode)!;
        DataHub.Account.SelectActiveCharacter(DataHub.Characters.Find(character)!);
        var events = new GameEventSubscriptions();
        events.Add<ConfirmGameOver>(_ => result ??= "out");
        events.Add<ConfirmGameClear>(_ => result ??= "won");
        events.Add<IngameCharacterDamageReceiveComplete>(it =>
        {
            if (Me.Is(it.targetViewID)) attackers[it.casterViewID] = Time.Now;
        });
        Scenes.Load(GameModeSettings.I.lobbyScene.BuildIndex);
        _ = new PlayFabDirectedLogin();
        Until(() => PlayFabSession.IsClientLoggedIn() && IsInLobby);
    }

    private static CharacterControl? Me => Manager_Game.I?.Characters.MyCharacter;

    private static bool IsInLobby => !GameSession.IsInitialized && Scenes.Find<UILobbyWindow>() is not null && Scenes.Find<UISceneLoader>() is null;

    private static GameSessionContext Match => GameSession.Context;

    /// <summary>Plays one match to its end, or until the seconds are over.</summary>
    public void Step(float seconds)
    {
        int[] before = Holdings();
        (result, life, time, body) = (null, 0, 0, null);
        lives.Clear();
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(mode));
        DataHub.Account.PlayActiveGameMode();
        Until(() => Me is { IsAlive: true } && Scenes.Find<UISceneLoader>() is null);
        string crowd = "";
        for (; result is null && time < MathF.Min(seconds, Longest); time += Time.Delta)
        {
            if (Me is { IsAlive: true } && Me != body) (body, life) = (Me, 0);
            Play();
            advance(Frame);
            life += Time.Delta;
            if (body is not null && (result is not null || Me is not { IsAlive: true }))
            {
                lives.Add(life);
                crowd += $" {attackers.Values.Count(it => Time.Now - it < 6)}";
                body = null;
            }
        }
        Release();
        int knockOuts = Match.KillCount, rank = Manager_Game.I.MyPilot?.Stat.LeaderboardIndex + 1 ?? 0, all = Match.Leaderboard.Ranking.Count;
        for (float waited = 0; waited < 4; waited += Frame) advance(Frame);
        if (GameSession.IsInitialized) DataHub.Account.ActiveGameMode.RequestExit();
        Until(() => IsInLobby);
        int[] now = Holdings();
        lines.Add($"{result ?? "left",-5}{time,5:0} s, lives {string.Join(' ', lives.Select(it => $"{it:0}")),-20} attackers{crowd,-10} {knockOuts,3} knock-outs, "
            + $"place {rank}/{all}, coins {now[0] - before[0]:+0;-0;0}, diamonds {now[1] - before[1]:+0;-0;0}, score {now[2] - before[2]:+0;-0;0}, "
            + $"exp {now[3] - before[3]:+0}, level {DataHub.Account.LevelPlusOne}, best score {DataHub.Account.Score}");
    }

    public object? Ask(string what) => what switch
    {
        "errors" => string.Join('\n', errors),
        "lines" => string.Join('\n', lines),
        _ => throw new ArgumentException(what),
    };

    private static int[] Holdings() =>
    [
        DataHub.Currencies.Get(Money.Coins).Amount, DataHub.Currencies.Get(Money.Diamonds).Amount,
        DataHub.Account.ActiveCharacter.Score, DataHub.Account.Exp,
    ];

    private static void Release()
    {
        foreach (string it in (string[])[Controls.Attack, Controls.Skill, Controls.RaceSkill]) Input.Player.Hold(it, 0);
        Point(RewiredInputController.leftXAxisActionName, RewiredInputController.leftYAxisActionName, default);
        Point(RewiredInputController.rightXAxisActionName, RewiredInputController.rightYAxisActionName, default);
    }

    private static void Point(string xAxis, string yAxis, Vector3 way)
    {
        if (way != default) way = Vector3.Normalize(way);
        Input.Player.Hold(xAxis, way.X);
        Input.Player.Hold(yAxis, -way.Z);
    }

    private void Play()
    {
        if (Me is not { IsAlive: true } me || Rules.School.Lesson?.exercise == Exercise.StandStill)
        {
            Release();
            return;
        }
        if (time % Reaction < Time.Delta) Decide(me);
        NavigationAgent feet = me.Components.NavMesh.Agent;
        var attack = (SkillActive)me.Behaviours[SkillPlaces.Attack]!;
        Vector3 toFoe = foe.Exists() && foe.IsAlive ? foe.transform.Position - me.transform.Position : default;
        bool canStrike = toFoe != default && toFoe.Length() < attack.Range && CharacterScope.IsTargetValid(
            me, foe, attack.Range, 360, CharacterScope.DefaultAvoidLayerMask);
        feet.SetDestination(isAfraid || toFoe == default ? goal : foe!.transform.Position);
        Vector3 way = feet.SteeringTarget - me.transform.Position;
        bool isThere = !isAfraid && canStrike && toFoe.Length() < attack.Range * .7f;
        Point(RewiredInputController.leftXAxisActionName, RewiredInputController.leftYAxisActionName, isThere || way.Length() < .2f ? default : way);
        Point(RewiredInputController.rightXAxisActionName, RewiredInputController.rightYAxisActionName, canStrike ? toFoe : default);
        Input.Player.Hold(Controls.Attack, canStrike && time % .3f < .2f ? 1 : 0);
        Input.Player.Hold(Controls.Skill, (canStrike || isAfraid) && time % 2 < .1f ? 1 : 0);
        Input.Player.Hold(Controls.RaceSkill, time % 5 < .1f ? 1 : 0);
    }

    private void Decide(CharacterControl me)
    {
        me.Components.Scope.Radius = Sight;
        foe = CharacterScope.FindNearestTarget(me, Sight, 360, CharacterScope.DefaultAvoidLayerMask);
        int near = CharacterScope.FindTargets(me, 6, 360, CharacterScope.DefaultAvoidLayerMask).Count(it => it is { Property.Identity.IsPlayer: true });
        bool wasAfraid = isAfraid;
        isAfraid = flees && (me.HealthNormal < (wasAfraid ? .8f : .45f) || near > 1);
        bool isThere = Vector3.Distance(me.transform.Position, goal) < 1;
        if (isAfraid && (!wasAfraid || isThere)) goal = Refuge(me);
        else if (me.HealthNormal < .7f && CharacterScope.FindNearestHeal(me) is { } soup) goal = soup.transform.Position;
        else if (isThere || goal == default || time % 8 < Reaction) goal = Navigation.RandomPlace()!.Value;
    }

    /// <summary>Soup, or else wherever nobody is.</summary>
    private static Vector3 Refuge(CharacterControl me)
    {
        if (CharacterScope.FindNearestHeal(me) is { } soup && Vector3.Distance(soup.transform.Position, me.transform.Position) < 14)
            return soup.transform.Position;
        IReadOnlyList<CharacterControl> all = Manager_Game.I.Characters.All;
        return Enumerable.Range(0, 12).Select(_ => Navigation.RandomPlace()!.Value)
            .MaxBy(place => all.Where(it => it != me && it.IsAlive).Select(it => Vector3.Distance(it.transform.Position, place)).DefaultIfEmpty().Min());
    }

    private void Until(Func<bool> condition)
    {
        for (float waited = 0; !condition(); waited += Frame)
        {
            if (waited > 60) throw new TimeoutException($"Waits in vain, with {string.Join(", ", Scenes.Roots.Select(it => it.Name))}.\n{Ask("errors")}");
            advance(Frame);
        }
    }
}
