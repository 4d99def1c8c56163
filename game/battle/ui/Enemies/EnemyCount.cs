namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>How many groups of enemies are left. The number hops when there are fewer.</summary>
public sealed class EnemyCount : Component
{
    const float BoundingTime = 0.4f;

    [Field] Number number;

    /// <summary>Over the share of the time: 0 at rest, 1 at the top.</summary>
    [Field] Curve movement;

    /// <summary>Between them the number hops.</summary>
    [Field] CanvasRect startPoint, topPoint;

    float boundingTimer;

    public int Count { get; private set; }

    /// <summary>Which of them count.</summary>
    [Derived] public Predicate<EnemyObject> CountTerms { get; set; } = static _ => true;

    [Derived] public IReadOnlyList<EnemyObject> EnemyList { get; set; } = [];

    /// <param name="isJumping">Whether the number may hop.</param>
    public void CountUpdate(bool isJumping)
    {
        int count = 0;
        for (int i = 0; i < EnemyList.Count; i++)
            if (CountTerms(EnemyList[i]) && IsFirstOfGroup(i))
                count++;
        if (count != Count && isJumping)
            boundingTimer = BoundingTime;
        Count = count;
        Show();
    }

    protected override void OnStarted() => Show();

    protected override void OnFrame()
    {
        if (boundingTimer < 0)
            return;
        boundingTimer -= BattleUtility.I.Time.DeltaTime;
        float height = Math.Clamp(movement.At(1 - boundingTimer / BoundingTime), 0, 1);
        var (start, top) = (startPoint.Object.LocalPosition.Y, topPoint.Object.LocalPosition.Y);
        number.Object.LocalPosition = number.Object.LocalPosition with { Y = start + (top - start) * height };
    }

    void Show() => number.SetNumber(Count, NumberStandard.Right);

    /// <summary>A boss and what it called count once.</summary>
    bool IsFirstOfGroup(int index)
    {
        for (int i = 0; i < index; i++)
            if (EnemyList[i].Group == EnemyList[index].Group && CountTerms(EnemyList[i]))
                return false;
        return true;
    }
}
