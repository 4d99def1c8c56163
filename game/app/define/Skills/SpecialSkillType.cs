namespace Tessaron.Define;

/// <summary>The skills that players choose in battle; battles know no others.</summary>
public enum SpecialSkillType
{
    None = 0,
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
}
