namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Lets a unit stand where its feet find ground. Bodies are narrower than what is drawn of them, so the picture keeps off walls, moves
/// in from edges and follows slopes, and what belongs to it comes along: shadow, gauge and dust. It works in frames, by what was
/// drawn last, and moves nothing else, so no fight can depend on it.
/// </summary>
[ExecutionOrder(BeforeFollowers)]
public sealed class Footing : Component
{
    const int BeforeFollowers = -1000;

    /// <summary>Farther off, it would be struck where nobody is seen.</summary>
    const float MostShift = 0.6f;

    /// <summary>How much of its half width stands on the ground.</summary>
    const float FeetShare = 0.9f;

    /// <summary>Legs bend to the rest of a slope.</summary>
    const float TurnWithLegs = 0.45f;

    /// <summary>Shares of the way to another place or slope in a second.</summary>
    const float ShiftHaste = 8, SlopeHaste = 25;

    /// <summary>In one frame nobody gets so far by himself.</summary>
    const float Warp = 0.6f;

    /// <summary>How deep a shadow falls.</summary>
    const float Depth = 3;

    /// <summary>Whoever is farther outside the screen needs no ground.</summary>
    const float Margin = 3;

    const string Push = "Push", Wait = "Wait";

    /// <summary>Moved by whoever lunges at somebody without leaving his place.</summary>
    const string LungingBone = "Base";

    /// <summary>Heights in which walls are felt, by that of its middle.</summary>
    static readonly float[] wallHeights = [0.45f, 1.75f];

    [Field] BaseSoldierUnit unit;
    [Field] EnlargementSkeletonAnimation figure;

    /// <summary>Shows the same figure.</summary>
    [Field] FigureRenderer? pale;

    /// <summary>How wide it is drawn; 0 when that is how wide it can be hit.</summary>
    [Field] float width;

    /// <summary>Whether it is seen beside others of its kind that are in the same place.</summary>
    [Field] bool isInCrowd;

    Vector2 shift;
    float slope, lastX;

    /// <summary>From the body to its picture.</summary>
    public Vector2 Shift => shift;

    public float Width => Math.Max(unit.BodyWidth, width * Math.Abs(unit.Object.Place.Scale.X));

    public bool IsSeen => figure.MeshRenderer.Enabled || pale is { Enabled: true };

    /// <summary>Where its body was drawn last.</summary>
    internal Vector2 Body { get; private set; }

    /// <summary>Null high in the air.</summary>
    internal GroundBelow? Ground { get; private set; }

    /// <summary>Whether both look the same and are seen.</summary>
    internal bool IsLike(Footing other) => figure.Data == other.figure.Data && figure.MeshRenderer.Enabled && other.figure.MeshRenderer.Enabled;

    protected override void OnEnabled()
    {
        if (isInCrowd)
            Crowd.Add(this);
    }

    protected override void OnDisabled()
    {
        if (isInCrowd)
            Crowd.Remove(this);
    }

    protected override void OnAfterFrame()
    {
        var body = Body = unit.Object.Place.Drawn.Origin - unit.Object.Place.DrawnShift;
        if (!IsNearScreen(body))
            return;
        float lunge = FindLunge(), way = body.X + lunge - lastX, half = Width / 2;
        lastX = body.X + lunge;
        bool isFree = !unit.WallCollider.Object.IsActiveSelf, isStanding = unit.IsGround && !isFree;
        Ground = GroundBelow.Find(new(body.X + shift.X, body.Y), half, Depth, isStanding);
        var (low, high) = isFree ? (0, 0) : FindRoom(body, half, lunge);
        float aside = isInCrowd && !isFree ? Crowd.FindShift(this) : 0;
        float goal = Math.Clamp(isStanding ? KeepOnGround(body.X, half * FeetShare, aside) : aside, low, high);
        goal = Math.Clamp(goal, -MostShift, MostShift);
        if (Math.Abs(way) > Warp)
            shift.X = goal;
        // A wall stops the picture at once, however fast the body still comes closer.
        shift.X += Math.Clamp(Math.Clamp(shift.X, low, high) - shift.X, -Math.Abs(way), Math.Abs(way));
        shift.X += (goal - shift.X) * Easing.Share(ShiftHaste, Time.Delta);
        FollowSlope(isStanding ? Ground : null, body);
        Show();
    }

    static bool IsNearScreen(Vector2 place)
    {
        var screen = BattleUtility.I.ScreenRectToWorldPosition;
        return Math.Abs(place.X - screen.Center.X) < screen.Width / 2 + Margin && Math.Abs(place.Y - screen.Center.Y) < screen.Height / 2 + Margin;
    }

    /// <summary>How far its motion carries the picture from its place.</summary>
    float FindLunge() => figure.GetBone(LungingBone) == null ? 0 : figure.GetBonePosition(LungingBone).X - figure.Position.X;

    /// <summary>How far it may be moved to the left and to the right; the middle of a shaft that is too narrow.</summary>
    (float Low, float High) FindRoom(Vector2 body, float half, float lunge)
    {
        float left = float.PositiveInfinity, right = left, middle = unit.Center.Y - unit.Position.Y;
        foreach (float height in wallHeights)
        {
            var start = body + new Vector2(0, height * middle);
            left = Math.Min(left, GroundBelow.WayToWall(start, -1, half + MostShift));
            right = Math.Min(right, GroundBelow.WayToWall(start, 1, half + MostShift));
        }
        if (half - left > right - half)
            return ((right - left) / 2, (right - left) / 2);
        return (Math.Min(half - left - Math.Min(lunge, 0), right - half), Math.Max(right - half - Math.Max(lunge, 0), half - left));
    }

    /// <summary>Where both feet have ground below them, as near to where it would stand as may be.</summary>
    float KeepOnGround(float x, float foot, float wanted)
    {
        if (Ground is not { } ground)
            return wanted;
        float low = ground.Left.X + foot - x, high = ground.Right.X - foot - x;
        return low <= high ? Math.Clamp(wanted, low, high) : (low + high) / 2;
    }

    void FollowSlope(GroundBelow? ground, Vector2 body)
    {
        float share = Easing.Share(SlopeHaste, Time.Delta);
        slope += ((ground?.Slope ?? 0) - slope) * share;
        float height = ground is { } below ? below.StandingHeight(body.X + shift.X) - body.Y : 0;
        shift.Y += (height - shift.Y) * share;
    }

    void Show()
    {
        float angle = MathF.Atan(slope), turn = figure.Data.Skeleton.HasLegs ? angle * TurnWithLegs : angle;
        var stance = new Stance(turn * 180 / MathF.PI, MathF.Tan(angle - turn));
        figure.MeshRenderer.Stance = stance;
        pale?.Stance = stance;
        unit.Object.Place.DrawnShift = shift;
        if (unit.StandIn is { } standIn)
            figure.Player.ShowInstead(standIn, isSudden: true);
        else
            figure.Player.ShowInstead(!unit.IsHeldUp || figure.FirstItem is not { Name: "Run" or "RunDash" } ? null : figure.FindAnimation(Push) ? Push : Wait);
    }
}
