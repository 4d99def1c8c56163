namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What a party has found in a chest.</summary>
public sealed class PunitiveForceTreasureData
{
    public DropRare Rare;
    public ItemPatternData Item = new();

    /// <summary>The name of the picture's file.</summary>
    public string ItemPath = "";

    /// <summary>Whether the player has never had such a weapon, or hasn't this hero.</summary>
    public bool IsNewItem;
}
