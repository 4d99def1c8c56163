/*
 * Gives a dashing weapon the spear's type and sound, and sends it back when OnGimmick is called.
 */
namespace Tessaron.Battle.Weapon;

using Tessaron.Define;
using Tessaron.Engine;

public class Spear : DashingWeapon
{
    public override WeaponType WeaponType => WeaponType.Spear;
    protected override SeDefine AttackSound => SeDefine.SpearSound;

    protected override void OnGimmick(Collider other) => SetBackMove();
}
