namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A spark that leaps from a struck enemy to all around it.</summary>
// To come: all that it does.
public class SparkShot : BaseAttackObject
{
    public CircleCollider circleCollider;

    public override BattleUnitType BattleUnitType => BattleUnitType.SparkShot;
    public override Collider Collider2D => circleCollider;

    /// <param name="ignoreUnitObjectList">Whom it doesn't hit; whom it hits joins them.</param>
    public void SetStatus(List<ISoldierUnit> ignoreUnitObjectList, float damage, float diameter, Vector2 position) { }
}
