namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

/// <summary>
/// The sound device of the machine. It calls for samples on its own thread, and far enough ahead
/// that music goes on while all cores are busy.
/// </summary>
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
        HushDriver();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        return Raylib.IsAudioDeviceReady() ? new SpeakerDevice() : new SilentDevice();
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
    static void Fill(void* samples, uint frames)
    {
        var buffer = new Span<float>(samples, (int)frames * Channels);
        buffer.Clear();
        try
        {
            playing?.Mix(buffer);
        }
        catch (Exception mistake)
        {
            // Nothing above this call could catch it: better silent than gone.
            playing = null;
            Log.Error(mistake);
        }
    }
}
