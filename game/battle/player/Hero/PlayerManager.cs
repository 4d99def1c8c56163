namespace Tessaron.Battle.Player;

using Tessaron.Engine;

/// <summary>Owns the hero of a battle.</summary>
// To come: wiring the hero, its items and pools, and keeping it out of walls.
public class PlayerManager : Component
{
    public PlayerObject mainPlayer;

    readonly List<PlayerObject> playerObjectList = [];

    public PlayerObject MainPlayer => mainPlayer;
    public IReadOnlyList<PlayerObject> PlayerObjectList => playerObjectList;

    public virtual void ObjectFixedUpdate() => mainPlayer.ObjectFixedUpdate();
}
