namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>All about the hero of the battle: his values, what the battle has added to them, his traits and his knacks.</summary>
public sealed class CharacterDetailDialog : CommonDialog
{
    [Field] CharacterHead head;

    /// <summary>HP, attack, luck and speed.</summary>
    [Field] ParameterList characterParameterContentList;

    // Of each the first one is the pattern for all others.
    [Field] List<Number> characterSpecialSkillLevelList;
    [Field] List<MagicSkillDetailContent> magicSkillDetailContentList;
    [Field] List<TechnicalAttackDetailContent> technicalAttackDetailContentList;

    /// <summary>Says that the hero has no trait yet.</summary>
    [Field] SceneObject noneSkillTips;

    /// <summary>One tab is always on: traits or knacks.</summary>
    [Field] Toggle magicSkillButton, technicalAttackButton;
    [Field] ScrollView magicSkillScroll, technicalAttackScroll;

    /// <summary>What the levels of this battle have added; gone as long as they haven't.</summary>
    [Field] SceneObject battleLevelStatusGroup, hitPointStatusGroup, attackStatusGroup;
    [Field] Number battleLevelNumber;
    [Field] Label hitPointStatusText, attackStatusText;

    PlayerObject playerObject = null!;

    /// <summary>Once a battle.</summary>
    public void Initialize(PlayerObject playerObject)
    {
        this.playerObject = playerObject;
        var character = playerObject.CharacterData;
        head.SetData(character.Data, character.Attribute, character.Level, character.OverLimit);
        characterSpecialSkillLevelList.Show(character.SpecialSkillLvList, static (number, level) => number.SetNumber(level, NumberStandard.Center));
        SetCharacterParameter(
            character.Level, character.OverLimit, character.Data, character.UpCountHp, character.UpCountAttack, character.UpCountLuck, character.CharacterMagicSkillDataList);
        magicSkillDetailContentList.Show(
            [.. character.CharacterMagicSkillDataList.Where(skill => BattleUtility.I.GetMagicSkillData((MagicSkillType)skill.MagicSkill) != null)],
            static (row, skill) => row.SetCharacterMagicSkill(skill, BattleUtility.I.GetMagicSkillData((MagicSkillType)skill.MagicSkill)!));
        technicalAttackDetailContentList.Show(character.TechnicalAttackDataList, static (row, knack) => row.SetCharacterTechnicalAttack(knack));
        noneSkillTips.IsActiveSelf = character.CharacterMagicSkillDataList.Count == 0;
        magicSkillScroll.Changed = technicalAttackScroll.Changed = Director.I.Sound.ScrollOnValueChanged;
        technicalAttackButton.Changed = SetSwitchGroup;
    }

    public override void OpenDialog()
    {
        battleLevelNumber.SetNumber(playerObject.BattleLevel);
        int hitPoints = GainOf(playerObject.MaxHitPoint), attack = GainOf(playerObject.Attack);
        ShowGain(hitPointStatusGroup, hitPointStatusText, 0, hitPoints);
        ShowGain(attackStatusGroup, attackStatusText, 4, attack);
        battleLevelStatusGroup.IsActiveSelf = hitPoints > 0 || attack > 0;
        magicSkillScroll.VerticalPosition = technicalAttackScroll.VerticalPosition = 1;
        magicSkillButton.IsOn = true;
        SetSwitchGroup(false);
        base.OpenDialog();
    }

    public void SetCharacterParameter(
        int level, int overLimit, CharacterData characterData, int hitPointUpCount, int attackUpCount, int luckUpCount, IReadOnlyList<CharacterMagicSkillData> characterMagicSkillDataList) =>
        characterParameterContentList.Show(Define.GetDisplayCharacterParameterList(
            characterData, level, overLimit, hitPointUpCount, attackUpCount, luckUpCount,
            [.. characterMagicSkillDataList], [.. BattleUtility.I.MagicSkillDataList], [.. BattleUtility.I.ItemDataList]));

    public float GetMoveSpeedParameter(int level, int overLimit, CharacterData characterData) => Define.GetCharacterMove(characterData, level, overLimit);

    /// <param name="isTechnicalAttack">Whether knacks are shown, and not traits.</param>
    public void SetSwitchGroup(bool isTechnicalAttack)
    {
        magicSkillScroll.Object.IsActiveSelf = !isTechnicalAttack;
        technicalAttackScroll.Object.IsActiveSelf = isTechnicalAttack;
    }

    /// <summary>How much of it the levels of the battle have brought.</summary>
    int GainOf(float value) => (int)MathF.Round(value - value / playerObject.RateByBattleLevel);

    static void ShowGain(SceneObject group, Label label, int term, int gain)
    {
        group.IsActiveSelf = gain > 0;
        label.Text = $"{Localization.GetText(LocalizeSheet.Common, "CharacterStatusList", term)} {Thousands.WriteGain(gain)}";
    }
}
