/*
 * Redraws on each frame one line from this object to each living way point listed by the
 * SetAutoPositionComponent beside it.
 */
namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>Draws lines to the way points to which its own leads.</summary>
public sealed class DrawnLinks : Component
{
    protected override void OnFrame()
    {
        if (Get<SetAutoPositionComponent>() is not { } point)
            return;
        var line = Get<LineRenderer>()!;
        var others = point.GetPositionObjects.FindAll(other => other.IsAlive());
        // Each pair starts again at the local origin: two targets give origin, A, origin, B, so a
        // single line forms a star.
        line.PointCount = 2 * others.Count;
        for (int i = 0; i < others.Count; i++)
            (line.Points[2 * i], line.Points[2 * i + 1]) = (default, others[i].Position - Position);
    }
}
