namespace Quillmark.SimplePlayFab;

/// <summary>Lets a tester log in as somebody else. Time stands still meanwhile.</summary>
public sealed class UIPlayFabCustomIDFormWindow : Component
{
    public required InputField input;
    public required Toggle saveToggle;
    public required Button genButton, resetButton, submitButton;

    private string original = "";

    protected override void OnStart()
    {
        Time.Scale = 0;
        original = PlayFabSession.CustomID is { Length: > 0 } known ? known : NewID();
        input.EndEdit += OnValueChanged;
        genButton.Clicked += _ => Fill(NewID());
        resetButton.Clicked += _ => Fill(original);
        submitButton.Clicked += _ => OnSubmit();
        Fill(original);
    }

    protected override void OnDestroy() => Time.Scale = 1;

    private static string NewID() => $"{Guid.NewGuid()}";

    private void Fill(string id)
    {
        input.Text = id;
        OnValueChanged(id);
    }

    private void OnValueChanged(string value)
    {
        submitButton.Interactable = value != "";
        if (value == "") input.Text = PlayFabSession.CustomID;
    }

    private void OnSubmit()
    {
        if (saveToggle.IsOn) PlayFabSession.CustomID = input.Text;
        gameObject.Destroy();
        _ = new PlayFabDirectedLogin();
    }
}

/// <summary>The player wants to write to us.</summary>
public readonly record struct SendFeedbackMail;

public sealed class SendFeedbackMailAction : AbstractGameObjectInvokerAsset
{
    public override void Invoke(GameObject entryPoint) => GameEvent.Broadcast(new SendFeedbackMail());
}
