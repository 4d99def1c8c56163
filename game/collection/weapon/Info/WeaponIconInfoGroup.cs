/*
 * Fills a compact weapon panel. SetWeaponData takes level and limit breaks from an owned weapon,
 * lets SetWeaponDataBase fill in the rest, and then ties both buttons to that weapon.
 * SetWeaponDataBase also works alone, from a row and plain numbers, but leaves the buttons as they
 * were.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A weapon with its values and skills in little room.</summary>
public class WeaponIconInfoGroup : Component
{
    /// <summary>Between the skills: many of them overlap more.</summary>
    public static readonly int DefaultSpacing = -9, OptimumSpacing = -4;

    /// <summary>So many skills count as few.</summary>
    public static readonly int RowCount = 9;

    [Field] protected Label nameText;
    [Field] protected Image attrabuteImage;
    [Field] protected WeaponStatusGroup statusGroup;
    [Field] protected List<MagicSkillIcon> magicSkillList;
    [Field] protected LayoutGrid skillLayout;
    [Field] protected WeaponClickButton weaponButton;
    [Field] protected CommonButton detailButton;

    protected int currentSpacing;

    public void SetWeaponData(WeaponData weaponData, UserWeaponData userWeaponData)
    {
        SetWeaponDataBase(weaponData, userWeaponData.WeaponLevel, userWeaponData.LimitBreak);
        weaponButton.SetWeaponData(userWeaponData);
        // The click holds on to this very weapon, so a panel used again must pass through here or
        // it opens the former one.
        detailButton.SetClick(() => WeaponBehaviourManager.I.OpenDetailsDialog(userWeaponData));
    }

    public void SetWeaponDataBase(WeaponData weaponData, int lv, int limit)
    {
        attrabuteImage.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(weaponData.Attribute);
        nameText.Text = weaponData.WeaponName;
        statusGroup.SetStatus(weaponData, lv, limit);
        SetMagicSkill(lv, weaponData);
    }

    public void SetMagicSkill(int lv, WeaponData weaponData)
    {
        // Show switches the icons and returns how many are open: 9 still give -4, a tenth gives
        // -9.
        currentSpacing = magicSkillList.Show(lv, weaponData) > RowCount ? DefaultSpacing : OptimumSpacing;
        skillLayout.Spacing = skillLayout.Spacing with { X = currentSpacing };
    }
}
