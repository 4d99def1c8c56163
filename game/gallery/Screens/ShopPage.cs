namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Leads into the shop with all its corners open, something to spend and a bonus that is one clip away, past the stamp of the day.
/// In "Shop/Ends" purchases end in all other ways than well, one after the other; in "Shop/Owned" somebody has no more clips who has begun anew.
/// </summary>
public sealed class ShopPage : Component
{
    const int Gems = 2_000, Medals = 60, Tickets = 1;

    static SimulatedStore Store => (SimulatedStore)Services.Store;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        FirstSteps.Skip();
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    protected override void OnFrame()
    {
        if (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None)
            return;
        var lessons = DataStore.Tutorial.GetTutorialData();
        lessons.SaleOpenDialog = lessons.ItemExchangeOpenDialog = lessons.FreeGachaOpenDialog = lessons.FreeGachaTutorial = true;
        lessons.GachaPresentDialog = lessons.GachaTutorial = lessons.GachaDeckEditToHome = true;
        DataStore.Tutorial.SetTutorialData(lessons);
        DataStore.Login.SetLogin(false);
        DataStore.User.SetRewardBonusCount(Define.MaxVideoReward - 1);
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, Medals);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Ticket, (int)FreeGachaDialog.TicketId, Tickets);
        if (GalleryMenu.FirstPage == "Ends")
            EndInAllWays();
        if (GalleryMenu.FirstPage == "Owned")
            _ = BuyClipPass();
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Shop);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Object.Destroy();
    }

    static void EndInAllWays()
    {
        Store.Outcome = StoreOutcome.Paid + 1;
        Store.Ended += _ => Store.Outcome = Store.Outcome == Enum.GetValues<StoreOutcome>()[^1] ? StoreOutcome.Paid + 1 : Store.Outcome + 1;
    }

    /// <summary>The store knows of it, the player's files don't.</summary>
    static async Task BuyClipPass()
    {
        await Store.Open(PurchaseManager.PurchaseItemList.Select(entry => entry.Product), "");
        Store.Outcome = StoreOutcome.Paid;
        Store.Ended += Confirm;
        Store.Buy(PurchaseManager.AdvertisementSkipPackItemName);

        static void Confirm(StorePurchase purchase)
        {
            Store.Ended -= Confirm;
            Store.Outcome = null;
            Store.Confirm(purchase);
        }
    }
}
