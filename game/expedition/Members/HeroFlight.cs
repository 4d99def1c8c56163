namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A hero on the way between the list and a seat. Only one flies at a time: the next one lets the last one arrive.</summary>
public sealed class HeroFlight(Component owner)
{
    /// <summary>Seconds for each unit of the world.</summary>
    const float TimeUnit = 0.02f;

    Routine? flight;
    Action? arrive;

    /// <summary>A copy that lies over all of the screen, just where the original is.</summary>
    public static T CopyAbove<T>(T original) where T : Component
    {
        var (rect, size) = (original.Get<CanvasRect>()!, original.Get<CanvasRect>()!.Size);
        var copy = original.Copy(CommonBehaviourManager.I.CanvasSecond);
        var place = copy.Get<CanvasRect>()!;
        (place.AnchorMin, place.AnchorMax, place.Pivot, place.SizeDelta) = (new(0.5f), new(0.5f), new(0.5f), size);
        copy.Object.Position = rect.Object.Place.World.Apply(rect.Rect.Center);
        return copy;
    }

    /// <param name="show">Gets the share of the way.</param>
    /// <param name="arrived">Called once, also when the flight is cut short.</param>
    public void Start(Component hero, Vector2 from, Vector2 to, Action<float>? show, Action? arrived)
    {
        End();
        arrive = () =>
        {
            hero.Object.Destroy();
            arrived?.Invoke();
        };
        flight = Tween.Start(owner, 0, 1, Vector2.Distance(from, to) * TimeUnit, share =>
        {
            hero.Object.Position = Vector2.Lerp(from, to, share);
            show?.Invoke(share);
        }, End);
    }

    public void End()
    {
        flight?.Stop();
        var action = arrive;
        arrive = null;
        action?.Invoke();
    }
}
