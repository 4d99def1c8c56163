namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>What a gacha holds.</summary>
[Table("Gacha")]
public sealed class GachaContents
{
    public string GachaId = "";

    /// <summary>How often each number of stars is drawn, in shares of their sum.</summary>
    [Columns] public Probability Rates = new();

    /// <summary>The weapons or heroes in it; without any it holds all that can be drawn.</summary>
    public List<int> Ids = [];

    /// <summary>The shares for the last one of many, from one star to five; without any it is like the others.</summary>
    public List<int> LastRates = [];

    /// <summary>The one that comes three times of four when its rarity does.</summary>
    public int Favourite;

    /// <summary>What comes on top of each draw.</summary>
    public List<Present> Presents = [];
}
