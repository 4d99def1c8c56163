namespace Tessaron.Network;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks the game server about the player's account, and calls back with records.</summary>
public static class UserRestClient
{
    static readonly Claims<MessageData, string> claims =
        new(DataStore.Message.GetClaimedMessages, DataStore.Message.SaveClaimedMessages, message => message.Id);

    /// <summary>Those of the last list.</summary>
    static List<MessageData> messages = [];

    public static void CreateUser(string userName, Action<UserCreateData> completed, Action<int>? onError) =>
        RestClient.UserApi.CreateUser(userName).Tell(ReplyReading.ReadRecord<UserCreateData>, account =>
        {
            Director.I.Tracking.TrackEventAttribution(AttributionTrackingDefine.CreateUser);
            completed(account);
        }, onError);

    public static void SearchUser(string userId, Action<UserData> completed, Action<int>? onError) =>
        RestClient.UserApi.SearchUser(userId).Tell(ReplyReading.ReadRecord<UserData>, completed, onError);

    public static void ChangeUserName(string userName, Action? completed, Action<int>? onError) =>
        RestClient.UserApi.ChangeUserName(userName).Tell(completed, onError);

    public static void ChangeComment(string comment, Action? completed, Action<int>? onError) =>
        RestClient.UserApi.ChangeComment(comment).Tell(completed, onError);

    public static void UpdateRank(int rank, Action? completed, Action<int>? onError, bool isBackGround) =>
        RestClient.UserApi.UpdateRank(rank, isBackGround).Tell(completed, onError);

    public static void UpdateCombatPoint(int combatPoint, Action? completed, Action<int>? onError, bool isBackGround) =>
        RestClient.UserApi.UpdateCombatPoint(combatPoint, isBackGround).Tell(completed, onError);

    public static void UpdateLocalizeType(LocalizeType type, Action? completed, Action<int>? onError) =>
        RestClient.UserApi.UpdateLocalizeType(type).Tell(completed, onError);

    public static void GetMessageList(Action<List<MessageData>> completed, Action<int>? onError) =>
        RestClient.UserApi.GetMessageList().Tell(
            reply => reply.ReadList<MessageData>("mbox"), list => completed(messages = claims.AddLeftOver(DropOpened(list))), onError);

    /// <param name="items">The ids of mails from the last list.</param>
    /// <param name="completed">Whatever it saves is saved at one stroke with the end of the mails.</param>
    public static void ReceiveMessage(List<string> items, Action? completed, Action<int>? onError) =>
        claims.Claim(messages.FindAll(message => items.Contains(message.Id)), () => RestClient.UserApi.ReceiveMessage(items), () =>
        {
            DataStore.Message.AddOpenedMessages(items);
            completed?.Invoke();
        }, onError);

    public static void GetMessageCount(Action<MessageCount> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.UserApi.GetMessageCount(isBackGround).Tell(ReplyReading.ReadRecord<MessageCount>, count =>
        {
            // The server doesn't count what it has handed out, but the player may still wait for it.
            count.Count = Math.Max(count.Count, claims.CountLeftOver());
            completed(count);
        }, onError);

    /// <summary>Begins the way to another device.</summary>
    public static void CreateTransferId(Action<string> completed, Action<int>? onError) =>
        RestClient.UserApi.CreateTransferId().Tell(reply => (string)reply["tid"]!, completed, onError);

    public static void VerifyTransferId(string transferId, Action? completed, Action<int>? onError) =>
        RestClient.UserApi.VerifyTransferId(transferId).Tell(completed, onError);

    /// <summary>On the new device. Calls back with the account's password there.</summary>
    public static void MigrateData(string id, string transferId, Action<string> completed, Action<int>? onError) =>
        RestClient.UserApi.MigrateData(id, transferId).Tell(reply => (string)reply["passwd"]!, completed, onError);

    public static void CompleteMigration(string id, string transferId, Action? completed, Action<int>? onError) =>
        RestClient.UserApi.CompleteDataMigration(id, transferId).Tell(completed, onError);

    public static void CancelMigration(string id, string transferId, Action? completed, Action<int>? onError) =>
        RestClient.UserApi.CancelDataMigration(id, transferId).Tell(completed, onError);

    /// <summary>Sends a backup of all that the player has.</summary>
    public static void UploadSaveData(Action? completed, Action<int>? onError, bool isBackGround) =>
        RestClient.OnPool(DataStore.PrepareSaveData())
            .Then(saveData => RestClient.UserApi.UploadSaveData(saveData, Cryption.GetMD5Hash(saveData), isBackGround))
            .Tell(completed, onError);

    /// <summary>Fetches the last backup.</summary>
    public static void DownloadSaveData(Action<SaveData> completed, Action<int>? onError) =>
        RestClient.UserApi.DownLoadSaveData().Tell(
            reply => new SaveData { Data = reply["savedata"] as string ?? "", MD5 = ((string)reply["etag"]!).Trim('"') }, completed, onError);

    /// <summary>Tells that the free draw was used, and when.</summary>
    public static void NoticeFreeGacha(Action? completed, Action<int>? onError) =>
        RestClient.UserApi.NoticeFreeGacha(DataStore.User.GetFreeShakeTime()).Tell(completed, onError);

    /// <summary>The seconds until the next free draw; 0 when there is one, also one that was claimed and whose find was never saved.</summary>
    public static void GetFreeGachaCountDown(Action<long> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.UserApi.GetFreeGachaCountDown(isBackGround).Tell(
            reply => reply.ReadNumber("rt"), seconds => completed(DataStore.User.GetClaimedFreeShake() ? 0 : seconds), onError);

    /// <summary>A server that has lost its files offers again what the player has had. It is told so.</summary>
    static List<MessageData> DropOpened(List<MessageData> list)
    {
        var had = list.Select(message => message.Id).Intersect(DataStore.Message.GetOpenedMessages()).ToList();
        if (had.Count > 0)
            RestClient.UserApi.ReceiveMessage(had, isBackGround: true).Tell(null, code => Log.Warning($"The server offers old letters: {code}"));
        return list.FindAll(message => !had.Contains(message.Id));
    }
}
