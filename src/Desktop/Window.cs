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
    private int frameRate;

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
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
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

    /// <summary>The recordings that are unpacked in memory.</summary>
    public (int Count, long Bytes) Sounds => speakers.Sounds;

    public void Run()
    {
        world.IsHurried = true;
        while (!Application.IsQuitting && !Raylib.WindowShouldClose()) Frame();
    }

    public void Frame() => Frame(Raylib.GetFrameTime());

    /// <param name="seconds">How much time passes for the game, however long the frame really takes.</param>
    public void Frame(float seconds)
    {
        Application.HasFocus = Raylib.IsWindowFocused();
        Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        devices.Read();
        if (frameRate != Application.TargetFrameRate) Raylib.SetTargetFPS(frameRate = Application.TargetFrameRate);
        Loop.Frame(seconds);
        if (Input.Keyboard.WentDown(Control.F11)) Raylib.ToggleBorderlessWindowed();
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
        Raylib.BeginDrawing();
        world.Draw();
        flat.Draw();
        Raylib.EndDrawing();
    }
}
