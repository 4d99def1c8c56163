namespace Tessaron.Define;

/// <summary>On whom a weapon skill works.</summary>
public enum MagicSkillTarget
{
    None = 0,
    CharacterWeapon = 1,
    Sword = 2,
    LargeSword = 3,
    Bomb = 4,
    Cane = 5,
    Magic = 6,
    Bow = 7,
    Spear = 8,
    Boomerang = 9,
    Shield = 10,
    All = 100,
    Own = 200,
    Only = 300,
}

/// <summary>When a skill works: always, at times, by hit points, on floors without a scratch, or by the combo.</summary>
public enum MagicSkillKind
{
    None, Parameter, TimeInterval, HitPoint, Intact, AbnormalStatus, Special, ComboCount, ComboTerms,
    ComboAchieved, ComboCountInvoke,
}
