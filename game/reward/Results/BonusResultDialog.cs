namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>What was won, as a list.</summary>
public sealed class BonusResultDialog : CommonDialog
{
    [Field] ItemSheet sheet;

    /// <summary>Asks for a tap.</summary>
    [Field] SceneObject hint;

    public SceneObject Obj => obj;

    /// <param name="isUpdateTextManual">Whether the counters in the head run up, too.</param>
    public void SetDataAndOpen(ItemViewData[] bonusResultDataArray, bool isUpdateTextManual)
    {
        sheet.Show(bonusResultDataArray);
        // A list that can be scrolled needs a button.
        tapAnywhereButton!.Object.IsActiveSelf = sheet.IsWhole;
        closeButton!.Object.IsActiveSelf = !sheet.IsWhole;
        hint.IsActiveSelf = true;
        SetOpenAction(() =>
        {
            ItemPatternBehaviourManager.I.PlayItemGetSE(bonusResultDataArray);
            if (isUpdateTextManual)
                ItemPatternBehaviourManager.I.SetGoldGemText(bonusResultDataArray);
        });
        OpenDialog();
    }

    /// <summary>Lets the list that has just opened go by itself, unless it has to be scrolled.</summary>
    public void ShowInPassing()
    {
        if (!sheet.IsWhole)
            return;
        // Whoever was asked for a tap would press what lies below as soon as the list has gone.
        hint.IsActiveSelf = false;
        CloseSoon();
    }
}
