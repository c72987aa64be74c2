using System.Diagnostics;
using Raylib_cs;
using Skirmora.Engine;
using Application = Skirmora.Engine.Application;

namespace Skirmora.Desktop;

/// <summary>The game's window, and one frame after the other until it closes.</summary>
public sealed class Window : IDisposable
{
    private readonly WorldPainter world = new();
    private readonly Devices devices = new();
    private readonly Speakers speakers = new();
    private readonly InterfacePainter flat;
    private long frameStart = Stopwatch.GetTimestamp();
    private float frameTime;
    private bool isPictureWaiting, fillsScreen;
    private long lastChangeOver;

    private Window()
    {
        flat = new(world);
        world.SmoothsEdges = GraphicsChip.IsThere;
        Loop.Draw += Draw;
        Application.UrlOpened += Raylib.OpenURL;
    }

    /// <summary>Null when there is no display to open it on.</summary>
    public static Window? Open(int width = 1280, int height = 720)
    {
        using var display = new Display();
        if (!display.IsThere) return null;
        GraphicsChip.Listen();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, Application.ProductName);
        if (!Raylib.IsWindowReady()) return null;
        GraphicsChip.Try();
        WindowIcon.Show();
        Raylib.SetWindowMinSize(320, 240);
        Raylib.SetExitKey(KeyboardKey.Null);
        return new Window();
    }

    /// <summary>On by itself where a graphics chip draws; without one it would cost too much.</summary>
    public bool SmoothsEdges { get => world.SmoothsEdges; set => world.SmoothsEdges = value; }

    /// <summary>Off for whoever wants to see many frames at once.</summary>
    public bool KeepsPace { get; set; } = true;

    /// <inheritdoc cref="Scenery.IsHurried"/>
    public bool IsHurried { set => world.IsHurried = value; }

    /// <summary>The recordings that are unpacked in memory.</summary>
    public (int Count, long Bytes) Sounds => speakers.Sounds;

    public void Run()
    {
        IsHurried = true;
        while (!Application.IsQuitting && !Raylib.WindowShouldClose()) Frame();
    }

    public void Frame() => Frame(frameTime);

    /// <param name="seconds">How much time passes for the game, however long the frame really takes.</param>
    public void Frame(float seconds)
    {
        Application.HasFocus = Raylib.IsWindowFocused();
        Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        devices.Read();
        Loop.Frame(seconds);
        if (Input.Keyboard.WentDown(Control.F11)) fillsScreen = !fillsScreen;
        if (fillsScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) ChangeOver();
    }

    /// <summary>
    /// Only when the last change is through: the window library remembers the size that the window has now, and would never find
    /// back from one that it had on the way.
    /// </summary>
    private void ChangeOver()
    {
        const float Longest = .5f;
        if (Stopwatch.GetElapsedTime(lastChangeOver).TotalSeconds < Longest) return;
        lastChangeOver = Stopwatch.GetTimestamp();
        Raylib.ToggleBorderlessWindowed();
    }

    public void Dispose()
    {
        Loop.Draw -= Draw;
        Application.UrlOpened -= Raylib.OpenURL;
        flat.Dispose();
        world.Dispose();
        speakers.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>The arena first; what lies flat on the screen comes on top.</summary>
    private void Draw()
    {
        if (isPictureWaiting) Raylib.SwapScreenBuffer();
        Raylib.BeginDrawing();
        bool isHidden = Canvas.IsArenaHidden;
        world.Draw(isHidden);
        flat.Draw(isAlone: isHidden || Engine.Camera.Main is null);
        Rlgl.DrawRenderBatchActive();
        Show();
        Raylib.PollInputEvents();
        frameTime = (float)Stopwatch.GetElapsedTime(frameStart).TotalSeconds;
        frameStart = Stopwatch.GetTimestamp();
    }

    /// <summary>
    /// Showing a picture waits for every core that still draws it. A processor that is late has them go on beside the next frame's
    /// simulation instead.
    /// </summary>
    private void Show()
    {
        isPictureWaiting = !GraphicsChip.IsThere && TimeLeft() <= 0;
        if (isPictureWaiting) GraphicsChip.Begin();
        else
        {
            Raylib.SwapScreenBuffer();
            if (TimeLeft() is > 0 and var rest) Raylib.WaitTime(rest);
        }
    }

    /// <summary>Seconds until the next frame is due.</summary>
    private double TimeLeft() => KeepsPace && Application.TargetFrameRate > 0
        ? 1.0 / Application.TargetFrameRate - Stopwatch.GetElapsedTime(frameStart).TotalSeconds : 0;
}
