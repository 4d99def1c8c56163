/*
 * Lets a developer put together a practice duel from drop-downs and start it. OnStarted fills the
 * lists from the league's stage table first, because a drop-down's Choice is an index into the
 * list that filled it, and then sets the handlers that keep world, stage, waves and attribute in
 * agreement. BattleStart picks the opponent by the text of the chosen option, either the player
 * himself or a neighbour asked of the server. Both ways end in SettingBattle, which leaves the
 * duel in TempData and changes the scene.
 */
namespace Tessaron.PvpTop.Debug;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Pvp;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>Begins a practice duel on any stage, against somebody of any class or against oneself.</summary>
public sealed class DebugPvpTop : Component
{
    /// <summary>
    /// BattleStart compares the chosen text with Myself, and SameClass falls through to its last
    /// branch, so neither label may read like the name of a PvpClass.
    /// </summary>
    const string SameClass = "同じクラスの対戦相手", Myself = "自分自身";

    /// <summary>The server's first neighbour. Each class has twenty of them; the one in the middle stands for it.</summary>
    const int FirstNeighbour = 100_000_001, NeighboursOfClass = 20;

    /// <summary>Whom one meets in each class.</summary>
    static readonly IReadOnlyDictionary<PvpClass, string> idList = Enum.GetValues<PvpClass>().Where(pvpClass => pvpClass != PvpClass.None).ToDictionary(
        pvpClass => pvpClass,
        pvpClass => ToolText.Write(FirstNeighbour + ((int)pvpClass - 1) * NeighboursOfClass + NeighboursOfClass / 2));

    public List<string> BackGroundList = ["BattleBG_0026", "BattleBG_0027", "BattleBG_0028", "BattleBG_0029", "BattleBG_0030", "BattleBG_0031"];
    /// <summary>
    /// The list skips 1, so index and number differ: choice 1 is map tip 2.
    /// </summary>
    public List<int> MapTipList = [0, 2, 3, 4, 5, 6, 7, 8, 9];

    [Field] DropDown worldIdDropdown, stageIdDropdown, waveIdDropdown, attributeDropdown, skillPresetIdDropdown, skillAppearanceDropdown, weaponAppearanceDropdown;
    [Field] DropDown backgroundDropdown, mapTipDropdown, classDropdown;
    [Field] CommonButton startButton;

    List<PvpStageNameData> stages = [];

    // What can be chosen, in the order of the options.
    List<int> dropDownWorldIdList = [], dropDownStageIdList = [], dropDownWaveIdList = [];
    Attribute[] dropDownAttributeList = [];
    List<PresetSpecialSkillData> presetSpecialSkillDataList = [];

    /// <summary>
    /// The opponent's user id for each class but None. A class with the enum value 1 gets 100000001
    /// + 0 * 20 + 10 = 100000011, and one with the value 2 gets 100000031.
    /// </summary>
    public static IReadOnlyDictionary<PvpClass, string> IdList => idList;

    static PvpTopDataManager Lobby => PvpTopDataManager.I;

    public IReadOnlyList<string> GetBackgroundNameList() => BackGroundList;

    public IReadOnlyList<int> GetMaptipIdList() => MapTipList;

    public void BattleStart() => Director.I.Fade.FadeOut(() =>
    {
        string opponent = classDropdown.Options[classDropdown.Choice];
        if (Enum.TryParse<PvpClass>(opponent, out var pvpClass))
            Fetch(pvpClass);
        else if (opponent == Myself)
            SettingBattle(new(
                DataStore.User.GetId(), DeckRestClient.GetPvpDeckCharacterData(), DeckRestClient.GetPvpSlotDeckWeapons(), DeckRestClient.GetSlotPotentialBoosts(),
                DeckRestClient.GetSlotAllianceBoosts()));
        else
            Fetch(Lobby.OwnUserData.PvpClassType);
    }, FadeManager.FadeTime, isMark: true);

    /// <summary>
    /// Needs a valid choice in the drop-downs and a loaded LeagueData, which is why the start
    /// button stays off until the lobby has answered.
    /// </summary>
    public void SettingBattle(PvpUserData pvpUserData)
    {
        // This stage is no row of the table: it mixes what was chosen, and its list holds just the
        // one chosen stage.
        var stage = new PvpStageNameData
        {
            Id = 1,
            WorldId = dropDownWorldIdList[worldIdDropdown.Choice],
            PictureNumber = MapTipList[mapTipDropdown.Choice],
            BackGroundName = BackGroundList[backgroundDropdown.Choice],
            Bgm = BgmDefine.PvpBattle01,
            WaveId = dropDownWaveIdList[waveIdDropdown.Choice],
            StageIdList = [dropDownStageIdList[stageIdDropdown.Choice]],
            EnemyAttribute = dropDownAttributeList[attributeDropdown.Choice],
            FirstEnemyType = Type.Random,
            SecondEnemyType = Type.Random,
        };
        // The choices for skill and weapon appearance are cast straight to their enums, so the
        // order of the labels set in OnStarted must follow the enums' values.
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData(
            stage, pvpUserData, Lobby.OwnUserData.PvpClassType, Lobby.OwnUserData.ClassOrder, Lobby.LeagueData!.ReplayVersion,
            [.. presetSpecialSkillDataList[skillPresetIdDropdown.Choice].SkillList], (SpecialSkillAcquisitionType)skillAppearanceDropdown.Choice,
            (WeaponAppearanceType)weaponAppearanceDropdown.Choice, isRematch: false, isPractice: true));
        Director.I.Scene.ChangeScene(SceneName.PvP, true);
    }

    protected override void OnStarted()
    {
        startButton.SetClick(BattleStart);
        FillLists();
        Show(worldIdDropdown, dropDownWorldIdList, id => $"ワールド{id}");
        Show(stageIdDropdown, dropDownStageIdList, id => $"ステージ{id}");
        // The format has a blank before its zeros, so wave 12 is shown as StagePvp 0012.
        Show(waveIdDropdown, dropDownWaveIdList, id => string.Format(CultureInfo.InvariantCulture, "StagePvp{0: 0000}", id));
        Show(attributeDropdown, dropDownAttributeList, attribute => attribute.ToString());
        Show(skillPresetIdDropdown, presetSpecialSkillDataList, preset => $"ID_{preset.Id}");
        skillAppearanceDropdown.SetOptions(["固定", "ランダム"]);
        weaponAppearanceDropdown.SetOptions(["コンスタンスタイプ", "短期決戦", "開幕決戦タイプ"]);
        backgroundDropdown.SetOptions(BackGroundList);
        Show(mapTipDropdown, MapTipList, id => $"MapTip {id}");
        string[] classes = [.. idList.Keys.OrderDescending().Select(pvpClass => pvpClass.ToString())];
        classDropdown.SetOptions([.. classes, SameClass, Myself]);
        // The two extra labels follow the classes, so this is the index of SameClass: with five
        // classes they take 0 to 4, SameClass 5 and Myself 6.
        classDropdown.Choice = classes.Length;
        stageIdDropdown.Changed = TakeMap;
        worldIdDropdown.Changed = TakeWorld;
        waveIdDropdown.Changed = TakeWaves;
        // Run once by hand so that the panel opens with world, waves and pictures that belong to
        // the stage shown.
        TakeMap(stageIdDropdown.Choice);
        // A duel can begin only when the player's place in the league is known.
        startButton.IsEnable = false;
        Lobby.Initialize(_ =>
        {
            Director.I.Dialog.EndLoading();
            startButton.IsEnable = Lobby.LeagueData != null;
        }, code => Director.I.Dialog.OpenErrorDialog(code), isShowDialog: true);
    }

    static void Show<T>(DropDown dropDown, IEnumerable<T> list, Func<T, string> describe) => dropDown.SetOptions(list.Select(describe));

    void FillLists()
    {
        stages = DataStore.StageName.LoadPvpMaster();
        dropDownWorldIdList = [.. stages.Select(row => row.WorldId).Distinct().Order()];
        dropDownStageIdList = [.. stages.SelectMany(row => row.StageIdList).Distinct().Order()];
        dropDownWaveIdList = [.. stages.Select(row => row.WaveId).Distinct().Order()];
        dropDownAttributeList = Enum.GetValues<Attribute>();
        presetSpecialSkillDataList = DataStore.PvpBattle.LoadMaster();
    }

    /// <summary>A map brings all that it has in the league. Then others can be chosen.</summary>
    void TakeMap(int map)
    {
        // The stage ids were gathered from these same rows, so one is found; where several rows
        // hold the stage, the first wins.
        var row = stages.Find(row => row.StageIdList.Contains(dropDownStageIdList[map]))!;
        worldIdDropdown.Choice = dropDownWorldIdList.IndexOf(row.WorldId);
        waveIdDropdown.Choice = dropDownWaveIdList.IndexOf(row.WaveId);
        TakeWaves(waveIdDropdown.Choice);
        mapTipDropdown.Choice = MapTipList.IndexOf(row.PictureNumber);
        backgroundDropdown.Choice = BackGroundList.IndexOf(row.BackGroundName);
    }

    /// <summary>Another world has other maps.</summary>
    void TakeWorld(int world)
    {
        var maps = stages.Where(row => row.WorldId == dropDownWorldIdList[world]).SelectMany(row => row.StageIdList).ToList();
        // A stage that belongs to the new world is kept; otherwise the first stage of that world's
        // first row is taken.
        if (!maps.Contains(dropDownStageIdList[stageIdDropdown.Choice]))
            stageIdDropdown.Choice = dropDownStageIdList.IndexOf(maps[0]);
    }

    /// <summary>With foes of another kind nobody would come.</summary>
    void TakeWaves(int waves) =>
        attributeDropdown.Choice = Array.IndexOf(dropDownAttributeList, DataStore.Stage.LoadPvpMaster(dropDownWaveIdList[waves])[0].EnemyAttribute);

    void Fetch(PvpClass pvpClass) => PvpRestClient.GetPvpOpponentUserData(idList[pvpClass], opponent => SettingBattle(new(opponent)), code =>
    {
        // BattleStart has already faded the screen out, so it must come back when no duel follows.
        Director.I.Fade.FadeIn(null, 0);
        Director.I.Dialog.OpenErrorDialog(code);
    });
}
