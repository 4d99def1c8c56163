namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A beam of frost; those behind others feel it less.</summary>
// To come: all that it does.
public class FreezeObject : BaseAttackObject
{
    public BoxCollider boxCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.Freeze;
    public override Collider Collider2D => boxCollider2D;

    /// <summary>It must stand where the beam begins.</summary>
    public void SetStatus(
        Vector2 targetPosition, float damage, float range, Attribute attribute, AbilityManager abilityManager, Action? endCallback, bool isChangeColor)
    { }

    public void ForcedTermination(bool isCallback) { }
}
