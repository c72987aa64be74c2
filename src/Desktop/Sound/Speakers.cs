using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Skirmora.Engine;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>
/// Lets the player hear what the scene plays. A sound card may be missing, be pulled out and come back; the system takes its time over
/// each of these, so it has a thread of its own.
/// </summary>
internal sealed unsafe class Speakers : IDisposable
{
    private const int MillisecondsBetweenTries = 4000, LongestGoodbye = 500;

    private static readonly Mixer mixer = new();
    private readonly AutoResetEvent isOver = new(false);
    private readonly Thread thread;
    private volatile bool isOpen, isClosing;

    public Speakers()
    {
        // About 45 milliseconds ahead: on a busy machine, half of it would tear the music.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2700"u8);
        SilenceComplaints();
        Loop.Draw += Follow;
        thread = new(Play) { IsBackground = true, Name = "Speakers" };
        thread.Start();
    }

    public (int, long) Sounds => mixer.Sounds;

    public void Hear(in SDL_Event it)
    {
        if (it.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !it.adevice.recording) isOver.Set();
    }

    public void Dispose()
    {
        Loop.Draw -= Follow;
        isClosing = true;
        isOver.Set();
        thread.Join(LongestGoodbye); // a sound service that hangs must not keep the game open
    }

    /// <summary>Nothing is unpacked for whoever can't hear it.</summary>
    private void Follow()
    {
        if (isOpen) mixer.Follow();
    }

    /// <summary>On one device after the other.</summary>
    private void Play()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Samples.PerSecond };
        while (!isClosing)
        {
            SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_AudioStream* stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
            isOpen = stream != null && SDL_ResumeAudioStreamDevice(stream);
            isOver.WaitOne(isOpen ? Timeout.Infinite : MillisecondsBetweenTries);
            isOpen = false;
            SDL_DestroyAudioStream(stream);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint userdata, SDL_AudioStream* stream, int missing, int total)
    {
        Span<float> part = stackalloc float[512];
        for (; missing > 0; missing -= part.Length * sizeof(float))
        {
            mixer.Mix(part);
            fixed (float* first = part) SDL_PutAudioStreamData(stream, (nint)first, part.Length * sizeof(float));
        }
    }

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
