/*
 * Lists the PvP classes in a scroll, highest on top. OpenDialog sets the scroll up the first time
 * only, then moves it to the player's own class at each opening. The scroll gets InfoChange as its
 * callback, which fills a row from the rewards in PvpTopDataManager.
 */
namespace Tessaron.PvpTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The ladder of classes from the highest down, with what each of them pays.</summary>
public sealed class RankBonusDialog : CommonDialog
{
    [Field] CommonInfiniteScroll commonInfiniteScroll;
    [Field] CanvasRect pvpBonusRowPfb;

    bool isInitialize;

    static PvpTopDataManager Data => PvpTopDataManager.I;

    public override void OpenDialog()
    {
        base.OpenDialog();
        if (!isInitialize)
        {
            isInitialize = true;
            // The row count is read just this once, so SetLeague must have filled the dictionary
            // before the first opening.
            commonInfiniteScroll.Init(pvpBonusRowPfb, InfoChange, Data.PvpClassDataDictionary.Count);
        }
        commonInfiniteScroll.SetPositionByIndex(Data.PvpClassDataDictionary.Count - (int)Data.OwnUserData.PvpClassType);
    }

    /// <summary>Fills a row.</summary>
    public void InfoChange(CanvasRect row, int index)
    {
        // Counts down from the top: with 10 classes, index 0 gives class 10 and index 9 gives
        // class 1.
        var pvpClass = (PvpClass)(Data.PvpClassDataDictionary.Count - index);
        if (!Data.PvpClassDataDictionary.TryGetValue(pvpClass, out var rewards))
            return;
        var (content, items) = (row.Get<PvpBonusContent>()!, ItemPatternBehaviourManager.I);
        content.SetDailyRewardItem(
            [.. rewards.DailyItems.Select(item => item.Type)], [.. rewards.DailyItems.Select(items.GetIconPath)], [.. rewards.DailyItems.Select(item => item.Quantity)]);
        // Shows the first class-up item alone, and none for Beginner or an empty list.
        if (pvpClass != PvpClass.Beginner && rewards.ClassUpItems is [var first, ..])
            content.SetClassUpItem(first.Type, items.GetIconPath(first), first.Quantity);
        content.SetPvpClass(pvpClass, Data.OwnUserData.PvpClassType, Data.UserPvpData.ReachedClass);
    }
}
