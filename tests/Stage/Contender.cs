using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>
/// Somebody who plays whole rounds with the player's own keys, at the top and with every talent: he finds his way, goes for whoever is
/// near, and strikes until he falls. Whoever shoots gives ground.
/// </summary>
public sealed class Contender : IClientScript
{
    private const float Frame = 1 / 60f, Reaction = .25f, Sight = 11;
    private const int TopScore = 3000, Level = 5;

    private readonly GameModeInstance mode;
    private readonly CharacterInstance who;
    private readonly CurrencyInstance coins;
    private readonly List<string> errors = [];
    private readonly string luck = TestLuck.Begin();
    private CharacterControl? foe;
    private Vector3 goal;
    private bool isOver;
    private int knockOuts;
    private float time, alive;

    public Contender(string folder, string mode, string character)
    {
        Profile.Use(folder);
        GameContent.Open();
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) errors.Add(line + trace);
        };
        DataHub.Initialize();
        (this.mode, who) = (DataHub.GameModes.Get(mode), DataHub.Characters.Get(character));
        coins = DataHub.Currencies.Get(Money.Coins);
        var events = new GameEventSubscriptions();
        events.Add<ConfirmGameOver>(_ => isOver = true);
        events.Add<ConfirmGameClear>(_ => isOver = true);
        Scenes.Load(GameModeSettings.I.lobbyScene.BuildIndex);
        _ = new PlayFabDirectedLogin();
        Until(() => PlayFabSession.IsClientLoggedIn() && IsInLobby);

        GameEvent.Broadcast(new CharacterLevelInjectionData(who, Level));
        foreach (TalentInstance it in who.Skills.SelectMany(it => it.Talents))
            GameEvent.Broadcast(new TalentLevelInjectionData(it, it.LevelLimit));
        DataHub.Account.SelectActiveCharacter(who);
        DataHub.Account.SelectActiveGameMode(this.mode);
    }

    private static CharacterControl? Me => Manager_Game.I?.Characters.MyCharacter;

    private static bool IsInLobby =>
        !GameSession.IsInitialized && Scenes.Find<UILobbyWindow>() is not null && Scenes.Find<UISceneLoader>() is null;

    /// <summary>Plays one match to its end, or until the seconds are over.</summary>
    public void Step(float seconds)
    {
        GameEvent.Broadcast(new CharacterScoreInjectionData(who, TopScore - who.Score, verbose: false));
        DataHub.Account.PlayActiveGameMode();
        Until(() => Me is { IsAlive: true } && Scenes.Find<UISceneLoader>() is null);
        for ((isOver, time) = (false, 0); !isOver && time < seconds; time += Time.Delta)
        {
            if (Me is { IsAlive: true } me)
            {
                alive += Time.Delta;
                Play(me);
            }
            else Release();
            Loop.Step(Frame);
        }
        Release();
        knockOuts += GameSession.Context.KillCount;
        Loop.Step(4); // the result pays
        if (GameSession.IsInitialized) mode.RequestExit();
        Until(() => IsInLobby);
    }

    /// <summary>All matches together.</summary>
    public object? Ask(string what) => what switch
    {
        "errors" => errors.Count == 0 ? "" : $"Again: {luck}\n{string.Join('\n', errors)}",
        "knock-outs" => knockOuts,
        "seconds alive" => alive,
        "coins" => coins.Amount - coins.Data.initialDeposit,
        _ => throw new ArgumentException(what),
    };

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

    private void Play(CharacterControl me)
    {
        if (time % Reaction < Time.Delta) Decide(me);
        NavigationAgent feet = me.Components.NavMesh.Agent;
        var attack = (SkillActive)me.Behaviours[SkillPlaces.Attack]!;
        Vector3 toFoe = foe.Exists() && foe.IsAlive ? foe.transform.Position - me.transform.Position : default;
        bool canStrike = toFoe != default && toFoe.Length() < attack.Range && CharacterScope.IsTargetValid(
            me, foe, attack.Range, 360, CharacterScope.DefaultAvoidLayerMask);
        feet.SetDestination(toFoe == default ? goal : foe!.transform.Position);
        Vector3 way = feet.SteeringTarget - me.transform.Position;
        if (canStrike && toFoe.Length() < attack.Range * .7f) way = default;
        if (attack.Data is AimedAttackSkillData && toFoe != default && toFoe.Length() < attack.Range * .55f
            && Navigation.IsWalkable(me.transform.Position - Vector3.Normalize(toFoe))) way = -toFoe;
        Point(RewiredInputController.leftXAxisActionName, RewiredInputController.leftYAxisActionName, way.Length() < .2f ? default : way);
        Point(RewiredInputController.rightXAxisActionName, RewiredInputController.rightYAxisActionName, canStrike ? toFoe : default);
        Input.Player.Hold(Controls.Attack, canStrike && time % .3f < .2f ? 1 : 0);
        Input.Player.Hold(Controls.Skill, canStrike && time % 2 < .1f ? 1 : 0);
        Input.Player.Hold(Controls.RaceSkill, time % 5 < .1f ? 1 : 0);
    }

    private void Decide(CharacterControl me)
    {
        me.Components.Scope.Radius = Sight;
        foe = CharacterScope.FindNearestTarget(me, Sight, 360, CharacterScope.DefaultAvoidLayerMask);
        if (me.HealthNormal < .7f && CharacterScope.FindNearestHeal(me) is { } soup) goal = soup.transform.Position;
        else if (Vector3.Distance(me.transform.Position, goal) < 1 || goal == default || time % 8 < Reaction)
            goal = Navigation.RandomPlace()!.Value;
    }

    private void Until(Func<bool> condition)
    {
        for (float waited = 0; !condition(); waited += Frame)
        {
            if (waited > 90)
                throw new TimeoutException($"Waits in vain, with {string.Join(", ", Scenes.Roots.Select(it => it.Name))}. {Ask("errors")}");
            Loop.Step(Frame);
        }
    }
}
