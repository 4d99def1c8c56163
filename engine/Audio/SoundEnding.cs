namespace Tessaron.Engine;

/// <summary>What is still heard of a piece of music that was cut off: breaking off within a note would sound like a fault.</summary>
sealed class SoundEnding(TakeReader reader, double speed, StereoGain gain)
{
    const float Seconds = .25f;

    TakeReader reader = reader;
    float level = 1;

    /// <summary>False when it was the last block.</summary>
    public bool Mix(Span<float> block)
    {
        float next = Math.Max(0, level - block.Length / 2 / (Seconds * SoundClip.SampleRate));
        reader.Add(block, speed, gain * level, gain * next);
        level = next;
        return level > 0 && !reader.IsAtEnd;
    }
}
