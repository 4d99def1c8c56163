namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Gives what was paid for, by the tables alone: a purchase may arrive when no screen shows its product any more. What the player
/// has no room for stays in the store.
/// </summary>
static class PaidGoods
{
    /// <summary>What a restored pack brings to somebody who has had the rest already.</summary>
    public static readonly IReadOnlyList<int> CanRestoreItemList = [(int)ItemKind.AdvertisementSkipTicket];

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    public static ItemPatternData Gems(ShopGemItem heap) => new(ItemType.Gem, 0, Director.I.Purchase.GetGemQuantity(heap));

    /// <summary>
    /// Lets all that can be paid for arrive, whatever the screen sells: the game may have ended before the last purchase was given.
    /// </summary>
    public static void Expect()
    {
        var store = Director.I.Purchase;
        store.SetGemCallBack(ShowGems, GiveGems);
        store.SetItemPackCallBack(pack => Road.GetBuyResultDailog(FindSet((int)pack)!.ItemList, null, null), (pack, purchase) => GivePack((int)pack, purchase));
        store.SetDailyPackCallBack(ShowDailyPack, (pack, purchase) => GiveDailyPack((int)pack, purchase));
        store.SetGachaTicketCallBack(ShowTicket, GiveTicket);
        if (DataStore.User.GetAdvertisementSkip())
            return;
        List<ItemPatternData> goods = [];
        store.SetNonConsumablePackCallBack(
            _ => Road.GetBuyResultDailog(goods, null, null, SeDefine.BuyViedeSkipPack),
            (pack, purchase) => GiveClipPass((int)pack, purchase, out goods),
            pack =>
            {
                if (GiveClipPass((int)pack, null, out goods))
                    Road.GetBuyResultDailog(goods, OfferText.Restored, null, SeDefine.BuyViedeSkipPack).OpenDialog();
            });
    }

    /// <summary>Gives what was paid for and hasn't come yet, before the account leaves this device for good.</summary>
    /// <param name="next">Called when the player has seen it all; hears whether everything found room.</param>
    public static void Deliver(Action<bool> next)
    {
        var store = Director.I.Purchase;
        store.StartPurchase(() => store.StartRoutine(Finish()), () => Go(isAll: true));
        Expect();

        IEnumerator<Wait> Finish()
        {
            yield return Wait.Until(() => !store.IsOpenDialog);
            Go(!store.HasWaiting);
        }

        void Go(bool isAll)
        {
            store.StopPurchase();
            next(isAll);
        }
    }

    static CommonDialog ShowGems(ShopGemItem heap) => ShopGoldGemIconLoader.IsNull
        ? Road.GetBuyResultDailog([Gems(heap)], null, null)
        : Road.GetBuyResultDailog(Gems(heap), ShopGoldGemIconLoader.I.GetGemImage((int)heap), null, null);

    static CommonDialog ShowTicket(ItemKind ticket)
    {
        var goods = new ItemPatternData(ItemType.Ticket, (int)ticket, 1);
        return Director.I.Resource.GetItem(Road.GetIconPath(goods), new(0.5f)) is { } picture
            ? Road.GetBuyResultDailog(goods, picture, null, null)
            : Road.GetBuyResultDailog([goods], null, null);
    }

    static CommonDialog ShowDailyPack(ItemKind pack) => Road.GetBuyResultDailogDailyPack(
        Road.GetItemName(ItemType.ItemSet, (int)pack), pack == ItemKind.DailyGem ? CommonIconLoader.I.GemIcon : CommonIconLoader.I.GoldIcon, null);

    /// <summary>Null for what the tables don't know.</summary>
    public static ItemSetData? FindSet(int itemId) =>
        Road.ItemDataDic.TryGetValue(itemId, out var item) ? DataStore.ItemSet.LoadMaster().Find(set => set.Id == item.SetId) : null;

    /// <summary>Says what there is no room for. Whoever sells something asks before, whoever gives it once more.</summary>
    public static bool CheckRoom(IEnumerable<ItemPatternData> goods)
    {
        foreach (var thing in goods)
            if (thing.Quantity > Road.GetRoom(thing.Type, thing.Id))
            {
                Director.I.Dialog.OpenTipsDialog(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 48), Road.GetItemName(thing)));
                return false;
            }
        return true;
    }

    public static bool GiveGems(ShopGemItem heap, StorePurchase purchase)
    {
        if (!Give([Gems(heap)]))
            return false;
        Director.I.Tracking.TrackEventAttributionGem(heap, purchase.Product);
        return true;
    }

    public static bool GivePack(int itemId, StorePurchase purchase) =>
        FindSet(itemId) is { } set && Give(set.ItemList) && Count(itemId, purchase);

    /// <summary>Its parts come day by day, the first one today.</summary>
    public static bool GiveDailyPack(int itemId, StorePurchase purchase)
    {
        if (FindSet(itemId) is not { ItemList: [var content, ..] })
            return false;
        bool isGems = content.Type == ItemType.Gem;
        int days = Road.ItemDataDic[itemId].Time;
        DataStore.Item.SaveDailyPackList(
        [
            .. DataStore.Item.GetDailyPackList(),
            new() { Type = isGems ? DailyPackType.Gem : DailyPackType.Gold, TotalDays = days, Remaining = days, Quantity = content.Quantity },
        ]);
        if (isGems)
            DataStore.Item.SetDailyGemReward(true);
        else
            DataStore.Item.SetDailyGoldReward(true);
        DataStore.UserFlag.SetBackUp(true);
        return Count(itemId, purchase);
    }

    /// <summary>The right to skip clips, and what else is in its pack.</summary>
    /// <param name="purchase">Null if the player only gets back what he owns.</param>
    /// <param name="goods">What he got.</param>
    public static bool GiveClipPass(int itemId, StorePurchase? purchase, out List<ItemPatternData> goods)
    {
        goods = FindSet(itemId)?.ItemList ?? [];
        if (DataStore.User.GetAdvertisementSkip())
            goods = goods.FindAll(thing => CanRestoreItemList.Contains(thing.Id));
        if (goods.Count == 0 || !CheckRoom(goods.Where(thing => !CanRestoreItemList.Contains(thing.Id))))
            return false;
        var given = goods;
        Road.Commit(() =>
        {
            DataStore.User.SetAdvertisementSkip(true);
            Add(given);
            Count(itemId, purchase);
        });
        return true;
    }

    /// <summary>It can't be bought again before there is a new offer.</summary>
    public static bool GiveTicket(ItemKind ticket, StorePurchase purchase)
    {
        if (!Give([new(ItemType.Ticket, (int)ticket, 1)]))
            return false;
        if (DataStore.Item.GetGachaTicketData().Find(offer => offer.GachaTickeType == ticket) is { } offer)
        {
            offer.SaleType = SaleType.SoldOut;
            DataStore.Item.SaveGachaTicketData(offer);
        }
        Director.I.Tracking.TrackEventAttributionItem((int)ticket, purchase.Product);
        return true;
    }

    /// <summary>One less of a limited offer is left.</summary>
    public static void CountDown(ItemShopData offer)
    {
        offer.IsNotice = false;
        if (offer.SaleType != SaleType.Limited)
            return;
        offer.LimitedValue--;
        if (offer.LimitedValue <= 0)
            offer.SaleType = SaleType.SoldOut;
        DataStore.Item.SaveShopData(offer);
    }

    static bool Give(List<ItemPatternData> goods)
    {
        if (!CheckRoom(goods))
            return false;
        Add(goods);
        return true;
    }

    /// <summary>The counters in the head wait for the dialog that shows it.</summary>
    static void Add(List<ItemPatternData> goods)
    {
        Director.I.UserCommon.SetAllEventEnabled(false);
        try
        {
            Road.AddItemToUser(goods, PaymentType.Paid);
        }
        finally
        {
            Director.I.UserCommon.SetAllEventEnabled(true);
        }
        DataStore.UserFlag.SetBackUp(true);
    }

    static bool Count(int itemId, StorePurchase? purchase)
    {
        if (DataStore.Item.GetShopData().Find(offer => offer.ItemId == itemId && offer.SaleType == SaleType.Limited) is { } offer)
            CountDown(offer);
        if (purchase != null)
            Director.I.Tracking.TrackEventAttributionItem(itemId, purchase.Product);
        return true;
    }
}
