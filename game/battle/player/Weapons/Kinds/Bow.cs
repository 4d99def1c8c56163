/*
 * Supplies the base class with arrows; GetShot is sealed, so a subclass picks another arrow
 * through GetArrowObject, which may return null.
 */
namespace Tessaron.Battle.Weapon;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Shoots arrows.</summary>
public class Bow : ShootingWeapon
{
    public override WeaponType WeaponType => WeaponType.Bow;

    protected virtual ArrowObject? GetArrowObject() => BattleUtility.I.BattleUnit.GetBattleUnit<ArrowObject>(SoldierUnit!, AttackerType.Enemy);

    protected sealed override BaseWeaponShot? GetShot() => GetArrowObject();
}
