using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Skirmora.Engine;
using Skirmora.Game;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>The game's window, and one frame after the other until it closes.</summary>
public sealed unsafe class Window : IDisposable
{
    private readonly SDL_Window* window;
    private readonly WorldPainter world = new();
    private readonly Speakers speakers = new();
    private readonly Devices devices;
    private readonly InterfacePainter flat;
    private long frameStart = Stopwatch.GetTimestamp();
    private float frameTime;
    private bool isPictureWaiting;

    private Window(SDL_Window* window)
    {
        this.window = window;
        devices = new(window);
        flat = new(world);
        world.SmoothsEdges = GraphicsChip.IsThere;
        Loop.Draw += Draw;
        Application.UrlOpened += OpenUrl;
    }

    /// <summary>Whether there is a display to open a window on.</summary>
    public static bool CanOpen()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) return true;
        SDL_SetAppMetadata(Application.ProductName, Application.Version, "skirmora");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8); // the program has its own
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // or each finger would be a mouse, too
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // a text field shows the syllable, the system its candidates
        // Without a Wayland desktop, its library only complains.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        if (Application.Locale == "") Application.Locale = FindLocale();
        return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Null when there is no display to open it on, or no OpenGL 3.3.</summary>
    public static Window? Open(int width = 1280, int height = 720)
    {
        if (!CanOpen()) return null;
        GraphicsChip.SpareCores();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_Window* window = Create(width, height);
        if (window == null || SDL_GL_CreateContext(window) == null) return null;

        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(window, 320, 240);
        WindowIcon.Show(window);
        Measure(window);
        Gl.Enable(Gl.CULL_FACE);
        Gl.DepthFunc(Gl.LEQUAL);
        GraphicsChip.Try(window);
        return new Window(window);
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
        SDL_PumpEvents();
        Application.HasFocus = Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS); // first, or a key that brings it back would be let go again
        for (SDL_Event it; SDL_PollEvent(&it);) Hear(it);
        Measure(window);
        devices.Follow();
        Loop.Frame(seconds);
        // Whoever plays with a gamepad touches neither keys nor mouse.
        if (GameSession.IsInitialized) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>In pixels, unless the system enlarges windows by itself.</summary>
    public void Resize(int width, int height) => SDL_SetWindowSize(window, width, height);

    /// <summary>Before all others, with the player's keys.</summary>
    public void Raise() => SDL_RaiseWindow(window);

    public void Dispose()
    {
        Loop.Draw -= Draw;
        Application.UrlOpened -= OpenUrl;
        flat.Dispose();
        world.Dispose();
        devices.Dispose();
        speakers.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>The language that the player put first.</summary>
    private static string FindLocale()
    {
        using SDLPointerArray<SDL_Locale>? all = SDL_GetPreferredLocales();
        return all is { Count: > 0 } ? $"{Marshal.PtrToStringUTF8((nint)all[0].language)}_{Marshal.PtrToStringUTF8((nint)all[0].country)}".TrimEnd('_') : "";
    }

    /// <summary>As large as it is meant to look, or as large as panels and its own frame let it be.</summary>
    private static SDL_Window* Create(int width, int height)
    {
        const int TitleBar = 40;
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        float scale = SDL_GetDisplayContentScale(display);
        SDL_Rect room;
        SDL_GetDisplayUsableBounds(display, &room);
        bool fits = width * scale <= room.w && (height + TitleBar) * scale <= room.h;
        return SDL_CreateWindow(
            Application.ProductName, Math.Min((int)(width * scale), room.w), Math.Min((int)(height * scale), room.h),
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (fits ? 0 : SDL_WindowFlags.SDL_WINDOW_MAXIMIZED));
    }

    private static void OpenUrl(string url) => SDL_OpenURL(url);

    private static void Measure(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen.Resize(width, height, SDL_GetWindowDisplayScale(window));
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
        bool isHidden = Canvas.IsArenaHidden;
        world.Draw(isHidden);
        flat.Draw(isAlone: isHidden || Camera.Main is null);
        Show();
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
            if (TimeLeft() is > 0 and var rest) SDL_DelayPrecise((ulong)(rest * SDL_NS_PER_SECOND));
        }
    }

    /// <summary>Seconds until the next frame is due.</summary>
    private double TimeLeft() => KeepsPace && Application.TargetFrameRate > 0
        ? 1.0 / Application.TargetFrameRate - Stopwatch.GetElapsedTime(frameStart).TotalSeconds : 0;
}
