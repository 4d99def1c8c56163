/*
 * Fills the dialog from PvpTopDataManager when it opens, with the name, emblem and daily items of
 * the player's present class. It only shows the items; PvpTopManager.OpenStartDailyRewardDialog
 * adds them to the user before it opens the dialog.
 */
namespace Tessaron.PvpTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What the player's class pays today.</summary>
public sealed class DailyRewardDialog : CommonDialog
{
    /// <summary>Rewards beyond them aren't shown.</summary>
    [Field] CommonItemIcon[] rewardDataArray;

    [Field] Label classText;
    [Field] Image classSymbol;

    public override void OpenDialog()
    {
        base.OpenDialog();
        var data = PvpTopDataManager.I;
        var pvpClass = data.OwnUserData.PvpClassType;
        classText.Text = Localization.GetText(LocalizeSheet.Define, "PvpClassNameList", (int)pvpClass);
        classSymbol.Sprite = PvpClassSpriteLoader.I.GetEmblem(pvpClass);
        var items = data.PvpClassDataDictionary.GetValueOrDefault(pvpClass)?.DailyItems ?? [];
        // Goes over the icons and not the items, since icons left on by an earlier opening must go
        // off: with five icons and three items, the last two are hidden.
        for (int i = 0; i < rewardDataArray.Length; i++)
        {
            var icon = rewardDataArray[i];
            icon.SetActive(i < items.Count);
            if (i >= items.Count)
                continue;
            icon.SetData(ItemPatternBehaviourManager.I.GetBonusResultViewData(items[i]));
            icon.SetCountViewOne(items[i].Quantity, "×{0}");
        }
    }
}
