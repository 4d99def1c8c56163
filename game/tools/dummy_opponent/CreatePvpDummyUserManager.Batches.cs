/*
 * Runs three jobs over a page of slots: copying it into other languages, sending it anew, and
 * filling it from the rows of a class. Each job gathers its work in a list; a method then handles
 * the first entry and calls itself from the completion callback until the list is empty. The
 * entries can't run side by side, because each one logs in as another account and replaces the
 * single local store and the current deck. After a full run the tool is left as the last account
 * handled.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;

// What is done with a whole page, one slot after the other. A failure ends it; what was done before stays.
public sealed partial class CreatePvpDummyUserManager
{
    const string Nothing = "データが存在しません";

    /// <summary>Copies a Japanese page into the other languages. Accounts that are there already keep their ids and names.</summary>
    public void DataCopyOtherLocalize()
    {
        // The targets are reckoned as the number of a Japanese slot plus the start of a language,
        // so from another page the sums would point elsewhere.
        if (localizeType != LocalizeType.Japanese)
            return;
        ToolDialogs.AskYesOrNo("データのコピーには大量の時間を要します。\n実行してもよろしいですか?", () =>
        {
            ShowOverlay();
            Log.Info("コピーデータ計算中");
            LoadOtherLocalizeExistData(existing => ListPage(CurrentIndex, originals =>
            {
                var copies = new OrderedDictionary<int, (PvpDummyUserSaveData Record, LocalizeType Language)>();
                LocalizationDownLoadOriginalSaveData(originals, copies);
                // Taken before the work starts, because the list shrinks on the way. Three filled
                // slots and four languages make 12 copies; after the first, 11 are left and the
                // log says 1/12.
                int count = copies.Count;
                Log.Info($"<color=#0000ff>コピーデータ {count}件</color>");
                UploadSaveData(copies, existing, () => LogProgress(count - copies.Count, count), () => EndBatch("コピー完了"), Error);
            }));
        });
    }

    /// <summary>Gives what the four pages hold by now, by the numbers of the slots.</summary>
    public void LoadOtherLocalizeExistData(Action<Dictionary<int, DebugSaveData>> callback)
    {
        var existing = new Dictionary<int, DebugSaveData>();
        // Builds one step per language and a last one that hands over the result, so the callback
        // runs after the last page has been added.
        Chain.Run([.. OtherLanguages.Select<LocalizeType, Action<Action>>(language => next => ListPage(CurrentIndex + StartOf(language), slots =>
        {
            foreach (var slot in slots)
                existing[slot.Id] = slot;
            next();
        })), _ => callback(existing)]);
    }

    public static void LocalizationDownLoadOriginalSaveData(
        IEnumerable<DebugSaveData> originalDataList, OrderedDictionary<int, (PvpDummyUserSaveData Record, LocalizeType Language)> copyDataList)
    {
        foreach (var original in originalDataList)
        {
            var record = ReadTitle(original);
            // The copies of one original share its record and deck. If a language started at 1000,
            // slot 5 would go to 1005. Add throws on a number that is there already, so the ranges
            // of the languages must not overlap.
            foreach (var language in OtherLanguages)
                copyDataList.Add(original.Id + StartOf(language), (record, language));
        }
    }

    /// <summary>Takes one copy after the other off the list.</summary>
    public void UploadSaveData(
        OrderedDictionary<int, (PvpDummyUserSaveData Record, LocalizeType Language)> copyDataList, IReadOnlyDictionary<int, DebugSaveData> existDataList,
        Action complete, Action allComplete, Action<int> onError)
    {
        if (copyDataList.Count == 0)
        {
            allComplete();
            return;
        }
        var (target, (source, language)) = copyDataList.GetAt(0);
        // Taken off before the work, so that complete already counts this copy as done.
        copyDataList.RemoveAt(0);
        // A filled target is downloaded to log in as its account, but with the source record, so
        // that TakeDeck takes the deck to be copied. Upload then gets the target's own title,
        // which keeps its id and name. An empty target gets a new account, whose id and name are
        // read from DataStore.
        if (existDataList.TryGetValue(target, out var existing))
            StartDownLoad(target, existing.MD5, source, () => Upload(ReadTitle(existing)), onError);
        else
            CreateAccount(language, () => Upload(new() { Id = DataStore.User.GetId(), Name = DataStore.User.GetUserName() }), onError);

        // Moves rank, points and memo from the source into the target's record; the deck is added
        // by StartUploadSaveData.
        void Upload(PvpDummyUserSaveData record)
        {
            (record.Rank, record.CombatPoint, record.Memo) = (source.Rank, source.CombatPoint, source.Memo);
            StartUploadSaveData(target, record, language, pvpClass, source.PvpDeckData, () =>
            {
                complete();
                UploadSaveData(copyDataList, existDataList, complete, allComplete, onError);
            }, onError);
        }
    }

    /// <summary>Sends all opponents of the page anew, as their slots have them.</summary>
    public void UpdateDeckData() => ToolDialogs.AskYesOrNo("デッキデータを更新しますか?", () =>
    {
        ShowOverlay();
        ListPage(CurrentIndex, slots =>
        {
            // DeckDataUpdate reads the first entry without looking at the count, so an empty page
            // has to be turned away here.
            if (slots.Count == 0)
                Refuse();
            else
                DeckDataUpdate(slots, () =>
                {
                    HideOverlay();
                    ToolDialogs.Note("デッキ更新完了");
                }, Error);
        });
    });

    /// <summary>
    /// Empties the list it is given, and needs at least one entry. An entry is removed after its
    /// upload, unlike in the other two jobs, so the count in the log is what is still to do.
    /// </summary>
    public void DeckDataUpdate(List<DebugSaveData> saveDataList, Action callback, Action<int> onError)
    {
        var slot = saveDataList[0];
        var record = ReadTitle(slot);
        // The download logs in as the account of the slot; the upload then sends the same record
        // and deck back into it.
        StartDownLoad(slot.Id, slot.MD5, record, () => StartUploadSaveData(slot.Id, record, localizeType, pvpClass, record.PvpDeckData, () =>
        {
            saveDataList.RemoveAt(0);
            if (saveDataList.Count == 0)
            {
                callback();
                return;
            }
            Log.Info($"<color=#00ff00>残り{saveDataList.Count}件</color>");
            DeckDataUpdate(saveDataList, callback, onError);
        }, onError), onError);
    }

    /// <summary>Makes the page what the rows of its class say.</summary>
    public void SetAllDummyUserData()
    {
        ShowOverlay();
        // A list of its own, because the batch removes rows from it while the field has to keep
        // them for the next run.
        List<PvpDummyUserData> rows = [.. pvpDummyUserDataList.Where(row => row.PvpClass == pvpClass).Take(MaxListCount)];
        if (rows.Count == 0)
        {
            Refuse();
            return;
        }
        // Puts the lowest id on the first slot of the page. With CurrentIndex 40 and ids from 21,
        // the gap is 19 and row 23 goes to slot 42.
        int gap = CurrentIndex - rows.Min(row => row.Id), count = rows.Count;
        ListPage(CurrentIndex, slots => SetAllDummyUserData(gap, slots, rows, () => LogProgress(count - rows.Count, count), () => EndBatch("反映完了"), Error));
    }

    /// <param name="indexGap">From the id of a row to the number of its slot.</param>
    public void SetAllDummyUserData(
        int indexGap, List<DebugSaveData> existSaveData, List<PvpDummyUserData> pvpDummyUserDataList, Action complete, Action allComplete, Action<int> onError)
    {
        if (pvpDummyUserDataList.Count == 0)
        {
            allComplete();
            return;
        }
        // The id is kept in a local, since Upload needs it after the row has left the list.
        int row = pvpDummyUserDataList[0].Id, target = row + indexGap;
        pvpDummyUserDataList.RemoveAt(0);
        if (existSaveData.Find(slot => slot.Id == target) is { } existing)
        {
            var record = ReadTitle(existing);
            StartDownLoad(target, existing.MD5, record, () =>
            {
                // Upload sends pvpDummyUserSaveData, so it has to be the record of this slot
                // first. In the other branch CreateAccount sets it.
                SetDummyUserSaveData(record);
                Upload();
            }, onError);
        }
        else
            CreateAccount(localizeType, Upload, onError);

        void Upload()
        {
            // Has to come before the upload, whose arguments are the record and deck that the row
            // has just been put into.
            SetDummyUserData(row);
            StartUploadSaveData(target, pvpDummyUserSaveData, localizeType, pvpClass, pvpDeckData!, () =>
            {
                complete();
                SetAllDummyUserData(indexGap, existSaveData, pvpDummyUserDataList, complete, allComplete, onError);
            }, onError);
        }
    }

    /// <summary>
    /// Relies on Japanese having the lowest value of the languages; one numbered below it would be
    /// left out.
    /// </summary>
    static IEnumerable<LocalizeType> OtherLanguages => Enum.GetValues<LocalizeType>().Where(language => language > LocalizeType.Japanese);

    /// <summary>
    /// The whole record, deck included, is kept in the title of a slot.
    /// </summary>
    static PvpDummyUserSaveData ReadTitle(DebugSaveData slot) => JsonRecord.Read<PvpDummyUserSaveData>(slot.Title);

    static void LogProgress(int done, int count) => Log.Info($"<color=#00ff00>{done}/{count}</color>");

    /// <summary>The filled slots of a page.</summary>
    static void ListPage(int first, Action<List<DebugSaveData>> callback) => DebugRestClient.UpdatePvpDummyUserDataList(
        first, MaxListCount, list => callback([.. (list ?? []).Where(slot => slot.HasData && slot.Id >= first && slot.Id < first + MaxListCount).OrderBy(slot => slot.Id)]));

    /// <summary>
    /// For callers that have already put up the overlay, which would otherwise stay over the page.
    /// </summary>
    static void Refuse()
    {
        HideOverlay();
        ToolDialogs.Note(Nothing);
    }

    /// <summary>
    /// The overlay goes first, since ReloadPage, handed to the note, puts up its own.
    /// </summary>
    void EndBatch(string text)
    {
        HideOverlay();
        ToolDialogs.Note(text, () => ReloadPage());
    }
}
