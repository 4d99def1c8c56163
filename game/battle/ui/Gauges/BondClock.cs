namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>How long a hero still can't do what the player wants: a ring that empties.</summary>
public sealed class BondClock : Component
{
    [Field] SceneObject images;
    [Field] Image ring;

    [Derived] public PlayerObject? Hero { get; set; }

    protected override void OnAfterFrame()
    {
        var bond = Hero?.Bond ?? default;
        images.IsActiveSelf = bond.Kind != BondKind.None;
        ring.FillAmount = bond.Left;
    }
}
