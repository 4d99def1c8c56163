/*
 * Adds a restore button to the item set and treats the pack as sold out once the player has the
 * skip. The base does the rest: its SetSaleStock asks the IsSoldOut given here and hides the pack.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The right to skip all clips. Who has bought it once gets it back for nothing.</summary>
public sealed class ShopRestoreItemSetButton : ShopItemSetButton
{
    [Field] CommonScrollButton restoreButton;

    static PurchaseManager Store => Director.I.Purchase;

    protected override bool IsSoldOut => base.IsSoldOut || DataStore.User.GetAdvertisementSkip();

    public override void Init(ScrollView? page)
    {
        base.Init(page);
        restoreButton.SetScroll(page);
    }

    public override void SetPrice()
    {
        // The base hooks up OnBuy, which is virtual, so the click reaches the version below and
        // buys a non-consumable.
        base.SetPrice();
        restoreButton.SetClick(OnRestore);
    }

    public override void OnBuy()
    {
        if (PaidGoods.CheckRoom(itemSetData.ItemList))
            Store.BuyNonConsumable((ItemKind)ItemId);
    }

    public void OnRestore() => Store.Restore((ItemKind)ItemId);
}
