/*
 * Fills one row with a trait of the hero on the sheet, and shows the conditions for opening it
 * only while it is shut.
 */
namespace Tessaron.Character.CharacterDetailLite;

using Tessaron.Engine;

/// <summary>A trait on a sheet to look at.</summary>
public sealed class MagicSkillRowLite : Component
{
    [Field] MagicSkillView skillView;
    [Field] MagicSkillOpenConditionsView conditionsView;

    int index;

    public void SetData(int index)
    {
        // Kept so that RefreshView can read the sheet again without being told the place.
        this.index = index;
        RefreshView();
    }

    public void RefreshView()
    {
        var sheet = CharacterDetailLiteManager.I;
        // One index serves both lists: OpenMagicSkills must have an entry at the trait's place in
        // MagicSkillList.
        var skill = sheet.CharacterData.MagicSkillList[index];
        skillView.SetData(sheet.SkillDataDic[skill.MagicSkill], skill);
        conditionsView.Object.IsActiveSelf = !sheet.OpenMagicSkills[index];
        if (!sheet.OpenMagicSkills[index])
            conditionsView.SetData(sheet.Lv, sheet.CharacterData, index);
    }
}
