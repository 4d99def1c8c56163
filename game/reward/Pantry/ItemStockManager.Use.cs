/*
 * Decides what a tap on a pantry row does, by the kind of the item, whether any is left and
 * whether it is open. Buffs start and stop through Road, some kinds ask in a copied dialog first,
 * and others lead to another scene or to the shop. Icons of open items are kept by id in
 * usingItemIcons; when one goes, it calls back here, so that the buff and the row follow.
 */
namespace Tessaron.Item.ItemUse.ItemStock;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// A tap on the button of a row. Jams and lunches are used here; all else leads to where it is spent.
public sealed partial class ItemStockManager
{
    [Field] ItemUseConfirmationDialog itemDialogPfb;
    [Field] GachaItemUseConfirmationDialog itemDialogGachaPfb;
    [Field] QuestItemUseConfirmationDialog itemDialogQuestPfb;
    [Field] CommonItemUseConfirmationDialog itemDialogCommonPfb;

    public void OnClickItem(ItemButton button)
    {
        var item = button.ItemDataMaster!;
        // An entry with quantity 0 counts as not owned, though its row stays in the list.
        bool isOwned = CountOf(item) > 0;
        // An open item may be tapped with none left: whoever opened the last jar can still put it
        // back. Neither owned nor open, an item leads to the shop if that sells it; all else gets
        // the tip.
        if ((isOwned || button.IsUsing) && CheckIsCanUse(item.ItemType, item.Id))
            Use(item, button.IsUsing);
        else if (!isOwned && !button.IsUsing && CheckIsSaleInShop(item))
            OfferShop(item);
        else
            Director.I.Dialog.OpenTipsDialog();
    }

    /// <summary>Opens a jar.</summary>
    public void UseItem(ItemData itemData)
    {
        // Icon and sound come only if the buff has started; the row is refreshed either way.
        if (Road.StartBuff(itemData))
        {
            SetUseItemIcon(itemData);
            Director.I.Sound.PlaySe(SeDefine.UseItem);
        }
        Refresh(itemData);
    }

    /// <summary>Puts an open jar back.</summary>
    public void CancelUseItem(ItemData itemData)
    {
        if (Road.CancelBuff(itemData))
        {
            // DestroyIcon calls RemoveUseItemIcon, which takes the icon out of the dictionary, so
            // nothing more is to be removed here.
            usingItemIcons.GetValueOrDefault(itemData.Id)?.DestroyIcon();
            Director.I.Sound.PlaySe(SeDefine.ButtonCancel);
        }
        Refresh(itemData);
    }

    void Use(ItemData item, bool isUsing)
    {
        // Buffs are left out since UseItem and CancelUseItem play sounds of their own.
        if (item.ItemType != ItemType.Buff)
            Director.I.Sound.PlaySe(SeDefine.ButtonOK);
        switch (item.ItemType)
        {
            case ItemType.Buff when item.ItemUseType == ItemUseType.Time: Confirm(item, () => UseItem(item)); break;
            // Must stand before the next case, which would also match an open item and start it
            // again instead of putting it back.
            case ItemType.Buff when item.ItemUseType == ItemUseType.Count && isUsing: CancelUseItem(item); break;
            case ItemType.Buff when item.ItemUseType == ItemUseType.Count: UseItem(item); break;
            case ItemType.StatusUp: AskToLeave(item, 15, SceneName.CharacterSelect); break;
            case ItemType.Ticket when IsGachaTicket(item): Create(itemDialogGachaPfb).SetData(item, sceneType); break;
            case ItemType.Ticket when (ItemKind)item.Id == ItemKind.VideoGachaTicket: AskToLeave(item, 17, SceneName.MainMenu); break;
            case ItemType.QuestKey: Create(itemDialogQuestPfb).SetData(item); break;
            case ItemType.Expend when (ItemKind)item.Id == ItemKind.StaminaRecoveryItem: Confirm(item, () => Eat(item)); break;
            case ItemType.Expend when (ItemKind)item.Id == ItemKind.SeedResetMachine: AskToLeave(item, 18, SceneName.CharacterSelect); break;
        }
    }

    /// <summary>
    /// The copy is already open when the caller gets it, so callers fill it afterwards.
    /// </summary>
    static T Create<T>(T template) where T : CommonDialog
    {
        var dialog = template.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.OpenDialog();
        return dialog;
    }

    void Confirm(ItemData item, Action use)
    {
        var dialog = Create(itemDialogPfb);
        dialog.SetUseText(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", 6), Localization.GetText(LocalizeSheet.ItemList, item.Id)));
        dialog.SetCountText(CountOf(item));
        dialog.SetItemIcon(item.IconName);
        dialog.SetUseCallback(() =>
        {
            // A second finger on the button uses nothing more.
            dialog.SetUseCallback(null);
            use();
            dialog.CloseDialog();
        });
    }

    /// <param name="question">The number of the text that asks.</param>
    void AskToLeave(ItemData item, int question, SceneName scene) =>
        Create(itemDialogCommonPfb).SetData(item, () => Director.I.Fade.FadeOut(() => Go(scene), FadeManager.FadeTime, true), Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", question));

    /// <summary>
    /// The main menu gets its page and the gacha flag through TempData, put there before the scene
    /// changes; other scenes get no such note.
    /// </summary>
    static void Go(SceneName scene)
    {
        if (scene == SceneName.MainMenu)
        {
            Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Shop);
            Director.I.TempData.Add(TempKey.ToViedoGacha, true);
        }
        Director.I.Scene.ChangeScene(scene, true);
    }

    /// <summary>A lunch brings a whole bar of stamina, however much there is.</summary>
    void Eat(ItemData lunch)
    {
        // Leaves before Pay, so no lunch is spent while the stamina isn't ready. The confirmation
        // dialog still closes, as Confirm does that after this returns.
        if (!Director.I.UserCommon.IsStaminaInit)
        {
            Director.I.Dialog.OpenTipsDialog();
            return;
        }
        Road.Pay([new(lunch.ItemType, lunch.Id, 1)], () => CommonBehaviourManager.I.Header!.StaminaBar.ChangeStamina(Director.I.UserCommon.MaxStamina));
        Refresh(lunch);
    }

    /// <summary>
    /// Nothing is refreshed here: the shop's close callback, set in OnCreated, builds the list anew
    /// with whatever was bought.
    /// </summary>
    void OfferShop(ItemData item) => Director.I.Dialog.OpenDialog(
        string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 20), Localization.GetText(LocalizeSheet.ItemList, item.Id)),
        Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 45),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () => CommonBehaviourManager.I.Header!.OpenItemShop(null));

    /// <summary>Shows it among the open ones, the highest number first.</summary>
    void SetUseItemIcon(ItemData item)
    {
        // Throws if the item has no entry, so call it only for things the player has had.
        var stock = Road.UserItemDataDic[item.Id];
        // An item has one icon at most. A second jar only hands new stock to the icon that is
        // there; Add would throw on the same id.
        if (usingItemIcons.TryGetValue(item.Id, out var icon))
        {
            icon.SetUserItemData(stock);
            return;
        }
        icon = usingItemIconPrefab.Copy(usingItemIconRoot);
        icon.Init(item, stock, RemoveUseItemIcon);
        usingItemIcons.Add(item.Id, icon);
        // Each icon is pushed to the front in turn, so the last one ends up first: ids 3, 5, 7 are
        // shown as 7, 5, 3.
        foreach (var (_, shown) in usingItemIcons.OrderBy(shown => shown.Key))
            shown.Object.SiblingIndex = 0;
    }

    /// <summary>
    /// Reached through DestroyIcon of the icon, both when time runs out and when a jar is put back.
    /// </summary>
    void RemoveUseItemIcon(ItemData item)
    {
        usingItemIcons.Remove(item.Id);
        // Ends the buff only if the stock is still marked as in use.
        if (Road.UserItemDataDic.GetValueOrDefault(item.Id) is { IsUse: true } stock)
            Road.EndBuff(stock);
        Refresh(item);
    }
}
