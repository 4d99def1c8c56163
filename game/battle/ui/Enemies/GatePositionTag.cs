namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Battle.Gimmick;

/// <summary>Points to the gate as soon as it is worth going there.</summary>
public sealed class GatePositionTag : EnemyPositionTag
{
    StageGate gate = null!;
    Func<bool> isAwaited = static () => false;

    /// <param name="isAwaited">Whether the hero can go on there, or meets somebody.</param>
    public void SetGate(StageGate gate, Func<bool> isAwaited) => (this.gate, this.isAwaited) = (gate, isAwaited);

    public override void ObjectUpdate()
    {
        if (isAwaited())
            PointTo(gate.Position + gate.boxCollider2D.Offset, gate.boxCollider2D.Size);
        else
            Show(false);
    }
}
