/*
 * Shows one day's share of a pack and how many days are left. The caller sets the close action
 * first, then calls SetDataAndOpen, which fills in the texts and opens the dialog.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a pack brings today, and for how many days more.</summary>
public sealed class DailyPackBonusResultDialog : CommonDialog
{
    [Field] CommonItemIcon itemIcon;
    [Field] Label nameAndCountText, timesText;

    public SceneObject Obj => obj;

    /// <param name="remainingTims">Days that are still to come.</param>
    public void SetDataAndOpen(ItemViewData bonusData, int remainingTims)
    {
        // Only money gets the gold title; every other type gets the gem title.
        SetTitle(Localization.GetText(LocalizeSheet.MainMenu, bonusData.type == ItemType.Money ? "DailyGoldGetTitle" : "DailyGemGetTitle"));
        itemIcon.SetData(bonusData);
        nameAndCountText.Text = $"{bonusData.name}　×{Thousands.Write(bonusData.count)}";
        timesText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "DailyPackGetDays"), remainingTims);
        // Sound and counter wait for the opening, so they come together with the dialog. Setting
        // the action anew each time lets one dialog show several gifts in turn.
        SetOpenAction(() =>
        {
            ItemPatternBehaviourManager.I.PlayItemGetSE(bonusData.type, bonusData.rare);
            ItemPatternBehaviourManager.I.SetGoldGemText(bonusData);
        });
        OpenDialog();
    }
}
