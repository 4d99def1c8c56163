namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A ticket on its hook, and the button with its price. Each is sold once until the server offers it anew.</summary>
public sealed class ShopGachaTicketButton : Component
{
    [Field] SceneObject obj;
    [Field] Image bannerImage;
    [Field] SceneObject loadingTips;
    [Field] CommonButton buyButton;
    [Field] OfferClock clock;

    /// <summary>Says whether it is for a hero or a weapon.</summary>
    [Field] Label kindText;

    readonly LatePicture banner = new();
    GachaTicketShopData itemShopData = new();
    Action timeOut = () => { };

    public SceneObject Obj => obj;

    ItemKind Ticket => itemShopData.GachaTickeType;

    ItemPatternData Goods => new(ItemType.Ticket, (int)Ticket, 1);

    /// <param name="timeOut">Called when the offer has ended.</param>
    public void SetItem(GachaTicketShopData data, Action timeOut, string bannerName, long dataGetTiming)
    {
        (itemShopData, this.timeOut) = (data, timeOut);
        var resources = Director.I.Resource;
        resources.LoadItem(ItemPatternBehaviourManager.I.GetIconPath(Goods), null);
        banner.Show(bannerName, bannerImage, loadingTips,
            (name, arrive, _) => resources.LoadGachaTicketBanner(name, arrive), (name, pivot, _) => resources.GetGachaTicketBanner(name, pivot));
        kindText.Text = Localization.GetText(LocalizeSheet.MainMenu, ItemPatternBehaviourManager.I.GetGachaType(Ticket) == GachaType.Character ? "TicketShop_Hero" : "TicketShop_Weapon", -1);
        SetSaleStock();
        clock.Begin(data.RemainingTime, dataGetTiming, data.RemainingTime > 0 ? Expire : null);
    }

    /// <summary>Once the store is ready.</summary>
    public void SetPrice()
    {
        buyButton.SetText(OfferText.Price(Director.I.Purchase.GetShopItem(Ticket)));
        buyButton.SetClick(OnBuy);
    }

    public void OnBuy()
    {
        if (PaidGoods.CheckRoom([Goods]))
            Director.I.Purchase.Buy(Ticket);
    }

    /// <summary>After a purchase, wherever it was made.</summary>
    /// <param name="saved">The offers as they stand in the player's file.</param>
    /// <returns>Whether this ticket has just been bought.</returns>
    public bool ShowWhatIsLeft(List<GachaTicketShopData> saved)
    {
        if (itemShopData.SaleType == SaleType.SoldOut || saved.Find(offer => offer.GachaTickeType == Ticket) is not { SaleType: SaleType.SoldOut })
            return false;
        itemShopData.SaleType = SaleType.SoldOut;
        SetSaleStock();
        return true;
    }

    void SetSaleStock() => obj.IsActiveSelf = itemShopData.SaleType != SaleType.SoldOut;

    void Expire()
    {
        itemShopData.SaleType = SaleType.SoldOut;
        SetSaleStock();
        DataStore.Item.SaveGachaTicketData(itemShopData);
        timeOut();
    }
}
