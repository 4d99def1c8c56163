namespace Tessaron.Engine;

/// <summary>What a track of keys changes. Values are relative to the thing at rest.</summary>
public enum MotionChannel : byte
{
    /// <summary>Degrees, clockwise.</summary>
    Turn,
    /// <summary>X and y, downwards.</summary>
    Move,
    /// <summary>X and y.</summary>
    Scale,
    /// <summary>From 0 to 1; takes the place of the alpha at rest.</summary>
    Alpha,
    /// <summary>Red, green and blue from 0 to 1, multiplied with the art.</summary>
    Color,
}

static class MotionChannelExtensions
{
    public static int ValueCount(this MotionChannel channel) => channel switch
    {
        MotionChannel.Move or MotionChannel.Scale => 2,
        MotionChannel.Color => 3,
        _ => 1,
    };
}
