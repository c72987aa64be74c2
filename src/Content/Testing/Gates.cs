namespace Skirmora.Content;

/// <summary>What players' logs leave out. To follow every event, open the gate of the bus and start with SKIRMORA_LOG=1.</summary>
public static class Gates
{
    internal const LogTypeMask Faults = LogTypeMask.Error | LogTypeMask.Exception;

    public static readonly GameEventSettings Events = Define<GameEventSettings>(it => it.logTypeMask = Faults);
    public static readonly DebugSettings Game = Define<DebugSettings>(it =>
    {
        it.logTypeMask = Faults;
        it.debugBackground = Palette.Ink.WithAlpha(.93f);
        it.debugSaveButtonBackground = Palette.Line;
        it.debugOpenButtonBackground = Palette.Ink.WithAlpha(.1f);
    });
}
