namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A light that races from place to place, with a tail of smaller ones behind it.</summary>
public sealed class Firefly : Component
{
    /// <summary>How quickly each light follows the one before it.</summary>
    const float Haste = 34;

    /// <summary>The first one leads.</summary>
    [Field] SceneObject[] lights;

    SceneObject? target;

    public void Appear(SceneObject place)
    {
        Object.IsActiveSelf = true;
        foreach (var light in lights)
            light.Position = place.Position;
        FlyTo(place);
    }

    public void FlyTo(SceneObject place) => target = place;

    public void Vanish() => Object.IsActiveSelf = false;

    protected override void OnFrame()
    {
        if (!target.IsAlive())
            return;
        var goal = target.Position;
        float share = Easing.Share(Haste, Time.UnscaledDelta);
        foreach (var light in lights)
            goal = light.Position = Vector2.Lerp(light.Position, goal, share);
    }
}
