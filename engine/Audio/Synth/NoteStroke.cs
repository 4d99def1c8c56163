namespace Tessaron.Engine;

/// <summary>How a sound is played once.</summary>
/// <param name="Ratio">Times as high as it is written.</param>
/// <param name="Held">Samples for which the note is held.</param>
/// <param name="Force">1 normally; more is louder and brighter.</param>
/// <param name="Stretch">Times as long as it is written.</param>
/// <param name="Seed">Strokes with different seeds have different noise.</param>
readonly record struct NoteStroke(float Ratio, int Held, float Force, float Stretch, int Seed)
{
    public int Samples(float milliseconds) => (int)(milliseconds * Stretch * SoundClip.SampleRate / 1000);
}
