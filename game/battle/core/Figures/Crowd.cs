namespace Tessaron.Battle;

/// <summary>Shows units of one kind side by side when they are in one place: they move as one there, and would look like one body.</summary>
static class Crowd
{
    /// <summary>So far apart they can be told apart, in shares of their width.</summary>
    const float Distance = 0.6f;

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
        return shift;
    }
}
