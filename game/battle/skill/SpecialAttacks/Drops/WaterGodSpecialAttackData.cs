/*
 * Each release picks a place beside the owner, looks straight down for the floor and sets one
 * water god there, tilted with the slope. One use is spent each time, even if no unit could be
 * had.
 */
namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Lets water gods rise from the floor around its owner.</summary>
public class WaterGodSpecialAttackData(float attackRate, AttackerType targetType, object? invokeSource, int attackCount)
    : ReleasingSpecialAttackData(SpecialAttackType.WaterGod, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.5f;

    const float UprightAngle = 90;

    readonly DroppingPlaces places = new(0.5f);

    protected virtual WaterGod? GetWaterGod() => GetBattleUnit<WaterGod>();

    protected override void Release()
    {
        float x = places.Choose(Center, Random);
        // The angle of the floor's normal less 90 is the tilt: level ground has a normal at 90 and
        // gives 0, one at 120 gives 30.
        if (Physics.Raycast(new(x, Center.Y), -Vector2.UnitY, float.PositiveInfinity, Layer.GroundLayerMask, out var floor))
            GetWaterGod()?.SetStatus(Damage, floor.Point, BattleUtility.GetAngle(floor.Normal) - UprightAngle);
        else
            // Over an abyss it stands where its owner's feet are.
            GetWaterGod()?.SetStatus(Damage, new(x, SoldierUnit.Collider.Bounds.Min.Y), 0);
        Invoke();
    }
}
