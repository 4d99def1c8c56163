/*
 * Leads away from the result screen through its buttons, which ConnectButtons wires and
 * ShowButtons shows or hides. Replay and rematch both end in Begin, which fades out, stores what
 * the next match needs in TempData and loads the PvP scene again. A league rematch first passes
 * PvpBattleEntry, a chain of server calls in which each step starts only when the one before has
 * succeeded. The retry dialog starts that chain once it has closed, and is told to pay at the
 * chain's end.
 */
namespace Tessaron.Pvp.UI;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Friend;
using Tessaron.Network;
using Tessaron.PvpTop;
using Tessaron.Util;

// The ways on: home, once more from the seats, once more on the stage, or towards a friendship.
public partial class PvpResult
{
    [Field] CommonButton okButton, replayButton, rematchButton, friendRequestButton;

    // Both are built when they are opened for the first time.
    [Field] PvpUserDetailDialog pvpUserDetailDialog;
    [Field] PvpRetryDialog pvpRetryDialog;

    PvpUserDetailDialog? details;
    PvpRetryDialog? retry;

    static DialogManager Dialog => Director.I.Dialog;

    public void End() => PvpManager.Leave();

    /// <summary>The same record, seen from the same side.</summary>
    public void Replay() => Begin(() => Director.I.TempData.Add(TempKey.ToPvpReplay, (pvpBattleData, watchPlayer)));

    /// <summary>
    /// Practice starts at once, without a server call or a price. With the advertisement skip a yes
    /// is enough; otherwise the dialog is built once, kept, and calls PvpBattleEntry itself when a
    /// way to pay has been chosen.
    /// </summary>
    public void Rematch()
    {
        if (isPractice)
            Retry();
        else if (DataStore.User.GetAdvertisementSkip())
            Ask("Retry", "PvpRetryDescription_2").OnYes(PvpBattleEntry);
        else
        {
            if (retry == null)
                (retry = pvpRetryDialog.Copy(Object)).Initialize(PvpBattleEntry);
            retry.OpenDialog();
        }
    }

    /// <summary>A match of a league that has ended meanwhile can't be repeated: it would count for the next one.</summary>
    public void PvpBattleEntry()
    {
        var (pvpClass, opponentId) = (pvpBattleData.OwnData.PvpClass, pvpBattleData.MatchPlayerData.Id);
        Dialog.IsLoadingManual = true;
        Dialog.ShowLoadingDialogManual();
        PvpRestClient.GetPvpLeagueData(pvpClass, league =>
        {
            // The league must be held, have at least 1 of its time left, and carry the token saved
            // at entry. Only then do deck, points and entry follow.
            if (!league.IsHeld || league.RemainingTime < 1 || league.UpdateToken != DataStore.PvpBattle.GetEntryLeague())
                Refuse();
            else
                PvpRestClient.UpdatePvpOwnDeck(SendPoints, ShowError);
        }, ShowError);

        void SendPoints() => PvpRestClient.UpdatePvpOwnData(pvpClass, DataStore.PvpBattle.GetPoint(), true, () =>
        {
            // Deleted only after the server has taken the points, so a failed call leaves them
            // marked as unsent.
            DataStore.PvpBattle.DeleteUnsentLeague();
            PvpRestClient.EntryPvpBattle(pvpClass, opponentId, DataStore.PvpBattle.GetPreviousTicket(), Pay, ShowError);
        }, ShowError);

        void Pay()
        {
            Dialog.EndLoading();
            // Null if the dialog was never opened, as after the advertisement skip. Paying comes
            // last, so a refused or failed entry costs no gems.
            retry?.UseGem();
            Retry();
        }
    }

    /// <summary>An opponent who has asked the player already is a friend at once.</summary>
    public void FriendRequest()
    {
        // The search after the request finds out whether it has made a friendship at once. If the
        // search fails, the text for a plain request is shown.
        FriendRestClient.SendFriendRequest(matchUserData.Id, () => UserRestClient.SearchUser(matchUserData.Id, found => Tell(found.IsFriend), _ => Tell(isFriend: false)), null);

        void Tell(bool isFriend)
        {
            var (title, body) = isFriend ? ("FriendList_5", "FriendApproval_Body") : ("FriendRequest_Titile", "FriendRequest_Body");
            Dialog.OpenNoButtonDialog(
                Localization.GetText(LocalizeSheet.MainMenu, title, -1),
                string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, body, -1), NameInText.Of(matchUserData.Name))).AddCloseAction(() =>
                {
                    friendRequestButton.Object.IsActiveSelf = false;
                    resultAnimator.Play(AnimationNameFriendPlayer, 1, 1);
                });
        }
    }

    static void ShowError(int code)
    {
        Dialog.EndLoading();
        Dialog.OpenErrorDialog(code);
    }

    void Refuse()
    {
        Dialog.EndLoading();
        Dialog.OpenNoButtonDialog(
            Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 47), Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 48)).AddCloseAction(End);
    }

    static StandardCommonDialog Ask(string title, string body) => Dialog.OpenDialog(
        Localization.GetText(LocalizeSheet.Battle, title, -1), Localization.GetText(LocalizeSheet.Battle, body, -1),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), null);

    /// <summary>
    /// Passing isRematch as true is what makes ShowButtons withhold a further rematch after a
    /// league match.
    /// </summary>
    void Retry() => Begin(() => Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData(
        pvpBattleData.PvpStageNameData, pvpBattleData.MatchPlayerData, pvpBattleData.OwnData.PvpClass, pvpBattleData.OwnData.ClassRanking, pvpBattleData.UpdateVersion,
        [.. pvpBattleData.SpecialSkillIdList], pvpBattleData.SpecialSkillAcquisitionType, pvpBattleData.WeaponAppearanceType, isRematch: true, isPractice)));

    static void Begin(Action handOver)
    {
        // Cover and back key bar input during the fade, so no second way on begins meanwhile. The
        // data is handed over before the scene changes, so that it is there when the new one
        // starts.
        Director.I.Overlay.SetEnableCover(true);
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.BackKey.SetEnabled(true);
            Director.I.Overlay.SetEnableCover(false);
            handOver();
            Hub.ChangeScene(SceneName.PvP);
        }, FadeManager.FadeTime, isMark: true);
    }

    void ConnectButtons()
    {
        okButton.SetClick(End);
        replayButton.SetClick(() =>
        {
            // Asks only where a replay would give up the chance of a rematch.
            if (isPractice || !rematchButton.Object.IsActiveSelf)
                Replay();
            else
                Ask("Duel_Replay", "Duel_ReplayOrRematch").WarnOfLoss().OnYes(Replay);
        });
        rematchButton.SetClick(Rematch);
        friendRequestButton.SetClick(FriendRequest);
    }

    /// <summary>Who has won needs no second try, and who has had it gets no third one; in practice all are free.</summary>
    void ShowButtons()
    {
        // The && binds before the ||, so practice shows the button even after a win, while a first
        // league match shows it after a loss or a draw.
        rematchButton.Object.IsActiveSelf = isPractice || !isReplay && !isRematch && outcome.Result != PvpResultType.Win;
        friendRequestButton.Object.IsActiveSelf = !matchUserData.IsFriend && !IsNobody;
    }

    void HideRematch() => rematchButton.Object.IsActiveSelf = false;

    void OpenDetails(PvpOtherUserData player)
    {
        // The ways on lie below it: whoever goes on clicking where it has gone begins no other duel.
        if (details == null)
            (details = pvpUserDetailDialog.Copy(Object)).SetCloseAction(() => StartRoutine(InputPause.OutlastClosing()));
        details.OpenDialog(player, isPractice);
    }
}
