namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>
/// Makes opponents whom nobody plays. Each is a real account on the server, and its files lie in a slot that developers share. Whoever is
/// changed just now is the account of this game.
/// </summary>
public sealed partial class CreatePvpDummyUserManager : Component
{
    /// <summary>The first slot of a page comes after this, the start of its language and the pages of the classes below.</summary>
    public const int DammyUserDataStartIndex = 9100000;

    public const int JapaneseStartIndex = 0, EnglishStartIndex = 1000, KoreanStartIndex = 2000, TraditionalChineseStartIndex = 3000, SimplifiedChineseStartIndex = 4000;

    /// <summary>Slots of a page.</summary>
    public const int MaxListCount = 20;

    /// <summary>The slots of the page, and the tabs for its language and class.</summary>
    [Field] DummyUserDataButton[] dummyUserDataButtonList;
    [Field] Button[] pageLocalizeTypeButtonList, pageClassButtonList;

    // What happens to all slots of the page.
    [Field] Button refreshButton, dataCopyButtonButton, deckUpdateButton, prodCopyButton, loadAllDummyUserDataButton;

    // What happens to the chosen slot and to the account.
    [Field] Button uploadSaveButton, downloadButton, createNewDataButton, loadDummyUserDataButton, nameRandomButton;

    [Field] Label selectDataIdText, selectDataNameText, userIdText;
    [Field] TextField nameInputField, pvpDummyUserIdInputField;
    [Field] Button userEditButton, characterEditButton, weaponEditButton, potentialEditButton;

    /// <summary>All but the four panels.</summary>
    [Field] SceneObject saveDataChangeObject;

    [Field] UserEditManager userEditManager;
    [Field] CharacterEditManager characterEditManager;
    [Field] WeaponEditManager weaponEditManager;
    [Field] PotentialEditManager potentialEditManager;

    readonly TabooWordCheck tabooWordCheck = new();
    readonly ChooseRandomName chooseRandomName = new();
    PvpDummyUserSaveData pvpDummyUserSaveData = new();

    /// <summary>Null until somebody is logged in.</summary>
    PvpDeckData? pvpDeckData;

    DummyUserDataButton? selectData;
    PvpClass pvpClass = PvpClass.Beginner;
    LocalizeType localizeType = LocalizeType.Japanese;
    int localizeTypeStartIndex;
    IReadOnlyList<PvpDummyUserData> pvpDummyUserDataList = [];

    /// <summary>Gives rows from which opponents can be made; null where there are none.</summary>
    public static Func<IReadOnlyList<PvpDummyUserData>>? Neighbours { get; set; }

    /// <summary>The first slot of the page.</summary>
    public int CurrentIndex => DammyUserDataStartIndex + localizeTypeStartIndex + ((int)pvpClass - 1) * MaxListCount + 1;

    public int ProdCurrentIndex => CurrentIndex;

    public static IReadOnlyList<PvpDummyUserData> GetPvpDummyUserData() => Neighbours?.Invoke() ?? [];

    /// <summary>Connects all buttons and shows the first page.</summary>
    public void Initialize()
    {
        BindPanels();
        tabooWordCheck.Init();
        chooseRandomName.Init();
        nameInputField.Changed = OnNameValueChanged;
        nameInputField.Filter = ValidateInput;
        nameRandomButton.Clicked = () => nameInputField.Text = chooseRandomName.GetRandomName(nameInputField.Text, localizeType);
        uploadSaveButton.Clicked = UploadSaveData;
        downloadButton.Clicked = DownloadSaveData;
        createNewDataButton.Clicked = CreateNewData;
        BindPages();
        refreshButton.Clicked = () => UpdateList(null);
        dataCopyButtonButton.Clicked = DataCopyOtherLocalize;
        loadDummyUserDataButton.Clicked = LoadDummyUserData;
        loadAllDummyUserDataButton.Clicked = () => ToolDialogs.AskYesOrNo("選択中のクラスのデータをすべて反映しますか?", SetAllDummyUserData);
        deckUpdateButton.Clicked = UpdateDeckData;
        prodCopyButton.Clicked = CopyDammyProdUserData;
        ReloadPage(SelectFirst);
    }

    /// <summary>From now on it is the record of the account.</summary>
    public void SetDummyUserSaveData(PvpDummyUserSaveData record)
    {
        pvpDummyUserSaveData = record;
        SetNowUserDataText();
        if (record.Id == "")
            return;
        userEditButton.Object.IsActiveSelf = uploadSaveButton.Object.IsActiveSelf = true;
        userEditManager.SetData(record);
    }

    public void SetNowUserDataText()
    {
        userIdText.Text = pvpDummyUserSaveData.Id;
        nameInputField.Text = pvpDummyUserSaveData.Name;
        nameInputField.Label!.Language = Define.Localize(DataStore.User.GetLocalize());
    }

    /// <summary>Takes the loading mark down and tells what went wrong.</summary>
    public void Error(int code)
    {
        HideOverlay();
        Director.I.Dialog.OpenErrorDialog(code);
    }

    protected override void OnStarted()
    {
        pvpDummyUserDataList = GetPvpDummyUserData();
        userEditManager.Initialize(ShowMainPanel);
        characterEditManager.Initialize(ShowMainPanel);
        weaponEditManager.Initialize(ShowMainPanel);
        potentialEditManager.Initialize(ShowMainPanel);
        deckUpdateButton.Object.IsActiveSelf = true;
        prodCopyButton.Object.IsActiveSelf = false;
        string id = DataStore.User.GetId();
        if (id != "")
        {
            AccountSetup(Initialize, Error);
            SetDummyUserSaveData(new() { Id = id, Name = DataStore.User.GetUserName(), Rank = DataStore.User.GetUserRank(), CombatPoint = (int)DataStore.User.GetUserCombatPoint() });
            return;
        }
        Initialize();
        SetDummyUserSaveData(new() { Id = DummyUserDataButton.NoId, Name = DummyUserDataButton.NoName, Rank = 1 });
        foreach (var button in (Button[])[userEditButton, characterEditButton, weaponEditButton, potentialEditButton, uploadSaveButton])
            button.Object.IsActiveSelf = false;
    }

    /// <summary>Over a whole chain of calls.</summary>
    static void ShowOverlay()
    {
        Director.I.Dialog.IsLoadingManual = true;
        Director.I.Dialog.ShowLoadingDialogManual();
    }

    static void HideOverlay()
    {
        Director.I.Dialog.IsLoadingManual = false;
        Director.I.Dialog.HideLoadingDialogManual();
    }

    void ShowMainPanel() => saveDataChangeObject.IsActiveSelf = true;

    void BindPanels()
    {
        foreach (var (button, panel) in ((Button, Component)[])
            [(userEditButton, userEditManager), (characterEditButton, characterEditManager), (weaponEditButton, weaponEditManager), (potentialEditButton, potentialEditManager)])
            button.Clicked = () => (saveDataChangeObject.IsActiveSelf, panel.Object.IsActiveSelf) = (false, true);
    }
}
