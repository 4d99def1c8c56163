namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Counts power as the game does for players, but only that of what somebody fights with.</summary>
sealed class PowerCount(ServerTables tables)
{
    /// <summary>They win no duels.</summary>
    static readonly PotentialBoostType[] peaceful = [PotentialBoostType.DropMoneyUp, PotentialBoostType.TreasureAppearance, PotentialBoostType.OfflineRewardsUp];

    public int Of(CharacterData hero, (int Level, int Rings) reached, (int Attack, int Hp) seeds, IEnumerable<(int Id, int Level, int Rings)> weapons, int potentials) =>
        Define.GetCharacterAttack(hero, reached.Level, reached.Rings, seeds.Attack, ValueOf(ItemKind.AttackSeed))
        + Define.GetCharacterHp(hero, reached.Level, reached.Rings, seeds.Hp, ValueOf(ItemKind.HpSeed))
        + weapons.Sum(own => PowerOf(tables.Rows<WeaponData>().First(weapon => weapon.Id == own.Id), own.Level, own.Rings))
        + Define.PointsOfPotential * potentials;

    /// <param name="deck">A clean one.</param>
    public int Of(PvpDeckData deck)
    {
        var own = deck.DeckCharacterData;
        return tables.Rows<CharacterData>().FirstOrDefault(hero => hero.Id == own.Id) is not { } hero ? 0 : Of(
            hero, (own.Level, own.OverLimitCount), (own.UpCountAttack, own.UpCountHp),
            deck.WeaponSlots.Select(slot => (slot.WeaponId, slot.WeaponLevel, slot.LimitBreak)),
            deck.PotentialBoostSlots.Where(boost => !peaceful.Contains((PotentialBoostType)boost.PotentialBoostId)).Sum(boost => boost.PotentialBoostLevel));
    }

    /// <summary>What only fills the empty places of a basket belongs to nobody and stands in no collection.</summary>
    static int PowerOf(WeaponData weapon, int level, int rings) => weapon switch
    {
        { CollectionId: 0 } => 0,
        { WeaponType: WeaponType.Shield } => (int)Define.GetWeaponShield(weapon, level, rings, 0),
        _ => (int)Define.GetWeaponAttack(weapon, level, rings, 0),
    };

    float ValueOf(ItemKind seed) => tables.Rows<ItemData>().FirstOrDefault(item => item.Id == (int)seed)?.BuffValue ?? 0;
}
