namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>How long a hero still can't do what the player wants: a ring that empties.</summary>
public sealed class HeldClock : Component
{
    [Field] SceneObject images;
    [Field] Image ring;

    [Derived] public PlayerObject? Hero { get; set; }

    protected override void OnAfterFrame()
    {
        var held = Hero?.Held ?? default;
        images.IsActiveSelf = held.Kind != HeldKind.None;
        ring.FillAmount = held.Left;
    }
}
