namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>An item as it is shown.</summary>
public sealed class ItemViewData
{
    public ItemType type;
    public int id;

    /// <summary>The file of its icon; empty for what has none of its own.</summary>
    public string path = "";

    public string name = "";
    public Rarity rare;
    public int count;
}
