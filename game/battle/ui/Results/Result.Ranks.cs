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

    float FindWay() => Math.Clamp(FindShare(targetExp - (nowUserRankData?.TotalExperience ?? 0)), 0, 1);

    /// <summary>Of all that lies between the two ranks.</summary>
    float FindShare(int experience) =>
        nowUserRankData is { TotalExperience: var start } && nextUserRankData is { TotalExperience: var end } && end > start ? (float)experience / (end - start) : 0;

    /// <summary>What was won stands lighter behind what was there.</summary>
    void ShowRankWay()
    {
        rankGauge.GainValue = rankWay;
        rankGauge.Jump();
    }

    /// <param name="speed">Up to the next rank. From there on a whole one takes a second.</param>
    IEnumerator<Wait> RaiseRank(ResultPhase phase, float speed = 1)
    {
        while (true)
        {
            isRankHurried = false;
            for (float target = FindWay(); rankWay < target; ShowRankWay())
            {
                yield return Wait.NextFrame;
                rankWay = isRankHurried ? target : Math.Min(target, rankWay + Time.UnscaledDelta * speed);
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
            speed = 1;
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
