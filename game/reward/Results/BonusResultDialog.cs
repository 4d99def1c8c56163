namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>What was won, as a list.</summary>
public sealed class BonusResultDialog : CommonDialog
{
    [Field] ItemSheet sheet;

    public SceneObject Obj => obj;

    /// <summary>Whether there is nothing to scroll.</summary>
    public bool IsWhole => sheet.IsWhole;

    /// <param name="isUpdateTextManual">Whether the counters in the head run up, too.</param>
    public void SetDataAndOpen(ItemViewData[] bonusResultDataArray, bool isUpdateTextManual)
    {
        sheet.Show(bonusResultDataArray);
        // A list that can be scrolled needs a button.
        tapAnywhereButton!.Object.IsActiveSelf = sheet.IsWhole;
        closeButton!.Object.IsActiveSelf = !sheet.IsWhole;
        SetOpenAction(() =>
        {
            ItemPatternBehaviourManager.I.PlayItemGetSE(bonusResultDataArray);
            if (isUpdateTextManual)
                ItemPatternBehaviourManager.I.SetGoldGemText(bonusResultDataArray);
        });
        OpenDialog();
    }
}
