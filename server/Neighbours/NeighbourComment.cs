namespace Tessaron.Server;

using Tessaron.Data;

/// <summary>What a neighbour says: that the game plays them.</summary>
[Table("NeighbourComment")]
public sealed class NeighbourComment
{
    public LocalText Comment = new();
}
