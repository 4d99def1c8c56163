namespace Tessaron.Util.Header;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;

/// <summary>A small shop over any screen, which stays as it is: gems for money, gold and things for gems. It goes for good when it is closed.</summary>
public sealed class ShortShopManager : Component
{
    /// <summary>Left of the offers: room for the corner buttons, or as much as on the right.</summary>
    const float PaddingLeft = 208, PaddingRight = 24;

    /// <summary>Heard here alone.</summary>
    static readonly SeDefine[] seList = [SeDefine.GettingGem];

    /// <summary>All that is seen.</summary>
    [Field] SceneObject obj;

    /// <summary>Its counters lead to the corners.</summary>
    [Field] HeaderManager head;

    [Field] ShopCorners corners;
    [Field] ScrollRectListener scroll;
    [Field] LayoutColumn layoutGroup;
    [Field] SceneObject cornerButtons;
    [Field] BackButton backButton;
    [Field] SceneObject gemParent, goldParent, itemParent;
    [Field] ShopGemButton pfbShopGemButton;
    [Field] ShopGoldButton pfbShopGoldButton;
    [Field] ShopItemButton pfbShopItemButton;

    readonly List<ShopGemButton> gemButtons = [];
    List<GoldShopData> goldShopDataList = [];
    List<ItemShopData> itemShopDataList = [];
    long dataGetTimingGold, dataGetTimingItem;
    Action? enterCallback, closeCallback;
    CornerIndex wanted;
    bool isOpen, isClosing, isShowItem, isShowGold, isCompletedFade, isCompletedLoad;

    /// <summary>In the order of the page.</summary>
    public enum CornerIndex { Gem, Gold, Item }

    /// <summary>Whether the player can buy.</summary>
    public bool IsAllCompleted => isCompletedFade && isCompletedLoad;

    static long Now => Director.I.UserCommon.GetNowTime();

    /// <summary>Shows a corner; an open shop only moves there.</summary>
    /// <param name="enterAction">Called when the screen below is covered.</param>
    /// <param name="closeAction">Called when it is seen again.</param>
    public void OnOpen(CornerIndex corner, bool isShowItem, bool isShowGold, Action? enterAction, Action? closeAction)
    {
        if (isOpen)
        {
            corners.MoveTo((int)corner);
            return;
        }
        isOpen = true;
        (wanted, this.isShowItem, this.isShowGold, enterCallback, closeCallback) = (corner, isShowItem, isShowGold, enterAction, closeAction);
        // Before the servers are asked: the message about a refusal has the key first.
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        Director.I.Fade.FadeOut(Enter, FadeManager.FadeTime, true);
        if (isShowGold)
            ShopRestClient.GetGoldShopData(TakeGold, OnError, isBackGround: false);
        else
            LoadItems();
    }

    public void OnClose()
    {
        if (isClosing)
            return;
        isClosing = true;
        Director.I.BackKey.RemoveKeyCallback(Object);
        Director.I.Fade.FadeOut(() =>
        {
            Object.Destroy();
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
            closeCallback?.Invoke();
            // The page below may sell, too.
            if (!ShopManager.IsNull)
                ShopManager.I.ContinueSelling();
        }, FadeManager.FadeTime, false);
    }

    public void OnError(int errorCode) => Director.I.Dialog.OpenErrorDialog(errorCode).AddCloseAction(OnClose);

    protected override void OnCreated()
    {
        if (ItemPatternBehaviourManager.I.ItemDataDic.Count == 0)
            ItemPatternBehaviourManager.I.Init();
        backButton.SetClick(OnClose);
        // Held, it would lead home out of the middle of a battle.
        backButton.IsEnableLongPress = !CommonBehaviourManager.IsNull;
        corners.Init(corners.MoveTo);
        obj.IsActiveSelf = false;
    }

    /// <summary>What is paid for from now on waits in the store.</summary>
    protected override void OnDestroyed()
    {
        if (Director.IsNull)
            return;
        Director.I.Sound.ClearSe(seList);
        Director.I.Purchase.StopPurchase();
    }

    void Enter()
    {
        obj.IsActiveSelf = true;
        head.Init(false);
        head.ChangeClickStatusExclusionStamina(HeaderManager.ButtonClickStatus.Gem | (isShowGold ? HeaderManager.ButtonClickStatus.Gold : 0));
        head.GemBtn.SetClick(() => corners.MoveTo((int)CornerIndex.Gem));
        head.GoldBtn.SetClick(() => corners.MoveTo((int)CornerIndex.Gold));
        enterCallback?.Invoke();
        // Questions and faults of server and store have to be seen, so nobody waits for them behind the fade.
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        isCompletedFade = true;
        CheckAllCompleted();
    }

    void TakeGold(List<GoldShopData> offers)
    {
        if (!this.IsAlive())
            return;
        (goldShopDataList, dataGetTimingGold) = (offers, Now);
        LoadItems();
    }

    void LoadItems()
    {
        if (isShowItem)
            ShopRestClient.GetItemShopData(TakeItems, OnError, isBackGround: false);
        else
            OpenStore();
    }

    void TakeItems((int Version, List<ItemShopData> Offers) answer)
    {
        if (!this.IsAlive())
            return;
        var items = ItemPatternBehaviourManager.I.ItemDataDic;
        itemShopDataList = ShopOffers.Choose(answer.Version, answer.Offers, items).FindAll(offer => items[offer.ItemId].ItemType != ItemType.ItemSet);
        dataGetTimingItem = Now;
        OpenStore();
    }

    void OpenStore()
    {
        Director.I.Purchase.StartPurchase(
            () =>
            {
                isCompletedLoad = true;
                CheckAllCompleted();
            },
            () => Director.I.Scene.ChangeScene(SceneName.Splash, true));
        PaidGoods.Expect();
    }

    /// <summary>Fade and store may be ready in either order.</summary>
    void CheckAllCompleted()
    {
        if (!IsAllCompleted || gemButtons.Count > 0 || !this.IsAlive())
            return;
        Director.I.Sound.RegisterSe(seList);
        Director.I.Sound.LoadSound();
        CreateRows();
        Arrange();
        StartRoutine(Appear());
    }

    void CreateRows()
    {
        foreach (var heap in Enum.GetValues<ShopGemItem>())
        {
            var row = pfbShopGemButton.Copy(gemParent);
            row.Init(scroll);
            row.SetItem(heap);
            row.SetPrice();
            gemButtons.Add(row);
        }
        foreach (var (place, offer) in goldShopDataList.Index())
            pfbShopGoldButton.Copy(goldParent).Init(offer, scroll, ShopGoldGemIconLoader.I.GetGoldImage(place), dataGetTimingGold);
        foreach (var offer in itemShopDataList)
        {
            var row = pfbShopItemButton.Copy(itemParent);
            row.Init(scroll);
            row.SetItem(offer, dataGetTimingItem);
        }
    }

    /// <summary>Gems alone need no buttons beside them.</summary>
    void Arrange()
    {
        corners.SetActive((int)CornerIndex.Gold, isShowGold, isShowGold);
        corners.SetActive((int)CornerIndex.Item, isShowItem, isShowItem);
        cornerButtons.IsActiveSelf = isShowGold || isShowItem;
        layoutGroup.Padding = layoutGroup.Padding with { Left = cornerButtons.IsActiveSelf ? PaddingLeft : PaddingRight };
    }

    /// <summary>The page has its length once it was drawn.</summary>
    IEnumerator<Wait> Appear()
    {
        yield return Wait.EndOfFrame;
        corners.Light((int)wanted);
        corners.Place((int)wanted);
    }
}
