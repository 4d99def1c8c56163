/*
 * Strikes once with the freeze sound and a freeze of freezeTime; the base class finds the
 * opponents and ends the attack.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Freezes all opponents.</summary>
public class AbsoluteZeroSpecialAttackData(float freezeTime, object? invokeObject)
    : FieldConditionSpecialAttackData(SpecialAttackType.AbsoluteZero, invokeObject)
{
    protected virtual void FreezeProcessing() => Strike(SeDefine.AbsoluteZero, ConditionType.Freeze, freezeTime);

    /// <summary>
    /// Sealed, so subclasses change FreezeProcessing() instead.
    /// </summary>
    protected sealed override void Strike() => FreezeProcessing();
}
