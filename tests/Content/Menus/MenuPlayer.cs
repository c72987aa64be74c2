using Skirmora.Content;
using Skirmora.Content.Interface;
using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

/// <summary>
/// Somebody in front of the whole game, from its start on, who has nothing but a mouse, a keyboard or a gamepad, and
/// presses what shows a certain text or picture.
/// </summary>
public sealed class MenuPlayer : IClientScript
{
    private const int MostSteps = 60;

    private readonly HashSet<string> missing = [];
    private readonly Controller device;
    private readonly (Control left, Control right, Control up, Control down, Control confirm, Control back) keys;

    public MenuPlayer(string folder, string device) : this(folder, null, null, device) { }

    public MenuPlayer(string folder, Func<BackendCall, Task<BackendReply>>? backend, Func<Link>? rooms, string device)
    {
        Profile.Use(folder);
        GameContent.Open();
        if (backend is not null) OnlineService.Use(backend, rooms!);
        Localization.Language = SystemLanguage.English;
        LocalizationSettings.Instance!.logTypeMask |= LogTypeMask.Warning;
        Log.Written += (line, _, _) =>
        {
            if (line.StartsWith("Localization Value Not Found")) missing.Add(line);
        };
        this.device = device switch
        {
            "mouse" => Input.Mouse,
            "keyboard" => Input.Keyboard,
            _ => Input.Connect(new(ControllerKind.Gamepad, device)),
        };
        keys = device == "keyboard"
            ? (Control.Left, Control.Right, Control.Up, Control.Down, Control.Enter, Control.Escape)
            : (Control.PadLeft, Control.PadRight, Control.PadUp, Control.PadDown, Control.PadA, Control.PadB);
        Preferences.Save("TutorialModePlayed", true);
        Scenes.Load(0);
        Step(1);
    }

    private static Canvas Window => EventSystem.Window ?? throw new InvalidOperationException("No window is open.");

    /// <summary>What kind of window it is, and whose.</summary>
    private static string Here => EventSystem.Window is { } window
        ? window.gameObject.Get<AbstractUICanvas>()?.GetType().Name ?? window.Name : "";

    /// <summary>A picture that is to be seen and doesn't exist.</summary>
    private static string? Lost => Canvas.All.SelectMany(it => it.gameObject.AllBelow<Image>())
        .FirstOrDefault(it => it.Sprite is { } name && !Sprites.Exists(name))?.Sprite;

    private static IEnumerable<string> Texts =>
        Canvas.All.SelectMany(it => it.gameObject.AllBelow<Label>()).Select(it => it.Text);

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        string[] words = what.Split(' ', 2);
        switch (words[0])
        {
            case "press": Press(words[1]); break;
            case "start": Press(device.Kind == ControllerKind.Gamepad ? "Press any button" : "Press any key"); break;
            case "back" when device == Input.Mouse: Press("back"); break;
            case "back" or "menu": Tap(keys.back); break;
            case "confirm": Tap(keys.confirm); break;
            case "lose": UIGameOverWindow.Open(new(null, Results.GameOver)); break;
            case "ways": return Scenes.FindAll<UITalentRequisitionLine>().Count(it => it.gameObject.Need<Stroke>() is var way && way.From != way.To);
            case "dress":
                CharacterDecorationData look = DataHub.Account.ActiveCharacter.Data.decoration;
                look.lobbyPreviewPrefab = look.modelPreviewPrefab = new("Own", () => new(new Area(), new Label { Text = "my own figure" }));
                break;
            case "missing": return string.Join('\n', missing);
            case "focus": return Window.Focus?.gameObject.AllBelow<Label>()[0].Text;
            case "reads": return Texts.Contains(words[1]);
            case "garbage": return MeasureGarbage();
            case "earn": GameEvent.Broadcast(new CharacterPointInjectionData(DataHub.Account.ActiveCharacter, 12)); break;
            case "wait": Step(5); break;
            case "doze": DataHub.Preference.UseScreenSaver = true; Step(185); break;
            case "score": GameEvent.Broadcast(new RequestCharacterScoreUpdate(DataHub.Account.ActiveCharacter, 30)); break;
            case "rich": DataHub.Currencies.Get(Money.Coins).Amount = 5000; break;
            case "fail": GameEvent.Broadcast(new SystemMessageRequest("Message.Save.Failed")); break;
            case "meet":
                CharacterInstance newcomer = DataHub.Characters.Find(words[1])!;
                newcomer.RequestUnlock();
                newcomer.RequestSilentSelect();
                break;
            case "poor": foreach (CurrencyInstance it in DataHub.Currencies) it.Amount = 0; break;
            case "narrow": Screen.Resize(960, 720); break;
            case "figures": return Scenes.FindAll<LiveFigure>().Count;
            case "master": TestGifts.TestCharacterLevel(DataHub.Account.ActiveCharacter); break;
            case "close": Application.Close(); break;
            default: throw new ArgumentException(what);
        }
        Step(.8f);
        return Lost is { } picture ? $"{Here} without its picture {picture}" : Here;
    }

    private void Press(string sign)
    {
        Selectable control = Find(sign);
        if (device == Input.Mouse)
        {
            Input.MousePointer.OnCanvas = MiddleOf(control);
            Step(.1f);
            Input.MousePointer.Press();
            Step(.1f);
            Input.MousePointer.Press(false);
            Step(.1f);
            return;
        }
        MoveTo(control);
        Tap(keys.confirm);
    }

    private static Selectable Find(string sign) => Window.gameObject.AllBelow<Selectable>()
        .Where(it => it.gameObject.AllBelow<Label>().Any(label => label.Text == sign)
            || it.gameObject.AllBelow<Image>().Any(image => image.Sprite == sign))
        .MinBy(it => it.Area.Rect.Width * it.Area.Rect.Height)
        ?? throw new InvalidOperationException($"Nothing on {Here} says {sign}: {string.Join(", ", Texts)}");

    /// <summary>As people do it: towards it, and where that leads nowhere, the other way round.</summary>
    private void MoveTo(Selectable goal)
    {
        HashSet<(Selectable?, Control)> tried = [];
        for (int i = 0; i < MostSteps && Window.Focus != goal; i++)
        {
            Vector2 way = MiddleOf(goal) - (Window.Focus is { } from ? MiddleOf(from) : default);
            Control across = way.X > 0 ? keys.right : keys.left, along = way.Y > 0 ? keys.down : keys.up;
            Control[] wishes = MathF.Abs(way.X) > MathF.Abs(way.Y) ? [across, along] : [along, across];
            Control next = wishes.Concat([keys.right, keys.left, keys.up, keys.down])
                .FirstOrDefault(key => tried.Add((Window.Focus, key)));
            if (next == Control.None) break;
            Tap(next);
        }
        if (Window.Focus != goal) throw new InvalidOperationException($"No key leads to {goal} on {Here}.");
    }

    private void Tap(Control key)
    {
        device.Set(key, 1);
        Step(.05f);
        device.Set(key, 0);
        Step(.05f);
    }

    private static long MeasureGarbage()
    {
        Loop.Step(2); // everything has come to rest
        long garbage = Measure();
        for (int i = 0; i < 2 && garbage > 0; i++) // on a busy machine, what other threads prepare may come late, but only once
        {
            Thread.Sleep(200);
            garbage = Measure();
        }
        return garbage;

        static long Measure()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Loop.Step(2);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    private static Vector2 MiddleOf(Selectable it) => Vector2.Transform(it.Area.Rect.Middle, it.Area.Matrix);
}
