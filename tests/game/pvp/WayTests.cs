/*
 * Checks how RoutePointManager finds the shortest way over linked points. A map is written as
 * text, which Read turns into records for GenerateRoutePoint; GetRoute then gives the points, the
 * length and a walk along them.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Engine;
using Tessaron.Pvp.Route;

[Collection("game")]
public sealed class WayTests : IDisposable
{
    readonly StartedGame game = new();
    readonly RoutePointManager ways = new SceneObject("Ways").Add<RoutePointManager>();

    public void Dispose() => game.Dispose();

    [Theory]
    // The nearest points count, however far they are.
    [InlineData("a 0 0; b 4 0 a; c 8 0 b", "0 0, 4 0, 8 0", 8)]
    // A detour by b is shorter than the link that goes round.
    [InlineData("a 0 0; b 4 1 a; x 4 9 a; c 8 0 b,x", "0 0, 4 1, 8 0", 8.246211)]
    // The shorter way is found later, when others already count on the longer one.
    [InlineData("a 0 0; x 0 5 a; y 4 5 x; c 8 0 y; b 4 0 a,c,y", "0 0, 4 0, 8 0", 8)]
    // Nobody leads there.
    [InlineData("a 0 0; b 4 0 a; c 8 0", "1 -1, 9 0", 8.062258)]
    [InlineData("a 0 0 a,a", "0 0", 0)]
    [InlineData("", "1 -1, 9 0", 8.062258)]
    public void The_shortest_way_leads_from_point_to_point(string map, string expected, float distance)
    {
        // An empty map has to give no record at all, since Read would fail on an empty one.
        ways.GenerateRoutePoint([.. map.Split("; ", StringSplitOptions.RemoveEmptyEntries).Select(Read)]);
        var route = ways.GetRoute(new(1, -1), new(9, 0));
        Assert.Equal(expected, string.Join(", ", route.PointList.Select(point => $"{point.X} {point.Y}")));
        // The length runs between the listed points and leaves out the steps to the first and from
        // the last: by b it is twice the root of 17, 8.246211.
        Assert.Equal(distance, route.Distance, 5);
        Assert.Equal(route.PointList[^1], route.EndPosition());
        // The walk aims at the second point at first, and Next stays on the last one.
        for (int i = 1; i <= route.PointList.Count; i++, route.Next())
            Assert.Equal(route.PointList[Math.Min(i, route.PointList.Count - 1)], route.TargetPoint());
    }

    [Fact]
    public void The_next_map_begins_without_ways()
    {
        ways.GenerateRoutePoint([Read("a 0 0"), Read("b 4 0 a")]);
        ways.RemoveAll();
        // Without points the position itself comes back; a forgotten b would give 4 0.
        Assert.Equal(new Vector2(3, 3), ways.GetNearestRoutePointPosition(new(3, 3)));
        Assert.Empty(ways.Object.Children);
    }

    static SetAutoPositionData Read(string record)
    {
        string[] parts = record.Split(' ');
        // A record is name, x, y and, if there are any, its neighbours with commas between them.
        return new() { ObjectName = parts[0], PosX = int.Parse(parts[1]), PosY = int.Parse(parts[2]), RelationObject = parts.ElementAtOrDefault(3) ?? "" };
    }
}
