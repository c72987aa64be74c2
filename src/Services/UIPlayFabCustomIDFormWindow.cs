namespace Quillmark.SimplePlayFab;

/// <summary>
/// Whoever is new here needs one click. Who was here before goes on without any, unless the login fails: then the form
/// says why, and offers another try. Time stands still meanwhile.
/// </summary>
public sealed class UIPlayFabCustomIDFormWindow : AbstractGameEventBaseComponent
{
    public required InputField input;
    public required Toggle saveToggle;
    public required Button genButton, resetButton, submitButton;

    private string original = "";

    /// <summary>Why the last try failed.</summary>
    public Cell<BackendErrorCode?> Failure { get; } = new(null);

    /// <summary>There is a question to answer; before that, and while the server thinks, the player only waits.</summary>
    public Cell<bool> IsAsking { get; } = new(true);

    protected override void OnStart()
    {
        base.OnStart();
        Time.Scale = 0;
        bool isKnown = PlayFabSession.CustomID != "";
        original = isKnown ? PlayFabSession.CustomID : NewID();
        input.Text = original;
        input.EndEdit += OnValueChanged;
        genButton.Clicked += _ => OnGen();
        resetButton.Clicked += _ => OnReset();
        submitButton.Clicked += _ => OnSubmit();
        if (isKnown) OnSubmit();
    }

    protected override void OnDestroy() => Time.Scale = 1;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<DirectedLoginResult>(OnLogin);
        SubscribeGameEvent<DirectedLoginError>(OnError);
    }

    private static string NewID() => $"{Guid.NewGuid()}";

    private void OnValueChanged(string value)
    {
        if (value.Trim() == "") input.Text = original;
    }

    private void OnGen() => input.Text = NewID();

    private void OnReset() => input.Text = original;

    private void OnSubmit()
    {
        string key = input.Text.Trim();
        if (!IsAsking.Value) return;
        if (key.Length < LoginRequest.ShortestID && key != PlayFabSession.CustomID)
        {
            Failure.Value = BackendErrorCode.WeakLogin;
            return;
        }
        IsAsking.Value = false;
        _ = new PlayFabDirectedLogin(key);
    }

    private void OnLogin(DirectedLoginResult login)
    {
        if (saveToggle.IsOn) PlayFabSession.CustomID = input.Text.Trim();
        gameObject.Destroy();
    }

    private void OnError(DirectedLoginError error)
    {
        Failure.Value = error.Error;
        IsAsking.Value = true;
    }
}
