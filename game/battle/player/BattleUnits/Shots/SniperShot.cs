namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Takes aim for a second and hits all that is under it then.</summary>
// To come: all that it does.
public class SniperShot : BaseAttackObject
{
    public CircleCollider circleCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.SniperShot;
    public override Collider Collider2D => circleCollider2D;

    public event Action? OnAttackCallback;

    public void SetStatus(float damage, Vector2 position, float effectiveRange) => OnAttackCallback?.Invoke();
}
