/*
 * Builds the shop's rows from the fetched offer lists and keeps those whose price or remaining
 * stock must be refreshed later. CreateRows runs once from Init, after the gold and item lists
 * have arrived. CreateItemSets is tried again from ResetCorner, because packs may open only after
 * the page was built. PurchaseInit then asks the store for prices, and ShowPrices writes them into
 * the rows found in the three dictionaries, so rows must exist before it runs.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The offers, and what happens when they are paid for.
public sealed partial class ShopManager
{
    [Field] SceneObject bestParent, itemSetParent, itemParent, goldParent, gemParent;
    [Field] ShopItemSetButton pfbShopBestButton, pfbShopItemSetButton;
    [Field] ShopRestoreItemSetButton pfbShopRestoreItemSetButton;
    [Field] ShopDailyPackButton pfbShopDailyPackButton;
    [Field] ShopItemButton pfbShopItemButton;
    [Field] ShopGoldButton pfbShopGoldButton;
    [Field] ShopGemButton pfbShopGemButton;
    [Field] FreeGemNotice pfbFreeGem;
    [Field] FreeGoldNotice pfbFreeGold;
    [Field] OfferWallGemButton pfbOfferWall;

    readonly Dictionary<ShopGemItem, ShopGemButton> gemButtonDic = [];
    /// <summary>
    /// Choose leaves one offer per item id, so a kind gets one row here. RemoveSeenMarks walks this
    /// dictionary too; daily packs have their own and stay out of it.
    /// </summary>
    readonly Dictionary<ItemKind, ShopItemSetButton> itemSetButtonDic = [];
    readonly Dictionary<ItemKind, ShopDailyPackButton> dailyPackButtonDic = [];
    readonly List<ShopItemButton> itemButtons = [];
    /// <summary>
    /// Kept apart from isInit: the page can be complete while its packs are still closed to the
    /// player.
    /// </summary>
    bool isItemSetInit;

    /// <summary>Opens the store. Its prices come a little later.</summary>
    public void PurchaseInit()
    {
        Director.I.Purchase.StartPurchase(() => StartRoutine(ShowPrices()), () => Director.I.Scene.ChangeScene(SceneName.Splash, true));
        PaidGoods.Expect();
    }

    /// <summary>They are first drawn in the next frame: the store's answer has taken much of the present one.</summary>
    IEnumerator<Wait> ShowPrices()
    {
        yield return Wait.EndOfFrame;
        foreach (var row in gemButtonDic.Values)
            row.SetPrice();
        foreach (var row in itemSetButtonDic.Values)
            row.SetPrice();
        foreach (var row in dailyPackButtonDic.Values)
            row.SetPrice();
        // Sold-out states come after the prices, and EndLoad last, so whoever waits through
        // SetLoadCall finds the rows finished. On later refreshes that callback is already null
        // and nothing more happens.
        ShowWhatIsLeft();
        EndLoad();
    }

    /// <summary>After a purchase, whichever screen sold it.</summary>
    void ShowWhatIsLeft()
    {
        // The saved list is read once and handed to the rows. Purchase.Given can also lead here
        // before the rows are built; the collections are then empty and nothing is done.
        var saved = DataStore.Item.GetShopData();
        foreach (var row in itemSetButtonDic.Values)
            row.ShowWhatIsLeft(saved);
        foreach (var row in dailyPackButtonDic.Values)
            row.ShowWhatIsLeft(saved);
        foreach (var row in itemButtons)
            row.ShowWhatIsLeft(saved);
    }

    void CreateRows()
    {
        CreateItemSets();
        foreach (var heap in Enum.GetValues<ShopGemItem>())
        {
            var row = gemButtonDic[heap] = pfbShopGemButton.Copy(gemParent);
            row.Init(scroll);
            row.SetItem(heap);
        }
        // The picture goes by the offer's position in the list, not by its id, so reordering the
        // list changes the pictures.
        foreach (var (place, offer) in goldShopDataList!.Index())
            pfbShopGoldButton.Copy(goldParent).Init(offer, scroll, ShopGoldGemIconLoader.I.GetGoldImage(place), dataGetTimingGold);
        pfbOfferWall.Copy(gemParent).Init(scroll, gemNotice);
        var (freeGems, freeGold) = (pfbFreeGem.Copy(gemParent), pfbFreeGold.Copy(goldParent));
        (freeGems.Corner, freeGold.Corner) = (gemNotice, goldNotice);
        freeGems.Init(scroll);
        freeGold.Init(scroll);
        foreach (var offer in itemShopDataList!)
        {
            var row = pfbShopItemButton.Copy(itemParent);
            row.Init(scroll);
            row.SetItem(offer, dataGetTimingItem);
            itemButtons.Add(row);
        }
    }

    /// <summary>Packs are sold from a certain rank on.</summary>
    void CreateItemSets()
    {
        // A null list means the offers haven't arrived.
        if (isItemSetInit || itemSetShopDataList == null)
            return;
        bool isAny = itemSetShopDataList.Count > 0, isOpen = MainMenuTutorialManager.I.CheckSaleOpen();
        // With packs on offer but sales not yet open, the button shows while the corner stays
        // hidden. Without packs both are hidden.
        corners.SetActive((int)CornerIndex.Sale, isAny && isOpen, isButtonActive: isAny);
        if (!isAny || !isOpen)
            return;
        // Set only past both checks, so a player who reaches the needed rank later gets the packs
        // when he next enters the page.
        isItemSetInit = true;
        foreach (var offer in itemSetShopDataList)
        {
            var kind = (ItemKind)offer.ItemId;
            // Skips offers for which PaidGoods has no set, and the advertisement skip pack once
            // the player owns the skip.
            if (PaidGoods.FindSet(offer.ItemId) is not { } set || kind == ItemKind.AdvertisementSkipPack && DataStore.User.GetAdvertisementSkip())
                continue;
            if (kind is ItemKind.DailyGem or ItemKind.DailyGold)
            {
                var daily = dailyPackButtonDic[kind] = pfbShopDailyPackButton.Copy(itemSetParent);
                daily.Init(scroll);
                daily.SetItem(offer, set, dataGetTimingItem);
                continue;
            }
            // The dictionary is counted before this row enters it, so the best button goes to an
            // ordinary pack that comes first. With a daily pack, A and B, A gets it; with the skip
            // pack first, the count is already 1 and nobody does.
            var row = itemSetButtonDic[kind] =
                kind == ItemKind.AdvertisementSkipPack ? pfbShopRestoreItemSetButton.Copy(itemSetParent)
                : itemSetButtonDic.Count == 0 ? pfbShopBestButton.Copy(bestParent)
                : pfbShopItemSetButton.Copy(itemSetParent);
            row.Init(scroll);
            row.SetItem(offer, set, dataGetTimingItem);
            // Adds one to the notice for each new pack, so two new packs count as two.
            if (offer.IsNotice)
                SetItemSetNotice(true);
        }
    }
}
