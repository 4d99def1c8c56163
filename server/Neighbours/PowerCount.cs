namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Counts power as the game does for players, but only that of what somebody fights with.</summary>
sealed class PowerCount(ServerTables tables)
{
    /// <param name="deck">A clean one.</param>
    public int Of(PvpDeckData deck)
    {
        var own = deck.DeckCharacterData;
        return tables.Rows<CharacterData>().FirstOrDefault(hero => hero.Id == own.Id) is not { } hero ? 0
            : Define.GetCharacterAttack(hero, own.Level, own.OverLimitCount, own.UpCountAttack, ValueOf(ItemKind.AttackSeed))
            + Define.GetCharacterHp(hero, own.Level, own.OverLimitCount, own.UpCountHp, ValueOf(ItemKind.HpSeed))
            + deck.WeaponSlots.Sum(slot => PowerOf(tables.Rows<WeaponData>().First(weapon => weapon.Id == slot.WeaponId), slot.WeaponLevel, slot.LimitBreak))
            + deck.PotentialBoostSlots.Where(boost => Define.IsForDuels((PotentialBoostType)boost.PotentialBoostId)).Sum(boost => boost.PotentialBoostLevel) * Define.PointsOfPotential;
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
