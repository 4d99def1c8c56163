/*
 * Leads the player through a list of pages by turns of dialog and gift. Open keeps the pages and
 * shows the first; closing it runs ShowGift, which moves nowIndex on and hands the reward either
 * ShowNext or, after the last page, the caller's completed. Whatever fills the dialog reads the
 * page through Now, so nowIndex must be right before SetItem runs.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Presents that the player has got already, a page each. After each page its things are shown once more, as a gift.</summary>
public abstract class PagedPresentDialog : CommonDialog
{
    /// <summary>So many things stand in a row; more can be scrolled.</summary>
    public static int LayoutGroupItemMaxCount = 5;

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tplItemIcon;

    /// <summary>Holds the list.</summary>
    [Field] CanvasRect room;

    List<Page> pages = [];
    int nowIndex;
    Action? completed;

    public SceneObject Obj => obj;

    Page Now => pages[nowIndex];

    public override void CloseDialog()
    {
        scroll.Scroll.Stop();
        SetCloseAction(ShowGift);
        base.CloseDialog();
    }

    /// <param name="completed">Called at the end; the dialog has gone then.</param>
    protected void Open(List<Page> pages, Action? completed)
    {
        // An empty list leaves before anything is stored or opened, so completed isn't called
        // either.
        if (pages.Count == 0)
            return;
        (this.pages, this.completed, nowIndex) = (pages, completed, 0);
        SetOpenAction(() => ItemPatternBehaviourManager.I.PlayItemGetSE(Now.Items));
        OpenDialog();
        SetItem();
    }

    void SetItem()
    {
        SetTitle(Now.Title);
        SetContent(Now.Body);
        // Three things make the room 3 cells wide; eight make it 5.5, which leaves the sixth cut
        // in half at the edge.
        room.Size = room.Size with { X = scroll.CellSize.X * Math.Min(Now.Items.Count, LayoutGroupItemMaxCount + 0.5f) };
        scroll.Scroll.Movement = Now.Items.Count > LayoutGroupItemMaxCount ? ScrollMovement.Elastic : ScrollMovement.Clamped;
        scroll.Init(tplItemIcon, InfoChange, Now.Items.Count);
    }

    void InfoChange(CanvasRect item, int index)
    {
        var cell = item.Get<RarePickUpItemIcon>()!;
        cell.ItemIcon.SetData(Now.Items[index]);
        cell.SetRarePickUpActive(Now.Items[index].rare);
        cell.SetPickUpScale(Now.Items.Count);
    }

    void ShowGift()
    {
        // Taken before nowIndex moves on: afterwards Now would be the next page, and after the
        // last one it would reach past the end of the list.
        var items = Now.Items;
        ItemPatternBehaviourManager.I.SetGoldGemText(items);
        nowIndex++;
        bool isLast = nowIndex == pages.Count;
        var end = completed;
        string title = Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 32);
        ItemPatternBehaviourManager.I.OpenKnownReward(items, title, isLast ? end : ShowNext, isUpdateTextManual: false);
        if (isLast)
            Object.Destroy();
    }

    void ShowNext()
    {
        OpenDialog();
        SetItem();
    }

    protected sealed record Page(string Title, string Body, List<ItemViewData> Items);
}
