namespace Tessaron.Pvp.Route;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A place from which one gets to others, and the shortest way to it that a search has found.</summary>
public sealed class RoutePoint : Component
{
    /// <summary>Nobody has come here yet.</summary>
    public const float MaxDistance = float.MaxValue;

    readonly List<RoutePoint> connectPointList = [];
    readonly List<float> connectPointDistanceList = [];

    /// <summary>All before this one, from the start on.</summary>
    readonly List<RoutePoint> shortestRoute = [];

    /// <summary>The same with this one, for its neighbours.</summary>
    readonly List<RoutePoint> onwardRoute = [];

    RoutePointManager routePointManager = null!;
    float shortestDistance = MaxDistance;

    /// <summary>Its neighbours haven't heard of its way yet.</summary>
    public bool IsTop { get; private set; }

    public void Initialize(RoutePointManager routePointManager)
    {
        this.routePointManager = routePointManager;
        connectPointDistanceList.Clear();
        foreach (var neighbour in connectPointList)
            connectPointDistanceList.Add(Vector2.Distance(Position, neighbour.Position));
        Clear();
    }

    /// <summary>Once is enough, though both ends name each other.</summary>
    public void Connect(RoutePoint neighbour)
    {
        if (!connectPointList.Contains(neighbour))
            connectPointList.Add(neighbour);
    }

    public void Clear()
    {
        shortestRoute.Clear();
        (shortestDistance, IsTop) = (MaxDistance, false);
    }

    /// <summary>The search begins here.</summary>
    public void RouteStart() => (IsTop, shortestDistance) = (true, 0);

    /// <summary>Tells its neighbours how to get to them by this one.</summary>
    public void RouteUpdate()
    {
        if (!IsTop)
            return;
        IsTop = false;
        onwardRoute.Clear();
        onwardRoute.AddRange(shortestRoute);
        onwardRoute.Add(this);
        for (int i = 0; i < connectPointList.Count; i++)
            connectPointList[i].SetRoute(shortestDistance + connectPointDistanceList[i], onwardRoute);
    }

    /// <summary>Takes only what is shorter. Those whose way leads by this one then have to be reached anew.</summary>
    public void SetRoute(float distance, IReadOnlyList<RoutePoint> route)
    {
        if (distance >= shortestDistance)
            return;
        if (shortestDistance != MaxDistance)
            routePointManager.ShotestRouteUpdate(this);
        shortestRoute.Clear();
        shortestRoute.AddRange(route);
        (shortestDistance, IsTop) = (distance, true);
    }

    public bool CheckRoute(RoutePoint routePoint) => shortestRoute.Contains(routePoint);

    public RoutePointData GetRoutePointData() => new([.. shortestRoute.Select(static point => point.Position), Position], shortestDistance);
}
