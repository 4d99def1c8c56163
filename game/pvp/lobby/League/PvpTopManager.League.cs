namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

// The first visit after a league has ended moves the player on to the next one, perhaps in another class.
public sealed partial class PvpTopManager
{
    public static PvpClass GetUpClassType(PvpClass pvpClass) =>
        pvpClass is >= PvpClass.Beginner and < PvpClass.God ? pvpClass + 1 : pvpClass == PvpClass.God ? PvpClass.God : PvpClass.Beginner;

    public static PvpClass GetDownClassType(PvpClass pvpClass) => pvpClass is > PvpClass.Beginner and <= PvpClass.God ? pvpClass - 1 : PvpClass.Beginner;

    /// <summary>What the end of the last league makes of the player.</summary>
    public PvpClassUpDirectionType JudgeClassUp() =>
        LeagueEnd.Judge(Data.OwnUserData, Data.LeagueData!.UpdateToken, Data.PvpClassDataDictionary.GetValueOrDefault(Data.OwnUserData.PvpClassType));

    public void UpdateLeague(Action onComplete)
    {
        var (own, league) = (Data.OwnUserData, Data.LeagueData);
        // The answer of an earlier visit was lost on its way. It may have been the server that missed the question.
        if (DataStore.PvpBattle.GetJudgedLeague() is { } judged && judged.League != own.UpdateToken)
            Settle(judged.Result);
        if (league == null || league.UpdateToken == own.UpdateToken || own.IsDummy)
            Finish();
        else if (Data.UserPvpData.IsPvpEntry)
            // What the basket has won until then counts, too.
            GetDefensePoint(() => EndLeague(Finish));
        else
        {
            own.UpdateToken = league.UpdateToken;
            Finish();
        }

        void Finish()
        {
            if (Data.UserPvpData.ClassUpDirection != PvpClassUpDirectionType.None)
                Director.I.Sound.RegisterBgm(GetClassChangeBgm(Data.UserPvpData));
            onComplete();
        }
    }

    void EndLeague(Action onComplete)
    {
        var (result, newClass) = LeagueEnd.Conclude(Data.UserPvpData, Data.OwnUserData, JudgeClassUp());
        DataStore.PvpBattle.SaveJudgedLeague(new() { League = Data.OwnUserData.UpdateToken, Result = result });
        Director.I.Dialog.IsLoadingManual = true;
        Director.I.Dialog.ShowLoadingDialogManual();
        Data.UpdateOwnUserData(newClass, 0, isRefreshToken: true, () => Data.UpdateLeagueData(() =>
        {
            Director.I.Dialog.EndLoading();
            Settle(result);
            onComplete();
        }, OnError, isShowDialog: true), OnError);
    }

    /// <summary>The server has moved the player, and now it holds here, too.</summary>
    static void Settle(UserPvpData result)
    {
        var before = Data.UserPvpData;
        // A day may have begun since it was judged.
        result.IsDailyReward = before.IsDailyReward;
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            // What the end of an earlier league has brought was never shown, and nobody would remember it.
            foreach (var gift in new LeagueGifts(before, Data.PvpClassDataDictionary.GetValueOrDefault(result.BeforePvpClassType)).All)
                ItemPatternBehaviourManager.I.AddItemToUser(gift);
            Data.SavePvpInfoSaveData(result);
            DataStore.PvpBattle.DeleteJudgedLeague();
            DataStore.PvpBattle.DeleteOpponentList();
        });
    }
}
