namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lets what hangs over somebody leave the hero free, and stand above others that hang there.</summary>
public sealed class MakesRoom : Component
{
    /// <summary>Shares of the way in a second.</summary>
    const float Haste = 14;

    [Field] WorldFollower follower;

    /// <summary>As large as what is seen; switched off, it takes no room.</summary>
    [Field] SceneObject shape;

    Vector2 home, shift;
    bool isPlaced;

    protected override void OnCreated() => home = follower.Offset;

    protected override void OnAfterFrame()
    {
        if (!follower.Target.IsAlive() || !shape.IsActive)
        {
            isPlaced = false;
            return;
        }
        var place = follower.Target.Place.Drawn.Origin + home;
        var wanted = BattleUtility.I.HeroRoom.Take(place, shape.Get<CanvasRect>()!.Size * Object.Place.Scale / 2) - place;
        shift = isPlaced ? shift + (wanted - shift) * Easing.Share(Haste, Time.Delta) : wanted;
        isPlaced = true;
        follower.Offset = home + shift;
    }
}
