/*
 * Numbers the potentials from 1 to 10; saved ids are cast to it, so the order must stay.
 */
namespace Tessaron.Define;

public enum PotentialBoostType
{
    None, LifeUp, AttackUp, WeaponAttackUp, AttackRangeUp, LuckUp, RecoveryAmountUp, DropMoneyUp,
    TreasureAppearance, AvoidanceUp, OfflineRewardsUp,
}
