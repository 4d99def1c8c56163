/*
 * Asks for rivals, friends, attacks and rankings through PvpRestClient and passes the answers to
 * the panels. The Load methods fill a panel without showing it; their Open partners load, call
 * onComplete and then open the panel with the list it now holds. OpenRanking has no such half and
 * opens its panel straight from the answer. Errors go through TellError with onError, except for
 * friends, where a failure counts as an empty list. For rivals, the stored opponent, history and
 * exclude lists shape the next request.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Network;

// Fetches the people whom the screens show, and remembers which rivals were offered.
public sealed partial class PvpTopManager
{
    /// <summary>The same ones come again until a match begins or a league ends.</summary>
    public void LoadChooseMatchingPlayer(Action onComplete, Action onError)
    {
        var offered = DataStore.PvpBattle.GetOpponentList();
        var exclusion = DataStore.PvpBattle.GetBattleHistoryList();
        // Ids offered earlier are left out only in a new search. Offered ids also go on the
        // exclude list below, so adding it while an offer stands would shut out the very rivals
        // asked for again.
        if (offered.Count == 0)
            exclusion.AddRange(DataStore.PvpBattle.GetExcludeList());
        PvpRestClient.GetPvpRivalList(Data.OwnUserData.PvpClassType, offered, exclusion, ranking =>
        {
            if (ranking.ListUser.Count == 0)
            {
                TellNobody(onError);
                return;
            }
            // All ids are kept, even those of rivals past the third, whom the panel doesn't show.
            List<string> ids = [.. ranking.ListUser.Select(player => player.UserId)];
            DataStore.Commit(() =>
            {
                DataStore.PvpBattle.SaveOpponentList(ids);
                DataStore.PvpBattle.AddExcludeList(ids);
            });
            // The panel shows the first three, so this order decides who is seen: most points
            // first, then UserRank, then CombatPoint. Of two rivals with 1200 points, the one with
            // the higher UserRank goes ahead.
            chooseMatchingPlayerManager.SetPvpOtherUserDataList([.. ranking.ListUser
                .OrderByDescending(player => player.BattlePoint).ThenByDescending(player => player.UserRank).ThenByDescending(player => player.CombatPoint)]);
            onComplete();
        }, code => TellError(code, onError));
    }

    public void OpenChooseMatchingPlayer(Action onComplete, Action onError) => LoadChooseMatchingPlayer(() =>
    {
        onComplete();
        chooseMatchingPlayerManager.OpenScene(chooseMatchingPlayerManager.PvpOtherUserDataList);
    }, onError);

    /// <summary>Friends who can't be reached look like none.</summary>
    public void LoadChooseMathcingFriends(Action callback) => PvpRestClient.GetPvpFriendList(friends => TakeFriends(friends.ListUser, callback), _ => TakeFriends([], callback));

    public void OpenChooseMathcingFriends(Action onComplete) => LoadChooseMathcingFriends(() =>
    {
        onComplete();
        // The panel gets its own list object back, so it returns early and the scroll isn't built
        // a second time.
        chooseMathcingFriendsManager.OpenScene(chooseMathcingFriendsManager.PvpOtherUserDataList);
    });

    public void LoadDefenseLog(Action onComplete, Action onError) => PvpRestClient.GetPvpDefenseLog(log =>
    {
        pvpDefenceLogManager.SetPvpOtherUserDataList([.. log.UserList.OrderByDescending(attack => attack.UpdateDate)]);
        onComplete();
        // Reached only when the log has come, so a failed request doesn't count for the mission.
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceCheckPvpDefenceCount, 1);
    }, code => TellError(code, onError));

    public void OpenDefenseLog(Action onComplete, Action onError) => LoadDefenseLog(() =>
    {
        onComplete();
        pvpDefenceLogManager.OpenScene(pvpDefenceLogManager.PvpOtherUserDataLogList);
    }, onError);

    public void OpenRanking(PvpClass classType, bool isLast, Action onComplete, Action onError) => PvpRestClient.GetPvpRanking(classType, isLast, ranking =>
    {
        onComplete();
        pvpRankingManager.OpenScene(PvpRankingManager.Order(ranking), classType, isLast, isLast);
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceCheckPvpRankingCount, 1);
    }, code => TellError(code, onError));

    /// <summary>That of the class in which the player was then.</summary>
    public void OpenLastRanking(Action onComplete, Action onError) =>
        PvpRestClient.GetPvpDefaultClass(classType => OpenRanking(classType, true, onComplete, onError), code => TellError(code, onError));

    void TakeFriends(List<PvpOtherUserData> friends, Action callback)
    {
        chooseMathcingFriendsManager.SetPvpOtherUserDataList(friends);
        callback();
    }

    /// <summary>The next search begins afresh.</summary>
    static void TellNobody(Action closed)
    {
        // With no opponent list the next load counts as a new search and leaves out the excluded
        // ids; with no history, earlier opponents are no longer held back by it. Both go in one
        // commit, since they shape the same request.
        DataStore.Commit(() =>
        {
            DataStore.PvpBattle.DeleteOpponentList();
            DataStore.PvpBattle.DeleteBattleHistoryList();
        });
        Uncover();
        Tell(24, Text(23), closed);
    }
}
