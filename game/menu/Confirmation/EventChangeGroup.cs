/*
 * Switches three marks from three separate flags, so several rules, or none, can show at once.
 */
namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Engine;

/// <summary>The special rules of an event.</summary>
public sealed class EventChangeGroup : Component
{
    [Field] SceneObject impossibleContinue, addTimeByDamage, changeNpcRecoveryToSkill;

    /// <summary>
    /// Sets all three on each call, so no mark stays from an earlier event.
    /// </summary>
    public void SetData(bool isImpossibleContinue, bool isAddTimeByDamage, bool isChangeNpcRecoveryToSkill) =>
        (impossibleContinue.IsActiveSelf, addTimeByDamage.IsActiveSelf, changeNpcRecoveryToSkill.IsActiveSelf) =
        (isImpossibleContinue, isAddTimeByDamage, isChangeNpcRecoveryToSkill);
}
