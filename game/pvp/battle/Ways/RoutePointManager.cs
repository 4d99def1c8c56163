namespace Tessaron.Pvp.Route;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>Finds ways round the ground of a match.</summary>
public class RoutePointManager : Component
{
    readonly List<RoutePoint> routePointList = [];

    public IReadOnlyList<RoutePoint> RoutePointList => routePointList;

    public void GenerateRoutePoint(IReadOnlyList<SetAutoPositionData> records) { }

    public void RemoveAll() => routePointList.Clear();

    public RoutePointData GetRoute(Vector2 start, Vector2 end) => new([start, end], Vector2.Distance(start, end));

    public Vector2 GetNearestRoutePointPosition(Vector2 position) => position;
}
