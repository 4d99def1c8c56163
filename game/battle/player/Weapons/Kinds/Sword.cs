/*
 * Gives DashingWeapon the sword's type and attack sound, nothing else.
 */
namespace Tessaron.Battle.Weapon;

using Tessaron.Define;

public class Sword : DashingWeapon
{
    public override WeaponType WeaponType => WeaponType.Sword;
    protected override SeDefine AttackSound => SeDefine.SwordSound;
}
