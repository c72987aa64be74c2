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

    /// <summary>SDL crashes when its sound ends while it looks for events. Whoever does either holds this.</summary>
    public static readonly Lock Events = new();

    private static readonly Mixer mixer = new();
    private readonly AutoResetEvent isOver = new(false);
    private readonly Thread thread;
    private SDL_AudioDeviceID[] lost = [];
    private volatile bool isOpen, isClosing;
    private static volatile bool isAsked;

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
        if (it.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !it.adevice.recording) lost = [.. lost, it.adevice.which];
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
            Stay();
            isOpen = false;
            SDL_DestroyAudioStream(stream);
            // What SDL still has to say about a lost card on the game's thread would crash once its sound has ended.
            // Its makers have mended that after 3.5.0.
            if (!isClosing) SDL_RunOnMainThread(&Ignore, 0, wait_complete: true);
            lock (Events) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    /// <summary>
    /// Waits for as long as there is a card to play on. SDL itself moves the sound from a lost card to the next, and forgets the lost one
    /// then. A sound service that ends may never say so: it only asks for no more samples.
    /// </summary>
    private void Stay()
    {
        SDL_AudioDeviceID[] gone;
        do
        {
            isAsked = false;
            gone = Interlocked.Exchange(ref lost, []);
        }
        while (!isOver.WaitOne(MillisecondsBetweenTries) && isAsked && !gone.Any(static it => SDL_GetAudioDeviceName(it) is not null));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint userdata, SDL_AudioStream* stream, int missing, int total)
    {
        isAsked = true;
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

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint userdata) { }
}
