namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Draws from tables: first a kind of prize by its weight, then one of the things that belong to it.</summary>
/// <param name="items">A thing belongs to the row of its class and section.</param>
public sealed class PrizeTable(IEnumerable<GachaProbabilityData> odds, IEnumerable<GachaItemData> items)
{
    /// <summary>For a kind without goods, which the tables shouldn't have.</summary>
    static readonly GachaItemData fallback = new MedalGachaItemData { RareSection = 1, Id = 1, Type = ItemType.Money, MinCount = 1, MaxCount = 1 };

    readonly List<(GachaProbabilityData Row, GachaItemData[] Items)> kinds =
    [
        .. from row in odds
           where row.Probability > 0
           select (row, items.Where(item => item.RareSection == row.RareSection && item.Type.ChangeType() == row.Type.ChangeType()).ToArray()),
    ];

    /// <summary>All that can be drawn.</summary>
    public IEnumerable<GachaItemData> Items => kinds.SelectMany(kind => kind.Items);

    /// <param name="isWanted">Leaves out classes; null for all.</param>
    public ItemPatternData Draw(Predicate<GachaItemType>? isWanted = null)
    {
        var wanted = isWanted == null ? kinds : kinds.FindAll(kind => isWanted(kind.Row.Type.ChangeType()));
        var item = Choose(wanted);
        return new(item.Type, item.Id, RandomGenerator.Global.Range(item.MinCount, item.MaxCount + 1));
    }

    static GachaItemData Choose(List<(GachaProbabilityData Row, GachaItemData[] Items)> wanted)
    {
        float drawn = RandomGenerator.Global.Range(0f, wanted.Sum(kind => kind.Row.Probability)), total = 0;
        int place = wanted.FindIndex(kind => (total += kind.Row.Probability) >= drawn);
        // Rounding can leave the number a little above the last sum.
        var goods = wanted.Count == 0 ? [] : wanted[place < 0 ? ^1 : place].Items;
        if (goods.Length > 0)
            return goods[RandomGenerator.Global.Range(0, goods.Length)];
        Log.Warning("マスタデータの設定が間違っている");
        return fallback;
    }
}
