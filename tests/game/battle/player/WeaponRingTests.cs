/*
 * Checks how carried weapons spread around the hero, strike, grow, are lent and given back, and
 * how the deck picks the ones to offer. Most tests carry weapons in a WeaponRing, run it and
 * compare positions or states. Those about smoothness follow the drawn place of a weapon's look
 * from frame to frame, while those about offers use a deck of their own and need no battle.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class WeaponRingTests : IDisposable
{
    readonly WeaponRing ring = new();

    public void Dispose() => ring.Dispose();

    [Fact]
    public void Weapons_come_out_of_the_hero_and_make_room_for_each_other()
    {
        var weapons = Enumerable.Range(0, 4).Select(_ => ring.Carry(WeaponType.Bomb)).ToList();
        Assert.All(weapons, weapon => Assert.Equal(ring.Hero.Center, weapon.Position));
        // The weapons start on one spot and need time to drift apart. With four the gaps settle at
        // 90 degrees, and after one is dropped the other three move on to 120.
        ring.Run(50);
        AssertSpread(weapons);
        ring.Weapons.DropWeapon(weapons[1].PlayerWeaponData!);
        weapons.RemoveAt(1);
        ring.Run(30);
        AssertSpread(weapons);
    }

    [Fact]
    public void A_weapon_that_sways_behind_the_hero_doesnt_leap_when_it_turns_to_an_enemy()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        // At 144 frames a second there are more pictures than steps, so the test follows the drawn
        // place of the look and not the weapon's Position, which wouldn't show a leap between two
        // pictures.
        var look = ring.Carry(WeaponType.Spear).Object.GetBelow<WeaponLook>()!.Object.Place;
        ring.Run(300);
        for (int frame = 0; frame < 100; frame++)
        {
            // The first half covers the sway behind a walking hero. The enemy then appears on the
            // side he walks away from, which makes the weapon turn round.
            if (frame == 50)
                ring.Foes.Add(ring.Hero.Center.X - 3, ring.Hero.Center.Y);
            var last = look.Drawn.Origin;
            ring.Hero.Position += new Vector2(0.05f, 0);
            ring.Run();
            // The hero's own 0.05 a frame is part of this distance, which leaves the weapon about
            // 0.25 of its own.
            Assert.InRange(Vector2.Distance(last, look.Drawn.Origin), 0, 0.3f);
        }
    }

    [Fact]
    public void There_is_room_for_ten_unless_skills_make_more()
    {
        for (int i = 0; i < PlayerWeaponManager.DefaultWeaponCount; i++)
            ring.Carry(WeaponType.Sword);
        // Called directly because Carry insists on success. The number 99 keeps clear of those
        // that Carry gave out.
        Assert.False(ring.Weapons.GettingWeapon(new(new() { WeaponType = WeaponType.Sword }, 99, 1, false)));
    }

    [Fact]
    public void A_weapon_draws_back_without_a_leap_before_it_strikes()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        var weapon = ring.Carry(WeaponType.Sword);
        ring.Run(300);
        ring.Foes.Add(2, 0);
        var look = weapon.Object.GetBelow<WeaponLook>()!.Object.Place;
        // Each frame is checked up to the one in which the state becomes Attack; the strike itself
        // has no such limit here.
        while (weapon.ActionState != WeaponActionStateType.Attack)
        {
            var last = look.Drawn.Origin;
            ring.Run();
            Assert.InRange(Vector2.Distance(last, look.Drawn.Origin), 0, 0.1f);
        }
    }

    [Fact]
    public void A_weapon_that_a_move_makes_larger_for_a_while_is_seen_growing_and_shrinking()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        var weapon = ring.Carry(WeaponType.Boomerang);
        ring.Run(300);
        weapon.AbilityManager.SpecialAttackManager!.AddSpecialAttack(new CommonSpecialAttackData(0.6f, SpecialAttackType.WeaponSize, null, 9999, 1, null));
        var look = weapon.Object.GetBelow<WeaponLook>()!.Object.Place;
        List<float> sizes = [Size()];
        for (int frame = 0; frame < 300; frame++)
        {
            ring.Run();
            sizes.Add(Size());
            // Without this limit a size that jumps to its peak and back would pass too, as the
            // last check looks at the first, largest and final size alone.
            Assert.InRange(MathF.Abs(sizes[^1] - sizes[^2]), 0, 0.1f);
        }
        // Sizes are divided by the first one, so the check holds for a look of any scale: a growth
        // of 0.6 must peak at 1.6 and be gone after 300 frames, about 2.1 seconds.
        Assert.Equal([1, 1.6f, 1], new[] { sizes[0], sizes.Max(), sizes[^1] }.Select(size => MathF.Round(size / sizes[0], 2)));

        // Measures how long one unit along the look's own x axis is when drawn, so turning or
        // moving the weapon doesn't change the result.
        float Size() => Vector2.Distance(look.Drawn.Origin, look.Drawn.Apply(Vector2.UnitX));
    }

    [Fact]
    public void A_hero_who_is_put_back_amid_an_attack_leaves_no_streak_across_the_picture()
    {
        new SceneObject("Camera").Add<Camera>();
        var weapon = ring.Carry(WeaponType.Sword);
        ring.Foes.Add(2, 0);
        while (weapon.ActionState != WeaponActionStateType.Attack)
            ring.Run();
        // A few steps of the strike give the trail some length before the hero is moved 9 units at
        // once.
        ring.Run(3);
        ring.Hero.Position += new Vector2(9, 0);
        ring.Run(4);
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device);
        weapon.Object.GetBelow<TrailRenderer>()!.Draw(batch);
        batch.Flush();
        // Assert.All passes on an empty list, so this makes sure that something was drawn at all.
        Assert.NotEmpty(device.Triangles);
        // A piece of trail that joined the old place to the new one would be about 9 long and
        // break the limit of 1.
        Assert.All(device.Triangles, triangle => Assert.InRange(Vector2.Distance(triangle[0].Position, triangle[2].Position), 0, 1));
    }

    [Fact]
    public void Offers_go_through_all_that_nobody_carries_before_they_begin_anew()
    {
        var deck = new PlayerWeaponDeckManager();
        deck.Set(new[] { WeaponType.Spear, WeaponType.Sword, WeaponType.Sword, WeaponType.Bow }.Select((type, number) =>
            new PlayerWeaponData(new() { Id = number, WeaponType = type }, number, 1, false)));
        // Set puts the weapons into an order of its own: the spear was given first, as number 0,
        // and comes out last.
        Assert.Equal([1, 2, 3, 0], deck.PlayerWeaponDeckList.Select(weapon => weapon.Number));
        var offered = new List<PlayerWeaponData>();
        var random = new BattleRandom(3);
        for (int i = 0; i < 8; i++)
        {
            offered.Add(deck.GetMostAppearCountNoneHaveRandomPlayerWeapon([], random)!);
            // The draw relies on the caller to count the offer. Without this the weapons would
            // stay equal and the same one could come twice within a round of four.
            offered[^1].AppearCount++;
        }
        Assert.Equal((4, 4), (offered.Take(4).Distinct().Count(), offered.Skip(4).Distinct().Count()));
        // The list names weapons to leave out, and with all of them left out the result is null.
        // The overload below takes a condition that a weapon has to meet instead.
        Assert.Null(deck.GetMostAppearCountNoneHaveRandomPlayerWeapon(deck.PlayerWeaponDeckList, random));
        Assert.Equal(0, deck.GetMostAppearCountNoneHaveRandomPlayerWeapon(weapon => weapon.WeaponType == WeaponType.Spear, random)!.Number);
    }

    /// <summary>Three equal twigs and a bow: the bow is always one of the two, until it was offered before and lies aside.</summary>
    [Fact]
    public void Twins_are_only_offered_when_nothing_else_is_left()
    {
        var (twig, bow) = (new WeaponData { Id = 1, WeaponType = WeaponType.Sword }, new WeaponData { Id = 2, WeaponType = WeaponType.Bow });
        var deck = new PlayerWeaponDeckManager();
        deck.Set(new[] { twig, twig, twig, bow }.Select((row, number) => new PlayerWeaponData(row, number, 1, false)));
        // Twenty seeds, since a single draw could hold the bow by chance.
        for (int seed = 0; seed < 20; seed++)
            Assert.Contains(2, IdsOf(deck.DrawPair([], new(seed))));
        // With the bow gone, two twigs sharing one row are better than no pair, so the draw must
        // give Id 1 twice.
        deck.Set(deck.PlayerWeaponDeckList.Where(weapon => weapon.WeaponData == twig));
        Assert.Equal([1, 1], IdsOf(deck.DrawPair([], new(1))));

        static int[] IdsOf((PlayerWeaponData First, PlayerWeaponData Second)? pair) => [pair!.Value.First.WeaponData.Id, pair.Value.Second.WeaponData.Id];
    }

    [Fact]
    public void A_weapon_that_was_given_back_tells_nobody_any_more_how_long_it_waits()
    {
        var given = ring.Carry(WeaponType.Sword);
        int told = 0;
        given.WaitRateCallback += _ => told++;
        ring.Weapons.DropWeapon(given.PlayerWeaponData!);
        ring.Run(60);
        // Calls made before or while the weapon was leaving don't matter, so counting starts anew
        // here.
        told = 0;
        // The same object has to come back, or the silence checked below would prove nothing about
        // the old listener.
        Assert.Same(given, ring.Carry(WeaponType.Sword));
        ring.Run(5);
        Assert.Equal(0, told);
    }

    /// <summary>Two shields come for a second, beside the one that is carried.</summary>
    [Fact]
    public void Special_attacks_lend_weapons_that_circle_the_other_way_and_leave_again()
    {
        var own = ring.Carry(WeaponType.Sword);
        var abilities = ring.Hero.AbilityManager;
        abilities.SetSpecialAttackManager(new());
        abilities.SpecialAttackManager!.AddSpecialAttack(new ExceptionalWeaponSpecialAttackData(100008, 2, SpecialAttackType.IroncladShield, null, 1, null));
        ring.Run(50);
        Assert.Equal(2, ring.Weapons.ExceptionalWeaponInformationList.Count);
        var lent = ring.Weapons.ExceptionalWeaponInformationList[0].Weapon!;
        (float ownBefore, float lentBefore) = (AngleOf(own), AngleOf(lent));
        ring.Run(10);
        // Ten steps turn the ring by 12 degrees, that is 1.2 a step or 60 a second, and the lent
        // shields by as much in the other direction.
        Assert.Equal((12, -12), (MathF.Round(AngleOf(own) - ownBefore), MathF.Round(AngleOf(lent) - lentBefore)));
        for (int i = 0; i < 80; i++)
        {
            abilities.Update(0.02f);
            ring.Run();
        }
        Assert.Empty(ring.Weapons.ExceptionalWeaponInformationList);
        Assert.Equal([own], BattleUtility.I.WeaponObject.UsingWeaponList);
    }

    /// <summary>
    /// Expects the list in the order of the ring, as each weapon is compared with the next and the
    /// last with the first. Three weapons must stand 1.3 from the hero's centre with gaps of 120
    /// degrees, which is why a dropped weapon has to be taken out of the list as well.
    /// </summary>
    void AssertSpread(List<Weapon> weapons)
    {
        for (int i = 0; i < weapons.Count; i++)
        {
            Assert.Equal(1.3f, Vector2.Distance(weapons[i].Position, ring.Hero.Center), 3);
            float gap = BattleUtility.GetAngleGap(AngleOf(weapons[i]), AngleOf(weapons[(i + 1) % weapons.Count]));
            Assert.Equal(360f / weapons.Count, gap, 1);
        }
    }

    float AngleOf(Weapon weapon) => BattleUtility.GetAngle(weapon.Position, ring.Hero.Center);
}
