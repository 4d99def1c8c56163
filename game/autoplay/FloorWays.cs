namespace Tessaron.Autoplay;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Engine;

/// <summary>Finds out by which runs, jumps and drops a hero gets from one place of a floor to another.</summary>
sealed class FloorWays
{
    const float StepTime = Time.FullStep, DropSpeed = 12, PlaceWidth = 2 * GroundRaster.Grain;

    /// <summary>A run of a few units is better than a scratch.</summary>
    const float PainCost = 4;

    /// <summary>Jumps take some preparation.</summary>
    const float JumpCost = 0.3f;

    /// <summary>Share of a jump's height that is reached even by late keys.</summary>
    const float SureHeight = 0.95f;

    const int LongestWay = 240;

    readonly Dictionary<(int, int), Place> places = [];
    readonly Func<Vector2, bool> hurts;
    readonly float speed, jumpSpeed, gravity;

    /// <param name="hurts">Whether a hazard reaches a hero whose feet are there.</param>
    public FloorWays(BaseStageManager stage, PlayerObject hero, Func<Vector2, bool> hurts)
    {
        Ground = new(stage);
        this.hurts = hurts;
        (speed, jumpSpeed) = (hero.MoveSpeed, hero.StatusJumpSpeed);
        gravity = jumpSpeed * jumpSpeed / (2 * hero.JumpPower * SureHeight);
    }

    public GroundRaster Ground { get; }

    /// <summary>The quickest way to a place that will do; empty when it is here, null when there is none.</summary>
    public List<Step>? Find(Vector2 from, Func<Vector2, bool> isGoal)
    {
        var open = new PriorityQueue<Place, float>();
        var found = new Dictionary<Place, (float Cost, Place? From, Step? By)>();
        var closed = new HashSet<Place>();
        var start = PlaceAt(from);
        found[start] = (0, null, null);
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var place, out float cost))
        {
            if (!closed.Add(place))
                continue;
            if (isGoal(place.Position))
                return WayBack(found, place);
            foreach (var step in place.Steps ??= FindSteps(place))
                if (cost + step.Cost is var newCost && (!found.TryGetValue(step.To, out var known) || newCost < known.Cost))
                {
                    found[step.To] = (newCost, place, step);
                    open.Enqueue(step.To, newCost);
                }
        }
        return null;
    }

    static List<Step> WayBack(Dictionary<Place, (float Cost, Place? From, Step? By)> found, Place end)
    {
        var steps = new List<Step>();
        for (var at = end; found[at] is (_, { } from, { } by); at = from)
            steps.Add(by);
        steps.Reverse();
        return steps;
    }

    Place PlaceAt(Vector2 feet)
    {
        var key = ((int)MathF.Round((feet.X - Ground.Corner.X) / PlaceWidth), (int)MathF.Round((feet.Y - Ground.Corner.Y) / GroundRaster.Grain));
        if (!places.TryGetValue(key, out var place))
            places[key] = place = new(feet);
        return place;
    }

    List<Step> FindSteps(Place from)
    {
        var steps = new List<Step>();
        foreach (var way in Way.All)
            if ((way.IsRun ? Run(from.Position, way) : Fly(from.Position, way)) is var (end, time, isPainful)
                && Vector2.Distance(end, from.Position) > GroundRaster.Grain && PlaceAt(end) is var to && to != from)
                steps.Add(new(from, way, to, time + (way.Jumps > 0 ? JumpCost : 0) + (isPainful ? PainCost : 0)));
        return steps;
    }

    (Vector2 End, float Time, bool IsPainful)? Run(Vector2 at, Way way)
    {
        float start = at.X;
        for (int i = 1; i < LongestWay; i++)
        {
            at.X += way.Direction * speed * StepTime;
            if (Ground.Follow(at.X, at.Y) is not { } height)
                return Fly(at, way) is var (end, time, isPainful) ? (end, time + i * StepTime, isPainful) : null;
            at.Y = height;
            if (Ground.IsBlocked(at))
                return null;
            if (Math.Abs(at.X - start) >= PlaceWidth)
                return (at, i * StepTime, hurts(at));
        }
        return null;
    }

    (Vector2 End, float Time, bool IsPainful)? Fly(Vector2 at, Way way)
    {
        float rise = way.IsDrop ? -DropSpeed : way.Jumps > 0 ? jumpSpeed : 0;
        int jumpsLeft = way.Jumps - 1;
        float start = at.Y;
        bool isPainful = false;
        for (int i = 1; i < LongestWay; i++)
        {
            if (!way.IsDrop)
                rise -= gravity * StepTime;
            if (rise <= 0 && jumpsLeft > 0)
                (rise, jumpsLeft) = (jumpSpeed, jumpsLeft - 1);
            var next = at + new Vector2(i > way.Turn ? way.Direction * speed * StepTime : 0, 0);
            if (!Ground.IsBlocked(next))
                at = next;
            next = at + new Vector2(0, rise * StepTime);
            if (rise <= 0 && Ground.FindGround(at.X, at.Y, next.Y, way.IsDrop && at.Y > start - GroundRaster.Grain) is { } ground)
                return (at with { Y = ground }, i * StepTime, isPainful || hurts(at with { Y = ground }));
            if (rise > 0 && Ground.IsBlocked(next))
                rise = 0;
            else
                at = next;
            if (!Ground.IsInside(at))
                return null;
            isPainful |= hurts(at);
        }
        return null;
    }

    public sealed class Place(Vector2 position)
    {
        public Vector2 Position { get; } = position;
        public List<Step>? Steps { get; set; }
    }

    public sealed class Step(Place from, Way way, Place to, float cost)
    {
        public Place From { get; } = from;
        public Way Way { get; } = way;
        public Place To { get; } = to;

        /// <summary>In seconds; more once it has failed.</summary>
        public float Cost { get; set; } = cost;
    }
}
