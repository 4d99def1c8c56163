/*
 * Measures that a busy scene allocates no managed memory per frame once it has settled. Twenty
 * objects with sprites, trails and lines move in steps and change their drawing order, while
 * RunFrames slides a finger and a key stays down.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class SteadyFrameTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Frames_allocate_nothing_while_things_move_and_fingers_slide()
    {
        new SceneObject("Camera").Add<Camera>();
        var texture = new Texture(1, 8, 8);
        for (int i = 0; i < 20; i++)
        {
            var item = new SceneObject();
            item.Place.MovesInSteps = true;
            item.Add<Mover>();
            item.Add<SortingGroup>();
            item.Add<SpriteRenderer>().Sprite = new(texture, new(0.5f));
            item.Add<TrailRenderer>();
            item.Add<LineRenderer>().PointCount = 30;
        }
        InputFeed.Touch(1, Vector2.Zero);
        InputFeed.Press(Key.Right, true);
        // The same frames run once before the measurement, so that buffers can grow and code can
        // be compiled beforehand.
        RunFrames(200);
        Assert.Equal(0, Allocations.InSteady(() => RunFrames(200)));
    }

    void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            InputFeed.MoveTouch(1, new(i, 0));
            game.Run();
        }
    }

    sealed class Mover : Component
    {
        protected internal override void OnStep() => Position = new(MathF.Sin(Time.StepNumber * 0.1f), 0);

        protected internal override void OnFrame()
        {
            // Reads the held key and gives the sprite another order each frame, from 0 to 6 and
            // round again, so that sorting has work to do.
            if (Input.IsHeld(GameKey.Right))
                Get<SpriteRenderer>()!.Order = (int)(Time.FrameNumber % 7);
        }
    }
}
