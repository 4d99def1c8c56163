namespace Tessaron.Pvp.Route;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>Finds ways round the ground of a match. Without any points the way is straight.</summary>
public sealed class RoutePointManager : Component
{
    readonly List<RoutePoint> routePointList = [];

    public void GenerateRoutePoint(IReadOnlyList<SetAutoPositionData> records)
    {
        foreach (var record in records)
        {
            var point = new SceneObject(record.ObjectName) { Position = new(record.PosX, record.PosY) }.Add<RoutePoint>();
            routePointList.Add(point);
            foreach (string name in record.RelationNames)
                if (routePointList.Find(other => other.Object.Name == name) is { } neighbour)
                {
                    neighbour.Connect(point);
                    point.Connect(neighbour);
                }
        }
        Initialize();
    }

    public void Initialize()
    {
        foreach (var point in routePointList)
        {
            point.Initialize(this);
            point.Object.SetParent(Object);
        }
    }

    public void RemoveAll()
    {
        foreach (var point in routePointList)
            point.Object.Destroy();
        routePointList.Clear();
    }

    /// <summary>The shortest way between the points that lie nearest; straight on where none leads there.</summary>
    public RoutePointData GetRoute(Vector2 start, Vector2 end)
    {
        if (GetNearestRoutePoint(start) is not { } first || GetNearestRoutePoint(end) is not { } last)
            return GetStraightRoute(start, end);
        if (first == last)
            return new([first.Position], 0);
        foreach (var point in routePointList)
            point.Clear();
        first.RouteStart();
        while (HasNews(last))
            foreach (var point in routePointList)
                if (point != last)
                    point.RouteUpdate();
        return last.IsTop ? last.GetRoutePointData() : GetStraightRoute(start, end);
    }

    /// <summary>Of two at the same distance the earlier one.</summary>
    public RoutePoint? GetNearestRoutePoint(Vector2 position)
    {
        RoutePoint? nearest = null;
        float best = float.PositiveInfinity;
        foreach (var point in routePointList)
            if (Vector2.Distance(point.Position, position) is var distance && distance < best)
                (nearest, best) = (point, distance);
        return nearest;
    }

    public Vector2 GetNearestRoutePointPosition(Vector2 position) => GetNearestRoutePoint(position)?.Position ?? position;

    /// <summary>A point has a shorter way now: those behind it forget theirs.</summary>
    public void ShotestRouteUpdate(RoutePoint routePoint)
    {
        foreach (var point in routePointList)
            if (point.CheckRoute(routePoint))
                point.Clear();
    }

    static RoutePointData GetStraightRoute(Vector2 start, Vector2 end) => new([start, end], Vector2.Distance(start, end));

    /// <summary>Whether some point but the goal still has something to tell.</summary>
    bool HasNews(RoutePoint goal)
    {
        foreach (var point in routePointList)
            if (point.IsTop && point != goal)
                return true;
        return false;
    }
}
