namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>The large gauge of a boss.</summary>
// To come: all of it.
public class EnemyBossHitPoint : Component
{
    public void MoveStart() { }
}
