namespace Tessaron.CreateWeapon;

using Tessaron.Define;

/// <summary>A trait of a test weapon.</summary>
public sealed class SettingsMagicSkill
{
    public MagicSkillType magicSkillType;
    public int level;
    public MagicSkillTarget magicSkillTarget;

    /// <summary>The level of the weapon from which it has the trait.</summary>
    public int openLevel;

    public int weaponMaxLevel;
    public WeaponType weaponType;
    public float magicSkillPoint;

    public SettingsMagicSkill() { }

    public SettingsMagicSkill(MagicSkillType magicSkillType, int level, MagicSkillTarget magicSkillTarget, int openLevel) =>
        (this.magicSkillType, this.level, this.magicSkillTarget, this.openLevel) = (magicSkillType, level, magicSkillTarget, openLevel);
}
