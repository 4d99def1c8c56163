namespace Tessaron.Engine;

/// <summary>What makes sound heard. It pulls interleaved stereo samples from the mixer.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>Nobody hears anything, so that clips need a length but no samples.</summary>
    bool IsSilent { get; }

    /// <summary>From now on the device plays this mixer.</summary>
    void Start(SoundMixer mixer);

    /// <summary>Once a frame, with the real seconds since the last one.</summary>
    void Advance(double seconds);
}
