namespace Tessaron.Define.Battle;

/// <summary>The words that rise above a unit whose skills grew.</summary>
public enum EffectTextType
{
    IntactAttackUp, IntactLifeUp, IntactDefenceUp, IntactCriticalUp, IntactWaitShortening, IntactSizeUp,
    IntactAttackSpeedUp, IntactAvoidanceUp, IntactRecoveryAmountUp,
    /// <summary>Made ahead and not yet given a word.</summary>
    None = 100,
}
