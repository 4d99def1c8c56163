namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>The level of all foes that are still to come. It rises with what both sides deal.</summary>
public sealed class EnemyLevelGauge : Component
{
    const string LevelUpAnimationName = "EnemyLevelUp";

    /// <summary>A longer number shrinks.</summary>
    const float WidthSize = 120;

    const float UsualScale = 0.8f;

    [Field] Animator animator;

    /// <summary>The second one flies off when the first one changes.</summary>
    [Field] Number levelNumber, subLevelNumber;

    int lastLevel = 1;

    public Reference<int> EnemyLevel { get; private set; } = new(static () => 1);

    public void Initialize(Reference<int> enemyLevel)
    {
        (EnemyLevel, lastLevel) = (enemyLevel, 1);
        Show(lastLevel);
    }

    public void SetEnemyLevel() => Show(EnemyLevel);

    protected override void OnFrame()
    {
        if (EnemyLevel == lastLevel)
            return;
        lastLevel = EnemyLevel;
        animator.Play(LevelUpAnimationName, 0, 0);
        SetEnemyLevel();
    }

    void Show(int level)
    {
        levelNumber.SetNumber(level);
        subLevelNumber.SetNumber(level);
        levelNumber.Object.LocalScale = subLevelNumber.Object.LocalScale = new(Math.Min(WidthSize / levelNumber.TotalWidth, 1) * UsualScale);
    }
}
