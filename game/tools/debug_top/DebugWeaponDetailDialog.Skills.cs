/*
 * Builds the skill text that Init puts into magicSkillText. GetAllMagicSkill picks and sorts the
 * skill slots of the weapon, and Describe turns each into a name, a level and a description with
 * its numbers filled in. Both read userWeapon, weaponData and weaponSkillDataList, so Init must
 * have set these first.
 */
namespace Tessaron.DebugUtil.MainMenu.DebugWeaponDetails;

using System.Globalization;
using System.Text;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

// All traits, also those that the weapon will only have later.
public sealed partial class DebugWeaponDetailDialog
{
    const int SkillTerm = 14, OpenTerm = 18;

    public string GetAllMagicSkill()
    {
        var text = new StringBuilder(Localization.GetText(LocalizeSheet.Common, WeaponStatusPath, SkillTerm)).Append("：\n");
        // Slots whose id has no row in SkillDataDic are dropped here, which is why Describe can
        // index that dictionary directly. Slots with the same OpenLevel keep the order of the
        // list.
        var slots = weaponData.WeaponSkillList.Where(slot => Store.SkillDataDic.ContainsKey(slot.Id)).OrderBy(slot => slot.OpenLevel).ToList();
        if (slots.Count == 0)
            return text.Append(Localization.GetText(LocalizeSheet.Common, CommonPath, 0)).ToString();
        foreach (var slot in slots)
            text.Append(Describe(slot));
        return text.ToString();
    }

    string Describe(SettingsWeaponSkill slot)
    {
        // First throws when no entry has this id, so each skill in SkillDataDic also needs its
        // words in weaponSkillDataList.
        var (words, row) = (weaponSkillDataList.First(skill => skill.Id == slot.Id), Store.SkillDataDic[slot.Id]);
        // The base values hold for skill level 1, and each further level adds the rate once. With
        // Value 10, Rate 5 and SkillLevel 3, further is 2 and the number shown is 20.
        int further = slot.SkillLevel - 1;
        // In SkillDescript, {0} is the target's name and {1} to {4} are the four computed values.
        string description = string.Format(
            CultureInfo.InvariantCulture, words.SkillDescript, Localization.GetText(LocalizeSheet.Define, SkillTarPath, (int)slot.TargetWeapon),
            row.Value + row.Rate * further, row.SecondValue + row.SecondRate * further, row.ThirdValue + row.ThirdRate * further,
            row.FourthValue + row.FourthRate * further);
        string open = Localization.GetText(LocalizeSheet.Common, WeaponStatusPath, OpenTerm);
        // A skill counts as open once the weapon's level equals OpenLevel: with OpenLevel 10,
        // level 9 gives the coloured text with the opening level, and level 10 the plain one.
        return userWeapon.WeaponLevel < slot.OpenLevel
            ? string.Create(
                CultureInfo.InvariantCulture, $"<color=#6A94BA>{words.SkillName} Lv.{slot.SkillLevel} (Lv.{slot.OpenLevel}{open})\n{description}</color>\n\n")
            : string.Create(CultureInfo.InvariantCulture, $"{words.SkillName} Lv.{slot.SkillLevel} \n{description}\n\n");
    }
}
