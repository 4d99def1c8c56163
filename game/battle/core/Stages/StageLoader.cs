namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Paints the map of a floor from its file.</summary>
// To come: loading files and chips, choosing outlines, painting.
public sealed class StageLoader : Component
{
    public TileMap[] normalTiles = [], platformTiles = [], noHitTiles = [], waterTiles = [], notIgnoreTiles = [];
}
