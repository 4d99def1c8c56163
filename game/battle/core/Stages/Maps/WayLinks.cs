/*
 * Simulates, step by step, a body that heads straight for its goal, and so tells which points are
 * linked. Find tries each pair in both directions with IsWalked, which on every step decides on a
 * jump or a drop, then moves sideways with Run and vertically with Fly. Those two test the map
 * through IsBlocked and FindGround. Nothing is kept between walks: position, rise and jumps left
 * are local to IsWalked.
 */
namespace Tessaron.CreateStage;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Finds out between which points of a duel's map an automatic player gets along. It steers straight at a point, jumps when that lies
/// steep above it, and drops when it lies below its feet. All lengths are cells.
/// </summary>
sealed class WayLinks(StageMap map, GroundChips ground)
{
    const float StepTime = Time.FullStep, Speed = 6.25f, JumpSpeed = 14, Gravity = 31.6f, DropSpeed = 18;
    const int JumpCount = 2, StepsBetweenJumps = 13, LongestWay = 250;

    /// <summary>As the opponent reads its direction.</summary>
    const float Sideways = 0.05f, Upward = 0.75f, Downward = -0.95f;

    const float HalfWidth = 0.22f, Middle = 0.65f, Height = 1.3f, StepHeight = 0.35f, Grain = 0.05f, Near = 1;

    /// <summary>For each point those before it that can be walked to and from.</summary>
    /// <exception cref="TableException">A point is cut off from the others.</exception>
    public List<int>[] Find(IReadOnlyList<(int X, int Y)> points)
    {
        var links = new List<int>[points.Count];
        int[] groups = [.. Enumerable.Range(0, points.Count)];
        for (int i = 0; i < points.Count; i++)
        {
            links[i] = [];
            for (int j = 0; j < i; j++)
                if (IsWalked(points[i], points[j]) && IsWalked(points[j], points[i]))
                {
                    // Kept only under the later point, so the first point's list stays empty.
                    links[i].Add(j);
                    int joined = groups[i];
                    // Merges two groups by relabelling: with three points, a link 1-0 turns [0, 1,
                    // 2] into [0, 0, 2], and a link 2-1 then gives [0, 0, 0].
                    groups = Array.ConvertAll(groups, group => group == joined ? groups[j] : group);
                }
        }
        int lost = Array.FindIndex(groups, group => group != groups[0]);
        return lost < 0 ? links : throw map.Fault(points[lost].X, points[lost].Y, "No way that an opponent can walk leads from here to the other points.");
    }

    bool IsWalked((int X, int Y) from, (int X, int Y) to)
    {
        var walker = new Vector2(from.X + 0.5f, from.Y);
        var goal = new Vector2(to.X + 0.5f, to.Y + 0.5f);
        float rise = 0;
        int jumpsLeft = JumpCount, sinceJump = StepsBetweenJumps;
        for (int i = 0; i < LongestWay; i++, sinceJump++)
        {
            bool isOnGround = rise <= 0 && FindGround(walker, walker.Y - Grain) != null;
            // Measured from the body's middle: feet at the bottom of the goal's cell leave -0.15
            // upwards, well within Near.
            var way = goal - walker - new Vector2(0, Middle);
            if (isOnGround && way.Length() < Near)
                return true;
            var direction = way.Normalized();
            if (isOnGround)
                (rise, jumpsLeft) = (0, JumpCount);
            // On the ground a goal 2 across and 3 up (0.83) starts a jump, 2 across and 2 up
            // (0.71) doesn't; in the air any goal above will do. Clearing isOnGround keeps Run
            // from pulling the body back down.
            if ((direction.Y >= Upward || direction.Y > 0 && !isOnGround) && jumpsLeft > 0 && sinceJump >= StepsBetweenJumps)
                (rise, jumpsLeft, sinceJump, isOnGround) = (JumpSpeed, jumpsLeft - 1, 0, false);
            bool isDrop = direction.Y <= Downward;
            if (Math.Abs(direction.X) >= Sideways)
                walker = Run(walker, Math.Sign(direction.X) * Speed * StepTime, isOnGround);
            walker = Fly(walker, ref rise, isDrop);
        }
        // No detour is planned, so a walker stuck at a wall uses up its steps and ends here.
        return false;
    }

    Vector2 Run(Vector2 feet, float way, bool isOnGround)
    {
        var next = feet + new Vector2(way, 0);
        if (IsBlocked(next))
            return feet;
        // FindGround only looks downwards, so the search starts a step above the feet; this
        // carries the body up and down slopes.
        return isOnGround && FindGround(next with { Y = feet.Y + StepHeight }, feet.Y - StepHeight) is { } height ? next with { Y = height } : next;
    }

    Vector2 Fly(Vector2 feet, ref float rise, bool isDrop)
    {
        // A drop replaces the speed outright, even during a jump.
        rise = isDrop ? -DropSpeed : rise - Gravity * StepTime;
        var next = feet + new Vector2(0, rise * StepTime);
        if (rise > 0 && IsBlocked(next))
            rise = 0;
        else if (rise > 0 || FindGround(feet, next.Y, isDrop) is not { } height)
            return next;
        else
            (feet.Y, rise) = (height, 0);
        return feet;
    }

    /// <summary>Where feet come to stand that go down to a height; null when they go on.</summary>
    float? FindGround(Vector2 feet, float to, bool isDrop = false)
    {
        // Grain must stay finer than the band of 2 * Grain in which a platform carries, or the
        // probe could skip it.
        for (float y = feet.Y; y > to - Grain; y -= Grain)
            if (IsSolid(feet.X, y - Grain) || !isDrop && IsPlatform(feet.X, y - Grain))
                return y;
        return null;
    }

    bool IsBlocked(Vector2 feet)
    {
        // Probes 0.35, 0.7 and 1.05 above the feet; whatever is lower is left for Run to step
        // onto.
        for (float y = feet.Y + StepHeight; y <= feet.Y + Height; y += StepHeight)
            if (IsSolid(feet.X - HalfWidth, y) || IsSolid(feet.X + HalfWidth, y))
                return true;
        return false;
    }

    /// <summary>Only its upper edge carries.</summary>
    bool IsPlatform(float x, float y) => map[(int)MathF.Floor(x), (int)MathF.Floor(y)] == GroundChips.Platform && y - MathF.Floor(y) >= 1 - 2 * Grain;

    bool IsSolid(float x, float y)
    {
        // Floor, not a plain cast, keeps negative places right: -0.3 lies in column -1, 0.7
        // across.
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float across = x - column;
        return ground.Choose(column, row) is { } chip && y - row < chip switch
        {
            "slope-up" => across,
            "slope-down" => 1 - across,
            "ramp-up-low" => across / 2,
            "ramp-up-high" => (1 + across) / 2,
            "ramp-down-high" => 1 - across / 2,
            "ramp-down-low" => (1 - across) / 2,
            _ => 1,
        };
    }
}
