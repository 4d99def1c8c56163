/*
 * Fills and opens the dialog with the drops of a stage. Both SetDataAndOpen methods take the
 * difficulty's text, its three colours and the first-clear item from the stage, look up the
 * player's record for it, and hand all that to Show. Show sets the heading and the bonus, then
 * leaves the lists to SetDataAndOpenBase, which fills the scrolls and opens the dialog. Called
 * directly, SetDataAndOpenBase leaves heading and bonus as they were.
 */
namespace Tessaron.Item.DropItem;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>What can be found in a world or quest, from the everyday to the rarest, and what the first clear brings.</summary>
public sealed class DropItemDialog : CommonDialog
{
    [Field] DropItemScroll dropItemScroll1, dropItemScroll2, dropItemScroll3;
    [Field] Label difficultyText;
    [Field] Image difficultyBackGround, difficultyFrame;
    [Field] ClearBonusGroup clearBonusGroup;

    /// <param name="itemLists">One for each class of drops.</param>
    public void SetDataAndOpen(List<IList<ItemPatternData>> itemLists, StageNameData stage) => Show(
        itemLists, stage.NowTextDifficulty, (stage.DifficultyColorOne, stage.DifficultyColorTwo, stage.DifficultyColorThree),
        stage.ClearItem1, DataStore.Stage.GetStage(StageKind.NormalStage, stage.Id, stage.DifficultyLevel));

    /// <inheritdoc cref="SetDataAndOpen(List{IList{ItemPatternData}}, StageNameData)"/>
    public void SetDataAndOpen(List<IList<ItemPatternData>> itemLists, EventStageNameData stage) => Show(
        itemLists, stage.NowTextDifficulty, (stage.DifficultyColorOne, stage.DifficultyColorTwo, stage.DifficultyColorThree),
        stage.Item1, DataStore.Stage.GetStage(StageKind.EventStage, stage.Id, stage.DifficultyLevel));

    /// <summary>
    /// Lists and scrolls are matched by place: the first list goes to dropItemScroll1. With two
    /// lists the third scroll is hidden, and a fourth list would not be shown.
    /// </summary>
    public void SetDataAndOpenBase(List<IList<ItemPatternData>> itemLists)
    {
        DropItemScroll[] scrolls = [dropItemScroll1, dropItemScroll2, dropItemScroll3];
        for (int i = 0; i < scrolls.Length; i++)
        {
            // A place beyond the end of itemLists and a null in it both count as an empty list.
            var items = itemLists.ElementAtOrDefault(i) ?? [];
            scrolls[i].Object.IsActiveSelf = items.Count > 0;
            if (items.Count > 0)
                scrolls[i].SetData(ItemListAdjust(items));
        }
        OpenDialog();
    }

    /// <summary>Each reward once, the rarest first.</summary>
    public static IList<ItemPatternData> ItemListAdjust(IList<ItemPatternData> list) =>
    [
        .. list.DistinctBy(item => (item.Id, item.Quantity, item.Type))
            .OrderByDescending(ItemPatternBehaviourManager.I.GetRare).ThenBy(item => item.Id).ThenByDescending(item => item.Quantity),
    ];

    void Show(List<IList<ItemPatternData>> itemLists, string difficulty, (Color Text, Color Back, Color Frame) colors, ItemPatternData clearItem, UserStageData? record)
    {
        difficultyText.Text = difficulty;
        (difficultyText.Color, difficultyBackGround.Color, difficultyFrame.Color) = colors;
        // Without a record the pattern is false, so the bonus still shines as not yet received.
        clearBonusGroup.SetClearItem(clearItem, record is { IsGetReward: true });
        SetDataAndOpenBase(itemLists);
    }
}
