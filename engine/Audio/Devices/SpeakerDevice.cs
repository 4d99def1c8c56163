namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>
/// The sound device of the machine, also when the player changes it. It calls for samples on its own thread.
/// The game doesn't wait for it: a sound server may stall, and is heard as soon as it answers.
/// </summary>
sealed unsafe class SpeakerDevice : IAudioDevice
{
    const int Channels = 2;

    /// <summary>In seconds: a sound server that has stalled would hold the game's end for ever.</summary>
    const int Patience = 3;

    /// <summary>The device's thread calls a plain function, which can only find the mixer here.</summary>
    static volatile SoundMixer? playing;

    readonly Task opening;

    /// <summary>Null until the device is open, and where there is none.</summary>
    SDL_AudioStream* stream;

    public SpeakerDevice() => opening = Task.Run(Open);

    /// <summary>Whoever ended SDL would wait for the sound server, too.</summary>
    public static bool IsStalled { get; private set; }

    public bool IsSilent => opening.IsCompleted && stream == null;

    public void Start(SoundMixer mixer) => playing = mixer;

    public void Advance(double seconds)
    {
        if (stream == null)
            playing?.Skip(seconds);
    }

    public void Dispose()
    {
        // Waits until the device's thread has left the mixer.
        IsStalled = !opening.ContinueWith(_ => SDL_DestroyAudioStream(stream)).Wait(TimeSpan.FromSeconds(Patience));
        playing = null;
    }

    void Open()
    {
        HushDriver();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return;
        // This driver wakes two threads for each block: with less ahead, sound breaks off while all cores are busy.
        if (SDL_GetCurrentAudioDriver() == "pulseaudio")
            SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048");
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = SoundClip.SampleRate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>A machine without a device is no mistake, but its driver would fill the console with complaints.</summary>
    static void HushDriver()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint driver)
            && NativeLibrary.TryGetExport(driver, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* message) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint nothing, SDL_AudioStream* stream, int missing, int total)
    {
        try
        {
            Span<float> block = stackalloc float[256 * Channels];
            for (int left = missing / sizeof(float); left > 0; left -= block.Length)
            {
                var samples = block[..Math.Min(left, block.Length)];
                playing?.Mix(samples);
                fixed (float* first = samples)
                    SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
            }
        }
        catch (Exception mistake)
        {
            // Nothing above this call could catch it: better silent than gone.
            playing = null;
            Log.Error(mistake);
        }
    }
}
