namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lets a part of the screen go pale while a hero or a foe is behind it. Shots fly past; under a boss who throws many, nothing could be read any more.</summary>
public sealed class SeeThrough : Component
{
    /// <summary>World units around it: it is pale before somebody is there, and bars hang over heads.</summary>
    const float Margin = 0.25f;

    // Seconds. It stays pale for a while, or it would flicker when many pass.
    const float FadeTime = 0.15f, RestTime = 0.4f;

    [Field] List<CanvasGroup> groups = [];

    /// <summary>How much is left of it meanwhile.</summary>
    [Field] float pale = 0.3f;

    float alpha = 1, rest;

    protected override void OnFrame()
    {
        rest = IsCovering() ? RestTime : rest - Time.UnscaledDelta;
        float way = Time.UnscaledDelta / FadeTime;
        alpha = rest > 0 ? Math.Max(alpha - way, pale) : Math.Min(alpha + way, 1);
        foreach (var group in groups)
            group.Alpha = alpha;
    }

    bool IsCovering()
    {
        var (own, camera) = (Get<CanvasRect>()!.OnScreen, BattleUtility.I.MainCamera);
        return !BattleUtility.I.Time.IsStop && Physics.IsOccupied(
            new(camera.ToWorld(own.Min) - new Vector2(Margin), camera.ToWorld(own.Max) + new Vector2(Margin)), Layer.UnitLayerMask);
    }
}
