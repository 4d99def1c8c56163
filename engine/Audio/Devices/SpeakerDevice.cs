namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

/// <summary>The sound device of the machine. It calls for samples on its own thread.</summary>
sealed unsafe class SpeakerDevice : IAudioDevice
{
    const int Channels = 2;

    /// <summary>The device's thread calls a plain function, which can only find the mixer here.</summary>
    static volatile SoundMixer? playing;

    readonly AudioStream stream;

    SpeakerDevice()
    {
        stream = Raylib.LoadAudioStream(SoundClip.SampleRate, 8 * sizeof(float), Channels);
        Raylib.SetAudioStreamCallback(stream, &Fill);
    }

    /// <summary>The machine's device, or the silent one where there is none.</summary>
    public static IAudioDevice Open()
    {
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
            return new SpeakerDevice();
        Log.Info("There is no sound device: the game stays silent.");
        return new SilentDevice();
    }

    public bool IsSilent => false;

    public void Start(SoundMixer mixer)
    {
        playing = mixer;
        Raylib.PlayAudioStream(stream);
    }

    public void Advance(double seconds) { }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        playing = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames)
    {
        var buffer = new Span<float>(samples, (int)frames * Channels);
        if (playing is { } mixer)
            mixer.Mix(buffer);
        else
            buffer.Clear();
    }
}
