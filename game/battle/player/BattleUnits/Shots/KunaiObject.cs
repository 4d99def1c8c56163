namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A thrown blade that nothing stops.</summary>
// To come: all that it does.
public class KunaiObject : BaseAttackObject
{
    public BoxCollider boxCollider;

    public override BattleUnitType BattleUnitType => BattleUnitType.Kunai;
    public override Collider Collider2D => boxCollider;

    public void SetStatus(float damage, Vector2 velocity, Vector2 position) { }
}
