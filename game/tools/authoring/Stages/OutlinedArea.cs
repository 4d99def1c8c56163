namespace Tessaron.CreateStage;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Draws the part of a floor for which its object stands.</summary>
public sealed class OutlinedArea : Component
{
    protected override void OnFrame()
    {
        var (line, box) = (Get<LineRenderer>()!, Get<BoxCollider>()!);
        (line.PointCount, line.IsClosed) = (4, true);
        for (int corner = 0; corner < 4; corner++)
            line.Points[corner] = box.Offset + box.Size / 2 * new Vector2(corner is 0 or 3 ? -1 : 1, corner < 2 ? -1 : 1);
    }
}
