/*
 * Turns the fields of the test weapon into one line of tab-separated text. SetClipboard checks the
 * pictures, then passes each value from Cells through Write and puts the result on the clipboard.
 * The place of a cell is its only label, so a value that doesn't apply leaves an empty cell
 * instead of being left out.
 */
namespace Tessaron.CreateWeapon;

using System.Globalization;
using System.Text;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public sealed partial class CreateWeapon
{
    /// <summary>Copies the row of the weapon: cells with a tab after each.</summary>
    public void SetClipboard()
    {
        if (!HasPictures())
            return;
        Log.Info("クリップボードにコピーしました");
        var row = new StringBuilder();
        foreach (object? cell in Cells())
            row.Append(Write(cell)).Append('\t');
        GameLoop.Host.Clipboard = row.ToString();
    }

    IEnumerable<object?> Cells()
    {
        bool isMagic = weaponType == WeaponType.Magic;
        object?[] first =
        [
            level1Attack, level1MoveTime, level1AttackRange, level1AttackCount, level1AttackInterval, level1CoolTime, level1SalePrice, level1materialExperience,
        ];
        // Same order as the block for level 1, because either of them can fill the second block.
        object?[] last =
        [
            levelMaxAttack, levelMaxMoveTime, levelMaxAttackRange, levelMaxAttackCount, levelMaxAttackInterval, levelMaxCoolTime, levelMaxSalePrice, levelMaxmaterialExperience,
        ];
        // There are 36 cells before the traits and six for each trait, so two traits give 48. With
        // a maxLevel of 1 the level 1 block is written twice, and the levelMax fields are ignored.
        return
        [
            null, null, null, weaponName, remarks, NameOf("WeaponTypeList", (int)weaponType), (int)weaponType, new string('★', (int)rare), (int)rare,
            NameOf("AttributeList", (int)attribute), (int)attribute, imageTexture, iconTexture, baseExperience, .. first, .. maxLevel == 1 ? first : last, 1, maxLevel,
            isMagic ? NameOf("MagicList", (int)magicType) : null, isMagic ? (int)magicType : null, isEnemyIgnore, isWallIgnore,
            .. settingMagicSkillList.SelectMany(CellsOf),
        ];
    }

    /// <summary>
    /// A trait without a row in the table gets an empty name, and its other five cells keep their
    /// places.
    /// </summary>
    IEnumerable<object?> CellsOf(SettingsMagicSkill skill) =>
    [
        (int)skill.magicSkillType, WeaponSkillDataList.Find(row => row.Id == (int)skill.magicSkillType)?.SkillName, skill.level,
        NameOf("MagicSkillTargetList", (int)skill.magicSkillTarget), (int)skill.magicSkillTarget, skill.openLevel,
    ];

    static string NameOf(string series, int number) => Localization.GetText(LocalizeSheet.Define, series, number);

    /// <summary>
    /// Null becomes an empty cell. The invariant culture keeps the decimal point whatever the
    /// system language is, so 0.5 never turns into "0,5".
    /// </summary>
    static string Write(object? cell) => cell switch
    {
        bool isSet => isSet ? "1" : "0",
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        _ => Convert.ToString(cell, CultureInfo.InvariantCulture) ?? "",
    };
}
