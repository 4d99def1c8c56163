namespace Tessaron.Define;

/// <summary>The skills that players choose in battle; battles know no others.</summary>
public enum SpecialSkillType
{
    None = 0,
    AttackUp = 1,
    CriticalUp = 2,
    LifeUp = 3,
    DefenceUp = 4,
    WaitShortening = 5,
    ContinuousAttack = 6,
    LifeSteal = 7,
    AddWeaponSlot = 8,
    LastChance = 9,
    SwordAttackUp = 101,
    LargeSwordAttackUp = 102,
    BombAttackUp = 103,
    CaneAttackUp = 104,
    MagicAttackUp = 105,
    BowAttackUp = 106,
    SpearAttackUp = 107,
    BoomerangAttackUp = 108,
    InvincibleTime = 201,
    AttackTime = 202,
    CriticalTime = 203,
    WaitShorteningTime = 204,
    MultiTime = 205,
    ChainTime = 206,
    AttackSpeedTime = 207,
    IntactAttackUp = 301,
    IntactLifeUp = 302,
    IntactCriticalUp = 303,
    IntactWaitShortening = 304,
    IntactAttackSpeedUp = 305,
    IntactAvoidanceUp = 306,

    // Smaller ones for whoever has taken everything else.
    SubAttackUp = 100001,
    SubCriticalUp = 100002,
    SubLifeUp = 100003,
}
