namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Adds up all players. Devices pull samples from it on a thread of their own.</summary>
public sealed class SoundMixer
{
    /// <summary>Frames mixed at once; loudness and places are read once a block.</summary>
    const int Block = 128;

    /// <summary>Of each block: all players go silent within a quarter of a second before they rest, and come back as slowly.</summary>
    const float RestStep = Block / (.25f * SoundClip.SampleRate);

    readonly Lock gate = new();
    readonly Limiter limiter = new(Block * 2);
    readonly float[] block = new float[Block * 2];
    readonly float[] fadingOut = new float[Block * 2];
    readonly List<SoundEnding> endings = [];
    readonly float[] groupVolumes = [1, 1];
    SoundVoice[] voices = [];
    float presence = 1;
    int taken = Block * 2;

    /// <summary>Where placed sounds are heard from; null where nobody listens, which hears them as if they were near.</summary>
    public Vector2? Listener { get; set; }

    /// <summary>All players stand still, as the whole game does behind a minimised window.</summary>
    public bool IsResting { get; set; }

    public SoundVoice CreateVoice(SoundGroup group)
    {
        var voice = new SoundVoice(this, group);
        lock (gate)
            voices = [.. voices, voice];
        return voice;
    }

    public void SetVolume(SoundGroup group, float volume) => groupVolumes[(int)group] = Math.Clamp(volume, 0, 1);

    /// <summary>At this moment, in which all may be going to rest.</summary>
    public float GetVolume(SoundGroup group) => groupVolumes[(int)group] * presence;

    /// <summary>Fills interleaved stereo samples.</summary>
    public void Mix(Span<float> samples)
    {
        while (!samples.IsEmpty)
        {
            if (taken == block.Length)
                MixBlock();
            int count = Math.Min(samples.Length, block.Length - taken);
            block.AsSpan(taken, count).CopyTo(samples);
            samples = samples[count..];
            taken += count;
        }
    }

    /// <summary>Lets all players run on without making samples.</summary>
    public void Skip(double seconds)
    {
        lock (gate)
        {
            endings.Clear();
            Array.Clear(fadingOut);
            foreach (var voice in voices)
                voice.Skip(seconds * SoundClip.SampleRate);
        }
    }

    internal Lock Gate => gate;

    internal void Remove(SoundVoice voice)
    {
        lock (gate)
            voices = Array.FindAll(voices, other => other != voice);
    }

    /// <summary>Sound that is cut off fades away within a block, or it would click.</summary>
    internal void FadeOut(TakeReader reader, double speed, StereoGain gain) => reader.Add(fadingOut, speed, gain, default);

    /// <summary>Music takes a little longer.</summary>
    internal void EndMusic(TakeReader reader, double speed, StereoGain gain) => endings.Add(new(reader, speed, gain));

    void MixBlock()
    {
        lock (gate)
        {
            fadingOut.CopyTo(block, 0);
            Array.Clear(fadingOut);
            for (int i = endings.Count - 1; i >= 0; i--)
                if (!endings[i].Mix(block))
                    endings.RemoveAt(i);
            if (presence > 0)
                foreach (var voice in voices)
                    voice.Mix(block);
            presence = Math.Clamp(presence + (IsResting ? -RestStep : RestStep), 0, 1);
        }
        limiter.Run(block);
        taken = 0;
    }
}
