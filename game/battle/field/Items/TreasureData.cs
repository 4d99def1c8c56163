namespace Tessaron.Battle.Item;

/// <summary>One treasure that was found.</summary>
// To come: what it is and how it is drawn.
public sealed class TreasureData
{
    /// <summary>Whether it is the player's for good.</summary>
    public bool IsGetting { get; set; }
}
