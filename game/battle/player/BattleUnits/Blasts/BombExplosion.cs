namespace Tessaron.Battle.BattleUnit;

using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A blast that knocks back, the harder the nearer.</summary>
// To come: all that it does.
public class BombExplosion : BaseAttackObject
{
    public CircleCollider circleCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.BombExplosion;
    public override Collider Collider2D => circleCollider2D;

    public void SetStatus(float damage, float effectiveRange, Attribute attribute, AbilityManager abilityManager) { }
}
