namespace Skirmora.Game;

/// <summary>Stands above what only developers and testers see. Players get none of it.</summary>
public sealed class GUI_Manager : Component
{
    protected override void OnCreate()
    {
        if (GUI_Debug.IsRelaseMode) gameObject.Destroy();
    }
}

/// <summary>A text that is formed anew in each frame.</summary>
public abstract class AbstractDebugLabel : Component
{
    public required Label label;

    protected abstract string Text { get; }

    protected override void OnLateFrame() => label.Text = Text;
}

public sealed class GUI_Fps : AbstractDebugLabel
{
    /// <summary>Seconds that a frame takes, smoothed.</summary>
    private float deltaTime;

    protected override string Text => FormattableString.Invariant($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps) ");

    protected override void OnFrame() => deltaTime += (Time.UnscaledDelta - deltaTime) * .1f;
}

/// <summary>How busy the server is.</summary>
public sealed class GUI_Photon : AbstractDebugLabel
{
    protected override string Text =>
        $"\nPlayers: {OnlineService.Realtime.CountOfPlayers} \nRooms: {OnlineService.Realtime.CountOfRooms} ";
}

/// <summary>Who decides in the room, and how far away the server is.</summary>
public sealed class GUI_Room : AbstractDebugLabel
{
    private float timer;
    private int latency;

    protected override string Text =>
        OnlineService.Realtime.CurrentRoom is { } room ? $"\nMaster: {room.Master?.Nickname} \nPing: {latency} " : "";

    protected override void OnFrame()
    {
        timer -= Time.Delta;
        if (timer >= 0) return;
        timer += AppSettings.I.photon.latencyCheckInterval;
        latency = OnlineService.Realtime.RoundTripTime;
    }
}

/// <summary>What is left of a segment, in large figures. The last ten seconds are red.</summary>
public sealed class GUI_SessionTimer : AbstractDebugLabel
{
    private const float Last = 10;
    private static readonly Color red = new(1, 0, 0);

    public required SegmentLifecycle_Repetitive rule;

    private float Remaining => rule.playTime - rule.ElapsedTime;

    protected override string Text
    {
        get
        {
            if (!rule.IsActive) return "";
            var (minutes, seconds) = Math.DivRem((int)Remaining, 60);
            return minutes > 0 ? $"{minutes:00}:{seconds:00}" : $"{seconds:00}";
        }
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        label.Color = Remaining > Last ? Color.White : red;
    }
}
