/*
 * Runs the pantry scene: it builds a sorted list of items, shows it in a scroll whose rows are
 * used again for other items, and leaves for the shop page or the gacha. OnCreated reads from
 * TempData which view is wanted and fills the list; OnStarted then puts up the icons of open items
 * and starts the scroll with the list's count. InfoChange fills a row whenever it gets another
 * item, and Refresh finds the row of an item through itemButtonDic.
 */
namespace Tessaron.Item.ItemUse.ItemStock;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The pantry: all things that the player has ever had, and what is open just now.</summary>
public sealed partial class ItemStockManager : Component
{
    /// <summary>Heard when a jar is opened.</summary>
    public static readonly IReadOnlyList<SeDefine> SeList = [SeDefine.UseItem];

    [Field] CommonInfiniteScroll itemScroll;
    [Field] CanvasRect pfbItemButton;
    [Field] BackButton backButton;
    [Field] UseItemIcon usingItemIconPrefab;
    [Field] SceneObject usingItemIconRoot;
    [Field] Label title, stockCountText;
    [Field] SceneObject noneTips;

    readonly Dictionary<int, UseItemIcon> usingItemIcons = [];

    /// <summary>The rows that are seen, by their items.</summary>
    readonly Dictionary<int, ItemButton> itemButtonDic = [];

    /// <summary>
    /// Rows are filled by their index in this list, so after each new list the scroll must be given
    /// the new count.
    /// </summary>
    IReadOnlyList<ItemData> itemDataList = [];
    /// <summary>
    /// Set once in OnCreated; it decides what is listed and where closing leads.
    /// </summary>
    ViewType sceneType;

    public enum ViewType { All, Ticket }

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>Lists what there is, as after a visit to the shop.</summary>
    public void SetItemData()
    {
        bool isTicketsOnly = sceneType == ViewType.Ticket;
        // Having an entry is enough, so used-up things stay listed with 0. Within a kind, ids that
        // GetResetSeedSortNumber doesn't name share the number 1 and come first, ordered by id;
        // LuckSeed (3) is followed directly by LuckSeedReset (4).
        itemDataList =
        [
            .. Road.ItemDataDic.Values
                .Where(item => GetSortNumber(item.ItemType) != NoOrder && Road.UserItemDataDic.ContainsKey(item.Id) && (!isTicketsOnly || IsGachaTicket(item)))
                .OrderBy(item => GetSortNumber(item.ItemType)).ThenBy(item => GetResetSeedSortNumber(item.Id)).ThenBy(item => item.Id),
        ];
        title.Text = Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", isTicketsOnly ? 9 : 8);
        noneTips.IsActiveSelf = itemDataList.Count == 0;
        stockCountText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "Pantry_Kinds"), itemDataList.Count);
    }

    /// <summary>Back to the shop, or to the gacha from which the player looked for tickets.</summary>
    public void OnClose()
    {
        if (sceneType == ViewType.Ticket)
        {
            Director.I.Sound.RegisterBgm(BgmDefine.Gacha);
            Director.I.Sound.LoadSound();
        }
        // Leave is handed over as a callback, so the scene changes when the fade calls it, not at
        // once.
        Director.I.Fade.FadeOut(Leave, FadeManager.FadeTime, true);
    }

    protected override void OnCreated()
    {
        Road.Init();
        CommonBehaviourManager.I.Init();
        var head = CommonBehaviourManager.I.Header!;
        // Lunches fill the stamina, so it is seen; the title stands in place of the name.
        head.IsUserInfoActive = false;
        head.SetShopHideItem(true);
        // Purchases can add kinds, so the list is built again, and only then does the scroll get
        // its count.
        head.SetShopCloseCallback(() =>
        {
            SetItemData();
            itemScroll.ResetCount(itemDataList.Count);
        });
        sceneType = Director.I.TempData.Get(TempKey.ToItemStock, ViewType.All);
        // Taken out once read, so that a later visit without this note shows everything.
        Director.I.TempData.Remove(TempKey.ToItemStock);
        // Needs sceneType from above, and must be done before OnStarted hands the count to the
        // scroll.
        SetItemData();
        // Whoever has used a ticket comes back from the shakes.
        if (sceneType == ViewType.All)
            Director.I.Sound.PlayMainBgmSoon(BgmDefine.MainMenu, this);
        backButton.SetClick(OnClose);
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        Director.I.Sound.RegisterSe(SeList);
        // The scene fades in from the callback of the sound loading, so it isn't seen before that.
        Director.I.Sound.LoadSound(() => Director.I.Fade.FadeIn(null, FadeManager.FadeTime));
    }

    protected override void OnStarted()
    {
        // The icons live only as long as this component, so buffs still running need theirs made
        // again on each visit.
        foreach (var item in itemDataList)
            if (Road.CheckBuff(item))
                SetUseItemIcon(item);
        itemScroll.Init(pfbItemButton, InfoChange, itemDataList.Count, SetItemButtonList);
    }

    protected override void OnDestroyed()
    {
        // On shutdown the Director may be gone first; then there is nothing to clear.
        if (!Director.IsNull)
            Director.I.Sound.ClearSe(SeList);
    }

    void Leave()
    {
        var (temp, scenes) = (Director.I.TempData, Director.I.Scene);
        if (sceneType == ViewType.Ticket)
        {
            // Without a note of where the player came from, the gacha scene is given
            // GachaType.None.
            var gacha = temp.Get(TempKey.BackToGacha, GachaType.None);
            temp.Remove(TempKey.BackToGacha);
            temp.Add(TempKey.ToGacha, (gacha, 0, SceneName.MainMenu, MainMenuManager.PageIndex.Shop));
            scenes.ChangeScene(SceneName.Gacha, true);
            return;
        }
        temp.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Shop);
        scenes.ChangeScene(SceneName.MainMenu, true);
        Director.I.Resource.ReleaseLoadAll();
    }

    void SetItemButtonList(List<CanvasRect> rows)
    {
        // Links from items to earlier rows are dropped; InfoChange enters each row again as it
        // fills it.
        itemButtonDic.Clear();
        foreach (var row in rows)
            row.Get<ItemButton>()!.Init(itemScroll.Scroll, OnClickItem);
    }

    void InfoChange(CanvasRect row, int scrollIndex)
    {
        var (item, button) = (itemDataList[scrollIndex], row.Get<ItemButton>()!);
        // The old link goes only if it still points to this row. If row A showed item 12 and row B
        // has since taken 12 over, then giving A another item must leave B's link alone, or
        // Refresh would no longer find B.
        if (button.ItemDataMaster is { } before && itemButtonDic.GetValueOrDefault(before.Id) == button)
            itemButtonDic.Remove(before.Id);
        itemButtonDic[item.Id] = button;
        // Must come before ShowUse, because SetUseButtonText reads the item that SetItem stores in
        // the button.
        button.SetItem(item, CountOf(item), false);
        ShowUse(button, item);
    }

    void ShowUse(ItemButton button, ItemData item)
    {
        var stock = Road.UserItemDataDic.GetValueOrDefault(item.Id);
        // Only buffs counted by use show as open. One that runs by time keeps the usual button, so
        // a tap asks to use another.
        button.SetUseButtonText(item.ItemUseType == ItemUseType.Count && stock is { IsUse: true });
        button.SetUseButtonActive(CheckIsCanUse(item.ItemType, item.Id));
        // With none left the button stays lit if the shop sells the item, since the tap then
        // offers the shop.
        button.SetUseAble(CheckIsSaleInShop(item) || stock is { Quantity: > 0 });
    }

    /// <summary>The row of an item shows what has become of it; a row that isn't seen needn't.</summary>
    void Refresh(ItemData item)
    {
        if (itemButtonDic.GetValueOrDefault(item.Id) is not { } button)
            return;
        button.SetCount(CountOf(item));
        ShowUse(button, item);
    }

    /// <summary>
    /// Gives 0 where the player has no entry, so callers needn't check.
    /// </summary>
    static int CountOf(ItemData item) => Road.UserItemDataDic.GetValueOrDefault(item.Id)?.Quantity ?? 0;
}
