namespace Tessaron.MainMenu;

using Tessaron.Data.Network;
using Tessaron.Util;

/// <summary>Shows the presents that came from the server. Then the way into the menu goes on.</summary>
public sealed class PresentDialog : PagedPresentDialog
{
    /// <summary>Does nothing without presents.</summary>
    public void SetDataAndOpen(IList<MessageItemData>[] itemListArray, MessageLocalizeText[] textArray) => Open(
        [.. itemListArray.Zip(textArray, static (items, text) => new Page(
            text.NowTitle, text.NowBody, [.. items.Select(item => ItemPatternBehaviourManager.I.GetBonusResultViewData(item.Type, item.Id, item.Quantity))]))],
        MainMenuAsyncManager.NextProgression);
}
