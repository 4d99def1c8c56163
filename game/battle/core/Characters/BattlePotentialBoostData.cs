namespace Tessaron.Battle;

/// <summary>What the player's potentials add in battle.</summary>
// To come: reading them.
public sealed class BattlePotentialBoostData
{
    public float LifePotentialBoost => 1;
    public float AttackPotentialBoost => 1;
    public float WeaponAttackPotentialBoost => 1;

    /// <summary>Added, like the next two that say so.</summary>
    public float AttackRangePotentialBoost => 0;

    public float LuckPotentialBoost => 1;
    public float RecoveryAmountPotentialBoost => 1;

    /// <summary>Added.</summary>
    public float AvoidancePotentialBoost => 0;

    public float DropMoneyPotentialBoost => 1;

    /// <summary>Added.</summary>
    public float TreasureAppearancePotentialBoost => 0;
}
