/*
 * Lets the weapons of a hero loose on foes that stand still, and judges them by the hits the foes
 * have noted, by the weapon objects in use, or by the sounds heard. A test sets up its field,
 * carries weapons, lends them special attacks, adds foes and then steps the game with `ring.Run`;
 * nothing moves between those calls. `Begin` and `BeginInStage` replace the whole ring, so they
 * have to come before whatever a test wants to keep. `Load` must likewise precede the blow whose
 * sound `Heard` looks for.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class BattleWeaponTests : IDisposable
{
    const int ForEver = SpecialAttackData.InfiniteCount;

    /// <summary>
    /// Not readonly, because `Begin` puts another ring in its place. `Dispose` then ends whichever
    /// is current, and weapons or foes taken from the earlier one are of no use any more.
    /// </summary>
    WeaponRing ring = new();

    public void Dispose() => ring.Dispose();

    /// <summary>
    /// The first 100 steps hold one whole stroke: a single hit, then the sword back at 1.3 from the
    /// hero's centre and turned by 45 degrees. The next 100 bring the second hit, and the time
    /// between the two is flight and rest together.
    /// </summary>
    [Fact]
    public void A_sword_strikes_comes_home_and_rests_before_it_strikes_again()
    {
        var sword = ring.Carry(WeaponType.Sword);
        var foe = ring.Foes.Add(3, 0);
        ring.Run(100);
        Assert.Single(foe.Hits);
        Assert.InRange(Vector2.Distance(sword.Position, ring.Hero.Center), 1.29f, 1.31f);
        Assert.Equal(45, sword.Object.Rotation, 3);
        ring.Run(100);
        Assert.Equal(2, foe.Hits.Count);
        Assert.InRange(foe.Hits[1].Time - foe.Hits[0].Time, 2.4f, 2.7f);
    }

    [Fact]
    public void Weapons_attack_one_after_the_other_and_only_while_the_hero_lets_them()
    {
        for (int i = 0; i < 4; i++)
            ring.Carry(i % 2 == 0 ? WeaponType.Sword : WeaponType.Spear);
        var foe = ring.Foes.Add(4, 0);
        // While this is false four ready weapons must hold back. Once it is true each strikes once
        // within 60 steps, and the three gaps between the four hits must each last 0.1 to 0.2
        // seconds, so no two start together.
        ring.Hero.MayAttack = false;
        ring.Run(60);
        Assert.Empty(foe.Hits);
        ring.Hero.MayAttack = true;
        ring.Run(60);
        Assert.Equal(4, foe.Hits.Count);
        Assert.All(foe.Hits.Zip(foe.Hits.Skip(1)), pair => Assert.InRange(pair.Second.Time - pair.First.Time, 0.1f, 0.2f));
    }

    /// <summary>Three foes stand in a row behind each other.</summary>
    [Theory]
    [InlineData(false, 0, 0, "1 0 0")]
    [InlineData(true, 0, 0, "1 1 1")]
    [InlineData(false, 1, 0, "1 0.7 0")]
    [InlineData(false, 2, 0, "1 0.7 0.49")]
    [InlineData(false, 0, 2, "3 0 0")]
    public void Skills_let_it_go_on(bool isEnemyIgnore, int continuousAttacks, int parallels, string expected)
    {
        var spear = ring.Carry(WeaponType.Spear, row => row.EnemyIgnore = isEnemyIgnore);
        // A count of 0 is lent as well and must change nothing, as the first row of the data
        // shows.
        Lend(spear, SpecialAttackType.ContinuousAttack, continuousAttacks);
        Lend(spear, SpecialAttackType.MultiAttack, parallels);
        for (int i = 0; i < 3; i++)
            ring.Foes.Add(2.5f + i * 1.2f, 0);
        ring.Run(100);
        // Damage is summed for each foe and divided by 10, the damage of one plain blow. With two
        // continuous attacks the foes take 10, 7 and 4.9, each 0.7 of the one before, hence "1 0.7
        // 0.49"; two parallels strike the first foe as well, hence 30 and "3 0 0".
        Assert.Equal(expected, string.Join(" ", ring.Foes.All.Select(foe => MathF.Round(foe.Hits.Sum(hit => hit.Damage) / 10, 2))));
    }

    /// <summary>
    /// What is expected is (1 + chain) * (1 + multi) + way. For 2, 1, 0 that is 3 * 2 = 6, and for
    /// 1, 1, 1 it is 2 * 2 + 1 = 5: ways add to the others and do not multiply them.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 1)]
    [InlineData(2, 1, 0, 6)]
    [InlineData(0, 0, 3, 4)]
    [InlineData(1, 1, 1, 5)]
    public void Clones_fly_with_it_and_go_back_to_their_pool(int chain, int multi, int way, int expected)
    {
        foreach (var type in new[] { WeaponType.Sword, WeaponType.LargeSword })
        {
            var weapon = ring.Carry(type, row => row.BaseCoolTime = 9);
            Lend(weapon, SpecialAttackType.ChainAttack, chain);
            Lend(weapon, SpecialAttackType.MultiAttack, multi);
            Lend(weapon, SpecialAttackType.WayUp, way);
            ring.Foes.Add(3, 0);
            int most = 0;
            for (int i = 0; i < 150; i++)
            {
                ring.Run();
                // Clones are out for a part of the flight, so the peak over all steps is kept. At
                // the end one object must be left in the list, the weapon itself, which counts as
                // in use even at rest.
                most = Math.Max(most, BattleUtility.I.WeaponObject.UsingWeaponList.Count);
            }
            Assert.Equal((expected, 1), (most, BattleUtility.I.WeaponObject.UsingWeaponList.Count));
            // Without this the sword would still be in the list and be counted along with the
            // greatsword in the second round.
            ring.Weapons.DropWeapon(weapon.PlayerWeaponData!);
        }
    }

    /// <summary>Greatswords whose echo had once touched the ground had no echoes any more.</summary>
    [Fact]
    public void A_clone_that_comes_back_from_its_pool_knows_no_ground()
    {
        // Solid ground on all six rows, so that the clone touches some within the three steps
        // below without having to fly anywhere.
        Begin([.. Enumerable.Repeat(new string('#', 20), 6)]);
        ring.Hero.Position = new(6, 2);
        var sword = ring.Carry(WeaponType.LargeSword);
        var clone = TakeClone();
        ring.Run(3);
        Assert.True(clone.IsTouchingGround);
        clone.Destroy();
        // The pool may hand out the very clone that was just destroyed, so the mark of the ground
        // must be gone by the time it is taken again.
        Assert.False(TakeClone().IsTouchingGround);

        Weapon TakeClone() => BattleUtility.I.WeaponObject.GetCloneWeapon(sword, sword.Object.Parent!);
    }

    /// <summary>In duels they stayed gray and stuck in the air after the other one's pause.</summary>
    [Fact]
    public void Echoes_that_ended_while_time_stood_still_fly_again()
    {
        Lend(ring.Carry(WeaponType.Sword), SpecialAttackType.MultiAttack, 2);
        var foe = ring.Foes.Add(3, 0);
        var weapons = BattleUtility.I.WeaponObject;
        // Sword and two echoes make three hits a volley. Time is stopped right after the third,
        // while the echoes are still on their way.
        while (foe.Hits.Count < 3)
            ring.Run();
        // The scale yields 0 and applies to every weapon object. `this` is the key by which
        // `RemoveTimeScale` finds it again.
        weapons.AddTimeScale(this, new(true, new(static () => 0), 1), static _ => true);
        ring.Run(100);
        // Just the sword is left: the echoes went back to their pool although time stood still.
        // The second volley takes them out again, and if they had kept the stopped time, the count
        // of hits would not reach 6.
        Assert.Single(weapons.UsingWeaponList);
        weapons.RemoveTimeScale(this);
        ring.Run(150);
        Assert.Equal(6, foe.Hits.Count);
    }

    /// <summary>Its gauge showed it as ready whenever an echo of it burst on the ground.</summary>
    [Fact]
    public void A_bomb_goes_on_resting_when_an_echo_ends()
    {
        var bomb = ring.Carry(WeaponType.Bomb, row => row.BaseCoolTime = 9);
        // Begins at 1, the value of a bomb that is ready, so the test also fails if the callback
        // is not called at all.
        float shown = 1;
        bomb.WaitRateCallback = rate => shown = rate;
        ring.Foes.Add(3, 0);
        ring.Run(60);
        // This echo ends at once, while the bomb itself has most of its rest of 9 before it. Its
        // end must not report a rate on behalf of the bomb.
        BattleUtility.I.WeaponObject.GetCloneWeapon(bomb, bomb.Object.Parent!).Destroy();
        Assert.InRange(shown, 0, 0.2f);
    }

    /// <summary>It is back with the hero before one hears it.</summary>
    [Fact]
    public void A_bomb_is_heard_where_it_burst()
    {
        Load(SeDefine.BombSound);
        var foe = ring.Foes.Add(3, 0);
        ring.Carry(WeaponType.Bomb, row => row.BaseCoolTime = 9);
        while (!Heard(SeDefine.BombSound).Any())
            ring.Run();
        // These steps give the bomb time to leave the foe. The sound must stay at the foe's centre
        // and not travel along, and `Single` also demands that it is played once.
        ring.Run(3);
        Assert.Equal(foe.Center, Heard(SeDefine.BombSound).Single().Position);
    }

    /// <summary>A wall stands between the hero and his foe.</summary>
    [Theory]
    [InlineData("#", false, 0)]
    [InlineData("#", true, 1)]
    [InlineData("=", false, 0)]
    public void Walls_stop_a_dash(string wall, bool isWallIgnore, int hits)
    {
        // The same column in all six rows is a wall without a gap above or below, so a sword
        // reaches the foe behind it by going through or not at all.
        Begin("    " + wall, "    " + wall, "    " + wall, "    " + wall, "    " + wall, "    " + wall);
        ring.Hero.Position = new(0, 2);
        ring.Carry(WeaponType.Sword, row => row.WallIgnore = isWallIgnore);
        var foe = ring.Foes.Add(5, 0.5f);
        ring.Run(60);
        Assert.Equal(hits, foe.Hits.Count);
    }

    /// <summary>
    /// The foe stands close before the wall, so a clone may meet both in one step. Its hit must be
    /// dealt before the wall ends it, else fewer than three would arrive from the sword and its two
    /// clones.
    /// </summary>
    [Fact]
    public void Whom_a_clone_has_touched_is_struck_though_a_wall_ends_it_in_the_same_step()
    {
        Begin("     ##", "     ##", "     ##");
        ring.Hero.Position = new(0, 0.9f);
        Lend(ring.Carry(WeaponType.Sword), SpecialAttackType.MultiAttack, 2);
        var foe = ring.Foes.Add(3.2f, 0.9f);
        ring.Run(60);
        Assert.Equal(3, foe.Hits.Count);
    }

    /// <summary>
    /// The blade passes over the first three foes for several steps and may still hit each just
    /// once. The fourth, at 5.5, lies beyond the swing and shows that its reach has an end.
    /// </summary>
    [Fact]
    public void A_greatsword_strikes_all_that_its_swing_reaches_once()
    {
        ring.Carry(WeaponType.LargeSword);
        foreach (var (x, y) in new[] { (3f, 0f), (3, -0.5f), (3, 0.7f), (5.5f, 0) })
            ring.Foes.Add(x, y);
        ring.Run(120);
        Assert.Equal([1, 1, 1, 0], ring.Foes.All.Select(foe => foe.Hits.Count));
    }

    /// <summary>The ground once stopped it on its way to all that stood at the right.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(8)]
    public void A_greatsword_reaches_small_foes_on_the_ground(float place)
    {
        Begin([new('#', 20)]);
        // One row of ground has its top at one cell. The foe's centre is 0.35 above that and its
        // box reaches 0.3 down, so it all but lies on the ground; places 4 and 8 are 2 to the left
        // and to the right of the hero.
        ring.Hero.Position = new(6, BattleField.Cell + 0.4f);
        ring.Carry(DataStore.Weapon.LoadMaster().Find(row => row.Id == 2011)!);
        var foe = ring.Foes.Add(place, BattleField.Cell + 0.35f);
        ring.Run(120);
        Assert.Single(foe.Hits);
    }

    /// <summary>Also those whose foe stands in reach already.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1.5f)]
    public void Greatswords_of_several_ways_spread(float distance)
    {
        var sword = ring.Carry(WeaponType.LargeSword, row => row.BaseRange = 60);
        Lend(sword, SpecialAttackType.WayUp, 2);
        ring.Foes.Add(distance, 0);
        var swords = BattleUtility.I.WeaponObject.UsingWeaponList;
        // Stops in the step in which the sword and its two clones are all out, since their angles
        // can be compared only before they have come home. If they never are, the count of angles
        // below fails.
        for (int i = 0; i < 60 && swords.Count < 3; i++)
            ring.Run();
        Assert.Equal(3, swords.Select(one => MathF.Round(one.Object.Rotation)).Distinct().Count());
    }

    /// <summary>On level ground, with the numbers that come with the game.</summary>
    [Theory]
    [InlineData(1011)]
    [InlineData(2011)]
    [InlineData(3011)]
    [InlineData(4011)]
    [InlineData(5011)]
    [InlineData(5021)]
    [InlineData(5031)]
    [InlineData(5041)]
    [InlineData(6011)]
    [InlineData(7011)]
    [InlineData(8011)]
    public void Each_kind_and_each_spell_wears_a_foe_down(int id)
    {
        // The stone at the top right gives the stage its height of 14 rows above the floor; shots
        // end outside of it.
        Begin(["                #", .. Enumerable.Repeat("", 12), new('#', 17)]);
        ring.Hero.Position = new(3, 1.2f);
        ring.Carry(DataStore.Weapon.LoadMaster().Find(row => row.Id == id)!);
        var foe = ring.Foes.Add(4.8f, 1);
        ring.Run(1500);
        // The range is wide on purpose of a rough balance: over 1500 steps no kind may be
        // harmless, and none may outdo the weakest allowed by more than about seven times.
        Assert.InRange(foe.Hits.Sum(hit => hit.Damage), 90, 600);
    }

    public static TheoryData<WeaponType, MagicType> Releasing
    {
        get
        {
            var releasing = new TheoryData<WeaponType, MagicType> { { WeaponType.Bomb, default }, { WeaponType.Cane, default }, { WeaponType.Bow, default } };
            // Every spell but `None` is taken from the enum, so a new one is tested without a
            // change here. The other weapons pass the default, which goes into `MagicPattern` all
            // the same.
            foreach (var spell in Enum.GetValues<MagicType>().Except([MagicType.None]))
                releasing.Add(WeaponType.Magic, spell);
            return releasing;
        }
    }

    /// <summary>Else its first attack makes what it needs in the middle of a fight.</summary>
    [Theory]
    [MemberData(nameof(Releasing))]
    public void The_pools_are_filled_with_what_a_weapon_releases(WeaponType type, MagicType spell)
    {
        BeginInStage();
        var weapon = ring.Carry(type, row => (row.BaseCount, row.MagicPattern) = (1, (int)spell));
        ring.Foes.Add(6, 4);
        var requested = new List<BattleUnitType>();
        weapon.AttackObjectGenerateRequest(requested);
        // Ends with the first step that has released something. With a `BaseCount` of 1 that is
        // one release, and it must match the request in kind, number and order.
        for (int i = 0; i < 100 && BattleUtility.I.BattleUnit.BattleUnitList.Count == 0; i++)
            ring.Run();
        Assert.Equal(requested, BattleUtility.I.BattleUnit.BattleUnitList.Select(unit => unit.BattleUnitType));
    }

    [Fact]
    public void A_boomerang_reaches_out_and_strikes_once_a_second()
    {
        var boomerang = ring.Carry(WeaponType.Boomerang);
        var foe = ring.Foes.Add(2.4f, 0);
        ring.Run(400);
        Assert.InRange(foe.Hits.Count, 1, 3);
        // Lent while it is already flying, the clones must join in: (1 + 2) * (1 + 1) = 6. Once
        // the chain is ended, 1 * 2 = 2 are left.
        Lend(boomerang, SpecialAttackType.ChainAttack, 2);
        Lend(boomerang, SpecialAttackType.MultiAttack, 1);
        ring.Run(50);
        Assert.Equal(6, BattleUtility.I.WeaponObject.UsingWeaponList.Count);
        boomerang.AbilityManager.SpecialAttackManager!.EnforceEnd(SpecialAttackType.ChainAttack);
        ring.Run(50);
        Assert.Equal(2, BattleUtility.I.WeaponObject.UsingWeaponList.Count);
    }

    /// <summary>
    /// Hits are 3 * (1 + multi) * (1 + chain), so the last row gives 3 * 2 * 2 = 12. From the first
    /// to the last hit there are two intervals of 0.2 seconds, and 0.1 more for each link of the
    /// chain; the rest of 9 keeps a second round out of the count.
    /// </summary>
    [Theory]
    [InlineData(WeaponType.Bow, 0, 0, 3)]
    [InlineData(WeaponType.Bow, 2, 0, 9)]
    [InlineData(WeaponType.Cane, 0, 0, 3)]
    [InlineData(WeaponType.Cane, 1, 1, 12)]
    public void Bows_and_canes_shoot_three_times_and_rest(WeaponType type, int multi, int chain, int hits)
    {
        BeginInStage();
        var weapon = ring.Carry(type, row => (row.BaseCount, row.BaseInterval, row.BaseCoolTime) = (3, 0.2f, 9));
        Lend(weapon, SpecialAttackType.MultiAttack, multi);
        Lend(weapon, SpecialAttackType.ChainAttack, chain);
        var foe = ring.Foes.Add(6, 4);
        ring.Run(200);
        Assert.Equal(hits, foe.Hits.Count);
        Assert.InRange(foe.Hits[^1].Time - foe.Hits[0].Time, 0.4f + chain * 0.1f, 0.5f + chain * 0.1f);
    }

    [Fact]
    public void A_shield_stops_all_that_comes_near_at_once_and_rests_after_two_times()
    {
        BeginInStage();
        Load(SeDefine.ShieldSound);
        var shield = ring.Carry(WeaponType.Shield, row => (row.BaseAttack, row.BaseCoolTime) = (2, 0.5f));
        var foe = ring.Foes.Add(6, 4);
        ring.Run(60);
        // One that has burst beside it costs nothing.
        Near(0.3f).Destroy();
        ring.Run();
        // Three shots stopped in one step use up one of the two times, the single shot the other,
        // and the third throw meets a resting shield. `Select` is lazy, so the throws happen in
        // this order while the result is compared.
        Assert.Equal([3, 1, 0], new[] { 3, 1, 1 }.Select(Throw));
        ring.Run(30);
        Assert.Equal(1, Throw(1));

        // Puts one shot at 0.5 from the shield and `count` at 0.3, runs one step and tells how
        // many have ended. The far one must survive, else the result would be one higher.
        int Throw(int count)
        {
            // One is too far away.
            var shots = Enumerable.Range(0, count + 1).Select(i => Near(i == 0 ? 0.5f : 0.3f)).ToList();
            ring.Run();
            // Together they would drown all else.
            Assert.InRange(Heard(SeDefine.ShieldSound).Count(), 0, 1);
            return shots.Count(shot => !shot.IsUse);
        }

        // The shot belongs to the foe and is aimed at the player's side, and it is placed by where
        // the shield is at this moment.
        KunaiObject Near(float distance)
        {
            var shot = BattleUtility.I.BattleUnit.GetBattleUnit<KunaiObject>(foe, AttackerType.Player)!;
            shot.Position = shield.Position + new Vector2(distance, 0);
            return shot;
        }
    }

    /// <summary>They attack somebody whom nothing can touch.</summary>
    [Fact]
    public void A_ring_that_attacks_all_the_time_allocates_nothing()
    {
        BeginInStage();
        foreach (var type in Enum.GetValues<WeaponType>())
            if (type != WeaponType.None)
                ring.Carry(type, row => (row.BaseCount, row.BaseInterval, row.BaseCoolTime, row.MagicPattern) = (2, 0.2f, 0.5f, (int)MagicType.Meteor));
        // A hit would be added to the list of the foe, which allocates whenever it has to grow,
        // and that would be counted against the weapons.
        ring.Foes.Add(6, 4).Get<Collider>()!.Enabled = false;
        // Pools and lists may grow during these steps; what is measured after them has to get
        // along with what is there.
        ring.Run(1000);
        Assert.Equal(0, Allocations.InSteady(() => ring.Run(300)));
    }

    /// <summary>
    /// Looks at the 3D players alone, which is why `Load` turns 3D sound on. The query runs anew
    /// each time it is enumerated.
    /// </summary>
    static IEnumerable<SoundPlayer> Heard(SeDefine se) => Director.I.Sound.Se3DSoundPlayers.Where(player => player.Se == se);

    void Load(SeDefine se)
    {
        Director.I.Sound.IsSound3d = true;
        BattleUtility.I.Sound.AddLoadingSe(se);
        bool isLoaded = false;
        // Loading ends through a callback, so the game is stepped until it has come. The sound has
        // to be registered before this call.
        BattleUtility.I.Sound.Initialize(() => isLoaded = true);
        while (!isLoaded)
            ring.Run();
    }

    void Begin(params string[] ground)
    {
        // The old ring goes first, so that two of them are never alive at the same time.
        ring.Dispose();
        ring = new(ground);
    }

    /// <summary>Two stones in its corners are a stage, and shots only fly within one.</summary>
    void BeginInStage()
    {
        // A field of 17 columns and 14 rows, spanned by one stone at the top right and one at the
        // bottom left, with no floor between them.
        Begin(["                #", .. Enumerable.Repeat("", 12), "#"]);
        ring.Hero.Position = new(3, 4);
    }

    static void Lend(Weapon weapon, SpecialAttackType type, float value) =>
        weapon.AbilityManager.SpecialAttackManager!.AddSpecialAttack(new CommonSpecialAttackData(value, type, null, ForEver, ForEver, null));
}
