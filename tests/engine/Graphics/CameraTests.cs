/*
 * Checks how a camera maps the world to the picture and the screen to the world. One test runs
 * frames of uneven length, in which a unit moves by steps and a camera copies its position by
 * frames; the other asks the camera directly. xUnit makes a new instance, and so a new running
 * game, for each test and disposes it afterwards.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class CameraTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_unit_stands_still_in_the_picture_of_the_camera_that_follows_it()
    {
        var unit = new SceneObject("Unit");
        unit.Place.MovesInSteps = true;
        unit.Add<Runner>();
        var follower = new SceneObject("Camera").Add<Follower>();
        follower.Target = unit;
        follower.Object.Place.MovesInSteps = true;
        var camera = follower.Object.Add<Camera>();

        var seen = new List<float>();
        foreach (double seconds in new[] { 0.02, 0.02, 0.007, 0.007, 0.033, 0.05, 0.002, 0.061, 0.016 })
        {
            game.Host.FrameSeconds = seconds;
            game.Run();
            seen.Add(camera.Matrix.Apply(unit.Place.Drawn.Origin).X);
        }
        // The camera's own place maps to 0, so another X would be a jerk of the unit in the
        // picture. The first frame isn't judged.
        Assert.All(seen.Skip(1), x => Assert.Equal(0, x, 5));
    }

    [Fact]
    public void Points_go_from_the_screen_to_the_world_and_back()
    {
        var camera = new SceneObject("Camera") { LocalPosition = new(3, 1) }.Add<Camera>();
        camera.Size = 3.2f;
        // Size is half the height in view, so the half width is 3.2 * 1136 / 640 = 5.68, and the
        // far corner lies that much right of and above the camera.
        Assert.Equal(new Vector2(3 + 5.68f, 1 + 3.2f), camera.ToWorld(new(1136, 640)));
        Assert.Equal(new Vector2(9, 0.5f), Vector2.Round(camera.ToWorld(camera.ToScreen(new(9, 0.5f))) * 100) / 100);
    }

    sealed class Runner : Component
    {
        protected internal override void OnStep() => Position += new Vector2(0.1f, 0);
    }

    sealed class Follower : Component
    {
        public SceneObject Target = null!;

        protected internal override void OnFrame() => Position = Target.Position;
    }
}
