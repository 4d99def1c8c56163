/*
 * Asks about a ticket and, on consent, moves to the gacha scene. SetData passes GoToGacha as the
 * button's action; that prepares the music, fades out and leaves notes in TempData for the scenes
 * that follow.
 */
namespace Tessaron.Item.ItemUse.ItemStock;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Asks before a ticket leads to the gacha, where it is spent.</summary>
public sealed class GachaItemUseConfirmationDialog : ItemQuestionDialog
{
    /// <param name="sceneType">What the pantry shows when the player comes back.</param>
    public void SetData(ItemData itemData, ItemStockManager.ViewType sceneType) =>
        Ask(itemData.Id, itemData.IconName, Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", 10), () => GoToGacha(itemData.Id, sceneType));

    static void GoToGacha(int ticket, ItemStockManager.ViewType sceneType)
    {
        // The item's id is cast straight to ItemKind, so both must use the same numbers.
        var gacha = ItemPatternBehaviourManager.I.GetGachaType((ItemKind)ticket);
        Director.I.Sound.RegisterBgm(BgmDefine.Gacha);
        Director.I.Sound.LoadSound();
        Director.I.Fade.FadeOut(() =>
        {
            // Both notes are laid down before the scene changes, so that they are there when it
            // starts.
            Director.I.TempData.Add(TempKey.BackToItemStock, sceneType);
            Director.I.TempData.Add(TempKey.ToGacha, (gacha, ticket, SceneName.ItemStock, MainMenuManager.PageIndex.Shop));
            Director.I.Scene.ChangeScene(SceneName.Gacha, true);
        }, FadeManager.FadeTime, true);
    }
}
