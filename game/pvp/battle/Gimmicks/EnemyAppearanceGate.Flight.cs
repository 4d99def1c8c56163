namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;

// It flies to some place of its area, and from there on from side to side and up and down, never quite as fast as before.
public partial class EnemyAppearanceGate
{
    /// <summary>How near it comes to the edges of its area.</summary>
    const float OffsetRange = 0.35f;

    const float AngleLimit = 30, MostTurn = 1;

    /// <summary>Of its speed up and down near the upper and lower edges.</summary>
    const float LeastRise = 0.2f;

    static readonly (float Min, float Max) moveSpeedChangeSpan = (3, 5), speedRateRange = (0.9f, 1.1f);

    /// <summary>A factor of its speed from the left end of its area, at 0, to the right one, at 1.</summary>
    public Curve moveCurveX;

    readonly BattleRandom moveRandom = new();
    Rect moveScope;
    Vector2 start, way;
    float xDirection, yDirection, approachTime, approachClock, speedSpan, speedClock, speedRate, nextSpeedRate;

    /// <summary>Where it may float about from now on.</summary>
    /// <param name="offset">From the position to the middle of the area.</param>
    public void SetMoveArea(Vector2 position, Vector2 offset, Vector2 size) =>
        moveScope = Rect.FromCorners(position + offset - size / 2, position + offset + size / 2);

    IEnumerator<Wait> FloatAbout()
    {
        do
            yield return Wait.EndOfStep;
        while (BattleUtility.I.Time.IsStop);
        Depart();
        while (true)
        {
            yield return Wait.EndOfStep;
            // Without an area it has nowhere to go.
            if (!BattleUtility.I.Time.IsStop && isPlayBattle && LocalDeltaTime != 0 && moveScope is { Width: > 0, Height: > 0 })
                Float(LocalDeltaTime);
        }
    }

    void Depart()
    {
        start = Position;
        way = new Vector2(moveRandom.Range(moveScope.X, moveScope.Right), moveRandom.Range(moveScope.Y, moveScope.Top)) - start;
        xDirection = moveRandom.Select<int>([-1, 1]);
        yDirection = moveRandom.Select<int>([-1, 1]);
        approachTime = way.Length();
        speedSpan = moveRandom.Range(moveSpeedChangeSpan.Min, moveSpeedChangeSpan.Max);
        speedRate = DrawRate();
        nextSpeedRate = DrawRate();
    }

    void Float(float delta)
    {
        float rate = speedRate + (nextSpeedRate - speedRate) * Math.Clamp(speedClock / speedSpan, 0, 1);
        if (approachClock < approachTime)
        {
            approachClock += delta * rate;
            Position = start + way * Math.Clamp(approachClock / approachTime, 0, 1);
            ChangeSpeed(delta);
            TiltTowards(way);
            return;
        }
        var share = (Position - moveScope.Min) / moveScope.Size;
        var step = new Vector2(
            rate * moveCurveX.At(share.X) * delta * xDirection, delta * rate * Math.Max(Trigonometry.Sin(share.Y * MathF.PI), LeastRise) * yDirection);
        Position += step;
        ChangeSpeed(delta);
        xDirection = TurnAtEdge(xDirection, Position.X, moveScope.X, moveScope.Right);
        yDirection = TurnAtEdge(yDirection, Position.Y, moveScope.Y, moveScope.Top);
        TiltTowards(step);
    }

    void ChangeSpeed(float delta)
    {
        speedClock += delta;
        if (speedClock < speedSpan)
            return;
        speedClock = 0;
        speedSpan = moveRandom.Range(moveSpeedChangeSpan.Min, moveSpeedChangeSpan.Max);
        (speedRate, nextSpeedRate) = (nextSpeedRate, DrawRate());
    }

    /// <summary>Leans a little to the side to which it flies.</summary>
    void TiltTowards(Vector2 direction)
    {
        float angle = HalfTurns(Object.Rotation);
        float gap = BattleUtility.GetAngle(direction with { Y = Math.Abs(direction.Y) }) - 90 - angle;
        Object.Rotation = Math.Clamp(HalfTurns(angle + Math.Clamp(gap, -MostTurn, MostTurn)), -AngleLimit, AngleLimit);
    }

    float DrawRate() => moveRandom.Range(speedRateRange.Min, speedRateRange.Max);

    static float TurnAtEdge(float direction, float place, float min, float max) =>
        direction > 0 && max - place < OffsetRange ? -1 : direction < 0 && place - min < OffsetRange ? 1 : direction;

    /// <summary>The same angle above -180 and up to 180 degrees.</summary>
    static float HalfTurns(float angle) => angle % 360 is var rest && rest > 180 ? rest - 360 : rest <= -180 ? rest + 360 : rest;
}
