namespace Tessaron.Server;

using Tessaron.Data;

/// <summary>A gacha whose first draws cost half; each renewal gives them back.</summary>
[Table("HalfPrice")]
public sealed class HalfPriceOffer
{
    public string GachaId = "";
    [Columns] public Schedule Schedule = new();
}
