/*
 * Makes a button for each buff item except ExceptId in Init, and refreshes them in UpdateData
 * whenever the panel opens. A tap goes to OnClickItem, which offers the shop, asks first or
 * switches the buff, while a press shows the item's text in itemDetailDialog. Stock and running
 * buffs are read from ItemPatternBehaviourManager, whose StockCountChangedEvent the buttons follow
 * until OnDestroyed. Init must come before UpdateData and run once, since it adds to
 * itemButtonList and to that event.
 */
namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.ItemUse;
using Tessaron.Item.ItemUse.ItemStock;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The jams that can be opened before a climb.</summary>
public sealed class ItemUseGroup : Component
{
    /// <summary>Works in another way, though it is of the same kind.</summary>
    const int ExceptId = 30;

    const string BeforeQuestStartsPath = "ItemDetailList_BeforeQuestStarts";

    /// <summary>Opens the next jar by itself when one is used up.</summary>
    [Field] CheckBox autoButton;
    [Field] ItemDetailDialog itemDetailDialog;
    [Field] ItemUseConfirmationDialog itemConfirmationDialogPfb;
    [Field] ItemUseButton itemButtonPfb;
    [Field] SceneObject itemButtonRoot;
    [Field] HeaderManager headerPfb;

    readonly List<ItemUseButton> itemButtonList = [];
    List<ItemData> buffItemDataList = [];
    /// <summary>
    /// Kept from the last opening, so that the UpdateData without arguments can run after a use and
    /// still hide the same item.
    /// </summary>
    ItemKind useless;

    static ItemPatternBehaviourManager Items => ItemPatternBehaviourManager.I;

    /// <summary>Called once. What is used up is noticed here.</summary>
    public void Init()
    {
        // Sorted by id, which also fixes the order in which the buttons are made.
        buffItemDataList = [.. Items.ItemDataDic.Values.Where(item => item.ItemType == ItemType.Buff && item.Id != ExceptId).OrderBy(item => item.Id)];
        autoButton.Init(DataStore.Item.GetItemAutoUse());
        autoButton.SetClick(isOn =>
        {
            DataStore.Item.SaveItemAutoUse(isOn);
            itemDetailDialog.Explain(Describe(Texts.Find("MainMenu/Confirm_Refill") ?? "", Texts.Find("MainMenu/Confirm_RefillText") ?? ""));
        });
        foreach (var item in buffItemDataList)
        {
            // An item without an entry gives null, which doesn't match the pattern, so it counts
            // as not open.
            bool wasOpen = Items.UserItemDataDic.GetValueOrDefault(item.Id) is { IsUse: true };
            // Marked as in use while its buff no longer runs means used up. The next one is opened
            // without a sound, and before the button below reads the quantity.
            if (wasOpen && !Items.CheckBuff(item) && item.ItemUseType == ItemUseType.Count && DataStore.Item.GetItemAutoUse())
                UseItem(item, isPlaySe: false);
            var button = itemButtonPfb.Copy(itemButtonRoot);
            button.Init(OnClickItem, OnPointerDownItem, OnPointerUpItem);
            button.SetItem(item, Items.UserItemDataDic.GetValueOrDefault(item.Id)?.Quantity ?? 0);
            // OnDestroyed takes off the same method of the same button; a lambda here could not be
            // removed that way.
            Items.StockCountChangedEvent += button.SetStockCount;
            itemButtonList.Add(button);
        }
    }

    /// <summary>Called each time the panel opens.</summary>
    /// <param name="useless">Would do nothing there.</param>
    public void UpdateData(ItemKind useless)
    {
        this.useless = useless;
        UpdateData();
    }

    /// <summary>What can't be bought is seen only by who has it.</summary>
    public void UpdateData()
    {
        foreach (var button in itemButtonList)
        {
            var item = button.ItemDataMaster;
            // What works for a time can be opened again at any moment, so it never looks open.
            button.SetUse(item.ItemUseType == ItemUseType.Count && Items.CheckBuff(item));
            // The useless one is hidden however many are owned. Of the others, one with a count of
            // 0 still shows if the shop sells it, so that a tap can lead there.
            button.Object.IsActiveSelf = item.Id != (int)useless && (CountOf(item) > 0 || ItemStockManager.CheckIsSaleInShop(item));
        }
    }

    /// <summary>
    /// The sound depends on StartBuff returning true, so a refused use stays silent. Init passes
    /// false to refill without a sound.
    /// </summary>
    public void UseItem(ItemData item, bool isPlaySe)
    {
        if (Items.StartBuff(item) && isPlaySe)
            Director.I.Sound.PlaySe(SeDefine.UseItem);
    }

    public void CancelUseItem(ItemData item)
    {
        if (Items.CancelBuff(item))
            Director.I.Sound.PlaySe(SeDefine.ButtonCancel);
    }

    public void OnClickItem(ItemUseButton button)
    {
        var item = button.ItemDataMaster;
        // An open jar gets past this check even at a count of 0, so the last one can still be
        // closed. Items that work for a time are never shown as open, so with none left they end
        // up here.
        if (!button.IsUsing && CountOf(item) < 1)
            OfferShop(item);
        else if (item.ItemUseType == ItemUseType.Time)
            AskToUse(item);
        else
        {
            // SetUse flips IsUsing, and the test below reads the new state: a closed jar is now
            // true and gets used, an open one is now false and gets cancelled.
            button.SetUse(!button.IsUsing);
            if (button.IsUsing)
                UseItem(item, isPlaySe: true);
            else
                CancelUseItem(item);
        }
    }

    public void OnPointerDownItem(ItemUseButton button) => itemDetailDialog.SetDataAndOpenDialog(
        Describe(NameOf(button.ItemDataMaster), DetailOf(button.ItemDataMaster)), button.Object.Position.X);

    /// <summary>
    /// Runs when the finger lifts and also when it leaves the button, even if no bubble was opened,
    /// hence the check.
    /// </summary>
    public void OnPointerUpItem()
    {
        if (itemDetailDialog.Object.IsActive)
            itemDetailDialog.LetRead();
    }

    protected override void OnDestroyed()
    {
        // If the manager has gone first, there is no event left to leave.
        if (ItemPatternBehaviourManager.IsNull)
            return;
        foreach (var button in itemButtonList)
            Items.StockCountChangedEvent -= button.SetStockCount;
    }

    static string Describe(string name, string detail) => $"{UserCommonManager.ReplaceSpaceIndention(name)}\n<size=20>{detail}</size>";

    static int CountOf(ItemData item) => (int)Items.GetStockCount(item.ItemType, item.Id);

    static string NameOf(ItemData item) => Localization.GetText(LocalizeSheet.ItemList, item.Id);

    static string DetailOf(ItemData item) => Localization.GetText(LocalizeSheet.ItemDetailList, BeforeQuestStartsPath, item.Id);

    /// <summary>
    /// Each call makes a new dialog, and nothing is used until its callback runs.
    /// </summary>
    void AskToUse(ItemData item)
    {
        var dialog = itemConfirmationDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.SetUseText($"{string.Format(Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", 6), NameOf(item))}\n<size=18>{DetailOf(item)}</size>");
        dialog.SetCountText(CountOf(item));
        dialog.SetItemIcon(item.IconName);
        dialog.SetUseCallback(() =>
        {
            UseItem(item, isPlaySe: true);
            // Refreshes the whole row after the use, since an item that ran out and isn't on sale
            // has to disappear.
            UpdateData();
            dialog.CloseDialog();
        });
        dialog.OpenDialog();
    }

    void OfferShop(ItemData item) => Director.I.Dialog.OpenDialog(
        string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 20), NameOf(item)), Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 45),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), OpenShop);

    /// <summary>The shop hangs on a head of its own, which goes with it.</summary>
    void OpenShop()
    {
        var header = headerPfb.Copy(CommonBehaviourManager.I.CanvasFront);
        header.Init(false);
        // Set before the shop opens, as HeaderManager calls it when the shop closes. Without it,
        // each visit would leave one more header on CanvasFront, still listening to the player's
        // status.
        header.SetShopCloseCallback(header.Object.Destroy);
        header.OpenItemShop(null);
    }
}
