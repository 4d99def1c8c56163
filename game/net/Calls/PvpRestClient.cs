namespace Tessaron.Network;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks the game server about leagues and fights, and calls back with records.</summary>
public static class PvpRestClient
{
    const int DeckVersion = 3;
    const string NoSuchPlayer = "40400", NoReplay = "40419";

    /// <summary>The class in which the player was in the last season.</summary>
    public static void GetPvpDefaultClass(Action<PvpClass> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpDefaultClass().Tell(reply => Enum.Parse<PvpClass>((string)reply["pvpClass"]!, ignoreCase: true), completed, onError);

    public static void GetPvpLeagueData(PvpClass classType, Action<PvpLeagueData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpLeagueData(classType).Tell(ReplyReading.ReadRecord<PvpLeagueData>, completed, onError);

    /// <param name="isPrev">For the last season.</param>
    public static void GetPvpRanking(PvpClass classType, bool isPrev, Action<PvpRankingData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpRanking(classType, isPrev).Tell(ReplyReading.ReadRecord<PvpRankingData>, completed, onError);

    /// <summary>Begins a fight. The server's time, by which both will know it, is kept for its result.</summary>
    public static void EntryPvpBattle(PvpClass classType, string opponentId, int betCnt, Action? completed, Action<int>? onError) =>
        AppRestClient.GetServerTime(time =>
        {
            // Or the match would be out of time before it begins.
            Director.I.UserCommon.PutBackClock(time);
            RestClient.PvpApi.EntryPvp(opponentId, classType, time, betCnt).Tell(() =>
            {
                Director.I.TempData.Add(TempKey.EntryPvpTime, time);
                completed?.Invoke();
            }, onError);
        }, null, false);

    public static void GetPvpDefenseLog(Action<PvpDefenseLogData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpResults().Tell(ReplyReading.ReadRecord<PvpDefenseLogData>, completed, onError);

    /// <summary>Ends the fight that was begun last.</summary>
    public static void SendPvpResult(
        PvpClass classType, string opponentId, int betCnt, PvpResultType result, PvpReplayLogData replayData, Action? completed, Action<int>? onError) =>
        RestClient.PvpApi.SendPvpResult(opponentId, result, betCnt, classType, Director.I.TempData.Get(TempKey.EntryPvpTime, 0L), GetOwnDeck(), replayData)
            .Tell(completed, onError);

    public static void GetPvpOwnData(Action<PvpOwnUserData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpOwnData().Tell(ReplyReading.ReadRecord<PvpOwnUserData>, completed, onError);

    /// <param name="isRefreshToken">Takes the player into the present season.</param>
    /// <param name="isDummyUser">For an opponent that nobody plays.</param>
    public static void UpdatePvpOwnData(
        PvpClass classType, int pvpPoint, bool isRefreshToken, Action? completed, Action<int>? onError, bool isDummyUser = false) =>
        RestClient.PvpApi.UpdatePvpOwnData(classType, pvpPoint, isRefreshToken, isDummyUser).Tell(completed, onError);

    public static void UpdatePvpOwnDeck(Action? completed, Action<int>? onError) => RestClient.PvpApi.UpdatePvpOwnDeck(GetOwnDeck()).Tell(completed, onError);

    /// <summary>Sends any deck, be it of an opponent that nobody plays.</summary>
    public static void UpdatePvpOwnDeck(
        int deckVersion,
        DeckCharacterData deckCharacterData,
        List<DeckWeaponSlot> deckWeaponSlotList,
        List<DeckPotentialBoostSlot> deckPotentialBoostSlotList,
        List<DeckAllianceBoostSlot> deckAllianceBoostSlotList,
        Action? completed,
        Action<int>? onError) =>
        RestClient.PvpApi.UpdatePvpOwnDeck(CreateDeck(deckVersion, deckCharacterData, deckWeaponSlotList, deckPotentialBoostSlotList, deckAllianceBoostSlotList))
            .Tell(completed, onError);

    /// <param name="userId">Of the attacker.</param>
    /// <param name="battleTime">When the fight began.</param>
    public static void GetPvpReplayData(string userId, long battleTime, Action<PvpReplayLogData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpReplayData(userId, battleTime).Tell(ReadReplay, completed, onError);

    /// <param name="rivalList">Who is on offer already.</param>
    /// <param name="exclusionList">Who isn't wanted among new ones.</param>
    public static void GetPvpRivalList(
        PvpClass pvpClass, List<string> rivalList, List<string> exclusionList, Action<PvpRankingData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpRivalList(pvpClass, rivalList, exclusionList).Tell(ReadRivals, completed, onError);

    public static void GetPvpFriendList(Action<PvpRankingData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpFriendRivalList().Tell(ReplyReading.ReadRecord<PvpRankingData>, completed, onError);

    public static void GetPvpOpponentUserData(string userId, Action<PvpOtherUserData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpRivalData(userId).Tell(
            reply => reply == null ? throw new NotFoundException(NoSuchPlayer) : reply.ReadRecord<PvpOtherUserData>(), completed, onError);

    public static void GetPvpMaintenance(Action<PvpMaintenanceData> completed, Action<int>? onError) =>
        RestClient.PvpApi.GetPvpMaintenance().Tell(ReplyReading.ReadRecord<PvpMaintenanceData>, completed, onError);

    static PvpDeckData GetOwnDeck() => CreateDeck(
        DeckVersion,
        DeckRestClient.GetPvpDeckCharacterData(),
        DeckRestClient.GetPvpSlotDeckWeapons(),
        DeckRestClient.GetSlotPotentialBoosts(),
        DeckRestClient.GetSlotAllianceBoosts());

    static PvpDeckData CreateDeck(
        int version, DeckCharacterData character, List<DeckWeaponSlot> weapons, List<DeckPotentialBoostSlot> potentials, List<DeckAllianceBoostSlot> alliances) =>
        new()
        {
            DeckVersion = version, DeckCharacterData = character, WeaponSlots = weapons, PotentialBoostSlots = potentials, AllianceBoostSlots = alliances,
        };

    static PvpReplayLogData ReadReplay(JsonMap reply) =>
        reply.GetValueOrDefault("replay") is string replay ? PvpReplayArchive.Unpack(replay) : throw new NotFoundException(NoReplay);

    /// <summary>Where the server finds nobody, it leaves a place without an id.</summary>
    static PvpRankingData ReadRivals(JsonMap reply)
    {
        ((List<object?>)reply["lu"]!).RemoveAll(rival => (rival as JsonMap)?.GetValueOrDefault("ui") == null);
        return reply.ReadRecord<PvpRankingData>();
    }
}
