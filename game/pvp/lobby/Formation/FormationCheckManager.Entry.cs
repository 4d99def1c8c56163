/*
 * Takes the player from the start button into a match. OnClickStartButton turns away what the
 * device can judge by itself, then asks the server about maintenance; Enter goes on from the
 * answer and registers a league match with three requests. Both kinds of match end in
 * StartPvpBattle, which leaves the match data in TempData, commits the costs and changes the
 * scene. Practice skips the league check, the three requests and the ticket cost.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Pvp;
using Tessaron.Util;

// From the start button to the match: what can still stand in the way, and what is handed over.
public sealed partial class FormationCheckManager
{
    /// <summary>Of the baskets that designers pack for opponents whom nobody plays.</summary>
    public const int DummyDeckVersion = -1;

    static DialogManager Dialog => Director.I.Dialog;

    public void OnClickStartButton()
    {
        if (IsHeroAway)
        {
            Dialog.OpenDialog(
                Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 5), Localization.GetText(LocalizeSheet.MainMenu, "PunitiveForce", 23),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
            return;
        }
        // A league match needs a held league with at least one second left; practice may start at
        // any time.
        if (!isPractice && !(Data.LeagueData!.IsHeld && Data.GetPvpRemainingTime() >= 1))
        {
            Tell(47, 48).AddCloseAction(PvpTopManager.OnClose);
            return;
        }
        // The version is tested first, so IsSound sees only baskets of the present version or
        // dummy ones. An opponent that fails takes the whole stored list along, or the reloaded
        // lobby could find the same one there.
        if (pvpOtherUserData!.DeckData.DeckVersion is not (PvpManager.PvpVersion or DummyDeckVersion) || !PvpReplayCheck.IsSound(new PvpUserData(pvpOtherUserData)))
        {
            DataStore.PvpBattle.DeleteOpponentList();
            Tell(65, 66).AddCloseAction(ReloadLobby);
            return;
        }
        Dialog.IsLoadingManual = true;
        Dialog.ShowLoadingDialogManual();
        PvpRestClient.GetPvpMaintenance(Enter, Refuse);
    }

    /// <summary>Hands everything over and leaves for the match.</summary>
    public void StartPvpBattle()
    {
        // UsePvpTicket returns at once for 0, so practice spends nothing and leaves the recovery
        // timer alone.
        int tickets = isPractice ? 0 : betCount;
        var opponent = pvpOtherUserData!;
        Director.I.TempData.Remove(TempKey.ToPvpTop);
        // The match reads the league from here. Without a stage, the skill order and orb timing
        // fall back to their defaults.
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData
        {
            PvpStageNameData = Data.PvpStageNameData,
            MatchPlayerData = new(opponent),
            PvpClass = Data.OwnUserData.PvpClassType,
            ClassOrder = Data.OwnUserData.ClassOrder,
            UpdateVersion = Data.LeagueData!.ReplayVersion,
            SpecialSkillIdList = [.. Data.AppearanceSkillList.Select(skill => skill.Id)],
            SpecialSkillAcquisitionType = Data.LeagueData.Stage?.SkillOrder ?? default,
            WeaponAppearanceType = Data.LeagueData.Stage?.OrbTiming ?? default,
            IsPractice = isPractice,
        });
        // Not after the fade: whoever left the game meanwhile would keep the tickets for a match that the server knows.
        DataStore.Commit(() => Pay(tickets, opponent.UserId));
        Director.I.Fade.FadeOut(() =>
        {
            CommonBehaviourManager.I.ToBattleAddition();
            Director.I.Sound.ClearSound();
            Director.I.Scene.ChangeScene(SceneName.PvP, true);
        }, FadeManager.FadeTime, isMark: true);
    }

    static StandardCommonDialog Tell(int title, int body) => Dialog.OpenNoButtonDialog(Text(title), Text(body));

    /// <summary>Nothing has changed here, and the player can try again.</summary>
    static void Refuse(int code) => Dialog.OpenErrorDialog(code);

    /// <summary>The next search finds others.</summary>
    static void ReloadLobby()
    {
        // Otherwise the back key would still act while the screen fades.
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.TempData.Add<(PvpOtherUserData?, PvpTopManager.SceneType)>(TempKey.ToPvpTop, (null, PvpTopManager.SceneType.Main));
            Director.I.Scene.ChangeScene(SceneName.PvpTop, true);
        }, FadeManager.FadeTime, isMark: true);
    }

    /// <summary>Others will fight the basket with which one enters a league match. Practice leaves no trace on the server.</summary>
    void Enter(PvpMaintenanceData maintenance)
    {
        // True ends the start here, before anything is sent or paid.
        if (maintenanceFunction(maintenance))
            return;
        if (isPractice)
        {
            Start();
            return;
        }
        var own = Data.OwnUserData;
        if (own.IsDummy)
        {
            Dialog.EndLoading();
            Tell(55, 64);
            return;
        }
        // Each request waits for the success of the one before: the basket, then the player's data
        // with class and points unchanged but the present league joined, then the entry with
        // opponent and bet. A failure at any step goes to Refuse. Only Start leads on to Pay, so
        // until then the device has spent no tickets.
        PvpRestClient.UpdatePvpOwnDeck(
            () => PvpRestClient.UpdatePvpOwnData(
                own.PvpClassType, own.BattlePoint, true,
                () => PvpRestClient.EntryPvpBattle(own.PvpClassType, pvpOtherUserData!.UserId, betCount, Start, Refuse), Refuse),
            Refuse);

        void Start()
        {
            Dialog.EndLoading();
            StartPvpBattle();
        }
    }

    /// <summary>
    /// Runs inside the commit of StartPvpBattle, so that tickets, entry and history are written as
    /// one.
    /// </summary>
    void Pay(int tickets, string opponentId)
    {
        DataStore.PvpBattle.SavePreviousTicket(betCount);
        Data.Ticket.UsePvpTicket(tickets);
        DataStore.PvpBattle.SaveEntryLeague(Data.LeagueData!.UpdateToken);
        // The flag goes into the held object first, because the next call stores that object
        // whole.
        Data.UserPvpData.IsPvpEntry = true;
        Data.SavePvpInfoSaveData(Data.UserPvpData);
        DataStore.PvpBattle.DeleteOpponentList();
        DataStore.PvpBattle.AddBattleHistoryList(opponentId);
        DataStore.Mission.SaveJudgeData(isPractice ? MissionJudge.OncePlayPvpFriendBattleCount : MissionJudge.WeeklyPvpEntry, 1);
    }
}
