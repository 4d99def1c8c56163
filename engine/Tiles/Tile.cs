namespace Tessaron.Engine;

/// <summary>What can be painted into a cell. The same picture may have another shape in another use: a slope here, a thin platform there.</summary>
/// <param name="Name">That of its picture.</param>
/// <param name="Shape">Its solid part; none for decoration.</param>
public sealed record Tile(string Name, Sprite? Picture = null, TileShape? Shape = null) : IAsset
{
    /// <summary>The whole cell.</summary>
    public static readonly Rect Cell = new(0, 0, 1, 1);

    /// <summary>Where its picture lies, in cells from the lower left corner of its own one; it may reach over others.</summary>
    public Rect Frame { get; init; } = Cell;
}
