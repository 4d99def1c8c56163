/*
 * Ties the panel to a climb that is already running. The base class calls Begin once the battle
 * has loaded; it finds the managers, sets up the floor, layout, visitor and speed buttons, and
 * hands hero, weapons and boons to Connect. Requests for another floor all pass through GoTo,
 * which checks them and closes the panel first. The layout chosen last is kept here, because it
 * has to be applied again whenever the panel closes.
 */
namespace Tessaron.Battle.BattleDebug;

using System.Globalization;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>The developers' panel over a climb: besides what all of them have, any speed, floor, visitor and layout of the controls.</summary>
public sealed class DebugBattleManager : DebugPanel
{
    const string StageDisplayText = "StageID : {0}\nFloorID : {1}";

    /// <summary>
    /// Begin pairs these entries with npcButtonList by position, so their order must match that of
    /// the buttons.
    /// </summary>
    static readonly Dictionary<NpcType, string> npcNames = new()
    {
        [NpcType.HelpfulCupid] = "キューピット",
        [NpcType.SkilledImmigrant] = "仙人",
        [NpcType.UnderworldMessenger] = "冥府",
        [NpcType.LuckGoddess] = "女神",
        [NpcType.WanderingMerchant] = "商人",
        [NpcType.FirstBoost] = "ファースト",
    };

    public Label gameSpeed;

    /// <summary>What can be chosen, and for each the button.</summary>
    public List<float> speeds = [];
    /// <summary>
    /// Paired with speeds by position; whatever the longer list has beyond the shorter one is not
    /// connected.
    /// </summary>
    public List<Button> speedButtons = [];

    /// <summary>One for each kind of visitor.</summary>
    public List<Button> npcButtonList = [];

    public Slider stageSlider;
    public Label selectStageText, stageText;
    public Button startStageButton, nextStageButton, backStageButton;

    public Button hideButton, jumpRightButton, jumpLeftButton, padLeftButton, padRightButton;
    public Button hideJumpRightButton, hideJumpLeftButton, fixedPadRightButton, fixedPadLeftButton;

    /// <summary>
    /// Null until Begin has run, as is worldStageManager, so the public methods that use them
    /// mustn't be called earlier.
    /// </summary>
    BattleManager battleManager = null!;
    BattleStageManager worldStageManager = null!;
    /// <summary>
    /// The layout set last. It starts as the player's stored setting, and OnClosed applies it
    /// again.
    /// </summary>
    ControllerSettingType layout;

    /// <summary>
    /// Built anew on each read, so it has the buttons that the fields hold at that moment.
    /// </summary>
    Dictionary<ControllerSettingType, Button> Layouts => new()
    {
        [ControllerSettingType.Hide] = hideButton,
        [ControllerSettingType.JumpRight] = jumpRightButton,
        [ControllerSettingType.JumpLeft] = jumpLeftButton,
        [ControllerSettingType.PadLeft] = padLeftButton,
        [ControllerSettingType.PadRight] = padRightButton,
        [ControllerSettingType.HideJumpRight] = hideJumpRightButton,
        [ControllerSettingType.HideJumpLeft] = hideJumpLeftButton,
        [ControllerSettingType.FixedPadRight] = fixedPadRightButton,
        [ControllerSettingType.FixedPadLeft] = fixedPadLeftButton,
    };

    /// <summary>Tells which floor the slider means.</summary>
    public void StageIdFloorIdUpdate() => selectStageText.Text = Describe((int)stageSlider.Value) + "\nStart";

    /// <summary>Tells the floor on which the hero is.</summary>
    public void TextUpdate()
    {
        int stage = worldStageManager.StageId;
        stageText.Text = Describe(stage);
        // Red marks a step that GoTo would refuse: forward from EndStage, or back from floor 1.
        // The buttons can still be pressed.
        nextStageButton.Tint(isRed: stage >= worldStageManager.EndStage);
        backStageButton.Tint(isRed: stage < 2);
    }

    public void SetControllerSettingType(ControllerSettingType controllerSettingType)
    {
        layout = controllerSettingType;
        var controller = battleManager.inputManager.InputPlayerController;
        controller.SetControllerSettingType(controllerSettingType);
        foreach (var (setting, button) in Layouts)
            button.Tint(isRed: setting == controllerSettingType);
        controller.SettingButton();
    }

    /// <summary>Lets somebody come to the gate of this floor, as soon as no foe is left.</summary>
    public void SetNPCType(NpcType bonusNPCType, Button button)
    {
        // Exactly the chosen button turns red, which also clears the mark of an earlier choice.
        foreach (var other in npcButtonList)
            other.Tint(isRed: other == button);
        battleManager.npcManager.Expect(bonusNPCType);
        // With foes about, nobody would come at all.
        if (!battleManager.enemyManager.IsExist())
            battleManager.npcManager.NpcAppearance();
    }

    public void SetGameSpeed(float speed)
    {
        // The speed is set under the battle's object, while SwitchDebug stops and resets time
        // under the panel's own.
        BattleUtility.I.Time.SetTimeScale(BattleUtility.I.Object, speed);
        gameSpeed.Text = string.Create(CultureInfo.InvariantCulture, $"×{speed}");
    }

    protected override void Begin()
    {
        battleManager = Scene.Find<BattleManager>()!;
        // The cast throws in a battle whose stage is of another type, so this panel belongs only
        // where floors are climbed.
        worldStageManager = (BattleStageManager)BattleUtility.I.Stage;
        BeginFloors();
        // Needs battleManager, and gives layout its first value before the panel can be closed.
        SetControllerSettingType(DataStore.Battle.GetControllerSetting());
        foreach (var (setting, button) in Layouts)
            button.Clicked = () => SetControllerSettingType(setting);
        foreach (var (button, (person, name)) in npcButtonList.Zip(npcNames))
        {
            button.Object.GetBelow<Label>()!.Text = name;
            button.Clicked = () => SetNPCType(person, button);
        }
        foreach (var (button, speed) in speedButtons.Zip(speeds))
            button.Clicked = () => SetGameSpeed(speed);
        var boons = battleManager.SpecialSkillManager;
        // Both boon lists go into the pool, so the small ones get buttons too, though SkillAllGet
        // passes over them.
        Connect(battleManager.PlayerObject, battleManager.PlayerWeaponDeckManager, boons, boons.SpecialSkillDataList.Concat(boons.SubSpecialSkillDataList));
    }

    /// <summary>A battle that goes on takes the player's own setting again.</summary>
    protected override void OnClosed() => SetControllerSettingType(layout);

    void BeginFloors()
    {
        (stageSlider.Least, stageSlider.Most, stageSlider.Value) = (1, worldStageManager.EndStage, 1);
        // Attached after the slider has its first value, so the text needs the direct call that
        // follows. Fractions are cut off: 3.9 means floor 3.
        stageSlider.Changed = _ => StageIdFloorIdUpdate();
        StageIdFloorIdUpdate();
        TextUpdate();
        // StageId may change without this panel, so the text is renewed after each floor load.
        worldStageManager.EndStageLoadCallback += TextUpdate;
        startStageButton.Clicked = () => GoTo((int)stageSlider.Value);
        // StageId is read at the press, not now, so the step starts from the floor reached by
        // then.
        nextStageButton.Clicked = () => GoTo(worldStageManager.StageId + 1);
        backStageButton.Clicked = () => GoTo(worldStageManager.StageId - 1);
    }

    void GoTo(int stage)
    {
        // Floors run from 1 to EndStage. Pressing back on floor 1 asks for 0 and ends here, with
        // the panel still open.
        if (stage < 1 || stage > worldStageManager.EndStage || !battleManager.IsPlayBattle || worldStageManager.IsFloorLoading)
            return;
        // The buttons are pressed while the panel is open, so this closes it: time runs again and
        // the layout is restored before the hero moves.
        SwitchDebug();
        battleManager.GoToFloor(stage);
    }

    /// <summary>
    /// Floors count from 1 but the list from 0, so floor 1 reads entry 0. The argument must be from
    /// 1 to the length of the list.
    /// </summary>
    string Describe(int stage) =>
        string.Format(CultureInfo.InvariantCulture, StageDisplayText, stage, worldStageManager.FloorDataList[stage - 1].FloorId);
}
