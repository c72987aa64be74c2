using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Skirmora.Engine;
using Skirmora.Game;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>The game's window, and one frame after the other until it closes.</summary>
public sealed unsafe partial class Window : IDisposable
{
    private readonly SDL_Window* window;
    private readonly WorldPainter world = new();
    private readonly Devices devices;
    private readonly Speakers speakers;
    private readonly InterfacePainter flat;
    private long frameStart = Stopwatch.GetTimestamp();
    private bool isPictureWaiting;
    private static float frameTime;

    private Window(SDL_Window* window)
    {
        this.window = window;
        devices = new(window);
        speakers = new(); // only now: SDL may crash when it starts its sound and looks for gamepads at once
        flat = new(world);
        world.SmoothsEdges = GraphicsChip.IsThere;
        Loop.Draw += Draw;
        Application.UrlOpened += OpenUrl;
        SDL_AddEventWatch(&GoOn, 0);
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
        while (!Application.IsQuitting) Frame();
    }

    public void Frame() => Frame(frameTime);

    /// <param name="seconds">How much time passes for the game, however long the frame really takes.</param>
    public void Frame(float seconds)
    {
        if (Speakers.Events.TryEnter()) // a sound service that hangs must not keep the game waiting
            try { SDL_PumpEvents(); }
            finally { Speakers.Events.Exit(); }
        Focus(); // first, or a key that brings it back would be let go again
        const uint First = (uint)SDL_EventType.SDL_EVENT_FIRST, Last = (uint)SDL_EventType.SDL_EVENT_LAST;
        for (SDL_Event it; SDL_PeepEvents(&it, 1, SDL_EventAction.SDL_GETEVENT, First, Last) > 0;) Hear(it);
        Measure(window);
        devices.Follow();
        Loop.Frame(seconds);
        // Whoever plays with a gamepad touches neither keys nor mouse, and could not wake the screen either.
        if (GameSession.IsInitialized || Application.HasFocus && Input.LastUsed == ControllerKind.Gamepad) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>In pixels, unless the system enlarges windows by itself.</summary>
    public void Resize(int width, int height) => SDL_SetWindowSize(window, width, height);

    /// <summary>Before all others, with the player's keys.</summary>
    public void Raise() => SDL_RaiseWindow(window);

    public void Dispose()
    {
        SDL_RemoveEventWatch(&GoOn, 0);
        Loop.Draw -= Draw;
        Application.UrlOpened -= OpenUrl;
        flat.Dispose();
        world.Dispose();
        speakers.Dispose();
        devices.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void OpenUrl(string url) => SDL_OpenURL(url);

    private static void Measure(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen.Resize(width, height, SDL_GetWindowDisplayScale(window));
    }

    /// <summary>
    /// While somebody drags the window or its edge, Windows and macOS keep the program from its next frame. They only ask for pictures,
    /// and a room doesn't wait for whoever falls silent.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool GoOn(nint data, SDL_Event* it)
    {
        if (it->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && it->window.data1 == 1)
        {
            Measure(SDL_GetWindowFromEvent(it));
            Input.ReleaseAll(); // what is let go meanwhile is heard too late
            Loop.Frame(frameTime);
        }
        return true;
    }

    private void Hear(in SDL_Event it)
    {
        switch (it.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Application.Quit();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when it.key.scancode == SDL_Scancode.SDL_SCANCODE_F11:
                if (!it.key.repeat) FillScreen(!Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
                break;
            default:
                devices.Hear(it);
                speakers.Hear(it);
                break;
        }
    }

    /// <summary>
    /// A moment without the player's keys is enough for the system to have let them go. And some desktops show a hidden window's pictures
    /// once a second: whoever waited for that would hold up everybody's match. On Wayland, SDL itself waits no longer than a moment.
    /// </summary>
    private void Focus()
    {
        bool isThere = Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) && !SDL_HasEvent((uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        if (isThere != Application.HasFocus) SDL_GL_SetSwapInterval(isThere || SDL_GetCurrentVideoDriver() == "wayland" ? 1 : 0);
        Application.HasFocus = isThere;
    }

    private bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(window) & state) != 0;

    private void FillScreen(bool isWanted)
    {
        SDL_SetWindowFullscreen(window, isWanted);
        SDL_SyncWindow(window); // whoever presses the key again at once means the other way
    }

    /// <summary>The arena first; what lies flat on the screen comes on top.</summary>
    private void Draw()
    {
        if (isPictureWaiting) SDL_GL_SwapWindow(window);
        isPictureWaiting = false;
        if (Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) Wait(); // nobody would see it
        else
        {
            bool isHidden = Canvas.IsArenaHidden;
            world.Draw(isHidden);
            flat.Draw(isAlone: isHidden || Camera.Main is null);
            Show();
        }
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
            SDL_GL_SwapWindow(window);
            Wait();
        }
    }

    private void Wait()
    {
        if (TimeLeft() is > 0 and var rest) SDL_DelayPrecise((ulong)(rest * SDL_NS_PER_SECOND));
    }

    /// <summary>Seconds until the next frame is due.</summary>
    private double TimeLeft() => KeepsPace && Application.TargetFrameRate > 0
        ? 1.0 / Application.TargetFrameRate - Stopwatch.GetElapsedTime(frameStart).TotalSeconds : 0;
}
