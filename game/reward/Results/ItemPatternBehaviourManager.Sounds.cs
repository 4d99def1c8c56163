namespace Tessaron.Util;

using System.Collections.ObjectModel;
using Tessaron.Data;
using Tessaron.Define;

// How a gift sounds, and how the counters in the head run up with it.
public sealed partial class ItemPatternBehaviourManager
{
    /// <summary>The sounds with which things are won. Of several, only the grandest is heard.</summary>
    public static readonly ReadOnlyDictionary<SeDefine, int> SeDic = new(new Dictionary<SeDefine, int>
    {
        [SeDefine.GettingRewardRare] = 0,
        [SeDefine.ManyGold] = 1,
        [SeDefine.GettingGem] = 2,
        [SeDefine.GettingRewardSuperRare] = 3,
        [SeDefine.GettingRewardSpecialSuperRare] = 4,
    });

    public void PlayItemGetSE(ItemType type, Rarity rare) => Director.I.Sound.PlaySe(GetItemSE(type, rare));

    /// <summary>The sound of the best one.</summary>
    public void PlayItemGetSE(IList<ItemViewData> items)
    {
        if (items.Count > 0)
            Director.I.Sound.PlaySe(items.Select(item => GetItemSE(item.type, item.rare)).MaxBy(sound => SeDic[sound]));
    }

    public static SeDefine GetItemSE(ItemType type, Rarity rare) => (type, rare) switch
    {
        (ItemType.Money, _) => SeDefine.ManyGold,
        (ItemType.Gem, _) => SeDefine.GettingGem,
        (_, Rarity.SuperRare) => SeDefine.GettingRewardSuperRare,
        (_, Rarity.UltraRare or Rarity.Legendary) => SeDefine.GettingRewardSpecialSuperRare,
        _ => SeDefine.GettingRewardRare,
    };

    /// <summary>The place of the best one; −1 if there is nothing but everyday things.</summary>
    public static int FindTreasure(IReadOnlyList<ItemViewData> items)
    {
        int best = -1, most = SeDic[SeDefine.ManyGold];
        for (int i = 0; i < items.Count; i++)
            if (SeDic[GetItemSE(items[i].type, items[i].rare)] is var grandeur && grandeur > most)
                (best, most) = (i, grandeur);
        return best;
    }

    /// <summary>Lets the counters in the head run up by what is shown.</summary>
    public void SetGoldGemText(ItemViewData item) => SetGoldGemText([item]);

    /// <inheritdoc cref="SetGoldGemText(ItemViewData)"/>
    public void SetGoldGemText(IList<ItemViewData> items)
    {
        if (Sum(ItemType.Money) is > 0 and var gold)
            Status.SetGoldEventValue(gold);
        if (Sum(ItemType.Gem) is > 0 and var gems)
            Status.SetGemEventValue(gems);

        long Sum(ItemType type) => items.Where(item => item.type == type).Sum(item => (long)item.count);
    }

    /// <inheritdoc cref="SetGoldGemText(ItemViewData)"/>
    public void SetGoldGemText(ItemPatternData item) => SetGoldGemText(GetBonusResultViewData(item));

    /// <inheritdoc cref="SetGoldGemText(ItemViewData)"/>
    public void SetGoldGemText(IList<ItemPatternData> items) => SetGoldGemText(GetBonusResultViewData(items));
}
