/*
 * Handles what StoreIapController reports while this manager is its listener, apart from the
 * giving of paid goods, which OnPurchased does. The handlers first take away the loading display,
 * then run a stored callback or show a dialog. Titles and texts are numbers that ErrorText looks
 * up in the error list, and a reason without a number gets a common text.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

// How purchases end: each way has its own sentence.
public sealed partial class PurchaseManager
{
    public void OnInitialized()
    {
        // Set before the callback runs, because GetShopGem and GetShopItem return null until
        // CheckReady sees it.
        isInitialize = true;
        timeout?.Stop();
        HideLoading();
        initializeCompleted?.Invoke();
    }

    public void OnInitializeFailed(StoreFault reason)
    {
        timeout?.Stop();
        HideLoading();
        // Kept in a local, so a StartPurchase made while the dialog is open can't change which
        // callback its closing runs.
        var failed = initializeFailed;
        OpenDialog(0, reason switch
        {
            StoreFault.Unavailable => 1,
            StoreFault.NoProducts => 2,
            StoreFault.UnknownGame => 3,
            _ => null,
        }).AddCloseAction(() => failed?.Invoke());
    }

    /// <summary>
    /// Only logs; Tell calls OnPurchased straight after it.
    /// </summary>
    public void ProcessPurchase(StorePurchase product) => Log.Info($"PurchaseManager : 支払い完了後の処理 {product.Product?.Item.Id}");

    public void OnPurchaseFailed(StorePurchase product, StoreOutcome reason)
    {
        HideLoading();
        OpenDialog(4, reason switch
        {
            StoreOutcome.StoreUnavailable => 5,
            StoreOutcome.OtherPurchaseRunning => 6,
            StoreOutcome.ProductUnavailable => 7,
            StoreOutcome.WrongSignature => 8,
            StoreOutcome.Cancelled => 9,
            StoreOutcome.Declined => 10,
            StoreOutcome.BoughtTwice => 11,
            StoreOutcome.Unknown => 12,
            _ => null,
        });
    }

    public void OnDeferredPurchase(StorePurchase product)
    {
        HideLoading();
        OpenDialog(15, 16);
    }

    public void OnPaymentRestricted()
    {
        HideLoading();
        OpenDialog(17, 18);
    }

    public void OnRestore(bool success)
    {
        // Taken and cleared at once, so an answer without a new Restore finds None and gives
        // nothing.
        var kind = restoreItemKind;
        restoreItemKind = ItemKind.None;
        HideLoading();
        if (!success)
            OpenDialog(4, 20);
        else if (Find(kind) is { Data.BuyKind: BuyKind.NonConsumable } goods)
            if (AppStore != StoreKind.Test && !CheckOwned(goods.Product.Id))
                OpenDialog(4, 22);
            else
            {
                // Reached in a test store without proof of ownership, as CheckOwned is false there
                // for everything.
                nonConsumablePackRestoreSaveAction?.Invoke(kind);
                Given?.Invoke();
            }
    }

    static string ErrorText(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "PurchaseErrorList", index);

    /// <param name="text">Null for a fault that nobody foresaw.</param>
    static StandardCommonDialog OpenDialog(int title, int? text) => Director.I.Dialog.OpenDialog(
        ErrorText(title),
        text is { } index ? ErrorText(index) : Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", 1),
        Localization.GetText(LocalizeSheet.Common, "RewardList", 4), null);
}
