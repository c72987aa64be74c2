namespace Skirmora.Engine;

/// <summary>One frame after the other, with or without a window.</summary>
public static class Loop
{
    private const float FrameLength = 1f / 60;
    private static float physicsDebt;

    /// <summary>Before everything else in a frame: network and other services hand over what arrived.</summary>
    public static event Action? Incoming;

    /// <summary>After the late hooks: what changed goes out to other players.</summary>
    public static event Action? Outgoing;

    /// <summary>Set by the program that has a window.</summary>
    public static event Action? Draw;

    /// <summary>Runs as many frames as fit, as fast as the machine allows.</summary>
    public static void Step(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds / FrameLength); frames > 0; frames--) Frame(FrameLength);
    }

    public static void Frame(float seconds)
    {
        Time.Advance(seconds);
        Input.Sample();
        MainThread.Run();
        Incoming.RunEach();
        InputModule.Current?.Update();

        Life.Starts.Drain();
        for (physicsDebt += Time.Delta; physicsDebt >= Time.PhysicsStep; physicsDebt -= Time.PhysicsStep)
        {
            Body.Flying.Run();
            Contacts.Step();
            Life.PhysicsSteps.Run();
            Scheduler.RunPhysicsStep();
            Life.Starts.Drain(); // nothing is touched before it has started
        }

        Life.Frames.Run();
        Scheduler.RunFrame();
        Animator.Running.Run();
        NavigationAgent.StepAll();
        Life.LateFrames.Run();
        Outgoing.RunEach();
        IWatched.LookAtAll();
        Canvas.UpdateAll();
        Draw.RunEach();

        Life.DestroyMarked();
        Scenes.RunLoads();
        Preferences.WriteWhenDue();
    }
}
