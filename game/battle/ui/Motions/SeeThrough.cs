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

    /// <summary>It lies so low that one jumps down behind it: ledges and what stands on them are seen, too.</summary>
    [Field] bool showsLedges;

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
        if (BattleUtility.I.Time.IsStop)
            return false;
        var (own, camera) = (Get<CanvasRect>()!.OnScreen, BattleUtility.I.MainCamera);
        var (low, high) = (camera.ToWorld(own.Min), camera.ToWorld(own.Max));
        return Physics.IsOccupied(new(low - new Vector2(Margin), high + new Vector2(Margin)), showsLedges ? Layer.UnitLayerMask | Layer.GimmickLayerMask : Layer.UnitLayerMask)
            || showsLedges && HasLedge(low, high);
    }

    /// <summary>Deep in the ground there is none.</summary>
    static bool HasLedge(Vector2 low, Vector2 high) =>
        Physics.Look(new((low.X + high.X) / 2, high.Y), -Vector2.UnitY, high.Y - low.Y, Layer.GroundPlatformLayerMask, out var ledge) && ledge.Distance > 0;
}
