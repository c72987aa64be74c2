namespace Skirmora.Game;

/// <summary>Which of the game's own log lines are written.</summary>
public sealed class DebugSettings : AbstractDataAutoSingletonAsset<DebugSettings>
{
    /// <summary>Behind the developers' console, and behind its buttons.</summary>
    public Gradient debugBackground, debugSaveButtonBackground, debugOpenButtonBackground;
}

/// <summary>The game's own log.</summary>
public sealed class Debug : Quillmark.DebugUtility.Debug<Debug>;
