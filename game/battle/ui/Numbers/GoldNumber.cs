/*
 * Lets the drawn gold run after GettingGold, up or down, in OnFrame. Each new target sets the
 * speed anew from the distance still left, and Initialize sets the look that later calls keep.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Counts to the gold that was gathered, each time within a second of battle.</summary>
public sealed class GoldNumber : Component
{
    [Field] Number number;

    float displayGold;
    int countPerSecond = 100, targetGold;

    /// <summary>Raised in each frame in which it grows.</summary>
    public event Action? IncreaseCallback;

    public Reference<int> GettingGold { get; } = new();

    public void Initialize()
    {
        displayGold = 0;
        number.SetNumber(0, NumberStandard.Right, NumberKind.Comma);
    }

    protected override void OnFrame()
    {
        int gold = GettingGold;
        // Min and Max below land exactly on the target, so this test ends the count.
        if (displayGold == gold)
            return;
        // From 40 to 100 the speed is 60, so half a second of battle adds 30.
        if (gold != targetGold)
            (countPerSecond, targetGold) = (Math.Abs(gold - (int)displayGold), gold);
        float way = BattleUtility.I.Time.DeltaTime * countPerSecond;
        if (displayGold < gold)
        {
            displayGold = Math.Min(displayGold + way, gold);
            IncreaseCallback?.Invoke();
        }
        else
            displayGold = Math.Max(displayGold - way, gold);
        number.SetNumber((int)displayGold);
    }

    protected override void OnDestroyed()
    {
        IncreaseCallback = null;
        GettingGold.ClearReference();
    }
}
