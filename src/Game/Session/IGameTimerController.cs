namespace Skirmora.Game;

/// <summary>A countdown that a rule keeps. Whoever shows it asks again in every frame.</summary>
public interface IGameTimerController
{
    /// <summary>A clock that shows it stands still while it is off.</summary>
    bool IsActiveTimer { get; }

    /// <summary>In seconds. A bonus can take it below 0.</summary>
    float ElapsedTime { get; }

    float TimerDuration { get; }

    float RemainingTime => TimerDuration - ElapsedTime;
}
