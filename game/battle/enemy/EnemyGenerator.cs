namespace Tessaron.Battle.Enemy;

/// <summary>Makes so many enemies of one kind.</summary>
/// <param name="revise">Called with each of them before anybody else knows it.</param>
public delegate IReadOnlyList<EnemyObject> EnemyGenerator(int enemyId, int count, Action<EnemyObject>? revise);
