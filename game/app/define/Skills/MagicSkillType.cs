namespace Tessaron.Define;

/// <summary>The skills of weapons and characters; battles know no others.</summary>
public enum MagicSkillType
{
    None = 0,
    AttackUp = 1,
    LifeUp = 2,
    MoveSpeedUp = 5,
    InvincibleTime = 41,
    AddWeaponSlot = 94,
}
