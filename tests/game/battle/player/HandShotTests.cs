/*
 * Tests what the hero throws by hand when he carries no weapon: number and rhythm, turning to the
 * foe, special attacks, walls, platforms and reuse of the shots. The hero runs in a field with a
 * floor, and his search is replaced by that of `foes`, so he aims at the nearest foe that a test
 * has added. The shots in flight are read from `CharacterWeaponList`, and the results from the
 * hits of the foes.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class HandShotTests : IDisposable
{
    /// <summary>The stage reaches up to the stone; the hero stands at its left end, beside a wall and below a platform.</summary>
    readonly HeroInField field = new("                #", "", "", "", " ======", "", "#", "#", "#", new('#', 17));
    readonly Foes foes = new();

    /// <summary>
    /// Must be in place before the first step. The foes are not part of the field, and the hero
    /// learns of them in this way alone.
    /// </summary>
    public HandShotTests() => field.Hero.SearchUnitLocalMethod = foes.Search;

    public void Dispose() => field.Dispose();

    [Fact]
    public void The_hero_throws_three_times_and_rests()
    {
        var foe = foes.Add(4, 1.2f);
        field.Run(200);
        Assert.Equal(3, foe.Hits.Count);
        // Two pauses of about 0.2 seconds lie between three throws. After 200 steps all shots have
        // to be gone from the list as well.
        Assert.InRange(foe.Hits[2].Time - foe.Hits[0].Time, 0.38f, 0.46f);
        Assert.Empty(field.Hero.CharacterWeaponManager.CharacterWeaponList);
    }

    [Fact]
    public void Whoever_has_run_away_turns_back_to_throw()
    {
        field.Hero.SetStartPoint(new Vector2(8.5f, 1) * BattleField.Cell);
        var foe = foes.Add(10, 1.2f);
        field.Stick = new(-1, 0);
        field.Run(20);
        Assert.Equal(-1, field.Hero.Direction);
        field.Stick = Vector2.Zero;
        // With the stick released the hero would go on looking left; it is the throw that has to
        // turn him.
        while (foe.Hits.Count == 0)
            field.Run();
        Assert.Equal(1, field.Hero.Direction);
    }

    /// <summary>Of three foes in a row.</summary>
    [Theory]
    [InlineData(0, 0, "20 0 0")]
    [InlineData(1, 0, "20 14 0")]
    [InlineData(0, 2, "60 0 0")]
    public void Special_attacks_help_the_hand_too(int continuousAttacks, int parallels, string expected)
    {
        Lend(SpecialAttackType.ContinuousAttack, continuousAttacks);
        Lend(SpecialAttackType.MultiAttack, parallels);
        foreach (float x in new[] { 3f, 4.4f, 5.8f })
            foes.Add(x, 1.2f);
        while (foes.All[0].Hits.Count == 0)
            field.Run();
        // Enough for the first throw to pass on to the second foe, but too little for the next
        // throw to arrive. So the sums are those of one throw: 20 and 0.7 * 20 = 14, or three
        // parallel shots with 60.
        field.Run(8);
        Assert.Equal(expected, string.Join(" ", foes.All.Select(foe => MathF.Round(foe.Hits.Sum(hit => hit.Damage)))));
    }

    /// <summary>It is wider than the way from there to the hero's middle, where it begins.</summary>
    [Fact]
    public void A_shot_leaves_the_wall_on_which_the_hero_leans()
    {
        // Pressed against the stones at the left end for 60 steps, so that he stands as close to
        // them as he can. All three shots must get away from there.
        field.Stick = new(-1, 0);
        field.Run(60);
        field.Stick = Vector2.Zero;
        var foe = foes.Add(4, 1.2f);
        field.Run(100);
        Assert.Equal(3, foe.Hits.Count);
    }

    /// <summary>One step takes its middle from well above the platform to below it.</summary>
    [Fact]
    public void A_fast_shot_ends_on_a_platform()
    {
        // The platform is the sixth row from the bottom, so its top is at 6 cells and the hero
        // stands on it, with the foe below.
        field.Hero.SetStartPoint(new Vector2(1.5f, 6) * BattleField.Cell);
        var foe = foes.Add(4, 2);
        field.Run(100);
        Assert.Empty(foe.Hits);
    }

    /// <summary>Somebody ran into it while time stood still for the hero.</summary>
    [Fact]
    public void A_shot_that_ended_gray_has_its_colours_when_it_flies_again()
    {
        var foe = foes.Add(4, 1.2f);
        var shots = field.Hero.CharacterWeaponManager.CharacterWeaponList;
        while (shots.Count == 0)
            field.Run();
        var shot = shots[0];
        field.Hero.AddTimeScale(this, new(true, new(static () => 0), 1));
        // The foe is put onto the shot, because the shot stands still and would not reach it.
        foe.Position = shot.Position;
        field.Run(2);
        Assert.False(shot.IsUse);
        field.Hero.RemoveTimeScale(this);
        // Waits until the pool gives out this same shot again; only then does its gray tell
        // whether it was reset.
        while (!shot.IsUse)
            field.Run();
        Assert.Equal(0, shot.spriteRenderer.GrayAmount);
    }

    /// <summary>
    /// Neither count nor time ever runs out, so what is lent lasts for the whole test.
    /// </summary>
    void Lend(SpecialAttackType type, int value) => field.Hero.CharacterWeaponManager.AbilityManager.SpecialAttackManager!.AddSpecialAttack(
        new CommonSpecialAttackData(value, type, null, SpecialAttackData.InfiniteCount, SpecialAttackData.InfiniteTime, null));
}
