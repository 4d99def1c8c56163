/*
 * Fills one row with a league boon: its icon, its name and a description with the boon's numbers
 * put in.
 */
namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A boon of the league, and what it does.</summary>
public sealed class SpecialSkillDetailContent : Component
{
    [Field] Image skillImage;
    [Field] Label skillName, skillDetail;

    readonly LatePicture picture = new();

    public void SetData(SpecialSkillData specialSkillData)
    {
        var resources = Director.I.Resource;
        picture.Show(specialSkillData.IconName, skillImage, null, resources.LoadSpecialSkill, resources.GetSpecialSkill);
        skillName.Text = specialSkillData.SkillName;
        // The description is a format string: "+{0}%" with a FirstValue of 15 reads "+15%". The
        // invariant culture keeps the decimal point the same on every device.
        skillDetail.Text = string.Format(
            CultureInfo.InvariantCulture, specialSkillData.SkillDescript, specialSkillData.FirstValue, specialSkillData.SecondValue, specialSkillData.ThirdValue,
            specialSkillData.FourthValue);
    }
}
