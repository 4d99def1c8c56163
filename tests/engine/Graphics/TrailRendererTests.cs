/*
 * Checks that a trail which pauses, moves away and starts again leaves a gap. The running game
 * lets the trail gather its points frame by frame; then the test draws it into a recording device
 * and measures the triangles.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class TrailRendererTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void No_line_joins_where_it_stopped_to_where_it_begins_anew()
    {
        new SceneObject("Camera").Add<Camera>();
        var trail = new SceneObject().Add<TrailRenderer>();
        Fly();
        trail.IsLeaving = false;
        trail.Position = new(2, 0);
        game.Run();
        trail.IsLeaving = true;
        Fly();
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device);
        trail.Draw(batch);
        batch.Flush();
        // The jump is about 1.7 wide, a frame's move 0.1, so a triangle across the gap would break
        // the upper limit. The lower one demands that a line was drawn at all.
        Assert.InRange(device.Triangles.Max(static triangle => triangle.Max(static corner => corner.Position.X) - triangle.Min(static corner => corner.Position.X)), 0.01f, 0.3f);

        void Fly()
        {
            for (int frame = 0; frame < 3; frame++, trail.Position += new Vector2(0.1f, 0))
                game.Run();
        }
    }
}
