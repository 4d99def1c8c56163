namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Engine;

/// <summary>Presents the last boss of a world.</summary>
// To come: all of it.
public class EnemyBossAppearanceDirection : Component
{
    public void StartDirection(EnemyObject enemyObject, Action callback) => callback();
}
