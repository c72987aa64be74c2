using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Skirmora.Engine;
using static SDL.SDL_GLAttr;
using static SDL.SDL3;

namespace Skirmora.Desktop;

public sealed unsafe partial class Window
{
    /// <summary>Whether there is a display to open a window on.</summary>
    public static bool CanOpen()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) return true;
        SDL_SetAppMetadata(Application.ProductName, Application.Version, "skirmora");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8); // the program has its own
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // or each finger would be a mouse, too
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // a text field shows the syllable, the system its candidates
        // Without a Wayland desktop, its library only complains.
        string[] marks = ["WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"];
        if (OperatingSystem.IsLinux() && marks.Any(static it => Environment.GetEnvironmentVariable(it) is null))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        else if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libdecor-0.so.0", out _))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8); // or the window would have no title bar on GNOME
        if (Application.Locale == "") Application.Locale = FindLocale();
        HearPressesOnce();
        return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Null when there is no display to open it on, or no OpenGL 3.3.</summary>
    public static Window? Open(int width = 1280, int height = 720)
    {
        if (!CanOpen()) return null;
        GraphicsChip.Prepare();
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
        ForgiveRefusals();
        SDL_Window* window = Create(width, height);
        if (window == null || SDL_GL_CreateContext(window) == null) return null;

        SDL_GL_SetSwapInterval(1);
        WindowIcon.Show(window);
        Measure(window);
        Gl.DepthFunc(Gl.LEQUAL);
        GraphicsChip.Try(window);
        return new Window(window);
    }

    /// <summary>In a box of its own: before the game's window, whichever thread has something to say, or without one.</summary>
    public static void Say(string reason)
    {
        using SDLOpaquePointerArray<SDL_Window>? all = SDL_GetWindows();
        SDL_ShowSimpleMessageBox(
            SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Application.ProductName, reason, all is { Count: > 0 } ? all[0] : null);
    }

    /// <summary>
    /// An X server tells of each press twice, and when a busy window manager holds one of them up, SDL counts both. Only touch screens need
    /// the second way. That is settled before SDL starts: once it has used that way, it no longer hears a mouse that only moves.
    /// </summary>
    private static void HearPressesOnce()
    {
        try
        {
            if (!File.ReadLines("/proc/bus/input/devices").Any(IsTouchScreen)) SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // who knows, there may be one

        static bool IsTouchScreen(string line) => line.StartsWith("B: PROP=") && (Convert.ToInt32(line[^1..], 16) & 2) != 0;
    }

    /// <summary>The language that the player put first.</summary>
    private static string FindLocale()
    {
        using SDLPointerArray<SDL_Locale>? all = SDL_GetPreferredLocales();
        return all is { Count: > 0 } ? $"{Text(all[0].language)}_{Text(all[0].country)}".TrimEnd('_') : "";

        static string? Text(byte* it) => Marshal.PtrToStringUTF8((nint)it);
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
        if (SDL_GetCurrentVideoDriver() == "wayland") room.h -= (int)(TitleBar * scale); // there, its own frame comes on top
        SDL_Window* window = SDL_CreateWindow(
            Application.ProductName, Math.Min((int)(width * scale), room.w), Math.Min((int)(height * scale), room.h),
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        // Before it is maximized: until SDL's makers mended it after 3.5.0, it would grow beyond the screen on Wayland.
        SDL_SetWindowMinimumSize(window, 320, 240);
        if (fits) SDL_SetWindowPosition(window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED); // not in the corner, as on Xfce
        else SDL_MaximizeWindow(window);
        return window;
    }

    /// <summary>
    /// An X server refuses a broken driver, and an answer to a program that asked for the clipboard and is gone. The usual listener
    /// would end the game then and there. SDL's makers have mended the second after 3.5.0.
    /// </summary>
    private static void ForgiveRefusals()
    {
        if (NativeLibrary.TryLoad("libX11.so.6", out nint library) && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint refusal) => 0;
}
