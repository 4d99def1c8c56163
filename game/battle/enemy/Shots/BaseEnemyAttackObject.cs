namespace Tessaron.Battle.BattleUnit;

using Tessaron.Engine;

/// <summary>What enemies release.</summary>
// To come: its own pace, which the hero's skills lower.
public abstract class BaseEnemyAttackObject : BaseAttackObject
{
    /// <summary>Slows all of them at once.</summary>
    [Derived] public Reference<float> EnemyAttackSpeedRate { get; set; } = new(static () => 1);

    public virtual void SetColor(Color color) { }
}
