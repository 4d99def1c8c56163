namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Two balls that drift apart as they fly.</summary>
// To come: all that it does.
public class DoubleBallObject : BaseAttackObject
{
    public BoxCollider boxCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.DoubleBall;
    public override Collider Collider2D => boxCollider2D;

    public void SetStatus(Vector2 velocity, float damage, bool isWallIgnore, float range, Attribute attribute, AbilityManager abilityManager, bool isChangeColor) { }
}
