/*
 * Steps that the menu's start runs one after another; each must lead to exactly one
 * NextProgression, at once or when its dialog closes, or the start stands still. CheckClearBonus
 * gives the rewards and marks the records as given but untold. ClearBonusDialog tells them and
 * takes that mark away. As the mark is saved with the records, a start that breaks off in between
 * is made up for by the next one. CheckNeedReview relies on isNeedReview, which CheckClearBonus
 * sets.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Steps of the way into the menu: what the last climb has earned.
public sealed partial class HomeManager
{
    /// <summary>After the first clear of one of these worlds the player may rate the game.</summary>
    static readonly int[] ReviewWorldId = [3, 4, 5];

    [Field] CommonDialog reviewDialogTemplate;

    bool isNeedReview;

    /// <summary>
    /// Put together anew at each use, so a filter on it sees flags that were changed meanwhile.
    /// </summary>
    IEnumerable<UserStageData> Records => book.WorldRecords.Values.Concat(book.EventRecords.Values);

    /// <summary>Gives what the first clear of a stage brings. The player is told later.</summary>
    public void CheckClearBonus()
    {
        // Comes before new records are marked, so that it counts just what an earlier start left
        // untold.
        HideUntold();
        // A fixed list is needed: the commit sets IsGetReward, after which the same filter would
        // find none of these records for the steps below.
        var cleared = Records.Where(record => record is { ClearCount: > 0, IsGetReward: false }).ToList();
        if (cleared.Count > 0)
        {
            var items = ItemPatternBehaviourManager.I;
            List<ItemPatternData> bonus = [.. cleared.SelectMany(BonusOf)];
            items.RegisterLoadIconList(bonus);
            Director.I.UserCommon.SetAllEventEnabled(false);
            items.Commit(() =>
            {
                // Marks, items and records go into one commit, so that a reward isn't stored
                // without its mark and given again.
                cleared.ForEach(record => record.IsGetReward = record.IsGetRewardDialog = true);
                items.AddItemToUser(bonus);
                DataStore.Stage.SaveStageList(cleared);
            });
            Director.I.UserCommon.SetAllEventEnabled(true);
        }
        foreach (var record in cleared.Where(record => record.StageKind == StageKind.NormalStage))
            Director.I.Achievement.WorldClear(record.Id, null);
        // The last normal stage in the list decides alone. If worlds 3 and 6 are both new and 6
        // comes later, the player isn't asked.
        if (cleared.FindLast(record => record.StageKind == StageKind.NormalStage) is { } last)
            isNeedReview = last.Difficulty == StartDifficultyLv && ReviewWorldId.Contains(last.Id) && !DataStore.UserFlag.GetReviewStatus();
        MainMenuAsyncManager.NextProgression();
    }

    public void ClearBonusDialog()
    {
        var untold = Records.Where(record => record.IsGetRewardDialog).ToList();
        List<ItemPatternData> bonus = [.. untold.SelectMany(BonusOf)];
        if (untold.Count > 0)
        {
            // The mark is taken away and saved before the dialog opens, so closing the game during
            // it won't bring the same rewards up again.
            untold.ForEach(record => record.IsGetRewardDialog = false);
            DataStore.Stage.SaveStageList(untold);
        }
        // Can be empty even with untold records, when their reward slots hold no item.
        if (bonus.Count == 0)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        string title = Localization.GetText(LocalizeSheet.MainMenu, "ClearReward");
        ItemPatternBehaviourManager.I.OpenRewardDailogOneByOne(bonus, null, [.. bonus.Select(_ => title)], MainMenuAsyncManager.NextProgression);
    }

    /// <summary>Spent stamina becomes medals, but for what a battle that isn't over, or an expedition, still holds.</summary>
    public void ChangeStaminaMedal()
    {
        if (SuspendData is null or { IsReceiveResultReward: true })
            StaminaMedals.Take(party => book.Events.GetValueOrDefault((party.Id, party.Difficulty)));
        MainMenuAsyncManager.NextProgression();
    }

    public void CheckNeedReview()
    {
        if (!isNeedReview)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        isNeedReview = false;
        var dialog = reviewDialogTemplate.Copy(CommonBehaviourManager.I.CanvasSecond);
        // The next step waits until the player has closed this dialog, and the copy is then thrown
        // away.
        dialog.SetCloseAction(() =>
        {
            MainMenuAsyncManager.NextProgression();
            dialog.Object.Destroy();
        });
        dialog.OpenDialog();
    }

    /// <summary>What an earlier start has given and not told is counted up when it is told, so the counters begin without it.</summary>
    void HideUntold()
    {
        var untold = Records.Where(record => record.IsGetRewardDialog).SelectMany(BonusOf).ToList();
        // Untold rewards of 500 and 300 give -800; with none it is 0. The sum is made in long, so
        // large quantities don't overflow an int.
        Director.I.UserCommon.SetGoldEventValue(-untold.Where(item => item.Type == ItemType.Money).Sum(item => (long)item.Quantity));
        Director.I.UserCommon.SetGemEventValue(-untold.Where(item => item.Type == ItemType.Gem).Sum(item => (long)item.Quantity));
    }

    IEnumerable<ItemPatternData> BonusOf(UserStageData record)
    {
        // Worlds and events keep their rewards in different tables. Each record passed in must
        // have its row there for the same id and difficulty, as the lookup has no fallback.
        var (first, second) = record.StageKind == StageKind.NormalStage
            ? (book.Worlds[(record.Id, record.Difficulty)].ClearItem1, book.Worlds[(record.Id, record.Difficulty)].ClearItem2)
            : (book.Events[(record.Id, record.Difficulty)].Item1, book.Events[(record.Id, record.Difficulty)].Item2);
        return new[] { first, second }.Where(item => !ItemPatternBehaviourManager.I.CheckIsNonItem(item));
    }
}
