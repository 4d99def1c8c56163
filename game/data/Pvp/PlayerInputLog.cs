namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>What the player held while nothing changed.</summary>
public sealed class PlayerInputLog
{
    /// <summary>How often the input was read meanwhile.</summary>
    [JsonKey("f")] public int FrameCount;

    /// <summary>−1, 0 or 1, as upwards.</summary>
    [JsonKey("x")] public sbyte XVector;

    [JsonKey("y")] public sbyte YVector;

    /// <summary>The stick was already held far enough to move.</summary>
    [JsonKey("i")] public bool IsTouching;

    public PlayerInputLog() { }

    public PlayerInputLog(PlayerInputLog other)
    {
        FrameCount = other.FrameCount;
        Set(other.XVector, other.YVector, other.IsTouching);
    }

    public void Set(sbyte xVector, sbyte yVector, bool isTouching) => (XVector, YVector, IsTouching) = (xVector, yVector, isTouching);

    public void IncreaseFrameCount() => FrameCount++;

    public void DecreaseFrameCount() => FrameCount--;
}
