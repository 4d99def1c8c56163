/*
 * Builds the calls about the player's account, which UserRestClient wraps with callbacks and
 * records. Creating a user and the steps of Migrate go through PostWithApiKey; the rest use Post
 * and Get. Single fields of the profile share Update, which picks the field by the path. Clean
 * belongs to RestClient itself, so CooperationApi uses it for names too.
 */
namespace Tessaron.Network;

using R3;
using Tessaron.Define;
using Tessaron.Util;

public static partial class RestClient
{
    /// <summary>The player's account: profile, mail, backup and the way to another device.</summary>
    public static class UserApi
    {
        /// <summary>
        /// The first comment is a text in the language set at the moment of the call, and it is
        /// cleaned like the name.
        /// </summary>
        public static Observable<ResultData> CreateUser(string userName) => PostWithApiKey("/users/create", new()
        {
            ["name"] = Clean(userName),
            ["comment"] = Clean(Localization.GetText(LocalizeSheet.MainMenu, "FriendList", 41)),
        });

        public static Observable<ResultData> SearchUser(string userId) => Post("/users/search", new() { ["fid"] = userId });

        public static Observable<ResultData> ChangeUserName(string userName) => Update("name", Clean(userName));

        public static Observable<ResultData> ChangeComment(string comment) => Update("comment", Clean(comment));

        public static Observable<ResultData> UpdateRank(int rank, bool isBackGround) => Update("rank", rank, isBackGround);

        public static Observable<ResultData> UpdateCombatPoint(int combatPoint, bool isBackGround) => Update("cp", combatPoint, isBackGround);

        /// <summary>
        /// The cast sends the number of the enum value, so renumbering LocalizeType would change
        /// what the server is told.
        /// </summary>
        public static Observable<ResultData> UpdateLocalizeType(LocalizeType type) => Post("/users/country", new() { ["value"] = (int)type });

        public static Observable<ResultData> GetMessageList() => Unpack(Get("/users/messages/list"));

        /// <summary>
        /// UserRestClient.ReceiveMessage has Claims note the mails before this goes out, because
        /// the answer may be lost. DropOpened calls it directly, for mails the player has had
        /// already.
        /// </summary>
        public static Observable<ResultData> ReceiveMessage(List<string> items, bool isBackGround = false) =>
            Post("/users/messages/receive", new() { ["items"] = items }, isBackGround);

        public static Observable<ResultData> GetMessageCount(bool isBackGround) => Get("/users/messages/count", isBackGround);

        /// <summary>
        /// The reply carries the id as tid, and the later steps send it back under the same key.
        /// </summary>
        public static Observable<ResultData> CreateTransferId() => Post("/users/migrations/create");

        public static Observable<ResultData> VerifyTransferId(string transferId) => Post("/users/migrations/verify", new() { ["tid"] = transferId });

        public static Observable<ResultData> MigrateData(string id, string transferId) => Migrate("transfer", id, transferId);

        public static Observable<ResultData> CompleteDataMigration(string id, string transferId) => Migrate("complete", id, transferId);

        public static Observable<ResultData> CancelDataMigration(string id, string transferId) => Migrate("cancel", id, transferId);

        /// <summary>
        /// The md5 has to be that of exactly this text: UserRestClient hashes the very string that
        /// it passes in.
        /// </summary>
        public static Observable<ResultData> UploadSaveData(string savedata, string md5, bool isBackGround) =>
            Post("/users/savedata/upload", new() { ["savedata"] = savedata, ["md5"] = md5 }, isBackGround);

        public static Observable<ResultData> DownLoadSaveData() => Get("/users/savedata/download");

        public static Observable<ResultData> NoticeFreeGacha(long time) => Post("/users/freegacha", new() { ["time"] = time });

        /// <summary>
        /// Shares its path with NoticeFreeGacha: Post reports the time of a draw, Get asks how long
        /// the next one takes.
        /// </summary>
        public static Observable<ResultData> GetFreeGachaCountDown(bool isBackGround) => Get("/users/freegacha", isBackGround);

        /// <summary>
        /// The field is part of the path: Update("rank", 5) posts {"value":5} to
        /// /users/update/rank.
        /// </summary>
        static Observable<ResultData> Update(string what, object value, bool isBackGround = false) =>
            Post($"/users/update/{what}", new() { ["value"] = value }, isBackGround);

        /// <summary>
        /// The step is the end of the path, so MigrateData posts to /users/migrations/transfer. All
        /// three steps need the same pair of id and tid.
        /// </summary>
        static Observable<ResultData> Migrate(string step, string id, string transferId) =>
            PostWithApiKey($"/users/migrations/{step}", new() { ["id"] = id, ["tid"] = transferId });
    }

    /// <summary>Servers expect texts of players in one line, and escaped once before JSON escapes them.</summary>
    static string Clean(string text) => text.ConvertJsonString("");
}
