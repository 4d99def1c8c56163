namespace Tessaron.Battle.Ability;

using System.Numerics;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

// What the hero itself can do and bear.
public sealed partial class AbilityManager
{
    public bool IsInvincible() => Has(SpecialAttackType.InvincibleTime) || Skill(SkillType.InvincibleTime) > 0;
    public float GetHitPointRate() => Rate(SkillType.LifeUp);

    /// <summary>Added, like the next one.</summary>
    public float GetDefence() => (int)Skill(SkillType.DefenceUp);

    public float GetAvoidanceRate() => Skill(SkillType.AvoidanceUp) / 100;
    public float GetRecoveryAmountRate() => Rate(SkillType.RecoveryAmountUp);

    /// <summary>The chance to avoid a hit, whatever else would count.</summary>
    public bool IsHypersense(out float rate)
    {
        bool isHypersense = Has<CommonSpecialAttackData>(SpecialAttackType.Hypersense, out var hypersense);
        rate = hypersense?.Common ?? 0;
        return isHypersense;
    }

    public float GetMoveSpeedRate() => Rate(SpecialAttackType.MoveSpeedUp, SkillType.MoveSpeedUp);

    /// <summary>Further jumps.</summary>
    public int GetJumpCount() => (int)Skill(SkillType.JumpUp);

    public bool IsInfiniteJump() => Has(SpecialAttackType.InfiniteJump);

    /// <summary>Seconds more for the next hit.</summary>
    public float AddComboTime() => Skill(SkillType.ComboTimeUp);

    public bool IsPossibleLastChance() => !IsSkillRevival && HasSkill(SkillType.LastChance);

    /// <summary>Uses it up.</summary>
    public bool LastChance()
    {
        if (!IsPossibleLastChance())
            return false;
        IsSkillRevival = true;
        return true;
    }

    public float GetCharacterSizeRate() => Has<CommonSpecialAttackData>(SpecialAttackType.ChangeCharacterSize, out var size) ? size!.Common : 1;

    /// <summary>The pace of what enemies release.</summary>
    public float GetEnemyAttackSlow() => 1 - Skill(SkillType.EnemyAttackSlow) / 100;

    public bool IsSlow(out float rate)
    {
        rate = 1;
        if (SpecialAttackManager == null || !SpecialAttackManager.TotalInvoke<SlowSpecialAttackData>(SpecialAttackType.Slow, true, out var values))
            return false;
        foreach (var value in values)
            rate *= value.SlowRate;
        return true;
    }

    /// <summary>Whether it goes on while it stops the time of others.</summary>
    public bool IsTimeStop() => Has(SpecialAttackType.TimeStop);

    public bool IsShadowShift() => Has(SpecialAttackType.ShadowShift);

    /// <summary>Whether its weapons attack while it moves.</summary>
    public bool IsMovementAttack() => Has(SpecialAttackType.MovementAttack);

    public bool IsWarpMove() => Has(SpecialAttackType.Warp);

    /// <summary>Where the player would like to come out.</summary>
    public void SetWarpPosition(Vector2 position)
    {
        if (Has<WarpSpecialAttackData>(SpecialAttackType.Warp, out var warp))
            warp!.SetWarpPosition(position);
    }

    /// <summary>Where a warp can end that way; null if nowhere, or if there is none.</summary>
    public Vector2? FindWarpPlace(Vector2 way) => Has<WarpSpecialAttackData>(SpecialAttackType.Warp, out var warp) ? warp!.FindPlace(way) : null;
}
