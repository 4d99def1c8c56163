namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The right to skip all clips. Who has bought it once gets it back for nothing.</summary>
public sealed class ShopRestoreItemSetButton : ShopItemSetButton
{
    [Field] CommonScrollButton restoreButton;

    List<ItemPatternData>? given;

    static PurchaseManager Store => Director.I.Purchase;

    public override void Init(ScrollView? page)
    {
        base.Init(page);
        restoreButton.SetScroll(page);
    }

    public override void SetPrice()
    {
        base.SetPrice();
        restoreButton.SetClick(OnRestore);
    }

    public override void OnBuy()
    {
        if (PaidGoods.CheckRoom(itemSetData.ItemList))
            Store.BuyNonConsumable((ItemKind)ItemId);
    }

    public void OnRestore() => Store.Restore((ItemKind)ItemId);

    public override bool BuyCompleteSave(StorePurchase product) => Give(product);

    /// <summary>Gives it again and shows it.</summary>
    public void RestoreCompleteSave()
    {
        if (Give(null))
            ItemPatternBehaviourManager.I.GetBuyResultDailog(GetViewData(), OfferText.Restored, null, SeDefine.BuyViedeSkipPack).OpenDialog();
    }

    public override List<ItemPatternData> GetViewData() => given ?? base.GetViewData();

    bool Give(StorePurchase? product)
    {
        if (!PaidGoods.GiveClipPass(ItemId, product, out var goods))
            return false;
        given = goods;
        ShowWhatIsLeft(DataStore.Item.GetShopData());
        obj.IsActiveSelf = false;
        return true;
    }
}
