namespace Tessaron.Weapon;

using Tessaron.Data;

/// <summary>A weapon in a place of a deck.</summary>
public sealed record WeaponAllData(UserWeaponData User, WeaponData Master, int deckIndex);
