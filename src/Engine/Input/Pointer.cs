namespace Skirmora.Engine;

/// <summary>The mouse, or one finger. Set it at any time; the game sees it from the next frame on.</summary>
public sealed class Pointer(int id)
{
    public const int Mouse = -1;

    private bool isSet, isTapped, wasDown;
    private Vector2 steps;

    public int ID { get; } = id;
    public bool IsTouch => ID != Mouse;

    /// <summary>In pixels of the window.</summary>
    public Vector2 Position { get; set; }

    public Vector2 OnCanvas
    {
        get => Position / Screen.Scale;
        set => Position = value * Screen.Scale;
    }

    /// <summary>Steps of the wheel in this frame; up is positive.</summary>
    public Vector2 Scroll { get; private set; }

    public bool IsDown { get; private set; }
    public bool WentDown => IsDown && !wasDown;
    public bool WentUp => !IsDown && wasDown;

    /// <summary>Its press began on the interface, so the world behind doesn't feel it.</summary>
    public bool IsTaken { get; private set; }

    /// <summary>The system took it away, so its end is no click.</summary>
    public bool IsCanceled { get; private set; }

    /// <summary>It has ended, also when the game has yet to see that.</summary>
    internal bool IsLifted => !isSet;

    public void Press(bool isDown = true)
    {
        isTapped |= isDown && !isSet;
        isSet = isDown;
        IsCanceled &= !isDown;
    }

    public void Cancel()
    {
        IsCanceled |= isSet;
        Press(false);
    }

    /// <summary>Down, without a press of its own: it may hold a stick again, and clicks nothing.</summary>
    internal void Resume() => IsDown = isSet = true;

    public void TurnWheel(Vector2 by) => steps += by;

    internal void Sample()
    {
        (Scroll, steps) = (steps, default);
        wasDown = IsDown;
        IsDown = isSet || isTapped;
        isTapped = false;
        if (WentDown) IsTaken = Canvas.Find(OnCanvas) is not null;
    }
}
