namespace Tessaron.Util;

using com.qorv.StoreIap;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>
/// Sells what the shop offers for money. Screens that sell start it, say how their kinds of goods are given and shown, and stop it
/// when they go. What is paid for meanwhile waits in the store for the next one.
/// </summary>
public sealed partial class PurchaseManager : Component, IStoreIapListener
{
    /// <summary>Seconds that the store has for its opening.</summary>
    const float PatienceSeconds = 31;

    readonly StoreIapController iapController = new();

    Action? initializeCompleted, initializeFailed;
    Routine? timeout;
    ItemKind restoreItemKind;
    bool isInitialize, isLoading;

    public StoreKind AppStore => iapController.AppStore;

    /// <param name="completed">The store is ready and tells its prices.</param>
    /// <param name="onFailed">It can't be opened, and the player has read why.</param>
    public void StartPurchase(Action? completed, Action? onFailed)
    {
        (initializeCompleted, initializeFailed, HasWaiting) = (completed, onFailed, false);
        iapController.AddListener(this);
        ShowLoading();
        timeout?.Stop();
        timeout = StartRoutine(LosePatience());
        iapController.Initialize([.. PurchaseItemList.Select(entry => entry.Product)], DataStore.User.GetId());
    }

    public void StopPurchase()
    {
        iapController.RemoveListener();
        timeout?.Stop();
        HideLoading();
    }

    public void Buy(ShopGemItem gemType) => Buy(Find(gemType));

    /// <summary>A pack or a ticket.</summary>
    public void Buy(ItemKind kind) => Buy(Find(kind));

    /// <summary>What the player owns already is only restored.</summary>
    public void BuyNonConsumable(ItemKind kind)
    {
        if (Find(kind) is not { Data.BuyKind: BuyKind.NonConsumable } goods || !CheckReady())
            return;
        if (CheckOwned(goods.Product.Id))
            OpenDialog(4, 21);
        else
            Buy(goods);
    }

    public void Restore(ItemKind kind)
    {
        if (!CheckReady())
            return;
        ShowLoading();
        restoreItemKind = kind;
        iapController.Restore();
    }

    /// <summary>Its name and price in the store; null before that is ready.</summary>
    public StoreProduct? GetShopGem(ShopGemItem gemType) => GetProduct(Find(gemType));

    /// <inheritdoc cref="GetShopGem"/>
    public StoreProduct? GetShopItem(ItemKind kind) => GetProduct(Find(kind));

    public IReadOnlyList<StoreProduct> GetAllProducts() => isInitialize ? iapController.GetAllProducts() : [];

    StoreProduct? GetProduct((StoreItem Product, ShopData Data)? goods) =>
        goods is { } found && CheckReady() ? iapController.GetProduct(found.Product.Id) : null;

    void Buy((StoreItem Product, ShopData Data)? goods)
    {
        if (goods is not { } found || !CheckReady())
            return;
        ShowLoading();
        iapController.Buy(found.Product.Id);
    }

    bool CheckReady()
    {
        if (!isInitialize)
            Log.Warning("初期化が完了していません。");
        return isInitialize;
    }

    /// <summary>A store for tests can't tell.</summary>
    bool CheckOwned(string productId) => AppStore != StoreKind.Test && iapController.GetOriginalTransactionID(productId) != "";

    IEnumerator<Wait> LosePatience()
    {
        yield return Wait.RealSeconds(PatienceSeconds);
        StopPurchase();
        RestClient.ErrorReturnTop(ErrorText(19), null);
    }

    void ShowLoading()
    {
        isLoading = true;
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
    }

    /// <summary>Others may wait for something of their own.</summary>
    void HideLoading()
    {
        if (!isLoading)
            return;
        isLoading = false;
        Director.I.Dialog.EndLoading();
    }
}
