namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Finds out how far a beam gets. Other attacks don't hold it up, but for the boulders of whom it is meant for.</summary>
/// <param name="isHeldUp">Whether a boulder is one of them.</param>
public sealed class BeamReach(Predicate<MegalithObject> isHeldUp)
{
    /// <summary>It gets so far at least, and over the whole stage.</summary>
    const float DefaultRange = 20;

    readonly List<Vector2> edges = [];
    readonly List<Hit> hits = [];

    /// <summary>What holds it up, if anything does.</summary>
    public Hit? Stop { get; private set; }

    /// <param name="grounds">The mask of those that hold it up.</param>
    /// <param name="thickness">The beam's end may stand out so far beyond the stage.</param>
    public float Measure(Vector2 start, Vector2 direction, int grounds, float thickness)
    {
        BattleUtility.I.Stage.LineIntersectsWorldCollider(start, direction, edges);
        float reach = DefaultRange;
        foreach (var edge in edges)
            reach = Math.Max(reach, Vector2.Distance(edge, start));
        reach += thickness;
        Physics.Raycast(start, direction, reach, grounds | Layer.AttackObjectLayerMask, hits);
        Stop = null;
        foreach (var hit in hits)
            if (hit.Distance > 0 && HoldsUp(hit.Collider))
            {
                Stop = hit;
                return hit.Distance;
            }
        return reach;
    }

    bool HoldsUp(Collider met) =>
        (1 << met.Object.Layer & Layer.AttackObjectLayerMask) == 0
        || BattleUtility.I.Component.GetComponent<MegalithObject>(met.MainObject()) is { } megalith && isHeldUp(megalith);
}
