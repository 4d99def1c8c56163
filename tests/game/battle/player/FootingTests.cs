/*
 * Compares where bodies are with where their pictures are drawn, near walls, edges, slopes and
 * steps, in death, and for effects that follow somebody. Each test builds a field from rows of
 * signs, puts a hero or an enemy in it, steers it with `Stick` or by hand and steps it. The
 * picture is the body's place plus `DrawnShift`, which the `footing` works out; the tests switch
 * that off where they want a shift of their own or a course to compare with. Rows are listed from
 * the top down, and places count in cells from the bottom left.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Effect;
using Tessaron.Battle.UI;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Bodies are narrower than their pictures, which stand where there is room for them.</summary>
[Collection("game")]
public sealed class FootingTests
{
    /// <summary>
    /// From a wall the picture keeps half its width, at an edge just half its feet have to find
    /// room.
    /// </summary>
    const float Cell = BattleField.Cell, HalfWidth = 0.38f, HalfFeet = 0.25f;

    /// <summary>Where the body is put, which way it runs, and between what its picture must end up, all in cells.</summary>
    [Theory]
    [InlineData("a wall", 3, 1, -10, 5, HalfWidth, "     #", "     #", "######")]
    [InlineData("a wall behind it", 1.2f, 0, 1, 10, HalfWidth, "#     ", "#     ", "######")]
    [InlineData("an edge", 4.1f, 0, -10, 4, HalfFeet, "      ", "####  ", "######")]
    [InlineData("the edge of a platform", 0.9f, 0, 1, 4, HalfFeet, "      ", " ===  ", "      ", "######")]
    [InlineData("a shaft", 2.2f, 0, 2, 3, Cell / 2, "## ###", "## ###", "######")]
    [InlineData("a column", 2.9f, 0, 2, 3, HalfFeet, "      ", "  #   ", "######")]
    public void A_picture_keeps_off_walls_and_edges(string place, float x, float way, float from, float to, float half, params string[] rows)
    {
        using var field = new HeroInField(rows);
        // The label is more than a text for messages: these three start on the top of the upper
        // row, the others on the floor at one cell. Whoever renames a row of the data must change
        // it here too.
        bool isHigh = place is "an edge" or "the edge of a platform" or "a column";
        field.Hero.Position = new Vector2(x, isHigh ? rows.Length - 1 : 1) * Cell;
        field.Hero.Object.Place.Jump();
        field.Run(2);
        field.Stick = new(way, 0);
        field.Run(60);
        Assert.True(field.Hero.IsGround, place);
        Assert.Equal(way != 0, field.Hero.IsHeldUp);
        // For "a wall" the picture may go up to 5 cells less 0.38, and the -10 leaves its other
        // side open. In the shaft both limits meet at 2.5 cells, which puts it in the middle, give
        // or take 0.02.
        Assert.InRange(field.Hero.SeenFeet.Value.X, from * Cell + half - 0.02f, to * Cell - half + 0.02f);
    }

    [Theory]
    [InlineData(3, 2, 1, "   / ", "  /##", "#####")]
    [InlineData(2, 1.5f, 0.5f, " uU##", "#####")]
    [InlineData(1.5f, 1, 0, "     ", "#####")]
    public void A_picture_leans_to_its_slope(float x, float y, float slope, params string[] rows)
    {
        using var field = new HeroInField(rows);
        field.Hero.Position = new Vector2(x, y) * Cell;
        field.Run(40);
        var stance = field.Hero.SkeletonAnimation.MeshRenderer.Stance;
        // A lean may be made of a turn in degrees and a shear given as a slope. Both are brought
        // to radians and added, so the test holds however they share it; a slope of 1 asks for
        // about 0.785.
        float angle = stance.Turn * MathF.PI / 180 + MathF.Atan(stance.Slope);
        Assert.True(Math.Abs(angle - MathF.Atan(slope)) < 0.01f, $"{angle} at {field.Hero.Position} on {field.Hero.footing!.Ground}");
    }

    [Fact]
    public void Whoever_bites_at_a_step_keeps_his_picture_out_of_it()
    {
        // The left side of the three stones in the upper row, which begin after three blanks.
        const float Step = 3 * Cell;
        using var field = new EnemyInField(new() { Id = EnemyInField.Id }, [], null, 1, "   ###", "######");
        var enemy = field.Enemy;
        enemy.Position = new(Step - 0.25f, Cell);
        enemy.SetDirection(1);
        field.Run(20);
        // From here on the test plays the bite itself and advances it by hand, 60 times 0.02
        // seconds.
        enemy.IsActive = false;
        enemy.SkeletonAnimation.Play("Attack", isLoop: true);
        float farthest = 0;
        for (int i = 0; i < 60; i++)
        {
            enemy.SkeletonAnimation.Player.Advance(0.02f);
            field.Run();
            farthest = Math.Max(farthest, enemy.SkeletonAnimation.GetBonePosition("Base").X + enemy.Object.Place.DrawnShift.X);
        }
        // The upper limit keeps the foremost point out of the stone. The lower one makes sure that
        // the picture has not simply been pushed far back.
        Assert.InRange(farthest, enemy.Position.X - 0.3f, Step - enemy.BodyWidth / 2 + 0.03f);
    }

    /// <summary>Beside the body of a foe that is shown beside the hero they would seem to be his.</summary>
    [Fact]
    public void Sparks_numbers_and_bubbles_of_poison_begin_at_the_picture()
    {
        using var field = new EnemyInField(new() { Id = EnemyInField.Id }, [], null, 1, "      ", "######");
        // Switched off first, else it would work out a shift of its own over the one set next.
        // Body and picture are now 2 apart, too far for the range checked below to take one for
        // the other.
        field.Enemy.footing!.Enabled = false;
        field.Enemy.Object.Place.DrawnShift = new(2, 0);
        var numbers = Template.Find("battle/hud/DamageNumbers").Create().Get<DamageNotationManager>()!;
        field.Enemy.OnReceiveDamage += damage => numbers.GenerateDamageNumber(field.Enemy, damage);
        field.Hit(1, condition: ConditionType.Poison);
        field.Run(20);
        // The first hit brings the poison, and 20 steps later this one brings a fresh spark and
        // number while the bubbles are still there.
        field.Hit(1);
        field.Run();
        var effects = Scene.FindAll<Effect>().FindAll(static effect => effect.Object.IsActive);
        Assert.Equal([EffectType.NoneHitEffect, EffectType.PoisonCondition], effects.Select(static effect => effect.EffectController.EffectType).Distinct().Order());
        Assert.All<Component>([.. effects, .. Scene.FindAll<DamageNotation>()], shown => Assert.InRange(shown.Position.X - field.Enemy.Position.X, 1.5f, 2.5f));
    }

    [Fact]
    public void What_follows_somebody_who_runs_is_drawn_on_him_from_its_first_picture_on()
    {
        using var field = new HeroInField("          ", "##########");
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        field.Stick = new(1, 0);
        field.Run(30);
        for (int frame = 0; frame < 6; frame++)
        {
            // A new effect and text are taken in each round and checked after one single `Run`, so
            // a place that is right only from the second picture on would be noticed. The hero is
            // in full run by then, which makes any lag visible.
            var effect = BattleUtility.I.Effect.GetEffect(EffectType.LifeStealEffect, field.Hero.SeenFeet);
            BattleUtility.I.EffectText.GetEffectText([EffectTextType.IntactAttackUp], field.Hero.SeenFeet);
            field.Run();
            var words = Scene.FindAll<EffectText>().Where(static word => word.group.Alpha > 0).Select(static word => word.follower.Target!);
            // Texts that are still transparent are left out, since nobody sees where they are.
            Assert.All([effect.Effect!.Object, .. words], shown =>
                Assert.InRange(Vector2.Distance(field.Hero.Object.Place.Drawn.Origin, shown.Place.Drawn.Origin), 0, 0.001f));
        }
    }

    /// <summary>Death is slow: a pose that faded with it would hide half of the fall.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_dies_leaning_on_a_wall_or_frozen_is_seen_to_fall_at_once(bool isFrozen)
    {
        using var field = new HeroInField("# #", "# #", "###");
        var player = field.Hero.SkeletonAnimation.Player;
        field.Stick = new(isFrozen ? 0 : 1, 0);
        if (isFrozen)
            field.Hero.ConditionManager.Set(new(ConditionType.Freeze, 9, 0), field.Hero.Object, null);
        field.Run(60);
        // Leaning or frozen, what is seen is at least 10 away from what is played at some bone.
        // Without this the check after the death would prove nothing.
        Assert.InRange(FindDifference(), 10, 1000);
        field.Hit(1000);
        field.Run(2);
        Assert.True(field.Hero.IsDeadlyMotion);
        Assert.InRange(FindDifference(), 0, 6);

        // Between what it plays and what is seen of it.
        float FindDifference() => player.Pose.Places.Zip(player.DrawnPose.Places, static (played, seen) => Vector2.Distance(played.Origin, seen.Origin)).Max();
    }

    /// <summary>Over hill and dale, off an edge, against a wall and back: the same with and without it, and never a leap.</summary>
    [Fact]
    public void Bodies_go_their_way_whatever_is_drawn_and_pictures_follow_without_a_jerk()
    {
        // Place, centre and velocity of all 300 steps must be equal to the last bit, so nothing of
        // the drawing may flow back into the movement.
        Assert.Equal(Run(true), Run(false));

        static List<(Vector2, Vector2, Vector2)> Run(bool hasFooting)
        {
            using var field = new HeroInField("       #", "  /#   #", " /##\\  #", "########");
            var hero = field.Hero;
            hero.footing!.Enabled = hasFooting;
            var course = new List<(Vector2, Vector2, Vector2)>();
            for (int step = 0; step < 300; step++)
            {
                // Right for 150 steps, then left, with a jump at steps 60, 130, 200 and 270.
                field.Stick = new(step < 150 ? 1 : -1, step % 70 == 60 ? 1 : 0);
                var (body, shift) = (hero.Position, hero.Object.Place.DrawnShift);
                field.Run();
                course.Add((hero.Position, hero.Center, hero.Velocity));
                // In one step the picture may go as far as the body did and 0.1 more, whichever
                // way the shift changes.
                Assert.InRange(Vector2.Distance(hero.Position + hero.Object.Place.DrawnShift, body + shift), 0, Vector2.Distance(hero.Position, body) + 0.1f);
            }
            return course;
        }
    }
}
