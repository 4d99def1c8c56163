/*
 * Moves save data to and from a developers' server, and keeps dummy opponents in slots on
 * SaveSlots.Shared. Server calls run through the private Tell, which reads the reply, opens a
 * dialog on failure or a null answer, and then calls back with the default value. The slot calls
 * make no request and open no dialog; they call back at once. Both kinds send or store the save
 * data with an MD5 hash of that same text.
 */
namespace Tessaron.Network;

using R3;
using Tessaron.CreatePvpDummyUser;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks the developers' own server, and calls back with records. A failure is told; whoever has read that is called back with nothing.</summary>
public static class DebugRestClient
{
    /// <summary>
    /// Of the error entry only its presence is tested, in ReadBackUp; its value isn't read.
    /// </summary>
    const string Data = "data", Error = "errCode";

    /// <summary>
    /// The save text lies one level down, at data, then savedata. If savedata is null the player is
    /// told that no backup was found; if a level is missing, reading throws and the download counts
    /// as failed.
    /// </summary>
    public static void DownloadData(int id, Action<string?>? callback) =>
        RestClient.DebugApi.DownloadData(id).Tell(reply => (string)((JsonMap)Read(reply)[Data]!)["savedata"]!, "ダウンロード失敗", callback);

    /// <summary>Sends all files of the player.</summary>
    public static void UploadData(int id, string title, Action<bool>? callback)
    {
        string saveData = DataStore.GenerateCompressSaveData();
        Upload(id, title, saveData, "アップロード失敗", callback);
    }

    /// <summary>
    /// There is no request of its own for deleting: the slot is sent an empty title and empty save
    /// data by the same upload call. The callback gets true or false as for an upload.
    /// </summary>
    public static void DeleteData(int id, Action<bool>? callback) => Upload(id, "", "", "データ削除失敗", callback);

    public static void UpdateDataList(int startIdx, Action<List<DebugSaveData>?>? callback) =>
        RestClient.DebugApi.UpdateDataList(startIdx).Tell(reply => Read(reply).ReadList<DebugSaveData>(Data), "取得失敗", callback);

    public static void SearchBackUpData(string userId, bool isDevelop, Action<List<DebugBackUpData>?>? callback) =>
        RestClient.DebugApi.SearchBackUpData(userId, GetEnvironmentName(isDevelop)).Tell(ReadBackUp<List<DebugBackUpData>>, "取得失敗", callback);

    /// <summary>
    /// Both backup calls take the name from here, so a search and the download that follows must be
    /// given the same isDevelop.
    /// </summary>
    public static string GetEnvironmentName(bool isDevelop) => isDevelop ? "dev" : "prod";

    public static void DownloadBackUpData(string id, string key, bool isDevelop, Action<DebugBackUpData?>? callback) =>
        RestClient.DebugApi.DownloadBackUpData(id, key, GetEnvironmentName(isDevelop)).Tell(ReadBackUp<DebugBackUpData>, "取得失敗", callback);

    // The slots of opponents whom nobody plays: these call back before they return, and with nothing if nobody shares any.

    public static void DownloadPvpDummyUserData(int id, Action<string?>? callback) => callback?.Invoke(SaveSlots.Shared?.Find(id)?.SaveData);

    /// <summary>Keeps the files of the player, who is the opponent just now.</summary>
    public static void UploadPvpDummyUserData(int id, PvpDummyUserSaveData data, Action<bool>? callback)
    {
        // Without shared slots nothing can be kept, so the answer starts as false and Fill is
        // skipped below.
        bool isKept = SaveSlots.Shared != null;
        try
        {
            string saveData = DataStore.GenerateCompressSaveData();
            SaveSlots.Shared?.Fill(id, JsonRecord.Write(data), saveData, Cryption.GetMD5Hash(saveData));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
            isKept = false;
        }
        // This stands outside the try, so that an IOException thrown by the callback isn't taken
        // for a failure to save.
        callback?.Invoke(isKept);
    }

    public static void UpdatePvpDummyUserDataList(int startIndex, int needCount, Action<List<DebugSaveData>?>? callback) =>
        callback?.Invoke(SaveSlots.Shared?.List(startIndex, needCount));

    /// <param name="known">Takes them up, too.</param>
    public static void UpdatePvpDummyUserDataList(int startIndex, int needCount, List<DebugSaveData> known, Action<List<DebugSaveData>?>? callback) =>
        UpdatePvpDummyUserDataList(startIndex, needCount, found =>
        {
            // The caller's own list grows and is handed back, not a copy. With 20 known and 5
            // found, callback gets the same list with 25 entries. If there are no slots, known
            // stays as it was and callback gets null.
            known.AddRange(found ?? []);
            callback?.Invoke(found == null ? null : known);
        });

    static void Upload(int id, string title, string saveData, string failure, Action<bool>? callback) =>
        RestClient.DebugApi.UploadData(id, title, saveData, Cryption.GetMD5Hash(saveData)).Tell(_ => true, failure, callback);

    /// <summary>
    /// A read that throws would not end the stream by itself in R3; OnErrorResumeAsFailure turns it
    /// into a failed end, so bad replies and failed requests share one dialog. For uploads T is
    /// bool, which is never null, so success gives true and failure gives false.
    /// </summary>
    static void Tell<T>(this Observable<WebReply> request, Func<WebReply, T?> read, string failure, Action<T?>? callback) =>
        request.Select(read).OnErrorResumeAsFailure().Subscribe(
            answer =>
            {
                if (answer == null)
                    Notice("エラー", "バックアップデータが見つかりません。", callback);
                else
                    callback?.Invoke(answer);
            },
            end =>
            {
                if (end.IsFailure)
                    Notice("通信エラー", failure, callback);
            });

    /// <summary>
    /// The callback waits for the dialog's answer, so callers go on only after the player has seen
    /// the message. The dialog opens even when callback is null.
    /// </summary>
    static void Notice<T>(string title, string body, Action<T?>? callback) =>
        Director.I.Dialog.OpenDialogObservable(title, body, "OK").Subscribe(_ => callback?.Invoke(default));

    static JsonMap Read(WebReply reply) => Json.ReadMap(reply.Text);

    /// <summary>Null for somebody without backups.</summary>
    static T? ReadBackUp<T>(WebReply reply) where T : class =>
        Read(reply) is var map && map.ContainsKey(Error) ? null : JsonRecord.Read<T>(Json.Write(map[Data]));
}
