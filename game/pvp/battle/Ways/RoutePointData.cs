namespace Tessaron.Pvp.Route;

using System.Numerics;

/// <summary>A way that somebody follows from place to place.</summary>
public sealed class RoutePointData(IReadOnlyList<Vector2> pointList, float distance)
{
    /// <summary>The first place is where the way begins.</summary>
    int routePointIndex = 1;

    public float Distance { get; } = distance;
    public IReadOnlyList<Vector2> PointList { get; } = pointList;

    /// <summary>Whether no further place follows.</summary>
    public bool IsLast => routePointIndex >= PointList.Count - 1;

    public Vector2 EndPosition() => PointList[^1];

    /// <summary>Where to go now.</summary>
    public Vector2 TargetPoint() => PointList[Math.Min(routePointIndex, PointList.Count - 1)];

    public void Next() => routePointIndex++;
}
