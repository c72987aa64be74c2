using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>A game that asks who plays, and hands to answer it.</summary>
public sealed class LoginForm : IClientScript
{
    private readonly UIPlayFabCustomIDFormWindow form = new()
    {
        input = new GenericInputField { Label = new Label() },
        saveToggle = new Toggle(),
        genButton = new Button(),
        resetButton = new Button(),
        submitButton = new Button(),
    };

    public LoginForm(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
        : this(folder, backend, rooms, nameof(Platform.Linux)) { }

    public LoginForm(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms, string platform)
    {
        Application.Platform = Enum.Parse<Platform>(platform);
        Profile.Use(folder);
        TestContent.Load();
        OnlineService.Use(backend, rooms);
        PlayFabSession.Settings.CustomIDFormPrefab = new Template("LoginForm", () => new GameObject(form,
            new GameObject(new Area(), form.input, new GameObject(new Area(), form.input.Label)),
            new GameObject(new Area(), form.saveToggle),
            new GameObject(new Area(), form.genButton),
            new GameObject(new Area(), form.resetButton),
            new GameObject(new Area(), form.submitButton)));
        PlayFabSession.Login();
    }

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        switch (what)
        {
            case "text": return form.input.Text;
            case "saved": return PlayFabSession.CustomID;
            case "is asking": return form.IsAsking.Value;
            case "failure": return form.Failure.Value?.ToString();
            case "time scale": return Time.Scale;
            case "is logged in": return PlayFabSession.IsClientLoggedIn();
            case "save": form.saveToggle.IsOn = true; break;
            case "generate": Click(form.genButton); break;
            case "reset": Click(form.resetButton); break;
            case "submit": Click(form.submitButton); break;
            case "close": Application.Close(); break;
            default: // whatever else is typed
                form.input.BeginEdit();
                form.input.Text = what;
                ((GenericInputField)form.input).OnSubmit();
                break;
        }
        return null;
    }

    private static void Click(Button button) => button.OnPointerClick(default!);
}
