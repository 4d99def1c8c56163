namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Moves something along a curve, there or back, and tells of each key that it passes. Its owner ends it.</summary>
public sealed class SlideMove : Component
{
    public CanvasRect rectTransform;
    public Curve animationCurve;

    // Where the curve is 0, and how far it is from there to where it is 1.
    public Vector2 valueZeroPosition, valueOnePosition;

    float timer;
    MoveType moveType;

    public event Action<int>? KeyTransitCallback;

    enum MoveType { None, Normal, Back }

    float EndTime => animationCurve.Keys[^1].Time;

    public void MoveStart(Action<int>? keyTransitCallback, bool isBack)
    {
        (moveType, timer) = isBack ? (MoveType.Back, EndTime) : (MoveType.Normal, 0);
        KeyTransitCallback = keyTransitCallback;
        Enabled = true;
        Place();
    }

    /// <summary>The next frame shows it where it ends.</summary>
    public void Complete() => timer = moveType switch
    {
        MoveType.Normal => EndTime,
        MoveType.Back => 0,
        _ => timer,
    };

    public void Clear()
    {
        KeyTransitCallback = null;
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (moveType == MoveType.None)
            return;
        int before = FindKey();
        float delta = BattleUtility.I.Time.Ignore0UnscaledDeltaTime;
        timer += moveType == MoveType.Back ? -delta : delta;
        Place();
        int after = FindKey();
        if (before != after && after >= 0)
            KeyTransitCallback?.Invoke(after);
    }

    void Place() => rectTransform.Offset = valueZeroPosition + valueOnePosition * animationCurve.At(timer);

    /// <summary>The last one that lies behind; -1 before the first.</summary>
    int FindKey()
    {
        int key = animationCurve.Keys.Length - 1;
        while (key >= 0 && animationCurve.Keys[key].Time > timer)
            key--;
        return key;
    }
}
