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
        if (Application.Locale == "") Application.Locale = FindLocale();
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
        nint usual = HearRefusals((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Ignore);
        SDL_Window* window = Create(width, height);
        bool canDraw = window != null && SDL_GL_CreateContext(window) != null;
        HearRefusals(usual);
        if (!canDraw) return null;

        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(window, 320, 240);
        WindowIcon.Show(window);
        Measure(window);
        Gl.Enable(Gl.CULL_FACE);
        Gl.DepthFunc(Gl.LEQUAL);
        GraphicsChip.Try(window);
        return new Window(window);
    }

    /// <summary>In a box of its own, also without a window.</summary>
    public static void Say(string reason) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Application.ProductName, reason, null);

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
        return SDL_CreateWindow(
            Application.ProductName, Math.Min((int)(width * scale), room.w), Math.Min((int)(height * scale), room.h),
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (fits ? 0 : SDL_WindowFlags.SDL_WINDOW_MAXIMIZED));
    }

    /// <summary>An X server refuses a missing or broken driver, and the usual listener would end the program then and there.</summary>
    /// <returns>Who listened before.</returns>
    private static nint HearRefusals(nint listener) =>
        NativeLibrary.TryLoad("libX11.so.6", out nint library) && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint set)
            ? ((delegate* unmanaged[Cdecl]<nint, nint>)set)(listener) : 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint refusal) => 0;
}
