/*
 * Checks that animated figures and changing pictures follow a clock handed to them instead of the
 * common one. The tests turn the field pace while the game runs, and OwnClock passes it on
 * multiplied by the frame time.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class BattleFigureTests : IDisposable
{
    readonly RunningGame game = new();
    readonly SceneObject owner = new("Owner");
    float pace = 1;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The lambda reads pace at each call, so a change made later also reaches figures that already
    /// hold the reference.
    /// </summary>
    Reference<float> OwnClock => new(() => pace * Time.Delta);

    EnlargementSkeletonAnimation MakeHero()
    {
        var figure = new SceneObject("Hero").Add<EnlargementSkeletonAnimation>();
        figure.Initialize(FigureKit.Find("hero-russet"));
        figure.Play("Run", isLoop: true);
        return figure;
    }

    [Fact]
    public void A_figure_lives_by_the_clock_of_its_owner_or_by_hand()
    {
        var (own, byHand, usual) = (MakeHero(), MakeHero(), MakeHero());
        own.SelfDeltaTime = OwnClock;
        byHand.IsHandleUpdate = true;
        pace = 0.5f;
        game.Run(10);
        pace = 0;
        game.Run(10);
        // Twenty frames of 0.02 s make 0.4 for the usual one. Its neighbour gets ten of them at
        // half pace, 0.1, and then nothing more.
        Assert.Equal((0.1f, 0, 0.4f), (own.FirstItem!.Time, byHand.FirstItem!.Time, usual.FirstItem!.Time));
    }

    [Fact]
    public void Pictures_change_in_turn_and_stand_still_with_their_owner()
    {
        var texture = new Texture(0, 8, 8);
        Sprite a = new(texture, Vector2.Zero), b = new(texture, Vector2.One);
        owner.Add<SpriteRenderer>();
        var picture = owner.Add<EnlargementSpriteRenderer>();
        picture.SwitchSprite(OwnClock, 1 / 30f, [a, b]);
        string shown = "";
        for (int frame = 0; frame < 12; frame++, pace = frame > 6 ? 0 : 1)
        {
            shown += picture.Sprite == a ? "a" : "b";
            game.Run();
        }
        // At 0.02 s a frame, 1/30 s is over after two frames. From frame 7 on pace is 0, so b
        // stays.
        Assert.Equal("aabbaabbbbbb", shown);
        picture.Enabled = false;
        Assert.False(picture.SpriteRenderer.Enabled);
    }
}
