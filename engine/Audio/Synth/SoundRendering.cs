namespace Tessaron.Engine;

/// <summary>What a recipe sounds like, before it is made as loud as it should be.</summary>
/// <param name="LoopStart">The sample from which it repeats, or null for what ends by itself.</param>
sealed record SoundRendering(SampleBuffer Left, SampleBuffer Right, int? LoopStart) : IDisposable
{
    public void Dispose()
    {
        Left.Dispose();
        Right.Dispose();
    }
}
