namespace Tessaron.Define.Battle;

/// <summary>Whose special attacks a store holds.</summary>
public enum SpecialAttackInvokeType
{
    Sword = 1,
    LargeSword = 2,
    Bomb = 3,
    Cane = 4,
    Magic = 5,
    Bow = 6,
    Spear = 7,
    Boomerang = 8,
    Shield = 9,
    Character = 100,
    UniqueWeapon = 200,
}
