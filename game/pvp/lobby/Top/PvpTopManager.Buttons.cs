namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What can be tapped on the main view, and the tickets that decide whether a rival can be sought.
public sealed partial class PvpTopManager
{
    /// <summary>What the golden button starts, or would start.</summary>
    public static readonly Color ActiveStartButtonBackColor = ColorDefine.PvpStartButton, InactiveStartButtonBackColor = ColorDefine.DefaultButton;

    [Field] CommonButton startButton, friendsButton, defenseLogButton, lastRankingButton, rankingButton, deckEditButton, stageContentButton, rulesButton, bonusButton;
    [Field] BackButton backButton;

    /// <summary>What a match costs.</summary>
    [Field] SceneObject leagueLimitText;
    [Field] Label revivalTicketTimeText, haveTicketsText, stakeText;
    [Field] StageContentDialog stageContentDialog;
    [Field] RankBonusDialog rankBonusDialog;

    Routine? ticketClock;

    static TicketManager Tickets => Data.Ticket;

    /// <summary>Dresses a button that starts something: in gold, or in stone.</summary>
    public static void ShowStartButton(CommonButton button, bool isActive)
    {
        button.SetColor(isActive ? ActiveStartButtonBackColor : InactiveStartButtonBackColor);
        if (!isActive)
            button.Get<ButtonLook>()!.SetStone(true);
    }

    /// <summary>Without a league or a ticket there is nobody to be sought.</summary>
    public void StartButtonActivityUpdate()
    {
        bool isActive = isPvpOpen && DataStore.PvpBattle.GetTicketCount(TicketType.Total) > 0;
        startButton.IsEnable = isActive;
        ShowStartButton(startButton, isActive);
        leagueLimitText.IsActiveSelf = isPvpOpen;
    }

    public void SetButton()
    {
        Lead(startButton, SceneType.ChooseMatchingPlayer);
        Lead(friendsButton, SceneType.ChooseMatchingFriend);
        Lead(defenseLogButton, SceneType.DefenceLog);
        Lead(lastRankingButton, SceneType.LastRanking);
        Lead(deckEditButton, SceneType.DeckEdit);
        rankingButton.SetClick(() =>
        {
            if (isPvpOpen)
                GoTo(SceneType.Ranking);
            else
                Tell(18, Text(19));
        });
        stageContentButton.SetClick(stageContentDialog.OpenDialog);
        bonusButton.SetClick(rankBonusDialog.OpenDialog);
        rulesButton.SetClick(ShowRules);
        backButton.SetClick(OnClose);
        Tickets.AddTicketCallback += ShowTickets;
        ShowTickets();
    }

    /// <summary>How long until the next ones, in hours, minutes and seconds.</summary>
    static string RevivalTicketTimeString(long seconds) => string.Format(
        CultureInfo.InvariantCulture, Text(15), seconds / UserCommonManager.UnitHour, seconds % UserCommonManager.UnitHour / UserCommonManager.UnitMinute,
        seconds % UserCommonManager.UnitMinute);

    void Lead(CommonButton button, SceneType type) => button.SetClick(() => GoTo(type));

    void GoTo(SceneType type) => Director.I.Fade.FadeOut(() => ChangeSceneType(type), FadeManager.FadeTime, isMark: true);

    static void ShowRules()
    {
        Director.I.Dialog.ClearWebViewData();
        Director.I.Dialog.AddWebViewData(WebViewType.FullScreen, UrlDefine.PvpHelpPage);
        Director.I.Dialog.OpenWebViewList();
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceCheckPvpRuleCount, 1);
    }

    void ShowTickets()
    {
        int tickets = DataStore.PvpBattle.GetTicketCount(TicketType.Total);
        haveTicketsText.Text = tickets.ToString(CultureInfo.InvariantCulture);
        // As many as last time are offered again.
        stakeText.Text = $"×{Math.Clamp(DataStore.PvpBattle.GetPreviousTicket(), 1, Math.Max(tickets, 1))}";
        StartButtonActivityUpdate();
        ticketClock?.Stop();
        long seconds = Tickets.GetRecoveryTime();
        revivalTicketTimeText.Object.IsActiveSelf = seconds >= 0;
        if (seconds >= 0)
            ticketClock = StartRoutine(CountDown(Director.I.UserCommon.GetNowTime() + seconds));
    }

    /// <summary>The files are asked only when something changes, not each second.</summary>
    IEnumerator<Wait> CountDown(long due)
    {
        for (long seconds; (seconds = due - Director.I.UserCommon.GetNowTime()) >= 0;)
        {
            revivalTicketTimeText.Text = RevivalTicketTimeString(seconds);
            yield return Wait.RealSeconds(1);
        }
        ShowTickets();
    }
}
