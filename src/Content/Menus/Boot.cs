using Skirmora.Content.Interface;
using Skirmora.Online;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The first thing a player sees: the street, and a question for those who are new.</summary>
public static class Boot
{
    /// <summary>Long enough for any key that the game has ever made.</summary>
    private const int LongestKey = 100;

    private static readonly Template LoginForm = new("LoginForm", () =>
    {
        GameObject key = TextField(null, _ => { }, "Login.Key", LongestKey);
        GameObject remember = Switch(null, _ => { }), go = Button(
            ButtonStyle.Primary, null, Text("Login.Go").In(Theme.Bold(19)), ConfirmKey()).First().Sized(0, 56);
        GameObject another = Button("Login.NewKey", null), reset = Button("Login.OldKey", null);
        var form = new UIPlayFabCustomIDFormWindow
        {
            input = key.Need<InputField>(), saveToggle = remember.Need<Toggle>(), submitButton = go.Need<Button>(),
            genButton = another.Need<Button>(), resetButton = reset.Need<Button>(),
        };
        form.input.IsSecret = form.saveToggle.IsOn = true;
        GameObject keys = Column(
            Text(PlayFabSession.CustomID == "" ? "Login.Key.Note" : "Login.Key.Own").In(Theme.Note with { Fit = TextFit.Wrap }),
            Row(key.Grow(), another, reset),
            Row(Text("Login.Remember").Grow(), remember)).Spaced(14);
        keys.SetActive(OnlineService.Server is not null); // alone, there is nothing to know about keys
        GameObject question = Panel(
            Title("Login.Title"),
            Localized(form.Failure.To(it => Explain(it.Value)), Preferences.Unreadable ?? "").In(Theme.Running with { Fit = TextFit.Wrap }),
            go,
            Divider(),
            OnlineService.Server is null ? Button("Login.HaveKey", new MenuAction(_ => keys.SetActive(true))) : Layers(),
            keys).Padded(Theme.WindowPadding).Spaced(14).Sized(560, 0).Passes(Passage.SmallWindow);
        return new(
            new Canvas { IsWindow = true }, form,
            While(form.IsAsking.To(it => it.Value), question).At(Anchors.Middle),
            While(form.IsAsking.To(it => !it.Value), Text("Login.Waiting")).At(Anchors.Middle));
    });

    public static readonly PlayFabSettingsAsset Login =
        Define<PlayFabSettingsAsset>("PlayFab Settings", it => it.CustomIDFormPrefab = LoginForm);

    /// <summary>The scene where the program begins. Whoever is logged in waits for the first one with something to see.</summary>
    public static IEnumerable<GameObject> Build() =>
    [
        Screen(
            new UIAppStarterWindow(), Backdrop(Backdrops.Street, .5f),
            While(Binding.Watch(PlayFabSession.IsClientLoggedIn), Text("Loading").In(Theme.Call.Outlined)).At(Anchors.Middle, 0, -18)),
    ];

    private static string? Explain(BackendErrorCode? failure) => failure switch
    {
        null => Preferences.Unreadable is null ? "Login.Welcome" : "Login.Unreadable",
        BackendErrorCode.ConnectionError => "Login.Unreachable",
        BackendErrorCode.StrangeServer => "Login.Strange",
        BackendErrorCode.TooManyRequests => "Login.Busy",
        BackendErrorCode.WeakLogin => "Login.Weak",
        BackendErrorCode.OtherVersion => "Login.OtherVersion",
        BackendErrorCode.CantStore => "Login.CantStore",
        _ => "Login.Refused",
    };
}
