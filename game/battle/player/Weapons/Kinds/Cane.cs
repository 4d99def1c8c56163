/*
 * Supplies the base class with magic bullets; GetShot is sealed, so a subclass picks another
 * bullet through GetMagicBulletObject, which may return null. It also requests its attack effect,
 * in the number of ShotCount.
 */
namespace Tessaron.Battle.Weapon;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Casts balls of light.</summary>
public class Cane : ShootingWeapon
{
    public override WeaponType WeaponType => WeaponType.Cane;

    public override void EffectGenerateRequest(List<EffectType> effectList)
    {
        base.EffectGenerateRequest(effectList);
        Request(effectList, EffectType.CaneAttackEffect, ShotCount);
    }

    protected virtual MagicBulletObject? GetMagicBulletObject() => BattleUtility.I.BattleUnit.GetBattleUnit<MagicBulletObject>(SoldierUnit!, AttackerType.Enemy);

    protected sealed override BaseWeaponShot? GetShot() => GetMagicBulletObject();
}
