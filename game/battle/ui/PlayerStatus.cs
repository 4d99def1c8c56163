namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>What is seen of the hero at the edge of the screen.</summary>
// To come: all of it.
public class PlayerStatus : Component
{
    public PlayerLevelManager playerLevelManager;
}
