namespace Skirmora.Game;

/// <summary>Covers the screen after a while without a hand on anything, but never a match. What moves can't burn in.</summary>
public sealed class UIScreenSaver : Component
{
    public required GameObject cover;

    /// <summary>Wanders about the cover.</summary>
    public required Area wanderer;

    /// <summary>Seconds without a hand.</summary>
    public float patience = 180;

    private float idle;
    private Vector2 pointer;

    protected override void OnEnable() => idle = 0;

    /// <summary>
    /// Whatever wakes it does nothing else. So it takes all keys as a window would, until everybody who listens has missed this one.
    /// </summary>
    protected override void OnLateFrame()
    {
        bool isUsed = Input.AnyDown || Input.MousePointer.Position != pointer || GameSession.IsInitialized;
        pointer = Input.MousePointer.Position;
        idle = isUsed ? 0 : idle + Time.UnscaledDelta;
        cover.SetActive(idle > patience);
        gameObject.Need<Canvas>().IsWindow = cover.ActiveSelf;

        float now = idle * .1f;
        wanderer.Shift = new Vector2(MathF.Sin(now * 1.3f), MathF.Cos(now)) * Screen.Canvas * .3f;
    }
}
