/*
 * Checks the numbers that rise from hits and healing: their size, text, places, counting and
 * crowding. Add asks the DamageNotationManager for a number, battle.Run lets it appear and move,
 * and Shown then reads what is visible. Shown is evaluated anew at each use, so it reflects the
 * frames run since.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class DamageNumberTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly DamageNotationManager numbers;

    public DamageNumberTests()
    {
        numbers = Template.Find("battle/hud/DamageNumbers").Create().Get<DamageNotationManager>()!;
        battle.Run();
    }

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// Hidden numbers remain children of the manager, so only the active ones count as shown.
    /// </summary>
    IEnumerable<DamageNotation> Shown => numbers.Object.Children.Select(child => child.Get<DamageNotation>()!).Where(number => number.Object.IsActive);

    void Add(int damage, ValueSign sign = ValueSign.None) => numbers.GenerateDamageNumber(damage, Vector2.Zero, DamageNotationManager.DefaultColor, sign, 1000);

    [Theory]
    [InlineData(199, 0.55f)]
    [InlineData(200, 0.7f)]
    [InlineData(399, 0.7f)]
    [InlineData(400, 0.85f)]
    public void What_hurts_more_is_larger(int damage, float scale)
    {
        // The steps lie at 200 and 400, each tested from both sides; the size is read only after
        // 20 frames.
        Add(damage);
        battle.Run(20);
        Assert.Equal(scale, Assert.Single(Shown).Object.LocalScale.X, 0.001f);
    }

    [Fact]
    public void Healing_nothing_shows_nothing_and_signs_stand_in_front()
    {
        Add(0, ValueSign.Plus);
        Add(25, ValueSign.Plus);
        Add(7, ValueSign.Minus);
        numbers.GenerateMissDisplay(Vector2.Zero);
        battle.Run();
        Assert.Equal(["+25", "-7", "MISS"], Shown.Select(number => number.ToString()));
        battle.Run(51);
        Assert.Empty(Shown);
    }

    [Fact]
    public void Hits_at_the_same_time_can_all_be_read()
    {
        for (int i = 1; i <= 5; i++)
            Add(i * 11);
        battle.Run();
        var places = Shown.Select(static number => number.RestPlace).ToList();
        Assert.Equal(5, places.Count);
        // Five places make ten pairs. Rectangles that merely touch are allowed, so an overlap
        // counts only if it has both width and height.
        Assert.All(places.SelectMany((one, i) => places.Skip(i + 1).Select(one.Intersect)), static shared => Assert.True(shared.Width < 0.001f || shared.Height < 0.001f));
    }

    [Fact]
    public void A_hit_counts_to_what_its_element_made_of_it()
    {
        var hit = new AttackRelay(new Striker(), AttackerType.Enemy, 100, Attribute.Fire, null, 0);
        hit.ProvideUnit(FoeStandIn.Make(attribute: Attribute.Tree));
        numbers.GenerateDamageNumber(hit, Vector2.Zero, ValueSign.None, 1000);
        battle.Run();
        Assert.Equal("100↑", Shown.Single().ToString());
        // Fire doubles against Tree. The count from 100 to 200 takes 0.4 seconds, which is 20
        // steps of 0.02, and the first frame still showed the start.
        battle.Run(21);
        Assert.Equal("200↑", Shown.Single().ToString());
    }

    /// <summary>From 202 to 101 in 0.4 seconds; after the first step of them it stands at 196.95.</summary>
    [Fact]
    public void A_number_that_counts_down_shows_whole_points_only()
    {
        var hit = new AttackRelay(new Striker(), AttackerType.Enemy, 202, Attribute.Tree, null, 0);
        hit.ProvideUnit(FoeStandIn.Make(attribute: Attribute.Fire));
        numbers.GenerateDamageNumber(hit, Vector2.Zero, ValueSign.None, 1000);
        // The first frame shows 202 and the second takes off a twentieth of 101, or 5.05. The
        // 196.95 is cut to 196, where rounding would give 197.
        battle.Run(2);
        Assert.Equal("196↓", Shown.Single().ToString());
    }

    [Fact]
    public void Many_hits_at_once_are_spread_over_frames_and_the_oldest_give_way()
    {
        for (int i = 1; i <= 60; i++)
            Add(i);
        // Five numbers come out in each frame, so ten frames bring 50, which is also the limit. Of
        // the 60 hits the first ten have to yield, and 10 is the last of those.
        battle.Run();
        Assert.Equal(5, Shown.Count());
        battle.Run(9);
        Assert.Equal(50, Shown.Count());
        battle.Run();
        Assert.Equal((50, false), (Shown.Count(), Shown.Any(number => number.ToString() == "10")));
        numbers.AllHide();
        battle.Run();
        Assert.Empty(Shown);
    }
}
