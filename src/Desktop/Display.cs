using System.Runtime.InteropServices;

namespace Skirmora.Desktop;

/// <summary>
/// Whether a window can open at all: the window library takes the program down when it can't. Keep this until the window
/// stands, because a display that only just lost its last visitor is closed for a moment.
/// </summary>
internal sealed class Display : IDisposable
{
    private readonly nint connection = OperatingSystem.IsLinux() ? Open(0) : 0;

    public bool IsThere => connection != 0 || !OperatingSystem.IsLinux();

    public void Dispose()
    {
        if (connection != 0) Close(connection);
    }

    [DllImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static extern nint Open(nint name);

    [DllImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static extern int Close(nint display);
}
