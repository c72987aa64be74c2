using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>Somebody who plays match after match with the same character, at the top and with every talent, until he falls.</summary>
public sealed class Contender : IClientScript
{
    private const float Frame = 1 / 60f;
    private const int TopScore = 3000;

    private readonly GameModeInstance mode;
    private readonly CharacterInstance who;
    private readonly CurrencyInstance coins;
    private readonly Hands hands = new();
    private readonly List<string> errors = [];
    private readonly string luck = TestLuck.Begin();
    private bool isOver;
    private int knockOuts;
    private float alive;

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

        GameEvent.Broadcast(new CharacterLevelInjectionData(who, who.LevelLimit));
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
        isOver = false;
        for (float time = 0; !isOver && time < seconds; time += Time.Delta)
        {
            if (Me is { IsAlive: true } me)
            {
                alive += Time.Delta;
                hands.Play(me);
            }
            else Hands.Release();
            Loop.Step(Frame);
        }
        Hands.Release();
        knockOuts += GameSession.Context.KillCount;
        Loop.Step(4); // the result pays
        if (GameSession.IsInitialized) mode.RequestExit();
        Until(() => IsInLobby);
    }

    /// <summary>All matches together.</summary>
    public object? Ask(string what) => what switch
    {
        "errors" => errors.Count == 0 ? "" : $"Again: {luck}\n{string.Join('\n', errors)}\n",
        "knock-outs" => knockOuts,
        "seconds alive" => alive,
        "coins" => coins.Amount - coins.Data.initialDeposit,
        _ => throw new ArgumentException(what),
    };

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
