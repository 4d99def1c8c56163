namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>A decoy: enemies take it for its owner.</summary>
// To come: all that it does.
public class ScarecrowObject : BaseBattleUnit
{
    public override BattleUnitType BattleUnitType => BattleUnitType.ScarecrowObject;

    public Vector2 Center => Position;
}
