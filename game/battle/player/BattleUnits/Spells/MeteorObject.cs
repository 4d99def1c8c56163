namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Falls on a point within a second and bursts on what it meets.</summary>
// To come: all that it does.
public class MeteorObject : BaseAttackObject
{
    public CircleCollider loopCircleCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.Meteor;
    public override Collider Collider2D => loopCircleCollider2D;

    public void SetStatus(Vector2 targetPosition, float damage, bool isWallIgnore, float range, Attribute attribute, AbilityManager abilityManager, bool isChangeColor) { }
}
