namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Counts power as the game does for players.</summary>
sealed class PowerCount(ServerTables tables)
{
    public int Of(CharacterData hero, (int Level, int Rings) reached, (int Attack, int Hp) seeds, IEnumerable<(int Id, int Level, int Rings)> weapons, int potentials) =>
        Define.GetCharacterAttack(hero, reached.Level, reached.Rings, seeds.Attack, ValueOf(ItemKind.AttackSeed))
        + Define.GetCharacterHp(hero, reached.Level, reached.Rings, seeds.Hp, ValueOf(ItemKind.HpSeed))
        + weapons.Sum(own => PowerOf(tables.Rows<WeaponData>().First(weapon => weapon.Id == own.Id), own.Level, own.Rings))
        + Define.PointsOfPotential * potentials;

    /// <summary>What only fills the empty places of a basket belongs to nobody and stands in no collection.</summary>
    static int PowerOf(WeaponData weapon, int level, int rings) => weapon switch
    {
        { CollectionId: 0 } => 0,
        { WeaponType: WeaponType.Shield } => (int)Define.GetWeaponShield(weapon, level, rings, 0),
        _ => (int)Define.GetWeaponAttack(weapon, level, rings, 0),
    };

    float ValueOf(ItemKind seed) => tables.Rows<ItemData>().FirstOrDefault(item => item.Id == (int)seed)?.BuffValue ?? 0;
}
