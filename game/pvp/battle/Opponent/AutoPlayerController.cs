namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Item;
using Tessaron.Pvp.Route;

/// <summary>Steers a hero in place of a player: each reading of the stick is one decision.</summary>
public class AutoPlayerController : Component
{
    public void Initialize(PvpPlayerObject pvpPlayerObject, PvpEnemyManager pvpEnemyManager, PvpItemManager itemManager, RoutePointManager routePointManager) { }

    public Vector2 GetControllVector() => Vector2.Zero;
}
