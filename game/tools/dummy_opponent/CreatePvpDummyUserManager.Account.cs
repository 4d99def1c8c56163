/*
 * Creates dummy accounts, sends their profile and deck to the server, and moves them into and out
 * of the debug slots. The work runs through callbacks: a step starts when the call before it
 * reports completion. Logging in ends in TakeDeck, by way of AccountSetup with the server's deck
 * or DummyAccountSetup with a record's, and TakeDeck makes that deck the current one and shows it
 * in the three editors. StartUploadSaveData and StartDownLoad do the transfers, for the dialogs
 * here as well as for the batches. DataStore holds one account at a time, so two of these runs
 * must not overlap.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;
using Tessaron.Util;

// The account: made, sent, kept in a slot and taken out again.
public sealed partial class CreatePvpDummyUserManager
{
    /// <summary>
    /// Counted as Shift_JIS bytes by OnNameValueChanged, not as characters.
    /// </summary>
    public const int MaxNameByte = 24;

    /// <summary>By it the game knows that there is nobody behind a deck.</summary>
    public const int DummyUserDeckVersion = -1;

    /// <summary>
    /// The code passed to onError for failures that are noticed here: a slot that was not kept, or
    /// a download that could not be written over the local data.
    /// </summary>
    const int Damaged = 0;

    /// <summary>Four of each kind of twigs.</summary>
    static readonly int[] defaultWeapons = [100003, 100008, 100002, 100007, 100001];

    // What an account gets that has nobody and nothing.
    public static DeckCharacterData DefaultCharacterData => new() { Id = 101, Level = 1 };

    /// <summary>
    /// Places 0 to 3 get the first id, 4 to 7 the second, and 16 to 19 the fifth. Five ids reach
    /// for 20 places, so a larger MaxListCount needs more ids, or the index runs out of the array.
    /// Each read builds a new list, so decks don't share their slots.
    /// </summary>
    public static List<DeckWeaponSlot> DefaultDeckWeaponSlotList =>
        [.. Enumerable.Range(0, MaxListCount).Select(place => new DeckWeaponSlot { SlotIndex = place, WeaponId = defaultWeapons[place / 4], WeaponLevel = 1 })];

    public static void DeleteSaveData()
    {
        ToolAccount.Leave();
        DataStore.DeleteUserAllFiles();
    }

    /// <summary>Logs in, and takes the deck that the server has.</summary>
    public void AccountSetup(Action? callback, Action<int> onError) => AppRestClient.Login(() => GetPvpOwnData(callback, onError), onError);

    /// <summary>
    /// Expects to be logged in already; AccountSetup is the same with the login in front.
    /// </summary>
    public void GetPvpOwnData(Action? callback, Action<int> onError) => PvpRestClient.GetPvpOwnData(own => TakeDeck(own.DeckData, callback), onError);

    /// <summary>Logs in, and takes the deck of a record.</summary>
    public void DummyAccountSetup(PvpDummyUserSaveData record, Action? callback, Action<int> onError) =>
        AppRestClient.Login(() => TakeDeck(record.PvpDeckData, callback), onError);

    /// <summary>Makes a new account, with a name in this language, and goes on as it.</summary>
    public void CreateAccount(LocalizeType localizeType, Action? callback, Action<int> onError)
    {
        string name = chooseRandomName.GetRandomName("", localizeType), comment = Localization.GetText(LocalizeSheet.MainMenu, "FriendList", 41);
        UserRestClient.CreateUser(name, account =>
        {
            // Login is given neither id nor password, so the new ones have to be in DataStore
            // before the chain begins with it.
            DataStore.Commit(() =>
            {
                DataStore.User.SetId(account.Id);
                DataStore.User.SetPassWord(account.Password);
                DataStore.UserIdBackUp.SaveId(account.Id);
            });
            Chain.Run(
                next => AccountSetup(next, onError),
                next => UpdateUserData(name, 1, 0, localizeType, next),
                next => UserRestClient.ChangeComment(comment, next, onError),
                next =>
                {
                    DataStore.User.SetUserComment(comment);
                    // The deck is there by now, because AccountSetup in the first step goes
                    // through TakeDeck, which sets pvpDeckData before it calls on.
                    SendBasket(pvpDeckData!, next, onError);
                },
                next => FriendRestClient.InitializeFriend(next, onError),
                _ =>
                {
                    // Holds the same name and rank that UpdateUserData has sent above, so the
                    // record agrees with the server.
                    SetDummyUserSaveData(new() { Id = account.Id, Name = name, Rank = 1 });
                    callback?.Invoke();
                });
        }, null);
    }

    /// <summary>
    /// Each value goes into DataStore.User in the step after its request, once the server has
    /// answered, so a request that fails leaves the local value as it was. There is no onError to
    /// pass: failures go to Error.
    /// </summary>
    public void UpdateUserData(string name, int rank, int combatPoint, LocalizeType localizeType, Action? callback) => Chain.Run(
        next => UserRestClient.ChangeUserName(name, next, Error),
        next =>
        {
            DataStore.User.SetUserName(name);
            UserRestClient.UpdateRank(rank, next, Error, isBackGround: false);
        },
        next =>
        {
            DataStore.User.SetUserRank(rank);
            UserRestClient.UpdateCombatPoint(combatPoint, next, Error, isBackGround: false);
        },
        next =>
        {
            DataStore.User.SetUserCombatPoint(combatPoint);
            UserRestClient.UpdateLocalizeType(localizeType, next, Error);
        },
        _ =>
        {
            DataStore.User.SetLocalize(localizeType);
            callback?.Invoke();
        });

    /// <summary>Keeps the account in the chosen slot.</summary>
    public void UploadSaveData()
    {
        if (selectData == null)
            return;
        string name = nameInputField.Text;
        (pvpDummyUserSaveData.Id, pvpDummyUserSaveData.Name) = (DataStore.User.GetId(), name);
        if (name == "" || tabooWordCheck.IsMatch(name))
        {
            ToolDialogs.Tell("使ってはいけないユーザー名が設定されています。");
            return;
        }
        ToolDialogs.AskYesOrNo($"「{TextRules.Plain(name)}」をUPしますか？", () =>
        {
            ShowOverlay();
            StartUploadSaveData(selectData.Index, pvpDummyUserSaveData, localizeType, pvpClass, pvpDeckData!, () =>
            {
                HideOverlay();
                ToolDialogs.Tell("アップロード完了", () => UpdateList(null));
            }, Error);
        });
    }

    /// <summary>Tells the server all about the account that is logged in, then keeps it in a slot.</summary>
    public void StartUploadSaveData(
        int index, PvpDummyUserSaveData record, LocalizeType localizeType, PvpClass pvpClass, PvpDeckData pvpDeckData, Action complete, Action<int> onError) => Chain.Run(
        next => UpdateUserData(record.Name, record.Rank, record.CombatPoint, localizeType, next),
        next => SendBasket(pvpDeckData, next, onError),
        next => PvpRestClient.UpdatePvpOwnData(pvpClass, 0, isRefreshToken: false, next, onError, isDummyUser: true),
        next => PvpRestClient.UpdatePvpOwnDeck(
            DummyUserDeckVersion, pvpDeckData.DeckCharacterData, pvpDeckData.WeaponSlots, pvpDeckData.PotentialBoostSlots, pvpDeckData.AllianceBoostSlots, next, onError),
        _ =>
        {
            // DummyAccountSetup takes the deck out of a record, so the deck just sent has to be in
            // this one before it is uploaded.
            record.PvpDeckData = pvpDeckData;
            DebugRestClient.UploadPvpDummyUserData(index, record, isKept =>
            {
                if (!isKept)
                {
                    onError(Damaged);
                    return;
                }
                Log.Info("セーブデータのアップロード完了");
                complete();
            });
        });

    /// <summary>Goes on as the account of the chosen slot.</summary>
    public void DownloadSaveData()
    {
        if (selectData == null)
            return;
        // Both parts are needed: the record for the name and the deck, the slot for the MD5 that
        // goes with the download.
        if (selectData is not { PvpDummyUserSaveData: { } record, DebugSaveData: { } slot })
        {
            ToolDialogs.Note("データが存在しません。");
            return;
        }
        ToolDialogs.AskYesOrNo($"「{TextRules.Plain(record.Name)}」 をDLしますか？", () =>
        {
            ShowOverlay();
            StartDownLoad(selectData.Index, slot.MD5, record, () =>
            {
                HideOverlay();
                // The download itself replaces only the deck, through TakeDeck. Rank, points and
                // the rest of the record become current here.
                SetDummyUserSaveData(record);
                ToolDialogs.Tell("データ切り替え完了");
            }, Error);
        });
    }

    public void StartDownLoad(int index, string md5, PvpDummyUserSaveData record, Action callback, Action<int> onError) =>
        DebugRestClient.DownloadPvpDummyUserData(index, saveData =>
        {
            // Checked before Leave, so a missing or refused download ends here without leaving the
            // account that is logged in.
            if (saveData == null || !DataStore.TryOverWrite(saveData, md5))
            {
                Log.Error("セーブデータの上書きに失敗しました。");
                onError(Damaged);
                return;
            }
            // The local data is the downloaded account's by now. The old session has to end before
            // the login that follows, which goes on as the new account.
            ToolAccount.Leave();
            DummyAccountSetup(record, () =>
            {
                Log.Info("セーブデータの上書きに成功しました。");
                callback();
            }, onError);
        });

    /// <summary>A name has one line, and no more than the server takes.</summary>
    public void OnNameValueChanged(string value)
    {
        string name = value.Replace("\r", "").Replace("\n", "");
        // Cuts from the end, one character at a time. Kanji take two bytes in Shift_JIS, so 13 of
        // them make 26 and the last one is dropped to reach 24.
        while (TextRules.ShiftJisLength(name) > MaxNameByte)
            name = name[..^1];
        nameInputField.Text = name;
    }

    /// <summary>Nothing that takes two characters, such as most emoji.</summary>
    public static char ValidateInput(string text, int charIndex, char addedChar) => char.IsSurrogate(addedChar) ? '\0' : addedChar;

    /// <summary>
    /// Of the hero, this carries the id and the level. The limit count, seeds and traits go with
    /// the whole DeckCharacterData in UpdatePvpOwnDeck.
    /// </summary>
    static void SendBasket(PvpDeckData deck, Action? completed, Action<int> onError) => DeckRestClient.SavePvpDummyDeckInfo(
        deck.CharacterId, deck.CharacterLevel, deck.WeaponSlots, deck.PotentialBoostSlots, deck.AllianceBoostSlots, completed, onError, isBackGround: false);

    /// <summary>Without a question: the account belongs to this tool.</summary>
    void CreateNewData()
    {
        // The local files go first, so that the new account is written into an empty store.
        DeleteSaveData();
        ShowOverlay();
        CreateAccount(localizeType, () =>
        {
            HideOverlay();
            SetNowUserDataText();
            ToolDialogs.Note("アカウント作成完了");
        }, Error);
    }

    /// <summary>
    /// Fills gaps in the deck it is given, not in a copy. When the deck comes from a record, the
    /// record has the defaults too, and a later upload sends them.
    /// </summary>
    void TakeDeck(PvpDeckData deck, Action? callback)
    {
        pvpDeckData = deck;
        if (deck.DeckCharacterData.Id == 0)
            deck.DeckCharacterData = DefaultCharacterData;
        if (deck.WeaponSlots.Count == 0)
            deck.WeaponSlots = DefaultDeckWeaponSlotList;
        deck.DeckVersion = DummyUserDeckVersion;
        // The editors can be opened from here on, as there is now a deck for them to change.
        characterEditButton.Object.IsActiveSelf = weaponEditButton.Object.IsActiveSelf = potentialEditButton.Object.IsActiveSelf = true;
        ShowDeck(deck);
        callback?.Invoke();
    }

    /// <summary>
    /// The editors keep the deck they are given, so this has to run again whenever pvpDeckData is
    /// replaced.
    /// </summary>
    void ShowDeck(PvpDeckData deck)
    {
        characterEditManager.SetData(deck);
        weaponEditManager.SetData(deck);
        potentialEditManager.SetData(deck);
    }
}
