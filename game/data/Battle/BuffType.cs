/*
 * Lists what a buff can raise; None is zero, a new BuffData's default.
 */
namespace Tessaron.Define.Battle;

public enum BuffType
{
    None, AttackUp, DefenseUp, CriticalUp, AvoidanceUp, MaxHitPointUp, MoveSpeedUp, DropGoldUp, DropExpUp,
    TreasureChestAppearanceUp,
}
