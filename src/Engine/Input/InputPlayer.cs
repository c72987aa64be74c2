namespace Skirmora.Engine;

/// <summary>Reads named actions from the controllers that one player holds. Unknown names read as untouched.</summary>
public sealed class InputPlayer
{
    private readonly List<Controller> controllers = [];
    private readonly Dictionary<string, State> actions = [];
    private readonly Dictionary<string, float> held = [];

    /// <summary>Once, however often it is asked for.</summary>
    public void Add(Controller controller)
    {
        if (!controllers.Contains(controller)) controllers.Add(controller);
    }

    public void Remove(Controller controller) => controllers.Remove(controller);

    /// <summary>From -1 to 1; right and up are positive.</summary>
    public float GetAxis(string action) => actions.GetValueOrDefault(action).Value;

    public Vector2 GetAxis2D(string xAction, string yAction) => new(GetAxis(xAction), GetAxis(yAction));

    public bool GetButton(string action) => actions.GetValueOrDefault(action).IsDown;

    /// <summary>Pressed this frame.</summary>
    public bool GetButtonDown(string action) => actions.GetValueOrDefault(action) is { IsDown: true, WasDown: false };

    /// <summary>Released this frame, by the player.</summary>
    public bool GetButtonUp(string action) => actions.GetValueOrDefault(action) is { IsDown: false, WasDown: true };

    /// <summary>Keeps an action at a value, as a key that stays down would, until it is set to 0.</summary>
    public void Hold(string action, float value = 1) => held[action] = value;

    internal void Sample(InputMap map)
    {
        foreach (var (action, sources) in map)
        {
            float least = 0, most = 0;
            foreach (Source source in sources)
                foreach (Controller controller in controllers)
                {
                    float value = source.Read(controller);
                    least = Math.Min(least, value);
                    most = Math.Max(most, value);
                }
            Update(action, held.GetValueOrDefault(action) is var byHand and not 0 ? byHand : least + most);
        }
        foreach (var (action, value) in held)
            if (!map.ContainsKey(action)) Update(action, value);
    }

    /// <summary>A window that goes to the back has everything let go, and so has a gamepad without a battery. Nobody meant that.</summary>
    private void Update(string action, float value)
    {
        bool isDown = Controller.IsPressed(value);
        bool isMeant = isDown || Application.HasFocus && !Input.IsTakenAway;
        actions[action] = new(value, isDown, actions.GetValueOrDefault(action).IsDown && isMeant);
    }

    private readonly record struct State(float Value, bool IsDown, bool WasDown);
}
