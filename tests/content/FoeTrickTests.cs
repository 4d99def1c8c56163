/*
 * Puts single foes into small fields drawn with characters and checks the behaviour that their
 * data should give them. Meet does the setting up: it replaces the field, loads it, starts a
 * Manager and waits until the foe has appeared. The tests then step the field and read the foe,
 * the list of foes or the battle's units. The hero is only a point, which the manager reads
 * through a reference, so a test moves him by assigning the field.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What foes of later worlds are known for hangs on single numbers of their rows.</summary>
[Collection("game")]
public sealed class FoeTrickTests : IDisposable
{
    const int Pegbird = 202, Mothplum = 204;
    const int Mead = 302, Combguard = 303, Honeypot = 304, QuarterTo = 507, PaperDart = 601, ReturnToSender = 610, Dozer = 701, AwakeDozer = 711;
    const int BoilingPoint = 509, BareBoilingPoint = 510, WalkingNightcap = 709, Gift = 906;
    const int Keepsake = 901, AwakeKeepsake = 902, RipeKeepsake = 903, Saucer = 905;
    /// <summary>
    /// Width counts cells, but Start is a position in units.
    /// </summary>
    const int Width = 40, Start = 6;

    /// <summary>
    /// Filled by the manager's callback and cleared only by Meet. The foe that was asked for comes
    /// first, those that appear later follow, and beaten ones stay in.
    /// </summary>
    readonly List<EnemyObject> foes = [];
    Vector2 hero = new(Start + 4, 1);
    BattleField? field;
    Manager manager = null!;

    /// <summary>
    /// Meet calls this too, before it makes a new field, so a test may meet several foes in turn.
    /// </summary>
    public void Dispose() => field?.Dispose();

    [Fact]
    public void Honey_slows_a_Combguard_even_while_it_dashes()
    {
        // The bound on the dry speed proves that it dashed at all; otherwise two walks would be
        // compared.
        float dry = FindTopSpeed(' '), sticky = FindTopSpeed('~');
        Assert.True(dry > 8, $"It dashes {dry} units a second.");
        Assert.InRange(sticky / dry, 0.4f, 0.6f);
    }

    [Fact]
    public void A_beaten_Mead_leaves_a_cloud_where_it_stood()
    {
        var mead = Meet(Mead);
        // With the last foe all clouds go.
        manager.GenerateEnemy(Mead, 1, isIncrease: false, null);
        // Noted before the blow, because the cloud is compared with where it stood then.
        var place = mead.Center;
        mead.ReceiveAttack(new(new Striker(), AttackerType.Enemy, 10_000, Attribute.None, null, 0));
        field!.Run(20);
        var cloud = Assert.Single(field.Hub.BattleUnit.BattleUnitList.OfType<EnemyGas>());
        Assert.True(Vector2.Distance(place, cloud.Position) < 1);
    }

    /// <summary>Or whoever can't reach it would fight them for ever.</summary>
    [Fact]
    public void A_Honeypot_stops_at_four_Sugarmites_which_leave_no_gold()
    {
        Meet(Honeypot);
        field!.Run(1800);
        // The whole list is compared, so a fifth mite fails as surely as a missing one.
        Assert.Equal([Honeypot, 305, 305, 305, 305], foes.Select(foe => foe.EnemyData.Id));
        Assert.All(foes.Skip(1), mite => Assert.Equal(0, mite.DropMoney));
    }

    /// <summary>Whoever stands below one needn't run from the hands.</summary>
    [Fact]
    public void Shelves_stop_the_hands_of_Quarter_To()
    {
        const int shelf = 5, clock = 12;
        string air = new(' ', Width);
        // The last row is the lowest. Above the ground row come three of air and then the shelf,
        // whose top is thus five cells up; the clock hangs at twelve, above the drawn rows.
        Meet(QuarterTo, clock, [air, new('=', Width), .. Enumerable.Repeat(air, shelf - 2), new('#', Width)]);
        EnemyLaserObject? hand = null;
        // Waits for a beam that strikes and points almost straight down, since slanting ones would
        // end elsewhere. If none comes within 1500 steps, the null fails the test.
        for (int step = 0; step < 1500 && hand == null; step++)
        {
            field!.Run();
            hand = field.Hub.BattleUnit.BattleUnitList.OfType<EnemyLaserObject>()
                .FirstOrDefault(beam => beam.Type == EnemyLaserObject.LaserType.Attack && BattleUtility.GetVector(beam.Object.Rotation).Y < -0.9f);
        }
        // The lower end of the beam has to lie within half a cell of the shelf's top.
        Assert.InRange(hand!.Collider2D.Bounds.Min.Y / BattleField.Cell, shelf - 0.5f, shelf + 0.5f);
    }

    /// <summary>Whoever stands below one is safe from them.</summary>
    [Fact]
    public void Shelves_stop_the_plates_of_a_Saucer()
    {
        const int shelf = 5, height = 14;
        string ground = new('#', Width), air = new(' ', Width);
        Meet(Saucer, shelf + 4, [ground, .. Enumerable.Repeat(air, height - shelf - 2), new('=', Width), .. Enumerable.Repeat(air, shelf - 2), ground]);
        List<float> heights = [];
        for (int step = 0; step < 500; step++)
        {
            field!.Run();
            // Gathers the heights of all plates at every step, as a plate may be gone again by the
            // end.
            heights.AddRange(field.Hub.BattleUnit.BattleUnitList.OfType<EnemyRotatingShotObject>().Select(plate => plate.Position.Y));
        }
        // Min throws on an empty list, so a Saucer that sends no plates fails here too.
        Assert.InRange(heights.Min() / BattleField.Cell, shelf - 0.5f, shelf + 1);
    }

    /// <summary>Weapons would strike it down from afar in its sleep.</summary>
    [Fact]
    public void A_scratch_wakes_a_Dozer_for_good()
    {
        var dozer = Meet(Dozer);
        float bed = dozer.Position.X;
        field!.Run(200);
        // Proves that it sleeps when left alone, or the waking below would mean little.
        Assert.Equal((Dozer, bed), (dozer.EnemyData.Id, dozer.Position.X));
        // Two hundredths of its health: enough to count as a hit, far from enough to beat it.
        dozer.ReceiveAttack(new(new Striker(), AttackerType.Enemy, dozer.MaxHitPoint * 0.02f, Attribute.None, null, 0));
        field.Run(200);
        // The same object now carries another row; no second foe takes its place.
        Assert.Equal(AwakeDozer, dozer.EnemyData.Id);
        Assert.True(dozer.Position.X > bed + 1, "It sleeps on.");
    }

    /// <summary>What one puts off grows, and stands where it stood.</summary>
    [Fact]
    public void A_Keepsake_ripens_after_twenty_seconds_and_stays_small_if_hit_before()
    {
        // In steps, counted after Meet, which has already let a hundred go by. The lower bound is
        // therefore less than the whole time it takes to ripen.
        const int early = 850, late = 1000;
        var keepsake = Meet(Keepsake);
        float place = keepsake.Position.X;
        int steps = 0;
        // Ripening shows as a second foe in the list, so the loop ends at that step, or at the
        // limit if nothing happens.
        for (; steps < late && foes.Count == 1; steps++)
            field!.Run();
        Assert.InRange(steps, early, late - 1);
        Assert.Equal((RipeKeepsake, place, 2 * keepsake.MaxHitPoint), (foes[1].EnemyData.Id, foes[1].Position.X, foes[1].MaxHitPoint));

        // A fresh field and an empty list, so that the ripe one from above doesn't count.
        keepsake = Meet(Keepsake);
        keepsake.ReceiveAttack(new(new Striker(), AttackerType.Enemy, keepsake.MaxHitPoint * 0.02f, Attribute.None, null, 0));
        field!.Run(late);
        // One that was hit changes in place: the list must still hold a single foe, now with the
        // other row.
        Assert.Equal(AwakeKeepsake, Assert.Single(foes).EnemyData.Id);
    }

    /// <summary>It once ran on the spot from then on, where nobody could reach it, and the gate stayed shut.</summary>
    [Fact]
    public void Heavy_blows_pin_no_Paper_Dart_to_a_wall()
    {
        // Walls at both ends, so that the dart has something to be pushed against.
        string lane = $"#{new string(' ', Width - 2)}#";
        var dart = Meet(PaperDart, 1, [lane, lane, lane, new('#', Width)]);
        // The 400 steps between blows give it time to fly again, and the damage of 1 is meant to
        // leave it alive through all ten.
        for (int blow = 0; blow < 10; blow++)
        {
            field!.Run(400);
            dart.ReceiveAttack(new(new Striker(), AttackerType.Player, 1, Attribute.None, null, 3));
        }
        field!.Run(100);
        // Any change within 20 steps will do; the test asks only that it isn't stuck.
        float last = dart.Position.X;
        field.Run(20);
        Assert.NotEqual(last, dart.Position.X);
    }

    /// <summary>They turn over his head and come back; once they circled whoever stood close by, and hardly ever struck.</summary>
    [Theory]
    [InlineData(1.5f)]
    [InlineData(3)]
    [InlineData(5)]
    public void Letters_of_Return_to_Sender_find_whoever_stands_still(float distance)
    {
        const int height = 16;
        const float reach = 0.4f;
        string ground = new('#', Width), air = new(' ', Width);
        // Set before Meet, so that the foe finds him there from its first step.
        hero.X = Start + distance;
        Meet(ReturnToSender, 1, [ground, .. Enumerable.Repeat(air, height), ground]);
        HashSet<EnemyPursuingShotObject> flying = [], close = [];
        int sent = 0, struck = 0;
        for (int step = 0; step < 1000; step++)
        {
            field!.Run();
            var letters = field.Hub.BattleUnit.BattleUnitList.OfType<EnemyPursuingShotObject>().ToList();
            // Add is true only for a letter not seen before, so each counts once as sent.
            sent += letters.Count(flying.Add);
            // A letter stays in the set after it has moved away, so circling in and out of reach
            // counts as one strike.
            struck += letters.Count(letter => Vector2.Distance(letter.Position, hero) < reach && close.Add(letter));
            // Letters that have left the field are forgotten; should the same object turn up
            // again, it counts as a new one.
            flying.IntersectWith(letters);
            close.IntersectWith(letters);
        }
        // More than half must strike. The division drops the remainder: of 5 letters, 3 are
        // enough, and of 4 it also takes 3.
        Assert.True(sent > 0 && struck > sent / 2, $"{struck} of {sent} letters struck.");
    }

    /// <summary>One that had forgotten the hero hovered beside the flue from then on, out of reach, and the gate stayed shut.</summary>
    [Theory]
    [InlineData(Pegbird)]
    [InlineData(Mothplum)]
    public void Whoever_has_fled_comes_back_when_nobody_follows(int id)
    {
        const float away = 10, reach = 4.5f;
        string air = new(' ', Width);
        var foe = Meet(id, 3, [air, air, air, air, air, new('#', Width)]);
        // Moved only after Meet, when the foe has already had him near; now it has to come after
        // him.
        hero.X = foe.Position.X + away;
        float nearest = away;
        for (int step = 0; step < 1000; step++)
        {
            field!.Run();
            // Keeps the smallest distance of the whole run, since it may come close and leave
            // again before the end.
            nearest = Math.Min(nearest, Vector2.Distance(foe.Center, hero));
        }
        Assert.InRange(nearest, 0, reach);
    }

    /// <summary>That ends 3.2 units above the hero: from farther off, a dash was seen only when it struck.</summary>
    [Fact]
    public void A_Pegbird_comes_into_the_picture_before_it_dashes()
    {
        const float away = 8, seen = 3;
        var bird = Meet(Pegbird);
        hero = bird.Position + new Vector2(0, away);
        // Lets an attack that began during Meet run out, as it was started at a nearer hero.
        while (bird.IsAttackStayAction || bird.IsAttackAction)
            field!.Run();
        // Stops at the first step of the wind-up, which is when the player should be able to see
        // it.
        for (int step = 0; step < 1000 && !bird.IsAttackStayAction; step++)
            field!.Run();
        Assert.InRange(Vector2.Distance(bird.Center, hero), 0, seen);
    }

    /// <summary>Some once stopped a little too far away, and bit the air as long as he stood there.</summary>
    [Theory]
    [InlineData(Mead)]
    [InlineData(BoilingPoint)]
    [InlineData(Gift)]
    public void Whoever_comes_up_to_bite_stops_where_it_reaches_him(int id)
    {
        const float heros = 0.16f;
        var foe = Meet(id);
        // The farthest point of the attack box, plus 0.16 for the hero's own body: touching his
        // edge is enough.
        float reach = foe.AttackBoxFollower.Points.Max(point => point.X) + heros;
        // Runs until a slash is under way. Other attacks are passed over, because they may begin
        // at any distance.
        for (int step = 0; step < 1000 && foe is not { IsAttackAction: true, ActionPattern.Attack: Slash }; step++)
            field!.Run();
        Assert.InRange(Math.Abs(foe.Position.X - hero.X), 0, reach);
    }

    /// <summary>Its body turns to the hero for one step at each shot; the figure blinked.</summary>
    [Theory]
    [InlineData(Mothplum)]
    [InlineData(BareBoilingPoint)]
    [InlineData(WalkingNightcap)]
    public void Whoever_shoots_behind_it_on_the_run_is_seen_to_look_ahead(int id)
    {
        string lane = $"#{new string(' ', Width - 2)}#";
        var foe = Meet(id, 1, [.. Enumerable.Repeat(lane, 6), new('#', Width)]);
        List<bool> turns = [], seenTurns = [];
        for (int step = 0; step < 1000; step++)
        {
            // Keeps him two units behind it, whichever way it runs, so that its shots must go
            // backwards. While it stands still the sign is 0 and he is right on it.
            hero = foe.Position - new Vector2(MathF.Sign(foe.VelocityX) * 2, 0);
            bool isTurned = foe.Direction < 0;
            turns.Add(isTurned);
            // The figure's own mirroring can cancel the turn of the body: if both are set, or
            // neither, it is seen unturned.
            seenTurns.Add(isTurned != foe.SkeletonAnimation.MeshRenderer.IsMirrored);
            field!.Run();
        }
        // Proves that the body did turn for single steps; without that, a figure that never blinks
        // would prove nothing.
        Assert.True(CountBlinks(turns) > 3, $"It turns {CountBlinks(turns)} times.");
        Assert.Equal(0, CountBlinks(seenTurns));

        // A blink is one step that differs from both its neighbours: no, yes, no is one; no, yes,
        // yes is a plain turn. The first and last entries lack a neighbour and are left out.
        static int CountBlinks(List<bool> sides) => Enumerable.Range(1, sides.Count - 2).Count(at => sides[at - 1] != sides[at] && sides[at] != sides[at + 1]);
    }

    /// <summary>In units a second.</summary>
    /// <param name="ground">What it wades through.</param>
    float FindTopSpeed(char ground)
    {
        var foe = Meet(Combguard, ground);
        float fastest = 0, last = foe.Position.X;
        for (int step = 0; step < 300; step++)
        {
            field!.Run();
            // Measured from the way covered rather than read from its velocity, so whatever slows
            // it on the way is included.
            fastest = Math.Max(fastest, Math.Abs(foe.Position.X - last) / Time.FullStep);
            last = foe.Position.X;
        }
        return fastest;
    }

    /// <summary>Puts one before a hero who stands four units away from it.</summary>
    EnemyObject Meet(int id, char ground = ' ') => Meet(id, 1, [new(' ', Width), new(ground, Width), new(ground, Width), new('#', Width)]);

    /// <param name="row">It stands or hangs so many cells up.</param>
    EnemyObject Meet(int id, int row, string[] rows)
    {
        // The old field has to go before the new one is made, or two would be alive at once.
        Dispose();
        foes.Clear();
        field = new(rows, []);
        // Loading goes on while the field runs, and it must be complete before the manager makes
        // foes.
        field.Hub.AwakeResourceLoadStart();
        while (!field.Hub.IsResourceLoadComplete)
            field.Run();
        manager = new SceneObject("Enemies").Add<Manager>();
        manager.enemyTemplate = Template.Find("battle/Enemy").Prototype.Get<BattleEnemyObject>()!;
        manager.Initialize(new(() => true));
        manager.TargetPosition.SetReference(() => hero);
        // Hooked up before the foe is ordered: the loop below ends only when this callback has
        // filled the list.
        manager.AddEnemyCallback += foes.Add;
        manager.GenerateEnemy([new SetEnemyData { Id = id, PosX = Start, PosY = row * BattleField.Cell }]);
        while (foes.Count == 0)
            field.Run();
        // Brings the foe into the picture, then gives it a hundred steps, so tests don't start at
        // the moment of its arrival.
        field.Hub.MainCamera.Position = foes[0].Position;
        field.Run(100);
        return foes[0];
    }

    sealed class Manager : BattleEnemyManager
    {
        /// <summary>
        /// One step moves the foes first and then the battle units, among which the tests look for
        /// clouds, hands, plates and letters.
        /// </summary>
        protected internal override void OnStep()
        {
            ObjectFixedUpdate();
            BattleUtility.I.BattleUnit.ObjectFixedUpdate();
        }
    }
}
