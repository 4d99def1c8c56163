/*
 * Checks that a tween runs from its first value to exactly its last, and falls silent once its
 * owner's object is destroyed.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public class TweenTests
{
    sealed class Owner : Component;

    [Fact]
    public void It_reaches_its_end_exactly_or_stops_with_its_object()
    {
        using var game = new RunningGame();
        var values = new List<float>();
        bool ended = false;
        var owner = new SceneObject().Add<Owner>();
        // Tweens go by unscaled time: delay and run, 0.06 s together, pass although the game
        // stands still.
        Time.Scale = 0;
        Tween.Start(owner, 10, 20, 0.04f, values.Add, () => ended = true, delay: 0.02f);
        Assert.Empty(values);
        game.Run(6);
        Assert.True(ended);
        Assert.Equal((10, 20), (values[0], values[^1]));
        // Equal to its sorted self, the list never steps back.
        Assert.Equal(values.Order(), values);

        Tween.Start(owner, 0, 1, 1, values.Add);
        int count = values.Count;
        owner.Object.Destroy();
        game.Run();
        Assert.Equal(count, values.Count);
    }
}
