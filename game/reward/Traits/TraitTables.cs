/*
 * Loads six master tables when it is created and holds them, so that one instance can serve the
 * whole sheet without loading again.
 */
namespace Tessaron.Util;

using Tessaron.Data;

/// <summary>What is asked to tell of heroes, weapons and their traits.</summary>
sealed class TraitTables
{
    public List<CharacterData> Characters { get; } = DataStore.Character.LoadMaster();
    public List<CharacterWeaponData> CharacterWeapons { get; } = DataStore.CharacterWeapon.LoadMaster();
    public List<WeaponData> Weapons { get; } = DataStore.Weapon.LoadMaster();
    public List<WeaponSkillData> Skills { get; } = DataStore.WeaponSkill.LoadMaster();
    public List<TechnicalAttackData> TechnicalAttacks { get; } = DataStore.TechnicalAttack.LoadMaster();
    public List<ItemData> Items { get; } = DataStore.Item.LoadMaster();

    /// <summary>
    /// Gives null for an unknown id; TraitRows relies on that to leave traits out.
    /// </summary>
    public WeaponSkillData? FindSkill(int id) => Skills.Find(skill => skill.Id == id);
}
