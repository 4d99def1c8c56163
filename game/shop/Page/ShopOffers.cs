namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Chooses what the shop shows of the server's offers. The server doesn't know what was bought out here; the player's file does.</summary>
static class ShopOffers
{
    /// <summary>Takes over what the player's file knows, saves the rest there, and gives what can be bought in its order.</summary>
    /// <param name="version">Of the server's list; a new one brings everything back.</param>
    public static List<ItemShopData> Choose(int version, List<ItemShopData> offers, IReadOnlyDictionary<int, ItemData> items)
    {
        var running = offers.FindAll(offer => IsRunning(offer) && items.ContainsKey(offer.ItemId));
        var usual = offers.FindAll(offer => offer.SaleType == SaleType.Regular && items.ContainsKey(offer.ItemId));
        List<ItemShopData> all = [.. running.Concat(usual).DistinctBy(offer => offer.Id)];
        if (version == DataStore.Item.GetShopVersion())
            Remember(all, items);
        else
            Begin(version, all, items);
        // What runs hides the usual offer of the same thing, but only until it is bought out.
        return [.. all.Where(offer => offer.SaleType != SaleType.SoldOut).DistinctBy(offer => offer.ItemId).OrderBy(offer => offer.Priority)];
    }

    static bool IsRunning(ItemShopData offer) =>
        offer.RemainingTime > 0 && (offer.SaleType == SaleType.Sale || offer is { SaleType: SaleType.Limited, LimitedValue: > 0 });

    static void Begin(int version, List<ItemShopData> all, IReadOnlyDictionary<int, ItemData> items)
    {
        foreach (var offer in all)
            offer.IsNotice = offer.SaleType == SaleType.Limited && items[offer.ItemId].ItemType == ItemType.ItemSet;
        DataStore.Commit(() =>
        {
            DataStore.Item.SaveShopVersion(version);
            DataStore.Item.SaveAllShopData(all);
        });
    }

    static void Remember(List<ItemShopData> all, IReadOnlyDictionary<int, ItemData> items)
    {
        var saved = DataStore.Item.GetShopData().ToDictionary(offer => offer.Id);
        foreach (var offer in all)
        {
            if (!saved.TryGetValue(offer.Id, out var known))
            {
                saved.Add(offer.Id, offer);
                continue;
            }
            bool isRenewed = offer.ResetToken != 0 && offer.ResetToken != known.ResetToken;
            if (isRenewed || known.SaleType == SaleType.SoldOut && IsPackAtItsEnd(items[offer.ItemId]))
                offer.IsNotice = items[offer.ItemId].ItemType == ItemType.ItemSet;
            else
                (offer.SaleType, offer.LimitedValue, offer.IsNotice) = (known.SaleType, known.LimitedValue, known.IsNotice);
            saved[offer.Id] = offer;
        }
        DataStore.Item.SaveAllShopData([.. saved.Values]);
    }

    /// <summary>Daily packs can be bought again when few of their days are left.</summary>
    static bool IsPackAtItsEnd(ItemData item)
    {
        var packs = DataStore.Item.GetDailyPackList();
        return (ItemKind)item.Id switch
        {
            ItemKind.DailyGem => DaysOf(DailyPackType.Gem) <= item.BuffValue,
            ItemKind.DailyGold => DaysOf(DailyPackType.Gold) + DataStore.Item.GetDailyGoldDays() <= item.BuffValue,
            _ => false,
        };

        int DaysOf(DailyPackType type) => packs.Where(pack => pack.Type == type).Sum(pack => pack.Remaining);
    }
}
