namespace Tessaron.CreateStage;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One layer of a map. The upper bounds don't belong to it.</summary>
public sealed class TileMapData
{
    [JsonKey("xi")] public int MinX;
    [JsonKey("xa")] public int MaxX;
    [JsonKey("yi")] public int MinY;
    [JsonKey("ya")] public int MaxY;

    /// <summary>The numbers of the chips, row by row from below, each from the left.</summary>
    [JsonKey("t")] public List<int> Tiles = [];

    [JsonKey("tt")] public TileType TileType;

    public bool IsWhole => MaxX >= MinX && MaxY >= MinY && ((long)MaxX - MinX) * ((long)MaxY - MinY) == Tiles.Count;
}
