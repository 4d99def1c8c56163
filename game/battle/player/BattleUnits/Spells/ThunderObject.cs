namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Strikes a point.</summary>
// To come: all that it does.
public class ThunderObject : BaseAttackObject
{
    public BoxCollider boxCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.Thunder;
    public override Collider Collider2D => boxCollider2D;

    public void SetStatus(Vector2 targetPosition, float damage, float range, Attribute attribute, AbilityManager abilityManager, bool isChangeColor) { }
}
