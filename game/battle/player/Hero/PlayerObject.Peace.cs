namespace Tessaron.Battle.Player;

using Tessaron.Define;
using Tessaron.Engine;

// When all is over, and somebody only wants to be held.
public partial class PlayerObject
{
    const string AnimationHold = "Hold";

    bool isHolding;

    /// <summary>Whether it may walk about though nobody fights.</summary>
    [Derived] public bool IsStrolling { get; set; }

    /// <summary>Lays its weapons down and shakes off all that the fight has left on it.</summary>
    public virtual void MakePeace()
    {
        (enemyAttackInvincibleTimer, gimmickInvincibleTimer, flashingTimer) = (0, 0, 0);
        receiveAttackList.Clear();
        InvincibleUpdate();
        BattleUtility.I.Sound.StopSe(SeDefine.LowHitPoint);
        ComboManager.ResetCombo();
        MainSkillManager.HideEffects();
        // The clocks that would end these stand still.
        AbilityManager.InvincebleEffect.IsActive = TechnicalAttackManager.StatusUpEffect.IsActive = false;
        BattleUtility.I.WeaponObject.AllCloseWeaponUseEnd();
        characterWeaponManager.AllAttackObjectUseEnd();
        playerWeaponManager.LayDown();
    }

    /// <summary>Holds somebody in its arms from now on.</summary>
    public void Hold()
    {
        isHolding = true;
        ChangeAnimationByMandatory(AnimationHold, false);
    }
}
