namespace Tessaron.Pvp.Route;

using Tessaron.Engine;

/// <summary>A place from which one gets to others.</summary>
public class RoutePoint : Component;
