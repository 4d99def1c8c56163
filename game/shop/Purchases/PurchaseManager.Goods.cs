namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

// Paid goods reach the player exactly once: they are saved together with the number of their purchase, and only then confirmed.
public sealed partial class PurchaseManager
{
    readonly Queue<ShopData> purchasedItemQueue = [];

    Func<ShopGemItem, CommonDialog?>? gemDialogFunc;
    Func<ItemKind, CommonDialog?>? itemPackDialogFunc, gachaTicketDialogFunc, dailyPackDialogFunc, nonConsumablePackDialogFunc;
    Func<ShopGemItem, StorePurchase, bool>? gemSaveAction;
    Func<ItemKind, StorePurchase, bool>? itemPackSaveAction, gachaTicketSaveAction, dailyPackSaveAction, nonConsumablePackSaveAction;
    Action<ItemKind>? nonConsumablePackRestoreSaveAction;

    /// <summary>It shows what was bought last; a change of scenes may take it away.</summary>
    CommonDialog? resultDialog;

    /// <summary>The player has got something. Screens that sell it may have less of it now.</summary>
    public event Action? Given;

    /// <summary>Whether the player had no room for something that was paid for, since the store was opened.</summary>
    public bool HasWaiting { get; private set; }

    /// <summary>Whether somebody looks at what was bought.</summary>
    public bool IsOpenDialog => resultDialog.IsAlive() && resultDialog.Object.IsActive;

    /// <param name="dialogFunc">Makes the dialog that shows what was bought.</param>
    /// <param name="saveAction">Gives the goods; false, and nothing has changed, if the player can't take them now.</param>
    public void SetGemCallBack(Func<ShopGemItem, CommonDialog?> dialogFunc, Func<ShopGemItem, StorePurchase, bool> saveAction) =>
        (gemDialogFunc, gemSaveAction) = (dialogFunc, saveAction);

    /// <inheritdoc cref="SetGemCallBack"/>
    public void SetItemPackCallBack(Func<ItemKind, CommonDialog?> dialogFunc, Func<ItemKind, StorePurchase, bool> saveAction) =>
        (itemPackDialogFunc, itemPackSaveAction) = (dialogFunc, saveAction);

    /// <inheritdoc cref="SetGemCallBack"/>
    public void SetDailyPackCallBack(Func<ItemKind, CommonDialog?> dialogFunc, Func<ItemKind, StorePurchase, bool> saveAction) =>
        (dailyPackDialogFunc, dailyPackSaveAction) = (dialogFunc, saveAction);

    /// <inheritdoc cref="SetGemCallBack"/>
    public void SetGachaTicketCallBack(Func<ItemKind, CommonDialog?> dialogFunc, Func<ItemKind, StorePurchase, bool> saveAction) =>
        (gachaTicketDialogFunc, gachaTicketSaveAction) = (dialogFunc, saveAction);

    /// <inheritdoc cref="SetGemCallBack"/>
    /// <param name="restoreAction">Gives again what the player owns.</param>
    public void SetNonConsumablePackCallBack(Func<ItemKind, CommonDialog?> dialogFunc, Func<ItemKind, StorePurchase, bool> saveAction, Action<ItemKind> restoreAction) =>
        (nonConsumablePackDialogFunc, nonConsumablePackSaveAction, nonConsumablePackRestoreSaveAction) = (dialogFunc, saveAction, restoreAction);

    public void OnPurchased(StorePurchase product)
    {
        HideLoading();
        if (Find(product) is not { } goods)
            return;
        if (DataStore.Item.IsPurchaseGiven(product.Transaction))
        {
            Confirm(product);
            return;
        }
        if (GetSaveAction(goods) is not { } give)
        {
            if (goods.BuyKind == BuyKind.NonConsumable && DataStore.User.GetAdvertisementSkip())
                Confirm(product);
            else
                Log.Warning($"{goods.BuyKind}: 購入完了コールバックが設定されていません。");
            return;
        }
        if (!Give(give, product))
        {
            HasWaiting = true;
            return;
        }
        Given?.Invoke();
        Director.I.Tracking.TrackPurchaseOfferwall(product);
        OpenPurchaseDialog(goods);
        Confirm(product);
        Director.I.Tracking.TrackEventAttribution(AttributionTrackingDefine.PerchaseFlag);
    }

    static ShopData? Find(StorePurchase purchase) =>
        PurchaseItemList.FirstOrDefault(entry => entry.Product.Id == purchase.Product?.Item.Id).Data;

    static bool Give(Func<StorePurchase, bool> give, StorePurchase product)
    {
        bool isGiven = false;
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            isGiven = give(product);
            if (isGiven)
                DataStore.Item.RememberPurchase(product.Transaction);
        });
        return isGiven;
    }

    /// <summary>Once the disk has the goods. The store won't tell of it again, so nobody has to remember it.</summary>
    void Confirm(StorePurchase product) => Storage.Files.WhenSettled(() =>
    {
        iapController.ConfirmPendingPurchase(product);
        DataStore.Item.ForgetPurchase(product.Transaction);
    });

    Func<StorePurchase, bool>? GetSaveAction(ShopData goods)
    {
        if (goods.BuyKind == BuyKind.Gem)
            return gemSaveAction is { } giveGems ? product => giveGems(goods.GemType, product) : null;
        var action = goods.BuyKind switch
        {
            BuyKind.ItemPack => itemPackSaveAction,
            BuyKind.GachaTicket => gachaTicketSaveAction,
            BuyKind.DailyPack => dailyPackSaveAction,
            BuyKind.NonConsumable => nonConsumablePackSaveAction,
            _ => null,
        };
        return action is { } give ? product => give(goods.ItemType, product) : null;
    }

    CommonDialog? CreateDialog(ShopData goods) => goods.BuyKind switch
    {
        BuyKind.Gem => gemDialogFunc?.Invoke(goods.GemType),
        BuyKind.ItemPack => itemPackDialogFunc?.Invoke(goods.ItemType),
        BuyKind.GachaTicket => gachaTicketDialogFunc?.Invoke(goods.ItemType),
        BuyKind.DailyPack => dailyPackDialogFunc?.Invoke(goods.ItemType),
        BuyKind.NonConsumable => nonConsumablePackDialogFunc?.Invoke(goods.ItemType),
        _ => null,
    };

    /// <summary>Results wait for one another.</summary>
    void OpenPurchaseDialog(ShopData goods)
    {
        if (IsOpenDialog)
        {
            purchasedItemQueue.Enqueue(goods);
            return;
        }
        resultDialog = CreateDialog(goods);
        if (!resultDialog.IsAlive())
            return;
        resultDialog.SetCloseAction(() =>
        {
            resultDialog = null;
            if (purchasedItemQueue.TryDequeue(out var next))
                OpenPurchaseDialog(next);
        });
        resultDialog.OpenDialog();
    }
}
