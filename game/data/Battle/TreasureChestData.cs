/*
 * Keeps a closed chest's X and Y and what it holds.
 */
namespace Tessaron.Data;

using Tessaron.Battle.Gimmick;
using Tessaron.Engine;

/// <summary>A closed chest in a saved battle.</summary>
public sealed class TreasureChestData
{
    [JsonKey("x")] public float PositionX;
    [JsonKey("y")] public float PositionY;
    [JsonKey("data")] public TreasureData TreasureData = new();

    public TreasureChestData() { }

    public TreasureChestData(TreasureChest chest)
    {
        (PositionX, PositionY) = (chest.Object.Position.X, chest.Object.Position.Y);
        // Copied field by field, so later changes to the chest's treasure don't reach the saved
        // one.
        TreasureData = new(chest.TreasureData);
    }
}
