namespace Tessaron.Battle.UI;

using Tessaron.Battle.Skill;
using Tessaron.Engine;

/// <summary>Tells in short what a boon does and how often the hero has it.</summary>
public class SkillDetailSimplicityDialog : CommonDialogNoneBackKey
{
    [Field] Label skillName, skillDetail, countText;

    public void OpenDialog(SpecialSkillData specialSkillData)
    {
        SetDetail(specialSkillData);
        OpenDialog();
    }

    public void ReOpenDialog(SpecialSkillData specialSkillData)
    {
        SetDetail(specialSkillData);
        ReOpenDialog();
    }

    void SetDetail(SpecialSkillData skill)
    {
        (skillName.Text, skillDetail.Text) = (skill.SkillName, skill.SkillDetail);
        SkillDetailUI.ShowCount(countText, skill);
    }
}
