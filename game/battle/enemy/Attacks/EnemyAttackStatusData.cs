namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What an attack knows of whoever attacks: mostly values that are read anew at each use.</summary>
/// <param name="OwnerComponent">On which the attack may start routines.</param>
/// <param name="SetDirection">Turns the attacker to the sign of a number; some can't turn.</param>
/// <param name="Direction">Above 0 the attacker looks right.</param>
/// <param name="DamageUpperLimit">For each hit.</param>
/// <param name="Random">The attack's own chances.</param>
/// <param name="ShootBoneList">The bones from which shots can come, by their names.</param>
public sealed record EnemyAttackStatusData(
    ISoldierUnit SoldierUnit,
    AttackerType TargetAttacker,
    Attribute Attribute,
    Component OwnerComponent,
    Reference<float> Attack,
    Action<float>? SetDirection,
    Reference<float> Direction,
    float ProvideHitback,
    float DamageUpperLimit,
    BattleRandom Random,
    Reference<Vector2> Position,
    Reference<Vector2> TargetPosition,
    Reference<float> LocalDeltaTime,
    IReadOnlyDictionary<string, Reference<Vector2>> ShootBoneList);
