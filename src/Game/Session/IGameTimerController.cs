namespace Skirmora.Game;

/// <summary>A countdown that a rule keeps. Whoever shows it asks again in every frame.</summary>
public interface IGameTimerController
{
    /// <summary>In seconds. A bonus can take it below 0.</summary>
    float ElapsedTime { get; }

    float TimerDuration { get; }

    float RemainingTime => TimerDuration - ElapsedTime;
}
