namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>
/// Shows units of one kind side by side when they are in one place: they move as one there, and would look like one body. And it shows
/// them beside the hero: whoever is no larger would bite from behind him, unseen.
/// </summary>
static class Crowd
{
    /// <summary>So far apart they can be told apart, in shares of their width.</summary>
    const float Distance = 0.6f;

    /// <summary>Who is farther above or below the hero isn't behind him.</summary>
    const float HeroHeight = 0.8f;

    /// <summary>So near the hero's middle, in shares of his width, too much of a body of his size would be hidden.</summary>
    const float MostHidden = 0.65f;

    /// <summary>How much of the way to its picture counts when it has passed the hero's middle: not every small step changes sides.</summary>
    const float Loyalty = 0.4f;

    static readonly List<Footing> members = [];

    public static void Add(Footing member) => members.Add(member);

    public static void Remove(Footing member) => members.Remove(member);

    /// <summary>How far its picture is to stand to the left or right of it. Whoever is seen on one side of another stays there.</summary>
    public static float FindShift(Footing member)
    {
        float shift = 0, distance = Distance * member.Width;
        bool isBefore = true;
        foreach (var other in members)
        {
            if (other == member)
            {
                isBefore = false;
                continue;
            }
            var way = member.Body - other.Body;
            if (MathF.Abs(way.X) >= distance || MathF.Abs(way.Y) >= distance || !other.IsLike(member))
                continue;
            float seen = way.X + member.Shift.X - other.Shift.X;
            shift += MathF.CopySign((distance - MathF.Abs(way.X)) / 2, seen != 0 ? seen : isBefore ? 1 : -1);
        }
        return shift + FindWayFromHero(member, shift);
    }

    /// <summary>Large ones are seen on both sides of him.</summary>
    static float FindWayFromHero(Footing member, float shift)
    {
        if (BattleUtility.I.HeroRoom.Hero is not { } hero || !hero.IsAlive() || hero.footing is not { } his)
            return 0;
        float way = member.Body.X + shift - his.Body.X - his.Shift.X;
        float room = MathF.Min(MostHidden * his.Width, 2 * MostHidden * his.Width - member.Width / 2);
        if (MathF.Abs(way) >= room || MathF.Abs(member.Body.Y - his.Body.Y) >= HeroHeight)
            return 0;
        return MathF.CopySign(room, way + Loyalty * (member.Shift.X - shift)) - way;
    }
}
