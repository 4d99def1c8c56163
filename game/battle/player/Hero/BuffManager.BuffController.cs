namespace Tessaron.Battle.Player;

using Tessaron.Define.Battle;

public sealed partial class BuffManager
{
    /// <summary>One thing that makes the hero stronger.</summary>
    // To come: running out.
    public sealed class BuffController
    {
        public BuffType BuffType { get; init; }
        public float Value { get; init; }

        /// <summary>Seconds left; 0 has no end.</summary>
        public float BuffTimer { get; init; }

        /// <summary>Who gave it.</summary>
        public object? BuffSource { get; init; }
    }
}
