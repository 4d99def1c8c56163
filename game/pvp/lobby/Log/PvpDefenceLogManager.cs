/*
 * Lists the attacks on the player's basket and starts their replays. OpenScene shows the panel and
 * hands the list to SetPvpOtherUserDataList, which has the scroll build its rows and fill them by
 * index from PvpOtherUserDataLogList. A click on a row comes back to OnClickReplay, which fetches
 * the record behind a fade and either leaves for the battle scene through Play or lifts the fade
 * and says why not.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Who has attacked the player's basket, with replays.</summary>
public sealed class PvpDefenceLogManager : LobbyPanel
{
    /// <summary>Of a record that was too large for the server.</summary>
    const int TooLarge = -1;

    /// <summary>With the hero who keeps watch, asleep where nobody comes.</summary>
    [Field] SceneObject noneLogMessage, guard, paper;
    [Field] List<DuelHero> ownHeroes;

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pvpSelectMatchingPlayerButtonpfb;

    Action<PvpOtherUserData>? detailButtonClickCallback;

    public IReadOnlyList<PvpOtherUserDataLog> PvpOtherUserDataLogList { get; private set; } = [];

    /// <summary>
    /// Has to run before a list is set, because the rows are given the detail callback when the
    /// scroll makes them.
    /// </summary>
    public void Initialize(Action backButtonCallback, Action<PvpOtherUserData> detailButtonClickCallback)
    {
        this.detailButtonClickCallback = detailButtonClickCallback;
        backButton.SetClick(() => Vanish(backButtonCallback));
    }

    public void OpenScene(IReadOnlyList<PvpOtherUserDataLog> pvpOtherUserDataLogList)
    {
        Appear();
        foreach (var hero in ownHeroes)
            hero.Show(DataStore.Character.GetSelectedPvpCharacterId(), []);
        SetPvpOtherUserDataList(pvpOtherUserDataLogList);
    }

    /// <summary>The same list stays where it was moved to.</summary>
    public void SetPvpOtherUserDataList(IReadOnlyList<PvpOtherUserDataLog> pvpOtherUserDataLogList)
    {
        // Compares the list object, not its contents: a newly loaded list rebuilds the scroll even
        // with equal entries, while entries added to the same object wouldn't show. IsInit lets
        // the first call through even if it brings the very list the property holds.
        if (scroll.IsInit && PvpOtherUserDataLogList == pvpOtherUserDataLogList)
            return;
        // Stored before the scroll starts, since its fill callback looks up each row here.
        PvpOtherUserDataLogList = pvpOtherUserDataLogList;
        noneLogMessage.IsActiveSelf = pvpOtherUserDataLogList.Count == 0;
        guard.IsActiveSelf = paper.IsActiveSelf = pvpOtherUserDataLogList.Count > 0;
        scroll.Init(
            pvpSelectMatchingPlayerButtonpfb, (row, index) => row.Get<PvpDefenceLog>()!.SetOtherUserDataLog(PvpOtherUserDataLogList[index]), pvpOtherUserDataLogList.Count,
            rows => rows.ForEach(row => row.Get<PvpDefenceLog>()!.Initialize(scroll.Scroll, OnClickReplay, detailButtonClickCallback!)));
    }

    /// <summary>Leaves for the match as the player would have seen it.</summary>
    public void OnClickReplay(PvpOtherUserDataLog attack)
    {
        // No result was sent for this attack, so the player is told at once, without a fade or a
        // request.
        if (attack.ResultOwn == PvpResultType.Entry)
        {
            Tell(49, 50);
            return;
        }
        // Off until the server answers; success and error each turn it on again, and a new way out
        // of here must do so, too.
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() => PvpRestClient.GetPvpReplayData(attack.UserId, attack.Date, record =>
        {
            Director.I.BackKey.SetEnabled(true);
            if (PvpReplayCheck.IsPlayable(record, PvpTopDataManager.I.LeagueData!.ReplayVersion))
                Play(record, attack);
            else
            {
                // The screen is still dark from the fade, so it is lifted in no time before the
                // dialog opens.
                Director.I.Fade.FadeIn(null, 0);
                Tell(42, record.ReplayVersion == TooLarge ? 93 : 43);
            }
        }, code =>
        {
            Director.I.Fade.FadeIn(null, 0);
            Director.I.BackKey.SetEnabled(true);
            Director.I.Dialog.OpenErrorDialog(code);
        }), FadeManager.FadeTime, isMark: true);
    }

    /// <summary>Both have the names by which the player knows them. Whether they are friends may have changed since.</summary>
    static void Play(PvpReplayLogData record, PvpOtherUserDataLog attack)
    {
        (record.OwnData.Name, record.MatchPlayerData.Name) = (attack.UserName, DataStore.User.GetUserName());
        // The record's OwnData is the attacker and its MatchPlayerData this player, which is why
        // the replay is watched from the side of MatchPlayer.
        record.OwnData.IsFriend = attack.IsFriend;
        Director.I.TempData.Add(TempKey.ToPvpReplay, (record, WatchPlayerType.MatchPlayer));
        CommonBehaviourManager.I.ToBattleAddition();
        Director.I.Sound.ClearSound();
        Director.I.Scene.ChangeScene(SceneName.PvP, true);
    }

    static void Tell(int title, int body) => Director.I.Dialog.OpenNoButtonDialog(Text(title), Text(body));

    static string Text(int term) => Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", term);
}
