namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lets a thing that has its place on the screen step to the side for the hero, and back again.</summary>
public sealed class MovesAside : Component
{
    /// <summary>Shares of the way in a second.</summary>
    const float Haste = 10;

    Vector2 home;
    float shift;

    protected override void OnCreated() => home = Get<CanvasRect>()!.Offset;

    protected override void OnAfterFrame()
    {
        var (rect, scale) = (Get<CanvasRect>()!, Object.Place.Scale.X);
        var half = rect.Size * scale / 2;
        var place = Object.Place.World.Apply(rect.Rect.Center) - new Vector2(shift * scale, 0);
        float wanted = BattleUtility.I.HeroRoom.FindWayAside(place, half, shift) / scale;
        shift += (wanted - shift) * Easing.Share(Haste, Time.Delta);
        rect.Offset = home + new Vector2(shift, 0);
    }
}
