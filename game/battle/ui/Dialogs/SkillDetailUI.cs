namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a skill does, as a part of the panels that offer some.</summary>
public sealed class SkillDetailUI : Component
{
    static readonly Color noneColor = new(0.78f, 0.78f, 0.78f);
    static readonly Color countColor = new ByteColor(255, 235, 4);

    [Field] Label nameText, countText;

    /// <summary>Missing where the panel tells it elsewhere.</summary>
    [Field] Label? detailText;

    /// <summary>Where a name alone might be taken for something else.</summary>
    [Field] Image? boonIcon;

    public void SetSkillData(SkillData skill)
    {
        nameText.Text = skill is MagicSkillData { Level: var level } ? string.Create(CultureInfo.InvariantCulture, $"{skill.SkillName} Lv.{level}") : skill.SkillName;
        if (detailText.IsAlive())
            detailText.Text = skill.SkillDetail;
        countText.Object.IsActiveSelf = skill is SpecialSkillData;
        if (skill is not SpecialSkillData boon)
            return;
        ShowCount(countText, boon);
        if (boonIcon.IsAlive())
            boonIcon.Sprite = boon.IconSprite;
    }

    /// <summary>How often the hero has it.</summary>
    internal static void ShowCount(Label label, SpecialSkillData skill)
    {
        int count = skill is BattleSpecialSkillData { TotalGettingCount: var total } ? total : skill.GettingCount;
        label.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", 2), count);
        label.Color = count < 1 ? noneColor : countColor;
    }
}
