namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What the basket at home has won while the player was out.
public sealed partial class PvpTopManager
{
    /// <summary>For each ticket that the other one has put on the match.</summary>
    public const int DefenceWinPoint = 3, DefenceDrawPoint = 1;

    [Field] CommonDialog defenceDialog;
    [Field] Label defenceText;

    int defenceAddPoint, defenceWinCount, defenceDrawCount;

    /// <summary>Saved here first, and sent anew at the next visit if the server doesn't hear of it.</summary>
    public void GetDefensePoint(Action onComplete)
    {
        if (Data.PvpDefenseLogData is not { UserList: { Count: > 0 } attacks })
        {
            onComplete();
            return;
        }
        // The player may still stand in one that is over.
        int league = Data.OwnUserData.UpdateToken;
        var count = new DefenceCount(attacks, league, DataStore.PvpBattle.GetDefensePointList());
        (defenceAddPoint, defenceWinCount, defenceDrawCount) = (count.Points, count.Wins, count.Draws);
        int points = Data.OwnUserData.BattlePoint + count.Points;
        DataStore.Commit(() =>
        {
            DataStore.PvpBattle.SaveDefensePointList(count.Counted);
            if (count.Points > 0)
                DataStore.PvpBattle.SaveUnsentPoint(points, league);
        });
        if (count.Points > 0)
            Data.UpdateOwnUserData(PvpClass.None, points, isRefreshToken: false, onComplete, OnError);
        else
            onComplete();
    }

    public void OpenDefenceLogDialog(Action onComplete)
    {
        if (defenceAddPoint <= 0)
        {
            onComplete();
            return;
        }
        string times = Localization.GetText(LocalizeSheet.Common, "CommonList", 20);
        var lines = new List<string>();
        if (defenceWinCount > 0)
            lines.Add($"{Text(61)}   {string.Format(CultureInfo.InvariantCulture, times, defenceWinCount)}");
        if (defenceDrawCount > 0)
            lines.Add($"{Text(62)}   {string.Format(CultureInfo.InvariantCulture, times, defenceDrawCount)}");
        lines.Add(string.Format(CultureInfo.InvariantCulture, Text(63), defenceAddPoint));
        defenceText.Text = string.Join('\n', lines);
        defenceDialog.SetCloseAction(onComplete);
        defenceDialog.OpenDialog();
    }
}
