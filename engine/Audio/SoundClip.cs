namespace Tessaron.Engine;

/// <summary>A sound or a piece of music, ready to be played.</summary>
public sealed class SoundClip
{
    public const int SampleRate = 44100;
}
