namespace Tessaron.Battle.Item;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Leaps away from the hero, then curves home to him ever more tightly. Only its picture flies; the object stays where it lay.
/// </summary>
public abstract class GatheringItemObjectBase : ItemObject
{
    const float TurnRate = 50;

    /// <summary>Degrees by which it turns away from the hero at first.</summary>
    protected static readonly (float Min, float Max) awayRange = (155, 205);

    /// <summary>Factors over the seconds of the flight.</summary>
    static readonly Curve speedCurve = Curve.Parse("0 1, 1 1.3"), turnCurve = Curve.Parse("0 1, 4 5");

    public Notice notice;
    public SpriteRenderer spriteRenderer;
    public TrailRenderer trailRenderer;

    /// <summary>Units a second.</summary>
    public float moveSpeed = 10;

    readonly Action<Collider> onPlayerEnter;
    float stopWatch, angle;

    protected GatheringItemObjectBase() => onPlayerEnter = OnPlayerEnter2D;

    public bool IsGathering { get; private set; }

    /// <summary>Whether pieces may take off.</summary>
    [Derived] public Reference<bool> GatheringFlag { get; set; } = new();

    [Derived] public Reference<Vector2> TargetPosition { get; set; } = new();

    /// <summary>The picture, which flies by itself.</summary>
    protected SceneObject Flyer => spriteRenderer.Object;

    public override void ContentClear()
    {
        base.ContentClear();
        notice.Clear();
        (stopWatch, angle, IsGathering) = (0, 0, false);
        (Flyer.LocalPosition, Flyer.LocalRotation) = (Vector2.Zero, 0);
    }

    public override void ObjectFixedUpdate()
    {
        if (IsGathering)
            Fly(BattleUtility.I.Time.DeltaTime);
        else if (IsGatheringStart())
            StartGathering();
    }

    protected virtual bool IsGatheringStart() => GatheringFlag;

    protected virtual void StartGathering()
    {
        IsGathering = true;
        trailRenderer.Enabled = true;
        trailRenderer.Clear();
        notice.PutOnTriggerEnter(onPlayerEnter);
        SetGatheringVelocity(RandomGenerator.Global.Range(awayRange.Min, awayRange.Max));
    }

    /// <param name="turn">Degrees between its way and the way to the hero.</param>
    protected void SetGatheringVelocity(float turn) => angle = BattleUtility.GetAngle(TargetPosition, Position) + turn;

    protected override void OnEnabled()
    {
        notice.SetEnabled(false);
        trailRenderer.Enabled = false;
    }

    protected void OnPlayerEnter2D(Collider other)
    {
        if (other.Object.Tag == "Player" && BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is PlayerObject player)
            ReflectOnPlayer(player);
    }

    void Fly(float delta)
    {
        stopWatch += delta;
        var way = TargetPosition.Value - Flyer.Position;
        float cross = BattleUtility.GetVectorCross(way, BattleUtility.GetVector(angle));
        float gap = Math.Abs(BattleUtility.GetAngle(way) - angle) % 360;
        float turn = Math.Min(Math.Min(gap, 360 - gap), moveSpeed * TurnRate * turnCurve.At(stopWatch) * delta);
        angle += cross < 0 ? turn : cross > 0 ? -turn : 0;
        Flyer.Position += BattleUtility.GetVector(angle) * (moveSpeed * speedCurve.At(stopWatch) * delta);
    }
}
