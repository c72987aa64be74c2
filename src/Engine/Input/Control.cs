namespace Skirmora.Engine;

/// <summary>Everything that can be pressed or moved on the devices we know. A value runs from 0, or -1, to 1.</summary>
public enum Control
{
    None,

    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Space, Enter, Escape, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift, Ctrl, Backquote,

    MouseLeft, MouseRight, MouseMiddle,

    /// <summary>What <see cref="Input.MouseAim"/> says; up is positive.</summary>
    AimX, AimY,

    PadA, PadB, PadX, PadY, PadUp, PadDown, PadLeft, PadRight,
    PadLeftShoulder, PadRightShoulder, PadLeftTrigger, PadRightTrigger, PadStart, PadSelect, PadLeftThumb, PadRightThumb,
    LeftStickX, LeftStickY, RightStickX, RightStickY,

    /// <summary>How far the right stick leans, whichever way, so that aiming can count as a press.</summary>
    RightStickTilt,
}
