namespace Tessaron.Battle.Player;

/// <summary>What makes the hero stronger for a while or for the rest of the battle.</summary>
// To come: having buffs.
public sealed partial class BuffManager
{
    public float GetAttackBuff() => 1;
    public float GetDefenseBuff() => 1;

    /// <summary>Added, like the next one.</summary>
    public float GetCriticalBuff() => 0;

    public float GetAvoidanceBuff() => 0;
    public float GetMaxHitPointBuff() => 1;
    public float GetMoveSpeedBuff() => 1;
    public float GetDropGoldBuff() => 1;
    public float GetDropExpBuff() => 1;
    public float GetTreasureChestAppearanceBuff() => 1;
}
