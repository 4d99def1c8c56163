/*
 * Sells a pack of several things for money and is the base for the pack that can be restored.
 * SetItem fills paper, icons, tag and clock; SetPrice adds price and click once products are
 * known. SetSaleStock asks the virtual IsSoldOut and hides the pack if so, after a purchase as
 * well as at the start. Sale type, count and new mark live in the caller's offer object, which is
 * changed in place.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A pack of several things for money.</summary>
public class ShopItemSetButton : Component
{
    /// <summary>More of them scroll.</summary>
    public const int LayoutGroupItemMaxCount = 5;

    [Field] protected SceneObject obj;
    [Field] protected CanvasRect trs;
    [Field] protected OfferPaper paper;
    [Field] protected CommonInfiniteScroll scroll;

    /// <summary>Hands drags to the page.</summary>
    [Field] protected ScrollRectListener scrollListener;

    [Field] protected CanvasRect pfbItemIcon;
    [Field] protected Label tagText;
    [Field] protected SceneObject tagObj;
    [Field] protected CommonScrollButton buyButton;
    [Field] protected OfferClock clock;

    protected ItemSetData itemSetData = new();

    public ItemShopData ItemShopData { get; private set; } = new();
    public CanvasRect Trs => trs;

    protected int ItemId => ItemShopData.ItemId;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>
    /// The count matters for a limited offer with time left; for others a count of 0 means nothing.
    /// A subclass may add its own reasons, and SellOut then marks the offer SoldOut for them too.
    /// </summary>
    protected virtual bool IsSoldOut => ItemShopData.SaleType == SaleType.SoldOut || IsLimited && ItemShopData.LimitedValue < 1;

    bool IsLimited => ItemShopData is { SaleType: SaleType.Limited, RemainingTime: > 0 };

    public virtual void Init(ScrollView? page)
    {
        buyButton.SetScroll(page);
        scrollListener.SetParentScroll(page);
    }

    public void SetItem(ItemShopData data, ItemSetData set, long dataGetTiming)
    {
        (ItemShopData, itemSetData) = (data, set);
        paper.Show(data, set);
        scroll.Init(pfbItemIcon, ShowItem, set.ItemList.Count);
        // Five things fit without scrolling, a sixth makes the list scroll sideways.
        scrollListener.IsHorizontal = set.ItemList.Count > LayoutGroupItemMaxCount;
        SetSaleStock();
        // IsLimited is read after SetSaleStock, so a pack just marked SoldOut gets no clock and
        // Expire does not run for it.
        clock.Begin(data.RemainingTime, dataGetTiming, IsLimited ? Expire : null);
    }

    /// <summary>Once the store is ready.</summary>
    public virtual void SetPrice()
    {
        buyButton.SetText(OfferText.Price(Director.I.Purchase.GetShopItem((ItemKind)ItemId)));
        buyButton.SetClick(OnBuy);
    }

    public virtual void OnBuy()
    {
        // Room is needed for the whole content before the store is asked for money.
        if (PaidGoods.CheckRoom(itemSetData.ItemList))
            Director.I.Purchase.Buy((ItemKind)ItemId);
    }

    /// <summary>The player has seen that it is new.</summary>
    public void RemoveNewMark()
    {
        // Lets ShopManager hear of each mark once, however often this is called.
        if (!ItemShopData.IsNotice)
            return;
        ItemShopData.IsNotice = false;
        ShopManager.I.SetItemSetNotice(false);
    }

    /// <summary>After a purchase, wherever it was made.</summary>
    /// <param name="saved">The offers as they stand in the player's file.</param>
    public void ShowWhatIsLeft(List<ItemShopData> saved)
    {
        // Copies the state and keeps the object, so whoever else holds the offer sees it too. A
        // pack that is not among the saved ones keeps what it has.
        if (saved.Find(offer => offer.Id == ItemShopData.Id) is { } now)
        {
            (ItemShopData.SaleType, ItemShopData.LimitedValue) = (now.SaleType, now.LimitedValue);
            if (!now.IsNotice)
                RemoveNewMark();
        }
        SetSaleStock();
    }

    void SetSaleStock()
    {
        tagObj.IsActiveSelf = IsLimited;
        tagText.Text = OfferText.Of(36, ItemShopData.LimitedValue);
        if (IsSoldOut)
            SellOut();
    }

    void SellOut()
    {
        ItemShopData.SaleType = SaleType.SoldOut;
        obj.IsActiveSelf = false;
    }

    void Expire()
    {
        // Mark and sale type change before the save, so that the file gets both.
        RemoveNewMark();
        SellOut();
        DataStore.Item.SaveShopData(ItemShopData);
    }

    /// <summary>
    /// Called by the scroll for each place it fills. The icon template must contain a
    /// CommonItemIcon, or this fails on null.
    /// </summary>
    void ShowItem(CanvasRect place, int index)
    {
        var thing = itemSetData.ItemList[index];
        var icon = place.Object.GetBelow<CommonItemIcon>()!;
        icon.SetData(Road.GetBonusResultViewData(thing));
    }
}
