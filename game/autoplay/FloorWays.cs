/*
 * Searches a floor for the cheapest chain of moves by playing each move out in small time steps
 * against a GroundRaster. Find runs Dijkstra's algorithm over places, which are cells of the
 * floor, and asks FindSteps for a place's outgoing moves when it first expands that place.
 * FindSteps lets Run or Fly simulate each way; a run that passes an edge goes on in Fly, and
 * either goes on in Throw when it meets a pad. Places and their steps are kept between searches,
 * so later calls are cheaper and a changed step cost lasts.
 */
namespace Tessaron.Autoplay;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Stage;
using Tessaron.Engine;

/// <summary>Finds out by which runs, jumps and drops a hero gets from one place of a floor to another.</summary>
sealed class FloorWays
{
    /// <summary>
    /// A place is two grains wide, 0.32 units, and a run ends once it has covered that much.
    /// </summary>
    const float StepTime = Time.FullStep, DropSpeed = 12, PlaceWidth = 2 * GroundRaster.Grain;

    /// <summary>A run of a few units is better than a scratch.</summary>
    const float PainCost = 4;

    /// <summary>Jumps take some preparation.</summary>
    const float JumpCost = 0.3f;

    /// <summary>Share of a jump's height that is reached even by late keys.</summary>
    const float SureHeight = 0.95f;

    /// <summary>A throw loses so much speed in a second.</summary>
    const float ThrowFade = 9.81f;

    /// <summary>
    /// Counted in time steps. It ends simulations that neither land nor leave the floor; a throw
    /// gets twice as many.
    /// </summary>
    const int LongestWay = 240;

    /// <summary>How near a hero touches a pad.</summary>
    static readonly Vector2 padReach = new(0.5f, 0.3f);

    /// <summary>
    /// Keyed by column and row, so that all positions in a cell share one Place, and with it one
    /// list of steps.
    /// </summary>
    readonly Dictionary<(int, int), Place> places = [];
    readonly Func<Vector2, bool> hurts;
    /// <summary>
    /// Speed is the throw's velocity at its start. Losing ThrowFade per second uses up a speed v
    /// after v² / (2 * ThrowFade) units, hence the square root in the constructor.
    /// </summary>
    readonly List<(Vector2 Position, Vector2 Speed)> pads = [];
    readonly float speed, jumpSpeed, gravity;

    /// <param name="things">What stands on the floor.</param>
    /// <param name="hurts">Whether a hazard reaches a hero whose feet are there.</param>
    public FloorWays(BaseStageManager stage, PlayerObject hero, IEnumerable<GimmickObject> things, Func<Vector2, bool> hurts)
    {
        Ground = new(stage);
        this.hurts = hurts;
        foreach (var thing in things)
            if (thing is Stone { IsWhole: true } block)
                Ground.AddBlock(block.boxCollider2D.Bounds);
            else if (thing is Jumppad pad)
                pads.Add((pad.Position, pad.Direction * MathF.Sqrt(2 * ThrowFade * pad.jumpSpeed * BattleUtility.DistanceSpeedRate)));
        using (new Glance())
            (speed, jumpSpeed) = (hero.MoveSpeed, hero.StatusJumpSpeed);
        // From height = v² / (2g). With a jump speed of 10 and a JumpPower of 2, gravity is 100 /
        // 3.8, about 26.3, and the simulated jump tops out near 1.9 instead of 2.
        gravity = jumpSpeed * jumpSpeed / (2 * hero.JumpPower * SureHeight);
    }

    /// <summary>
    /// Steps already stored in a Place are not worked out again when the raster changes; a block
    /// added later counts only for places whose Steps are still null.
    /// </summary>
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
            // The queue cannot lower a priority, so a place is queued again whenever a cheaper way
            // to it turns up. The first time it comes out is the cheapest; later ones are dropped
            // here.
            if (!closed.Add(place))
                continue;
            // Tested when a place leaves the queue, not when it is first found, since only then is
            // its cost final.
            if (isGoal(place.Position))
                return WayBack(found, place);
            // The moves are stored, but Cost is read afresh in each search, so a raised cost
            // steers the next search elsewhere.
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
        // The start has neither From nor By, so the pattern fails there and ends the walk; if the
        // end is the start, the list stays empty.
        for (var at = end; found[at] is (_, { } from, { } by); at = from)
            steps.Add(by);
        steps.Reverse();
        return steps;
    }

    Place PlaceAt(Vector2 feet)
    {
        // Rounds to the nearest cell: 1.1 units right of the corner is 3.44 widths, column 3, and
        // 1.2 units is 3.75, column 4. The Place keeps the feet of whoever came first, and its
        // moves are simulated from there.
        var key = ((int)MathF.Round((feet.X - Ground.Corner.X) / PlaceWidth), (int)MathF.Round((feet.Y - Ground.Corner.Y) / GroundRaster.Grain));
        if (!places.TryGetValue(key, out var place))
            places[key] = place = new(feet);
        return place;
    }

    List<Step> FindSteps(Place from)
    {
        var steps = new List<Step>();
        foreach (var way in Way.All)
            if (Add(way))
            {
                // Air steers only during a throw, so the variants to the left and right are tried
                // only if the plain way met a pad; otherwise they would repeat it.
                Add(way with { Air = -1 });
                Add(way with { Air = 1 });
            }
        return steps;

        // Tells whether a pad throws him on the way.
        bool Add(Way way)
        {
            if ((way.IsRun ? Run(from.Position, way) : Fly(from.Position, way)) is not { } landing)
                return false;
            // A move that ends where it began gives no step, but a throw is still reported,
            // because steering may carry the same way elsewhere.
            if (Vector2.Distance(landing.End, from.Position) > GroundRaster.Grain && PlaceAt(landing.End) is var to && to != from)
                steps.Add(new(from, way, to, landing.Time + (way.Jumps > 0 ? JumpCost : 0) + (landing.IsPainful ? PainCost : 0)) { IsThrown = landing.IsThrown });
            return landing.IsThrown;
        }
    }

    Landing? Run(Vector2 at, Way way)
    {
        float start = at.X;
        for (int i = 1; i < LongestWay; i++)
        {
            at.X += way.Direction * speed * Ground.PaceAt(at) * StepTime;
            // Below a wall no ground is found.
            if (Ground.IsBlocked(at))
                return null;
            // Past an edge the run becomes a flight, and After adds the time already spent
            // running.
            if (Ground.Follow(at.X, at.Y) is not { } height)
                return Fly(at, way)?.After(i * StepTime);
            at.Y = height;
            if (Ground.IsBlocked(at))
                return null;
            if (FindPad(at) is { } push)
                return Throw(at, way.Air, push)?.After(i * StepTime);
            if (Math.Abs(at.X - start) >= PlaceWidth)
                return new(at, i * StepTime, hurts(at));
        }
        return null;
    }

    /// <summary>With which speed a pad throws whoever stands there.</summary>
    Vector2? FindPad(Vector2 feet)
    {
        foreach (var (position, push) in pads)
            if (Vector2.Abs(position - feet) is var way && way.X < padReach.X && way.Y < padReach.Y)
                return push;
        return null;
    }

    /// <summary>He falls only when the throw no longer lifts him.</summary>
    Landing? Throw(Vector2 at, int air, Vector2 push)
    {
        float fall = 0;
        for (int i = 1; i < 2 * LongestWay; i++)
        {
            float pace = Ground.PaceAt(at), left = push.Length();
            // Shortens the push without turning it: at length 5 with a loss of 0.2 the factor is
            // 0.96. The last remainder becomes zero, as the factor would otherwise turn negative
            // and reverse it.
            push = left <= ThrowFade * StepTime ? Vector2.Zero : push * (1 - ThrowFade * StepTime / left);
            if (push.Y <= 0)
                fall += gravity * pace * StepTime;
            // Sideways and upward movement are tried one after the other, so a wall stops only the
            // sideways part.
            var next = at + new Vector2((air * speed * pace + push.X) * StepTime, 0);
            if (!Ground.IsBlocked(next))
                at = next;
            float rise = push.Y - fall;
            next = at + new Vector2(0, rise * StepTime);
            if (rise <= 0 && Ground.FindGround(at.X, at.Y, next.Y) is { } ground)
                return new(at with { Y = ground }, i * StepTime, hurts(at with { Y = ground }), IsThrown: true);
            // A ceiling ends the whole push, its sideways part too; from the next step on he
            // falls.
            if (rise > 0 && Ground.IsBlocked(next))
                push = Vector2.Zero;
            else
                at = next;
            if (!Ground.IsInside(at))
                return null;
        }
        return null;
    }

    Landing? Fly(Vector2 at, Way way)
    {
        // A drop keeps its constant speed without gravity. Without drop or jump he starts at zero,
        // as when he walks off an edge.
        float rise = way.IsDrop ? -DropSpeed : way.Jumps > 0 ? jumpSpeed * Ground.PaceAt(at) : 0;
        int jumpsLeft = way.Jumps - 1;
        float start = at.Y;
        bool isPainful = false;
        for (int i = 1; i < LongestWay; i++)
        {
            float pace = Ground.PaceAt(at);
            if (!way.IsDrop)
                rise -= gravity * pace * StepTime;
            // A further jump begins at the top of the one before, once he no longer rises.
            if (rise <= 0 && jumpsLeft > 0)
                (rise, jumpsLeft) = (jumpSpeed * pace, jumpsLeft - 1);
            // For the first Turn steps he moves only up or down: with Turn 10, sideways movement
            // begins at step 11.
            var next = at + new Vector2(i > way.Turn ? way.Direction * speed * pace * StepTime : 0, 0);
            if (!Ground.IsBlocked(next))
                at = next;
            next = at + new Vector2(0, rise * StepTime);
            // Platforms let a dropping hero through only within one grain of his starting height,
            // so he leaves the one he stands on and the next one below can catch him.
            if (rise <= 0 && Ground.FindGround(at.X, at.Y, next.Y, way.IsDrop && at.Y > start - GroundRaster.Grain) is { } ground)
                return FindPad(at with { Y = ground }) is { } push
                    ? Throw(at with { Y = ground }, way.Air, push)?.After(i * StepTime)
                    : new(at with { Y = ground }, i * StepTime, isPainful || hurts(at with { Y = ground }));
            if (!Ground.IsBlocked(next))
                at = next;
            else if (rise > 0)
                rise = 0;
            else
                // He has come up just short of a ledge, and hangs on its edge.
                return null;
            if (!Ground.IsInside(at))
                return null;
            // Hazards count along the whole flight, not just at its landing.
            isPainful |= hurts(at);
        }
        return null;
    }

    readonly record struct Landing(Vector2 End, float Time, bool IsPainful, bool IsThrown = false)
    {
        /// <summary>
        /// Puts the time of an earlier part, such as the run before a jump off an edge, in front of
        /// this one.
        /// </summary>
        public Landing After(float earlier) => this with { Time = Time + earlier };
    }

    /// <summary>
    /// Compared by reference in the search, so places must come from PlaceAt, which gives one
    /// object per cell.
    /// </summary>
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

        /// <summary>A pad does the last part.</summary>
        public bool IsThrown { get; init; }

        /// <summary>In seconds; more once it has failed.</summary>
        public float Cost { get; set; } = cost;
    }
}
