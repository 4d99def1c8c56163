namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>
/// The room of the hero on the screen, from the feet to over his bars. Numbers, bars and words that would lie in it are shown beside
/// or above him. They go round him without a jerk when he or they move. All places are those at which things are drawn.
/// </summary>
public sealed class HeroRoom
{
    const float HalfWidth = 0.46f;

    /// <summary>What is moved aside goes straight away from here, over his feet: to the side from there, and up from higher places.</summary>
    const float MiddleHeight = 0.1f;

    /// <summary>Between bars that stand above each other.</summary>
    const float Gap = 0.01f;

    readonly List<(Vector2 Place, Vector2 Half)> taken = [];
    long takenIn;

    /// <summary>In a duel it is the one who is looked at. Without a hero everything stays where it is.</summary>
    public PlayerObject? Hero { get; set; }

    /// <summary>So high is what hangs over his head.</summary>
    public float BarsHeight { get; set; } = 0.32f;

    Vector2 Feet => Hero!.Object.Place.Drawn.Origin;

    /// <summary>The nearest place for something of this size at which it leaves the hero free.</summary>
    /// <param name="half">Half of its size.</param>
    public Vector2 KeepClear(Vector2 place, Vector2 half)
    {
        if (!Hero.IsAlive())
            return place;
        var feet = Feet;
        var middle = feet + new Vector2(0, MiddleHeight);
        var way = place - middle;
        float room = way.Y > 0 ? Hero.HitPointBone.Object.Place.Drawn.Origin.Y + BarsHeight - middle.Y : MiddleHeight;
        float share = MathF.Max(MathF.Abs(way.X) / (HalfWidth + half.X), MathF.Abs(way.Y) / (room + half.Y));
        return share >= 1 ? place : share > 0.01f ? middle + way / share : middle + new Vector2(0, room + half.Y);
    }

    /// <summary>Whether something there would hide some of the hero.</summary>
    public bool Covers(Rect place) => KeepClear(place.Center, place.Size / 2) != place.Center;

    /// <summary>How far something must go to the left or right to leave the hero free.</summary>
    /// <param name="side">Negative when it stands aside to the left already: it doesn't change sides.</param>
    public float FindWayAside(Vector2 place, Vector2 half, float side)
    {
        if (!Covers(Rect.FromCorners(place - half, place + half)))
            return 0;
        float gone = place.X - Feet.X;
        return MathF.CopySign(HalfWidth + half.X, side == 0 ? gone : side) - gone;
    }

    /// <summary>As <see cref="KeepClear"/>, for a thing that is seen all the time: it also stands above those that asked before it in this frame.</summary>
    public Vector2 Take(Vector2 place, Vector2 half)
    {
        if (takenIn != Time.FrameNumber)
            taken.Clear();
        takenIn = Time.FrameNumber;
        place = KeepClear(place, half);
        for (int i = 0; i < taken.Count; i++)
        {
            var (other, room) = (taken[i].Place, taken[i].Half + half);
            if (MathF.Abs(place.X - other.X) >= room.X || MathF.Abs(place.Y - other.Y) >= room.Y)
                continue;
            place.Y = other.Y + room.Y + Gap;
            i = -1;
        }
        taken.Add((place, half));
        return place;
    }
}
