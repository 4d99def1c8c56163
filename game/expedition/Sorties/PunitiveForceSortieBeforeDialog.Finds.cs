/*
 * Fills the list of possible finds and the icon of the reward for clearing the stage. SetItem
 * reads the stage's master rows, sorts the drops into dropItemDataList and sizes the scroll, which
 * then asks InfoChange to fill its rows by index. Both kinds of icon go through SetItemIcon.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What a party may bring home from there.
public sealed partial class PunitiveForceSortieBeforeDialog
{
    /// <summary>Of the list, beside what waits at the end of the way, and alone.</summary>
    public const float DropItemScrollWidthShort = 495, DropItemScrollWidthLong = 670;

    [Field] CommonInfiniteScroll dropItemScroll;
    [Field] CanvasRect dropItemScrollTrs;
    [Field] CommonItemIcon clearItemIcon;
    [Field] SceneObject clearItemObj;

    List<ItemPatternData> dropItemDataList = [];

    /// <summary>The best chests first. What several of them hold is there once.</summary>
    public void SetItem(EventStageNameData stage)
    {
        // The patterns of the floors at this difficulty; drops with other patterns are left out.
        var patterns = DataStore.Stage.LoadEventMaster(stage.Id).Where(floor => floor.DifficultyLevel == stage.DifficultyLevel).Select(floor => floor.PatternID).ToHashSet();
        var finds = DataStore.Stage.LoadPunitiveMaster(stage.Id);
        var road = ItemPatternBehaviourManager.I;
        // Chest rarity comes first, then item rarity, lower Id and larger quantity. DistinctBy
        // keeps the first of equals, so an item stays with its best chest, but 5 and 10 of the
        // same item are two entries.
        dropItemDataList = [.. finds
            .Where(row => row.ItemKind == PunitiveForceItemKind.Drop && row.DropRare != DropRare.None && patterns.Contains(row.PatternID))
            .GroupBy(row => row.DropRare).OrderByDescending(rarity => rarity.Key)
            .SelectMany(rarity => rarity.SelectMany(row => row.ItemList).OrderByDescending(road.GetRare).ThenBy(item => item.Id).ThenByDescending(item => item.Quantity))
            .DistinctBy(item => (item.Id, item.Quantity, item.Type))];
        // Clear rows are matched by difficulty level in PatternID, not by floor patterns. Without
        // a row or items the icon is hidden and the list gets the long width.
        var clear = finds.Find(row => row.ItemKind == PunitiveForceItemKind.Clear && row.PatternID == stage.DifficultyLevel)?.ItemList;
        clearItemObj.IsActiveSelf = clear is { Count: > 0 };
        if (clearItemObj.IsActiveSelf)
            SetItemIcon(clearItemIcon, clear![0]);
        dropItemScrollTrs.Size = dropItemScrollTrs.Size with { X = clearItemObj.IsActiveSelf ? DropItemScrollWidthShort : DropItemScrollWidthLong };
        // Comes last, as InfoChange reads the finished list.
        dropItemScroll.Init(clearItemIcon.Trs, InfoChange, dropItemDataList.Count);
    }

    public void SetItemIcon(CommonItemIcon icon, ItemPatternData item)
    {
        var road = ItemPatternBehaviourManager.I;
        icon.SetImageByTypePath(item.Type, road.GetIconPath(item));
        icon.SetRare(item.Type, road.GetRare(item));
        icon.SetCountHideOne(item.Quantity, "{0}");
        icon.SetButtonClick(() => road.OpenItemDetailDialog(item));
        road.SetItemDetailEnable(icon, item);
    }

    void InfoChange(CanvasRect row, int index) => SetItemIcon(row.Get<CommonItemIcon>()!, dropItemDataList[index]);
}
