namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The booth that sells tickets for a sure rarity.</summary>
public sealed class ShopGachaTicketWindowManager : Component
{
    public static readonly IReadOnlyDictionary<ItemKind, string> ImageNameDic = new Dictionary<ItemKind, string>
    {
        [ItemKind.SuperRareCharacterConfirmedTicket] = "Ticket_0001",
        [ItemKind.SuperRareWeaponConfirmedTicket] = "Ticket_0003",
        [ItemKind.UltraRareCharacterConfirmedTicket] = "Ticket_0002",
        [ItemKind.UltraRareWeaponConfirmedTicket] = "Ticket_0004",
        [ItemKind.LegendaryCharacterConfirmedTicket] = "Ticket_0006",
        [ItemKind.LegendaryWeaponConfirmedTicket] = "Ticket_0005",
    };

    [Field] SceneObject viewObj;
    [Field] CommonButton backButton;
    [Field] HeaderManager head;

    /// <summary>Where the tickets hang, in the order of their numbers.</summary>
    [Field] SceneObject[] hooks;

    /// <summary>Comes below the hook from which the last ticket was taken.</summary>
    [Field] SceneObject buyer;

    /// <summary>Seen when no offer runs, or when everything is bought.</summary>
    [Field] SceneObject timeOutTips, saleOutTips;

    [Field] ShopGachaTicketButton shopGachaTicketButtonPfb;

    readonly Dictionary<ItemKind, ShopGachaTicketButton> rows = [];
    List<GachaTicketShopData> ticketDataList = [];
    Action? closeCallback;
    long dataGetTiming;
    bool isCompletedFade, isCompletedLoad;

    static PurchaseManager Store => Director.I.Purchase;

    /// <param name="closeAction">Called when the booth has gone.</param>
    public void OnOpen(Action? closeAction)
    {
        closeCallback = closeAction;
        backButton.SetClick(OnClose);
        viewObj.IsActiveSelf = false;
        // Before the servers are asked: the message about a refusal has the key first.
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        ShopRestClient.GetGachaTicketShopData(
            answer =>
            {
                if (!this.IsAlive())
                    return;
                (dataGetTiming, ticketDataList) = answer;
                PurchaseInit();
            },
            errorCode => Director.I.Dialog.OpenErrorDialog(errorCode).AddCloseAction(OnClose), isBackGround: false);
        Director.I.Fade.FadeOut(() =>
        {
            viewObj.IsActiveSelf = true;
            head.Init(false);
            isCompletedFade = true;
            // Faults of server and store have to be seen, so nobody waits for them behind the fade.
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
            CkeckAllCompleted();
        }, FadeManager.FadeTime, true);
    }

    public void OnClose()
    {
        Director.I.BackKey.RemoveKeyCallback(Object);
        Director.I.Fade.FadeOut(() =>
        {
            Store.StopPurchase();
            Object.Destroy();
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
            closeCallback?.Invoke();
        }, FadeManager.FadeTime, true);
    }

    public void PurchaseInit()
    {
        Store.StartPurchase(
            () =>
            {
                isCompletedLoad = true;
                CkeckAllCompleted();
            },
            () => Director.I.Scene.ChangeScene(SceneName.Splash, true));
        PaidGoods.Expect();
    }

    /// <summary>Fade and store may be ready in either order.</summary>
    public void CkeckAllCompleted()
    {
        if (!isCompletedFade || !isCompletedLoad || !this.IsAlive())
            return;
        foreach (var offer in ticketDataList)
        {
            var ticket = offer.GachaTickeType;
            var row = rows[ticket] = shopGachaTicketButtonPfb.Copy(HookOf(ticket));
            row.SetItem(offer, CheckTimeOut, ImageNameDic[ticket], dataGetTiming);
            row.SetPrice();
        }
        timeOutTips.IsActiveSelf = ticketDataList.Count == 0;
    }

    /// <summary>Says so once the last offer has ended.</summary>
    public void CheckTimeOut() =>
        timeOutTips.IsActiveSelf = ticketDataList.TrueForAll(offer => offer.RemainingTime + dataGetTiming - Director.I.UserCommon.GetNowTime() < 1);

    protected override void OnCreated() => Store.Given += ShowWhatIsLeft;

    protected override void OnDestroyed()
    {
        if (!Director.IsNull)
            Store.Given -= ShowWhatIsLeft;
    }

    SceneObject HookOf(ItemKind ticket) => hooks[ticket - ItemKind.SuperRareCharacterConfirmedTicket];

    void ShowWhatIsLeft()
    {
        var saved = DataStore.Item.GetGachaTicketData();
        foreach (var (ticket, row) in rows)
            if (row.ShowWhatIsLeft(saved))
            {
                buyer.IsActiveSelf = true;
                buyer.SetParent(HookOf(ticket), keepWorldPlace: false);
                saleOutTips.IsActiveSelf = rows.Values.All(other => !other.Obj.IsActiveSelf);
            }
    }
}
