using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Lets the player hear what the scene plays. Without a sound card the game is silent.</summary>
internal sealed unsafe class Speakers : IDisposable
{
    private static readonly Mixer mixer = new();
    private readonly AudioStream stream;

    public Speakers()
    {
        SilenceComplaints();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;

        stream = Raylib.LoadAudioStream(Samples.PerSecond, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.SetAudioStreamVolume(stream, 1 / 0.6875f); // what the library takes away from whatever is in the middle
        Raylib.PlayAudioStream(stream);
        Loop.Draw += mixer.Follow;
    }

    public (int, long) Sounds => mixer.Sounds;

    public void Dispose()
    {
        if (!Raylib.IsAudioDeviceReady()) return;
        Loop.Draw -= mixer.Follow;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => mixer.Mix(new Span<float>(buffer, (int)frames * 2));

    /// <summary>Without a sound card, Linux's sound library fills the terminal with complaints.</summary>
    private static void SilenceComplaints()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
