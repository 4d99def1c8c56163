/*
 * Checks that foes' bars, target marks and damage numbers keep off the hero's figure. A hero
 * stands in a small field, and the hub's HeroRoom is told who he is. The tests then place foes or
 * ask for a free spot, run frames and compare rectangles in world units. Figure is the space to be
 * kept free and ShapeOf the space that a bar takes up.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>What is written and drawn in a fight leaves the hero free.</summary>
[Collection("game")]
public sealed class HeroRoomTests : IDisposable
{
    readonly HeroInField battle = new("            ", "            ", "            ", "            ", "############");
    readonly Canvas canvas = new SceneObject("Canvas").Add<Canvas>();

    public HeroRoomTests()
    {
        // The field runs for a while before HeroRoom gets the hero whom it has to leave free; the
        // tests measure from where he stands by then.
        battle.Run(50);
        battle.Hub.HeroRoom.Hero = battle.Hero;
    }

    public void Dispose() => battle.Dispose();

    Vector2 Feet => battle.Hero.Position;
    /// <summary>
    /// Reaches 0.3 to each side of the feet and up to the bone for the hit points. It is computed
    /// at each reading, so it follows the hero.
    /// </summary>
    Rect Figure => new(Feet.X - 0.3f, Feet.Y, 0.6f, battle.Hero.HitPointBone.Position.Y - Feet.Y);

    (SceneObject Foe, WorldFollower Bar) AddFoe(Vector2 head)
    {
        var foe = new SceneObject("Head") { Position = head };
        var gauge = Template.Find("battle/hud/FoeGauge").Create(canvas.Object).Get<Gauge>()!;
        // The gauge needs its target before the follower can be returned, since ShapeOf reads the
        // bar's target.
        gauge.SetTargetObject(foe);
        return (foe, gauge.positionConstraint!);
    }

    static Rect ShapeOf(WorldFollower bar)
    {
        // Size times scale gives the bar's extent in the world; half of it lies on each side of
        // the followed point plus offset.
        var half = bar.Get<CanvasRect>()!.Size * bar.Object.Place.Scale / 2;
        var place = bar.Target!.Position + bar.Offset;
        return Rect.FromCorners(place - half, place + half);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.8f)]
    [InlineData(1.2f)]
    public void The_bar_of_a_foe_who_passes_goes_round_the_hero(float height)
    {
        var (foe, bar) = AddFoe(Feet + new Vector2(-2, height));
        var before = ShapeOf(bar).Center;
        // Walks the foe past the hero in a hundred steps of 0.04, one per frame. The bar may touch
        // the figure by a tiny area at most, and may not jump more than 0.3 in a frame.
        for (float x = -2; x < 2; x += 0.04f)
        {
            foe.Position = Feet + new Vector2(x, height);
            battle.Run();
            var shape = ShapeOf(bar);
            Assert.Equal(0, shape.Intersect(Figure).Width * shape.Intersect(Figure).Height, 0.03f);
            Assert.InRange(Vector2.Distance(before, shape.Center), 0, 0.3f);
            before = shape.Center;
        }
        // Once past him the bar must be back at its usual height, 0.06 above the head.
        Assert.Equal(height + 0.06f, before.Y - Feet.Y, 0.02f);
    }

    [Fact]
    public void Foes_in_one_place_show_a_bar_each()
    {
        var bars = Enumerable.Range(0, 5).Select(_ => AddFoe(Feet + new Vector2(2, 1)).Bar).ToList();
        battle.Run();
        var shapes = bars.ConvertAll(ShapeOf);
        // Compares neighbours in the order they were added: each bar must begin at the top of the
        // one before, with a gap of 0.02 at most.
        Assert.All(shapes.Zip(shapes.Skip(1)), static pair => Assert.InRange(pair.Second.Y - pair.First.Top, 0, 0.02f));
    }

    [Fact]
    public void A_foe_of_his_size_who_stands_behind_him_is_seen_beside_him_with_its_mark()
    {
        var foe = Template.Find("battle/Enemy").Create().Get<BattleEnemyObject>()!;
        foe.SetEnemyID(101);
        foe.Initialize();
        foe.SetAnimationData(FigureKit.Find("enemy-bilberry"), isOverride: false);
        foe.Object.IsActiveSelf = foe.WallCollider.Object.IsActiveSelf = true;
        foe.Show();
        var mark = Template.Find("battle/hud/Target").Create(canvas.Object).Get<EnemyTargetting>()!;
        // The search for a target is replaced by one that answers with this foe, so the mark's
        // place depends on the foe alone.
        mark.Initialize((_, _) => foe, new(), new(), []);
        for (int frame = 0; frame < 60; frame++)
        {
            // Sets the place anew in each frame, so that the foe stays almost behind the hero
            // while its figure is shifted aside.
            foe.Position = Feet + new Vector2(0.05f, 0);
            battle.Run();
        }
        var (his, its) = (battle.Hero.footing!, foe.footing!);
        // Body is compared with the shift added: the foe is drawn 0.3 to 0.6 away although its
        // position is only 0.05 off. The mark has to follow the drawn figure.
        Assert.InRange(Math.Abs(its.Body.X + its.Shift.X - his.Body.X), 0.3f, 0.6f);
        Assert.Equal(foe.SeenCenter.Value.X, mark.Position.X, 0.05f);
    }

    [Fact]
    public void A_number_begins_beside_a_hero_who_stands_before_the_foe()
    {
        // The second argument is half the number's size, so the rectangle below is 0.6 by 0.3
        // around the returned centre. A spot already clear must come back unchanged.
        var place = battle.Hub.HeroRoom.KeepClear(battle.Hero.Center + new Vector2(0.1f, 0), new(0.3f, 0.15f));
        Assert.False(Figure.Overlaps(new(place.X - 0.3f, place.Y - 0.15f, 0.6f, 0.3f)));
        var far = Feet + new Vector2(1.5f, 0.5f);
        Assert.Equal(far, battle.Hub.HeroRoom.KeepClear(far, new(0.3f, 0.15f)));
    }
}
