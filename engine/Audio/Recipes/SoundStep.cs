namespace Tessaron.Engine;

enum SoundStepKind { Low, High, Band, Drive, Loudness }

/// <summary>A step that changes a layer's sound.</summary>
/// <param name="Path">Logarithms of frequencies for filters, else plain values.</param>
sealed record SoundStep(SoundStepKind Kind, SoundPath Path, float Quality = SoundStep.UsualQuality)
{
    public const float UsualQuality = .71f;
}
