/*
 * Turns the numbers of characters, weapons, traits and clear times into the texts that screens
 * show. The two parameter lists get their values from formulas elsewhere in Define, take names
 * from the Common sheet and write numbers through ToText. DescribeWeapon builds on the weapon list
 * and extends its first value. Numbers are written in the invariant culture or by Thousands, while
 * words come from Localization, so the language changes only the words.
 */
namespace Tessaron.Define;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Util;

public static partial class Define
{
    /// <summary>
    /// The place of the unit in "TimeList" that follows a cool time.
    /// </summary>
    const int SecondsUnit = 3;

    /// <summary>
    /// Marks a clear time that was never set.
    /// </summary>
    const float NoRecord = -1;

    /// <summary>Sets off what a value gains, among words on paper.</summary>
    public const string GainFormat = "<color=#1F7A5A>{0}</color>";

    /// <summary>What screens tell of a character, each with its name.</summary>
    /// <param name="magicSkills">The character's open skills; what they add is told apart.</param>
    public static List<(string Name, string Value)> GetDisplayCharacterParameterList(
        CharacterData character, int lv, int limit, int hpUpCount, int attackUpCount, int luckUpCount,
        List<CharacterMagicSkillData> magicSkills, List<WeaponSkillData> skillRows, List<ItemData> itemRows)
    {
        // The up counts say how many seeds were used, and ValueOfSeed says what one of them is
        // worth.
        int hp = GetCharacterHp(character, lv, limit, hpUpCount, ValueOfSeed(ItemKind.HpSeed));
        int attack = GetCharacterAttack(character, lv, limit, attackUpCount, ValueOfSeed(ItemKind.AttackSeed));
        float luck = GetCharacterLuck(character, lv, limit, luckUpCount, ValueOfSeed(ItemKind.LuckSeed));
        float move = GetCharacterMove(character, lv, limit);
        // Luck is the one value without a bonus text.
        return
        [
            (CharacterTerm("HP"), ToText(hp) + BonusText(MagicSkillType.LifeUp, hp)),
            (CharacterTerm("Attack"), ToText(attack) + BonusText(MagicSkillType.AttackUp, attack)),
            (CharacterTerm("Luck"), ToText(luck)),
            (CharacterTerm("MoveSpeed"), ToText(move) + BonusText(MagicSkillType.MoveSpeedUp, move)),
        ];

        // The number of the kind is also the id of the item's row. Without such a row a seed is
        // worth 0.
        float ValueOfSeed(ItemKind seed) => itemRows.Find(item => item.Id == (int)seed)?.BuffValue ?? 0;

        string BonusText(MagicSkillType skill, float value)
        {
            // Adds up all open skills of this kind that count for the character. Value and Rate
            // are percents and level 1 is the base: Value 5 and Rate 2 at level 3 make 9 percent,
            // so 200 gains 18. A skill without a row adds nothing.
            float bonus = 0;
            foreach (var open in magicSkills)
                if (open.MagicSkill == (int)skill && IsForCharacter(open.TargetWeapon) && skillRows.Find(row => row.Id == (int)skill) is { } row)
                    bonus += (row.Value + row.Rate * (open.MagicSkillLevel - 1)) / 100 * value;
            // The gain is cut to a whole number, so 12.9 shows as +12. Without a gain there is no
            // text at all, not even a +0.
            return bonus <= 0 ? "" : string.Format(CultureInfo.InvariantCulture, GainFormat, "+" + ToText((int)bonus));
        }
    }

    /// <summary>What screens tell of a weapon, each with its name.</summary>
    public static List<(string Name, string Value)> GetDisplayWeaponParameterList(WeaponData weapon, int lv, int limit, int digits)
    {
        // The numbers given to WeaponTerm are places in a list of the sheet, so they must follow
        // its order.
        var attack = (WeaponTerm(2), ToText(GetWeaponAttack(weapon, lv, limit, digits)));
        var shield = (WeaponTerm(7), ToText(GetWeaponShield(weapon, lv, limit, digits)));
        // Asks for at least one decimal even where the caller wants none, so that a cool time of
        // 1.5 doesn't lose its half. ToText still writes 2 as "2".
        var coolTime = (WeaponTerm(4), ToText(GetWeaponCoolTime(weapon, lv, limit, Math.Max(1, digits)))
            + Localization.GetText(LocalizeSheet.Common, "TimeList", SecondsUnit));
        // The order here is the order on screen, and DescribeWeapon relies on what comes first.
        return weapon.WeaponType switch
        {
            WeaponType.None => [],
            WeaponType.Magic => [attack, coolTime, (WeaponTerm(5), Localization.GetText(LocalizeSheet.Define, "MagicList", weapon.MagicPattern))],
            WeaponType.Boomerang => [attack],
            WeaponType.Shield => [shield, coolTime],
            _ => [attack, coolTime],
        };
    }

    /// <summary>The same for whoever reads about a weapon: its attack also says how often it strikes in a row, as in 18 ×3.</summary>
    public static List<(string Name, string Value)> DescribeWeapon(WeaponData weapon, int lv, int limit)
    {
        var values = GetDisplayWeaponParameterList(weapon, lv, limit, 0);
        // WeaponType.None gives an empty list, which has no first value to extend. For a Shield
        // the first value is that of the shield, not an attack.
        if (values.Count > 0)
            values[0] = (values[0].Name, values[0].Value + weapon.CountText);
        return values;
    }

    /// <summary>What a trait does at a level, and for whom.</summary>
    public static string GetMagicSkillDetail(WeaponSkillData skill, int level, MagicSkillTarget target)
    {
        // Level 1 shows the bare value, and each further level adds the rate once.
        int further = level - 1;
        // The description can use {0} for the target and {1} to {4} for the numbers; a higher hole
        // throws a FormatException. Value 10 with Rate 2.5 at level 3 fills its hole with 15.
        return string.Format(
            CultureInfo.InvariantCulture, skill.SkillDescript,
            string.Format(CultureInfo.InvariantCulture, GainFormat, Localization.GetText(LocalizeSheet.Define, "MagicSkillTargetList", (int)target)),
            Number(skill.Value, skill.Rate), Number(skill.SecondValue, skill.SecondRate), Number(skill.ThirdValue, skill.ThirdRate), Number(skill.FourthValue, skill.FourthRate));

        // 0.3 three times isn't quite 0.9.
        float Number(float value, float rate) => MathF.Round(value + rate * further, 4);
    }

    /// <summary>A clear time, as in 1 min 15 s 250.</summary>
    /// <param name="fontSize">Of the units; 0 for plain letters.</param>
    public static string PlayTimeRecord(float playTime, int fontSize = 0)
    {
        // An exact comparison works because -1 is a marker that is stored as such, not the result
        // of a calculation.
        if (playTime == NoRecord)
            return Localization.GetText(LocalizeSheet.Common, "No_Data", -1);
        // Each part is cut, not rounded, so seconds never reach 60 nor thousandths 1000. 75.25
        // gives 1, 15 and 250.
        int minutes = (int)(playTime / 60), seconds = (int)(playTime % 60), thousandths = (int)(playTime % 1 * 1000);
        // Seconds get a leading zero only behind minutes: 65.25 has 05 and 5.25 has 5. Thousandths
        // always have three digits, or 50 would read like 500.
        return minutes > 0
            ? string.Create(CultureInfo.InvariantCulture, $"{minutes}{Unit("M")}{seconds:00}{Unit("S")}{thousandths:000}")
            : string.Create(CultureInfo.InvariantCulture, $"{seconds}{Unit("S")}{thousandths:000}");

        string Unit(string name)
        {
            // The names "M" and "S" complete the key of the text, as in "RecordTime_M".
            string unit = Localization.GetText(LocalizeSheet.Common, "RecordTime_" + name, -1);
            return fontSize == 0 ? unit : string.Create(CultureInfo.InvariantCulture, $"<size={fontSize}>{unit}</size>");
        }
    }

    /// <summary>
    /// Skills with any other target are left out of the bonus on the character's own values.
    /// </summary>
    static bool IsForCharacter(MagicSkillTarget target) =>
        target is MagicSkillTarget.CharacterWeapon or MagicSkillTarget.All or MagicSkillTarget.Own or MagicSkillTarget.Only;

    static string CharacterTerm(string parameter) => Localization.GetText(LocalizeSheet.Common, "CharacterDetailList_" + parameter, -1);

    /// <summary>
    /// The key must be spelled as it is in the sheet, so it can't be changed here alone.
    /// </summary>
    static string WeaponTerm(int index) => Localization.GetText(LocalizeSheet.Common, "WeaponDetaliList", index);

    static string ToText(int value) => Thousands.Write(value);

    /// <summary>
    /// Seven significant digits hide the tail that float arithmetic leaves, and the invariant
    /// culture keeps the point as decimal sign.
    /// </summary>
    static string ToText(float value) => value.ToString("G7", CultureInfo.InvariantCulture);
}
