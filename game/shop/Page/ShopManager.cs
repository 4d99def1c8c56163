namespace Tessaron.MainMenu;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.ItemUse.ItemStock;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>The first page of the main menu: six corners one below the other, and buttons beside them that lead there.</summary>
public sealed partial class ShopManager : SingletonComponent<ShopManager>
{
    /// <summary>What lasts longer shows no time.</summary>
    public const int RemainingTimeViewLimit = 60 * UserCommonManager.UnitDay;

    [Field] ScrollRectListener scroll;

    /// <summary>The pages of the menu: they follow a finger that goes sideways.</summary>
    [Field] ScrollView? pages;

    [Field] CommonScrollButton itemExchangeButton, itemStockButton;
    [Field] NoticeController itemSetNotice, gemNotice, goldNotice;
    [Field] NoticeControllerGachaFree gachaFreeTimeNotice;
    [Field] NoticeControllerGachaHalfPrice gachaHalfPriceNotice;
    [Field] GachaBannerManager gachaBannerManager;

    [Field] FreeGachaGroup freeGachaGroup;
    [Field] MedalGachaGroup medalGachaGroup;

    [Field] NoticeControllerShopGachaTicket gachaTicketNotice;

    /// <summary>Opens the ticket booth.</summary>
    [Field] CommonScrollButton ticketButton;
    [Field] ShopGachaTicketWindowManager ticketWindowPfb;

    List<GoldShopData>? goldShopDataList;
    List<ItemShopData>? itemShopDataList, itemSetShopDataList;
    long dataGetTimingGold, dataGetTimingItem;
    Action? loadCallback;
    bool isInit;

    /// <summary>The last one is a part of the items' corner.</summary>
    public enum CornerIndex { Gacha, Sale, Item, Exchange, Gem, Gold }

    static bool IsNowPage => MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Shop;

    static long Now => Director.I.UserCommon.GetNowTime();

    /// <summary>Fetches all offers while the player does something else.</summary>
    public void LoadData()
    {
        gachaFreeTimeNotice.Init();
        ShopRestClient.GetGachaShopData(TakeGachas, NoticeController.Report, isBackGround: true);
        ShopRestClient.GetGoldShopData(TakeGold, NoticeController.Report, isBackGround: true);
        ShopRestClient.GetItemShopData(TakeItems, NoticeController.Report, isBackGround: true);
    }

    /// <summary>Fetches them while the player waits.</summary>
    public void LoadDataWithDialog()
    {
        ShopRestClient.GetGachaShopData(
            gachas =>
            {
                TakeGachas(gachas);
                ShopRestClient.GetGoldShopData(
                    gold =>
                    {
                        TakeGold(gold);
                        ShopRestClient.GetItemShopData(TakeItems, Fail, isBackGround: false);
                    },
                    Fail, isBackGround: false);
            },
            Fail, isBackGround: false);

        void Fail(int errorCode)
        {
            Director.I.Dialog.OpenErrorDialog(errorCode);
            EndLoad();
        }
    }

    /// <summary>Runs once, when the page has its prices or can't get them.</summary>
    public void SetLoadCall(Action action) => loadCallback = action;

    /// <summary>There is one reason more, or one less, to look into a corner, and so into the shop.</summary>
    public static void Mark(NoticeController corner, bool isMore)
    {
        corner.Count(isMore);
        MainMenuTutorialManager.I.SetShopNotice(isMore);
    }

    /// <summary>There is one new pack more, or one less.</summary>
    public void SetItemSetNotice(bool isView) => Mark(itemSetNotice, isView);

    /// <summary>The page is left for another scene, and will stand there again.</summary>
    public void SetPositionTempKey() => Director.I.TempData.Add(TempKey.ItemShopPositionY, corners.Way);

    protected override void OnCreated()
    {
        base.OnCreated();
        corners.Init(corners.MoveTo);
        corners.Moved += RemoveSeenMarks;
        Director.I.Purchase.Given += ShowWhatIsLeft;
        scroll.SetParentScroll(pages);
        ticketButton.SetClick(() => ticketWindowPfb.Copy(CommonBehaviourManager.I.CanvasSecond).OnOpen(() =>
        {
            gachaTicketNotice.ReLoad();
            ContinueSelling();
        }));
        itemExchangeButton.SetClick(() => LeaveFor(SceneName.ItemExchange));
        itemStockButton.SetClick(() =>
        {
            Director.I.TempData.Add(TempKey.ToItemStock, ItemStockManager.ViewType.All);
            LeaveFor(SceneName.ItemStock);
        });
    }

    /// <summary>What is paid for from now on waits in the store.</summary>
    protected override void OnDestroyed()
    {
        if (Director.IsNull)
            return;
        Director.I.Purchase.Given -= ShowWhatIsLeft;
        OffIsView();
    }

    void LeaveFor(SceneName scene) => Director.I.Fade.FadeOut(() =>
    {
        SetPositionTempKey();
        Director.I.Scene.ChangeScene(scene, true);
    }, FadeManager.FadeTime, true);

    void TakeGachas(List<GachaShopData> gachas)
    {
        if (!this.IsAlive())
            return;
        gachaHalfPriceNotice.Init(Now, gachas);
        gachaBannerManager.Init([.. gachas.Where(gacha => gacha.RemainingTime > 0).OrderBy(gacha => gacha.Priority)]);
    }

    void TakeGold(List<GoldShopData> gold)
    {
        if (!this.IsAlive())
            return;
        (goldShopDataList, dataGetTimingGold) = (gold, Now);
        Init();
    }

    void TakeItems((int Version, List<ItemShopData> Offers) answer)
    {
        if (!this.IsAlive())
            return;
        var items = ItemPatternBehaviourManager.I.ItemDataDic;
        var offers = ShopOffers.Choose(answer.Version, answer.Offers, items);
        itemSetShopDataList = offers.FindAll(offer => items[offer.ItemId].ItemType == ItemType.ItemSet);
        itemShopDataList = offers.FindAll(offer => items[offer.ItemId].ItemType != ItemType.ItemSet);
        dataGetTimingItem = Now;
        Init();
    }

    void Init()
    {
        if (isInit || goldShopDataList == null || itemShopDataList == null)
            return;
        isInit = true;
        CreateRows();
        freeGachaGroup.Init(scroll);
        medalGachaGroup.Init(scroll);
        StartRoutine(WaitToMove());
        if (IsNowPage)
            PurchaseInit();
    }

    void EndLoad()
    {
        var action = loadCallback;
        loadCallback = null;
        action?.Invoke();
    }
}
