namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

// Experience leads from rank to rank, each of which is celebrated.
public partial class Result
{
    /// <summary>The rank that is shown, and the next one; null at the top.</summary>
    UserRankData? nowUserRankData, nextUserRankData;

    int userRank;

    /// <summary>All experience of the player, to which the bar is on its way.</summary>
    int targetExp;

    /// <summary>Where the bar is between the two ranks, from 0 to 1.</summary>
    float rankWay;

    bool isRankHurried;

    void BeginRank()
    {
        targetExp = DataStore.User.GetUserExperience();
        SetRank(Math.Max(1, DataStore.User.GetUserRank()));
        rankGauge.Value = rankWay = FindWay();
        ShowRankWay();
    }

    void SetRank(int rank)
    {
        userRank = rank;
        (nowUserRankData, nextUserRankData) = (Hub.GetUserRankData(rank), Hub.GetUserRankData(rank + 1));
        rankNumber.Text = rank.ToString(CultureInfo.InvariantCulture);
    }

    float FindWay()
    {
        if (nowUserRankData is not { TotalExperience: var start } || nextUserRankData is not { TotalExperience: var end } || end <= start)
            return 0;
        return Math.Clamp((float)(targetExp - start) / (end - start), 0, 1);
    }

    /// <summary>What was won stands lighter behind what was there.</summary>
    void ShowRankWay()
    {
        rankGauge.GainValue = rankWay;
        rankGauge.Jump();
    }

    /// <summary>A whole rank takes a second.</summary>
    IEnumerator<Wait> RaiseRank(ResultPhase phase)
    {
        while (true)
        {
            isRankHurried = false;
            for (float target = FindWay(); rankWay < target; ShowRankWay())
            {
                yield return Wait.NextFrame;
                rankWay = isRankHurried ? target : Math.Min(target, rankWay + Time.UnscaledDelta);
            }
            if (rankWay < 1 || nextUserRankData is not { } reached)
                break;
            bool isClosed = false;
            ResultPhaseStatus = ResultPhase.RankUp;
            rankUpDialog ??= CreateRankUpDialog();
            rankUpDialog.RankUp(reached.Level, () => isClosed = true);
            while (!isClosed)
                yield return Wait.NextFrame;
            SetRank(reached.Level);
            rankGauge.Value = rankWay = 0;
            ShowRankWay();
            ShowInHead(reached.ItemList);
            ResultPhaseStatus = phase;
        }
    }

    RankUpDialog CreateRankUpDialog()
    {
        var dialog = rankUpDialogPfb.Copy(Director.I.Overlay.Content);
        (dialog.WeaponDataList, dialog.CharacterDataList, dialog.ItemDataList, dialog.UserRankDataList) =
            (Hub.WeaponDataList, Hub.CharacterDataList, Hub.ItemDataList, Hub.UserRankDataList);
        return dialog;
    }
}
