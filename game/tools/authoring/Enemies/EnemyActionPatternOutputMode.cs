namespace Tessaron.CreateEnemy;

/// <summary>One thing that an enemy does, while it is being put together.</summary>
public sealed class EnemyActionPatternOutputMode
{
    public EnemyMoveOutputMode move = new();
    public EnemyAttackOutputMode attack = new();

    /// <summary>Seconds after both.</summary>
    public float waitTime;

    /// <summary>The known move that is the same.</summary>
    public int duplicationMoveId;

    public void Initialize() => (move, attack, waitTime) = (new(), new(), 0);
}
