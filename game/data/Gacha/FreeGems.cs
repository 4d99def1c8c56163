namespace Tessaron.Data;

/// <summary>What a clip brings in the shop.</summary>
public static class FreeGems
{
    /// <summary>How many gems, and how often in a hundred times. The last one is the great find.</summary>
    public static readonly IReadOnlyList<(int Count, int Weight)> Odds = [(10, 33), (20, 33), (30, 33), (500, 1)];
}
