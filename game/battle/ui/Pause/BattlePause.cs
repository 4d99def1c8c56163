namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;
using Type = Tessaron.Define.Type;

/// <summary>The pause of a story or an event: also tells of the world and of what was found there, and lets the player sort the ring.</summary>
public class BattlePause : Pause
{
    const string NoBreakSpace = "\u00a0";

    [Field] Label worldNameText, worldStageCountText;
    [Field] ProgressBar worldStageGauge;

    /// <summary>How many things of each rarity were found, the usual ones first.</summary>
    [Field] List<Label> pauseTreasureChestList;

    [Field] Image attributeImage, enemyTypeImage1, enemyTypeImage2;
    [Field] Label attributeText, enemyTypeText1, enemyTypeText2;
    [Field] BattleButton helpButton;

    BattlePlayerObject playerObject = null!;
    Reference<int> nowStageCount = new();
    int maxStageCount;
    Action? gameEndCallback;
    bool isTryCounted;
    InputPause input;

    protected override string LeaveQuestion => isTryCounted ? Localization.GetText(LocalizeSheet.Battle, "Quest_Leave") : base.LeaveQuestion;
    protected override int NowLevel => playerObject.BattleLevel;

    /// <param name="isPlayTimeDisplay">Whether this stage may show a clock at all.</param>
    /// <param name="gameEndCallback">Ends the battle when the player leaves it.</param>
    public virtual void Initialize(
        BattlePlayerObject playerObject, IReadOnlyList<SpecialSkillData> specialSkillDataList, WorldData worldData, Reference<int> nowStageCount, int maxStageCount,
        bool isPlayTimeDisplay, CharacterDetailDialog characterDetailDialog, WeaponDetailDialog weaponDetailDialog, Action gameEndCallback)
    {
        (this.playerObject, this.nowStageCount, this.maxStageCount, this.gameEndCallback) = (playerObject, nowStageCount, maxStageCount, gameEndCallback);
        Initialize(
            playerObject.CharacterData, playerObject.PlayerWeaponManager.PlayerWeaponInformationList, characterDetailDialog, weaponDetailDialog, specialSkillDataList);
        if (isPlayTimeDisplay)
            OptionType = BattleOptionDialog.OptionType.All;
        helpButton.SetClick(static () => Director.I.Dialog.OpenWebView(UrlDefine.BattlePauseHelpPage));
        ShowWorld(worldData);
        isTryCounted = worldData.EventStageNameData is { } quest && IsTryCounted(quest);
    }

    public override void PauseStart()
    {
        if (Object.IsActive || !CanPause)
            return;
        base.PauseStart();
        for (int i = 0; i < pauseTreasureChestList.Count; i++)
            pauseTreasureChestList[i].Text =
                playerObject.GettingTreasureDataList.Count(treasure => (int)treasure.Rare == i + 1).ToString(CultureInfo.InvariantCulture);
        worldStageCountText.Text = string.Create(CultureInfo.InvariantCulture, $"{nowStageCount.Value}/{maxStageCount}");
        worldStageGauge.Value = (float)nowStageCount / maxStageCount;
        worldStageGauge.Jump();
    }

    /// <summary>The ring takes the order of the row.</summary>
    public override void Restart()
    {
        var ring = playerObject.PlayerWeaponManager;
        var carried = ring.PlayerWeaponInformationList.ToList();
        weaponSlotList.ForEach(static icon => icon.Settle());
        ring.WeaponSwap([.. weaponSlotList.Where(static icon => icon.Place.IsActiveSelf).OrderBy(static icon => icon.Place.SiblingIndex)
            .Select(icon => carried.IndexOf(icon.PlayerWeaponInformation))]);
        base.Restart();
    }

    public override void ReturnMainMenu()
    {
        EndAtOnce();
        gameEndCallback?.Invoke();
    }

    protected override void Connect(PauseWeaponIcon icon)
    {
        base.Connect(icon);
        icon.IsSortable = true;
        icon.battleButton.AddPointerPressEvent(() => StartRoutine(Drag(icon)));
    }

    protected override void OnDisabled() => input.End();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        gameEndCallback = null;
    }

    /// <summary>Some quests count a try as soon as it begins, unless the player has opened them for a time.</summary>
    static bool IsTryCounted(EventStageNameData quest) =>
        quest.TrackPoint == TrackPoint.Entry && DataStore.Stage.GetOpenStageList().Find(stage => stage.Id == quest.Id) is not { TryLimitCount: 0 };

    void ShowWorld(WorldData world)
    {
        worldNameText.Text = world.WorldName.Replace(" ", NoBreakSpace);
        ShowAttribute(attributeImage, attributeText, world.Attribute);
        ShowType(enemyTypeImage1, enemyTypeText1, world.EnemyType1);
        ShowType(enemyTypeImage2, enemyTypeText2, world.EnemyType2);
    }

    void ShowType(Image image, Label text, Type type)
    {
        image.Sprite = FindSprite(type);
        text.Text = Localization.GetText(LocalizeSheet.Define, "TypeList", (int)type);
    }

    /// <summary>The weapon follows the finger, and a gap in the row shows where it would go.</summary>
    IEnumerator<Wait> Drag(PauseWeaponIcon icon)
    {
        input.HoldBackKey();
        while (Input.IsPointerHeld && !Input.IsPointerReleased)
        {
            icon.CloseAnimation(Object);
            icon.Object.LocalPosition = Get<CanvasRect>()!.FromScreen(Input.PointerPosition);
            // The list has the order that the row had when the pause opened.
            if (weaponSlotList.Where(other => other != icon && other.Place.IsActiveSelf && other.Position.X > icon.Position.X)
                .MinBy(static other => other.Place.SiblingIndex) is { } next)
                icon.SetSiblingIndex(next.Place.SiblingIndex - (icon.Place.SiblingIndex < next.Place.SiblingIndex ? 1 : 0));
            else
                icon.SetAsLastSibling();
            yield return Wait.NextFrame;
        }
        Director.I.Sound.PlaySe(SeDefine.ButtonOK);
        icon.OpenAnimation();
        input.End();
    }
}
