/*
 * Builds the calls for league fights, from the choice of a rival to the replay. A class goes out
 * by its name through NameOf, not by its number. SendPvpResult first packs the replay on the pool
 * and posts when that is done, so the player's name, rank, combat points and league points are
 * read after the packing, not when the method is called. CompressData and DecompressData make no
 * call to the server and hand their text to PvpReplayArchive.
 */
namespace Tessaron.Network;

using R3;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

public static partial class RestClient
{
    /// <summary>The leagues: standings, opponents, fights and their replays.</summary>
    public static class PvpApi
    {
        public static Observable<ResultData> GetPvpDefaultClass() => Post("/pvp/class/show");

        /// <summary>
        /// The class has a different key from path to path: "name" here, "pc" for the ranking, the
        /// rivals and the player's own data, "league" for the entry and the result. A number
        /// without a name leaves null under the key.
        /// </summary>
        public static Observable<ResultData> GetPvpLeagueData(PvpClass pvpClass) => Post("/pvp/leagues/detail", new() { ["name"] = NameOf(pvpClass) });

        /// <param name="isPrev">For the last season.</param>
        public static Observable<ResultData> GetPvpRanking(PvpClass pvpClass, bool isPrev) =>
            Unpack(Post("/pvp/leagues/ranking", new() { ["pc"] = NameOf(pvpClass), ["isPrev"] = isPrev }));

        /// <summary>
        /// SendPvpResult sends rival, league, time and bc again under these same keys, so a change
        /// to one of them concerns both bodies.
        /// </summary>
        public static Observable<ResultData> EntryPvp(string rivalId, PvpClass pvpClass, long time, int betCnt) =>
            Post("/pvp/entry", new() { ["rival"] = rivalId, ["league"] = NameOf(pvpClass), ["time"] = time, ["bc"] = betCnt });

        /// <summary>The attacks on the player's deck.</summary>
        public static Observable<ResultData> GetPvpResults() => Unpack(Post("/pvp/results/list"));

        /// <param name="currentTime">When the fight began.</param>
        /// <param name="replayData">Nobody may change it any more.</param>
        public static Observable<ResultData> SendPvpResult(
            string rivalId, PvpResultType resultType, int betCnt, PvpClass pvpClass, long currentTime, PvpDeckData deckData, PvpReplayLogData replayData) =>
            OnPool(() => PvpReplayArchive.Pack(replayData)).Then(replay => Post("/pvp/results/send", new()
            {
                ["rival"] = rivalId,
                ["result"] = resultType,
                ["un"] = DataStore.User.GetUserName(),
                ["ur"] = DataStore.User.GetUserRank(),
                ["cm"] = DataStore.User.GetUserCombatPoint(),
                ["pp"] = DataStore.PvpBattle.GetPoint(),
                ["league"] = NameOf(pvpClass),
                ["time"] = currentTime,
                ["bc"] = betCnt,
                ["country"] = DataStore.User.GetLocalize(),
                ["deck"] = deckData,
                ["replay"] = replay,
            }));

        /// <summary>
        /// Reads from /pvp/users without a body; UpdatePvpOwnData writes through /pvp/users/update.
        /// </summary>
        public static Observable<ResultData> GetPvpOwnData() => Post("/pvp/users");

        /// <param name="isRefreshToken">Takes the player into the present season.</param>
        /// <param name="isDummyUser">For an opponent that nobody plays.</param>
        public static Observable<ResultData> UpdatePvpOwnData(PvpClass pvpClass, int pvpPoint, bool isRefreshToken, bool isDummyUser) =>
            Post("/pvp/users/update", new() { ["pc"] = NameOf(pvpClass), ["pp"] = pvpPoint, ["rf"] = isRefreshToken, ["dm"] = isDummyUser });

        /// <summary>
        /// The deck goes in as an object and becomes part of the body's JSON, as in SendPvpResult.
        /// DeckApi.SaveDeckInfo takes its deck as finished text instead.
        /// </summary>
        public static Observable<ResultData> UpdatePvpOwnDeck(PvpDeckData deckData) => Post("/pvp/deck/update", new() { ["deck"] = deckData });

        /// <summary>
        /// The replay is found by two values together, the player's id and the date.
        /// </summary>
        public static Observable<ResultData> GetPvpReplayData(string userId, long date) => Post("/pvp/replay", new() { ["id"] = userId, ["date"] = date });

        /// <param name="rivalList">Who is on offer already.</param>
        /// <param name="exclusionList">Who isn't wanted among new ones.</param>
        public static Observable<ResultData> GetPvpRivalList(PvpClass pvpClass, List<string> rivalList, List<string> exclusionList) =>
            Unpack(Post("/pvp/rivals/list", new() { ["pc"] = NameOf(pvpClass), ["list"] = rivalList, ["exc"] = exclusionList }));

        /// <summary>
        /// Takes neither a class nor the lists of GetPvpRivalList, so a caller who wants to leave
        /// somebody out has to do that with the reply.
        /// </summary>
        public static Observable<ResultData> GetPvpFriendRivalList() => Unpack(Post("/pvp/rivals/friends"));

        public static Observable<ResultData> GetPvpRivalData(string rivalId) => Post("/pvp/rivals", new() { ["rival"] = rivalId });

        public static Observable<ResultData> GetPvpMaintenance() => Post("/pvp/maintenance");

        /// <summary>
        /// Works on the caller's thread and returns at once, whereas SendPvpResult moves its
        /// packing to the pool. Long texts hold the caller up.
        /// </summary>
        public static string CompressData(string str) => PvpReplayArchive.PackText(str);

        public static string DecompressData(string commpressedData) => PvpReplayArchive.UnpackText(commpressedData);

        /// <summary>Null for a number that is no class.</summary>
        static string? NameOf(PvpClass pvpClass) => Enum.GetName(pvpClass);
    }
}
