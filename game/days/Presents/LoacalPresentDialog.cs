namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Util;

/// <summary>Shows things that the player has got, with words of the caller.</summary>
public sealed class LoacalPresentDialog : PagedPresentDialog
{
    /// <summary>Does nothing without things or words.</summary>
    public void SetDataAndOpen(IList<ItemPatternData>[] itemListArray, string[] titleArray, string[] bodyArray, Action? completed) => Open(
        [.. itemListArray.Zip(titleArray, bodyArray).Select(static page => new Page(
            page.Second, page.Third, [.. ItemPatternBehaviourManager.I.GetBonusResultViewData(page.First)]))],
        completed);
}
