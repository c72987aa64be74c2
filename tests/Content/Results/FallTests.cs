using Skirmora.Content;
using Skirmora.Content.Interface;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

/// <summary>Whoever goes on fighting while a result opens below his hands neither buys nor leaves anything.</summary>
[Parallelizable(ParallelScope.All)]
public sealed class FallTests
{
    [Test]
    public void Twenty_falls_in_the_heat_of_the_fight_cost_nothing([Values("keyboard", "mouse", "gamepad")] string device)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var player = new Client(typeof(Hothead), folder, device);
        for (int i = 0; i < 20; i++) Assert.That(player.Ask<string>("fall"), Is.EqualTo("100 diamonds, UIGameOverWindow"), $"fall {i}");
        Assert.That(player.Ask<bool>("hear the fight"), Is.False, "below his result");
        Assert.That(player.Ask<string>("focus of who was overtaken"), Is.EqualTo("I'm in"), "he may move up again");
        Assert.That(player.Ask<string>("focus"), Is.EqualTo("Once more!"), "the next round is hours away");
        Assert.That(player.Ask<string>("click once"), Is.EqualTo("100 diamonds, UIGameOverWindow"), "he is only asked");
        Assert.That(player.Ask<string>("click once"), Is.EqualTo("80 diamonds, nothing"));
        Assert.That(player.Ask<bool>("hear the fight"));
        Assert.That(player.Ask<string>("win"), Is.EqualTo("80 diamonds, UIGameClearWindow"));
        Assert.That(player.Ask<bool>("hear the fight"), Is.False);
        Assert.That(player.Ask<string>("leave"), Is.EqualTo("80 diamonds, lobby"));
        Assert.That(player.Ask<bool>("hear the fight"), "or what else there is");
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Whose_press_on_Revive_comes_just_after_the_round_waits_on_his_page()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var player = new Client(typeof(Hothead), folder, "mouse");
        player.Ask<string>("fall");
        Assert.That(player.Ask<string>("revive too late"), Is.EqualTo("100 diamonds, UIGameOverWindow"));
        Directory.Delete(folder, recursive: true);
    }

    [TestCase("before the next round")]
    [TestCase("after the next round")]
    public void Who_is_in_the_next_round_sees_nothing_else_before_the_page_is_gone(string press)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var player = new Client(typeof(Hothead), folder, "mouse");
        player.Ask<string>("fall");
        Assert.That(player.Ask<string>($"I'm in {press}"), Is.Empty);
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>Holds S and taps Space, clicks where "Revive" will be, or taps the gamepad's A with the stick pushed, and never stops.</summary>
public sealed class Hothead : IClientScript
{
    private const float Frame = 1 / 60f, Fight = 5;

    private readonly string device;
    private readonly Controller pad = Input.Connect(new(ControllerKind.Gamepad, "Pad"));
    private readonly GameSession match;

    public Hothead(string folder, string device)
    {
        this.device = device;
        Profile.Use(folder);
        GameContent.Open();
        Rules.Round.playTime = 10_000;
        Assets.Load<AccountLevel_EnqueueReward>(nameof(AccountLevel_EnqueueReward))!.rewardAmount = 0; // he may win a level meanwhile
        Preferences.Save("TutorialModePlayed", true);
        Scenes.Load(0);
        Loop.Step(1);
        _ = new PlayFabDirectedLogin();
        Until(PlayFabSession.IsClientLoggedIn);
        Scenes.Load(GameModeSettings.I.lobbyScene.BuildIndex);
        Until(() => Scenes.Find<UILobbyWindow>() is not null);
        Diamonds.Amount = 100;
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(Modes.NightMarket));
        DataHub.Account.PlayActiveGameMode();
        Until(() => Me is { IsAlive: true });
        match = GameSession.Instance!;
    }

    private static CurrencyInstance Diamonds => DataHub.Currencies.Get(Money.Diamonds);

    private static CharacterControl? Me => Manager_Game.I?.Characters.MyCharacter;

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        switch (what)
        {
            case "fall":
                if (Me is not { IsAlive: true }) GameEvent.Broadcast(new SegmentHandler_CharacterCreateRequest());
                Until(() => Me is { IsAlive: true });
                GoOnFighting(1);
                CharacterControl killer = Manager_Game.I!.Characters.All.First(it => it != Me);
                GameEvent.Broadcast(new IngameCharacterDieRequest(killer.ViewID, Me!.ViewID, ""));
                GoOnFighting(Fight);
                break;
            case "click once":
                Input.ReleaseAll();
                Loop.Step(2);
                ClickRevive();
                Loop.Step(1);
                break;
            case "focus of who was overtaken":
            case "focus":
                foreach (Pilot it in Manager_Game.I!.Pilots) it.Stat.LeaderboardScore = 100;
                Manager_Game.I.MyPilot!.Stat.LeaderboardScore = what == "focus" ? 0 : 1; // without points, no place will pay
                Loop.Step(.1f);
                return EventSystem.Window?.Focus?.gameObject.GetBelow<Label>()?.Text;
            case "win":
                GameEvent.Broadcast(new ConfirmGameClear(match));
                GoOnFighting(Fight);
                break;
            case "revive too late":
                EndRound();
                Actions.ContinueForMoney.Invoke(EventSystem.Window!.gameObject);
                Loop.Step(1);
                break;
            case "I'm in before the next round":
                EndRound();
                Actions.PlayNextRound.Invoke(EventSystem.Window!.gameObject);
                Loop.Step(1);
                return NewOnPage(() => Manager_Game.I!.IsActive);
            case "I'm in after the next round":
                EndRound();
                Until(() => Manager_Game.I!.IsActive);
                Loop.Step(.5f);
                return NewOnPage(() =>
                {
                    Actions.PlayNextRound.Invoke(EventSystem.Window!.gameObject);
                    return true;
                });
            case "hear the fight":
                return Vector3.Distance(AudioListener.Current!.transform.Position, default) < 100;
            case "leave":
                Input.ReleaseAll();
                Loop.Step(Frame);
                Input.Keyboard.Set(Control.Escape, 1);
                Loop.Step(Frame);
                Input.Keyboard.Set(Control.Escape, 0);
                Until(() => Scenes.Find<UILobbyWindow>() is not null);
                return $"{Diamonds.Amount} diamonds, lobby";
        }
        string window = EventSystem.Window?.gameObject.Get<AbstractUICanvas>()?.GetType().Name ?? "nothing";
        return $"{Diamonds.Amount} diamonds, {(GameSession.Instance == match ? window : "another match")}";
    }

    private static void EndRound()
    {
        Rules.Round.playTime = 0;
        Until(() => !Manager_Game.I!.IsActive);
        Rules.Round.playTime = 10_000;
        Loop.Step(1);
    }

    /// <summary>What the page, or the picture that is left of it, tells while the player is coming, and didn't tell before.</summary>
    private static string NewOnPage(Func<bool> isComing)
    {
        HashSet<string> known = [], added = [];
        for (; known.Count == 0 || !isComing(); Loop.Step(Frame)) known = [.. Texts()];
        for (; Me is not { IsAlive: true }; Loop.Step(Frame)) added.UnionWith(Texts().Except(known));
        return string.Join(", ", added);

        static IEnumerable<string> Texts() => Canvas.All
            .Where(it => it.gameObject.Get<UIGameOverWindow>() is not null || it.gameObject.Get<Afterimage>() is not null)
            .SelectMany(it => it.Drawn.ToArray()).Select(it => it.Graphic).OfType<Label>().Select(it => it.Text);
    }

    private void GoOnFighting(float seconds)
    {
        for (float time = 0; time < seconds; time += .3f)
        {
            if (Me is { IsAlive: true } me) me.Health = me.MaxHealth; // nobody else decides when he falls
            switch (device)
            {
                case "keyboard":
                    Input.Keyboard.Set(Control.S, 1);
                    Input.Keyboard.Set(Control.Space, 1);
                    Loop.Step(.1f);
                    Input.Keyboard.Set(Control.Space, 0);
                    break;
                case "gamepad":
                    pad.SetStick(Control.LeftStickX, Control.LeftStickY, new(0, -1));
                    pad.Set(Control.PadA, 1);
                    Loop.Step(.1f);
                    pad.Set(Control.PadA, 0);
                    break;
                case "mouse":
                    ClickRevive();
                    break;
            }
            Loop.Step(.2f);
        }
    }

    private static void ClickRevive()
    {
        if (EventSystem.Window?.gameObject.AllBelow<SecondPress>() is [var revive])
            Input.MousePointer.OnCanvas = revive.gameObject.Need<Area>() is var it ? Vector2.Transform(it.Rect.Middle, it.Matrix) : default;
        Input.MousePointer.Press();
        Loop.Step(.1f);
        Input.MousePointer.Press(false);
        Loop.Step(Frame);
    }

    private static void Until(Func<bool> condition)
    {
        for (float time = 0; !condition(); time += Frame)
        {
            if (time > 60) throw new TimeoutException($"Waits in vain, with {string.Join(", ", Scenes.Roots.Select(it => it.Name))}.");
            Loop.Step(Frame);
        }
    }
}
