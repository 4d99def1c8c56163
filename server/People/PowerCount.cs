/*
 * Adds up the hero's attack and hit points, the attack of the weapons and a fixed sum for each
 * potential, with rows from ServerTables.
 */
namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Counts power as the game does for players.</summary>
sealed class PowerCount(ServerTables tables)
{
    const int PointsOfPotential = 100;

    /// <summary>
    /// A weapon id listed twice counts once, with its first entry. Each attack is cut to an int
    /// before adding. An id without a row makes First throw.
    /// </summary>
    public int Of(CharacterData hero, (int Level, int Rings) reached, (int Attack, int Hp) seeds, IEnumerable<(int Id, int Level, int Rings)> weapons, int potentials) =>
        Define.GetCharacterAttack(hero, reached.Level, reached.Rings, seeds.Attack, ValueOf(ItemKind.AttackSeed))
        + Define.GetCharacterHp(hero, reached.Level, reached.Rings, seeds.Hp, ValueOf(ItemKind.HpSeed))
        + weapons.DistinctBy(own => own.Id)
            .Sum(own => tables.Rows<WeaponData>().First(weapon => weapon.Id == own.Id) is var weapon ? (int)Define.GetWeaponAttack(weapon, own.Level, own.Rings, 0) : 0)
        + PointsOfPotential * potentials;

    /// <summary>
    /// A seed without an item row counts as 0.
    /// </summary>
    float ValueOf(ItemKind seed) => tables.Rows<ItemData>().FirstOrDefault(item => item.Id == (int)seed)?.BuffValue ?? 0;
}
