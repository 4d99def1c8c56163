/*
 * Holds the effects of the technical attacks against a written table and checks that they reach
 * only the kind of receiver a row names. Receivers are added to the hero's TechnicalAttackManager
 * in place of real weapons and collect what they are handed. Start fills a row with fixed numbers
 * and launches it, after which a test reads the lists at once, without running a frame. Describe
 * turns each collected effect into the text that the table is written in.
 */
namespace Tessaron.Tests;

using System.Globalization;
using System.Reflection;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class TechnicalAttackTableTests : IDisposable
{
    /// <summary>
    /// All moves run for 8 seconds and have the numbers 12.7, 50, 3, 40, 20 and 1.5. Behind each stands what the receiver gets:
    /// uses and seconds where they are limited, then its values.
    /// </summary>
    const string Expected = """
        Meteor: Meteor x12
        Thunder: Thunder x12
        Freeze: Freeze x12
        DoubleBall: DoubleBall x12
        Caltrop: Caltrop x12
        KunaiBoisterousDance: KunaiBoisterousDance x12
        SniperShot: SniperShot x50
        SlashingAttack: SlashingAttack x50
        Fireworks: Fireworks x3
        MissileBoisterousDance: MissileBoisterousDance x36
        GasZone: GasZone x240
        WaveMotion: WaveMotion x1
        RollingMegalith: RollingMegalith x1
        TimeBomb: TimeBomb x3
        Barrage: Barrage x12
        SummonDragonGod: SummonDragonGod x1
        WaterGod: WaterGod x12
        RotarySaw: RotarySaw x1
        RadiationOgreFire: RadiationOgreFire x600
        IceNeedle: IceNeedle x12
        SmallWorld: ChangeCharacterSize 8s Common=0.127
        InfiniteJump: InfiniteJump 8s
        Hyperdash: MoveSpeedUp 8s Common=0.127
        AttributeRush: AttributeMerit 8s Common=0.127
        AttackRush: AttackUp 8s Common=0.127
        Hypersense: Hypersense 8s Common=0.127
        WaitShortRush: WaitShortening 8s Common=0.127
        CriticalRush: Critical 8s Common=0.127
        Assassination: KillShot 8s Common=0.127
        AttackSpeedRush: AttackSpeedUp 8s Common=0.127
        WayUp: WayUp 8s Common=12.7
        MultiAttack: MultiAttack 8s Common=12.7
        ChainAttack: ChainAttack 8s Common=12.7
        ContinuousAttack: ContinuousAttack 8s Common=12.7
        PhysicsBane: PhysicsBane 8s Common=0.127
        SpiritualBane: SpiritualBane 8s Common=0.127
        DemiHumanBane: DemiHumanBane 8s Common=0.127
        HolyAndEvilBane: HolyAndEvilBane 8s Common=0.127
        CreatureBane: CreatureBane 8s Common=0.127
        SuperBoomerang: AttackSpeedUp 8s Common=0.127, AttackDistanceUp 8s Common=50
        InfiniteRange: AttackDistanceUp 8s Common=12.7
        TimeStop: TimeStop 8s
        Slow: Slow 8s SlowRate=0.127
        AbsoluteZero: AbsoluteZero
        WorldSpark: WorldSpark
        Healing: Healing x1 HealingRate=0.127
        SummonScarecrow: SummonScarecrow x1
        IroncladShield: IroncladShield 8s Count=12 Id=50
        LifeStealer: LifeSteal 8s AppearanceRate=0.5 RecoveryRate=0.127
        InvincibleTime: InvincibleTime 8s
        PoisonConditionRush: PoisonCondition 8s DamageRate=0.5 OccurrenceRate=0.127 Time=3
        ElectricShockConditionRush: ElectricShockCondition 8s OccurrenceRate=0.127 Time=3
        FreezeConditionRush: FreezeCondition 8s OccurrenceRate=0.127 Time=3
        BleedingConditionRush: BleedingCondition 8s DownRate=0.5 OccurrenceRate=0.127 Time=3
        DeathBomber: DeathBomb 8s DamageRate=0.5 EffectiveRange=1.27
        PoisonDeathBomber: PoisonDeathBomb 8s DamageRate=0.03 EffectiveRange=1.27 OccurrenceRate=0.5 Time=40
        ElectricDeathShockBomber: ElectricShockDeathBomb 8s EffectiveRange=1.27 OccurrenceRate=0.5 Time=40
        FreezeDeathBomber: FreezeDeathBomb 8s EffectiveRange=1.27 OccurrenceRate=0.5 Time=40
        BleedingDeathBomber: BleedingDeathBomb 8s DownRate=0.03 EffectiveRange=1.27 OccurrenceRate=0.5 Time=40
        Warp: Warp
        ShadowShift: ShadowShift 8s, MoveSpeedUp 8s Common=0.127
        SwordUltimate: WayUp 8s Common=12.7, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        LargeSwordUltimate: WayUp 8s Common=12.7, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        BombUltimate: WayUp 8s Common=12.7, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        CaneUltimate: WayUp 8s Common=12.7, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        MagicUltimate: AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        BowUltimate: WayUp 8s Common=12.7, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        SpearUltimate: WayUp 8s Common=12.7, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, WaitShortening 8s Common=0.2, AttackDistanceUp 8s Common=1.5
        BoomerangUltimate: WeaponSize 8s Common=0.127, MultiAttack 8s Common=50, ChainAttack 8s Common=3, AttackSpeedUp 8s Common=0.4, AttackDistanceUp 8s Common=1.5
        ShieldUltimate: WeaponSize 8s Common=0.127, WeaponRotationSpeed 8s Common=0.5, WaitShortening 8s Common=0.2
        MovementAttack: MovementAttack 8s
        """;

    readonly HeroInField battle = new("          ", "          ", "##########");

    TechnicalAttackManager Manager => battle.Hero.TechnicalAttackManager;

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// The table is compared as one text, so the order of its lines counts too: they must follow
    /// the numeric values of the enum. A new kind of move fails here until it has a line of its
    /// own.
    /// </summary>
    [Fact]
    public void Each_move_gives_what_the_table_says()
    {
        var receiver = new Receiver(SpecialAttackInvokeType.Sword);
        Manager.AddSpecialAttackManager(receiver);
        var lines = new List<string>();
        // Enum.GetValues sorts by value, and Skip(1) leaves out the lowest, which has no line in
        // the table.
        foreach (var type in Enum.GetValues<TechnicalAttackType>().Skip(1))
        {
            // One receiver serves for the whole loop, so without this each line would also list
            // the effects of the moves before it.
            receiver.Got.Clear();
            // IsSword matches the receiver's type; with no flag set for it, the effects meant for
            // a weapon would not arrive.
            Start(new() { TechnicalAttackType = type, IsSword = true });
            lines.Add($"{type}: {string.Join(", ", receiver.Got.Select(Describe))}");
        }
        // A raw string takes its line breaks from the source file, which may be checked out with
        // either kind, while the joined lines have a bare line feed.
        Assert.Equal(Expected.ReplaceLineEndings("\n"), string.Join("\n", lines));
    }

    [Fact]
    public void Only_those_get_it_for_whom_it_is_meant()
    {
        // One receiver for each invoke type, all present at once, so that an effect which goes to
        // the wrong one is noticed as well as one that is missing.
        var receivers = Enum.GetValues<SpecialAttackInvokeType>().Select(type => new Receiver(type)).ToList();
        receivers.ForEach(Manager.AddSpecialAttackManager);
        foreach (var receiver in receivers)
        {
            // Moves started in earlier rounds are still within their 8 seconds, but only what
            // arrives from here on may count.
            receivers.ForEach(other => other.Got.Clear());
            var row = new TechnicalAttackData { TechnicalAttackType = TechnicalAttackType.AttackRush };
            // The flag is found by name: for Sword it is the public field IsSword. An invoke type
            // without such a field ends the test with a NullReferenceException, so both names have
            // to be changed together.
            typeof(TechnicalAttackData).GetField($"Is{receiver.SpecialAttackInvokeType}")!.SetValue(row, true);
            Start(row);
            // Comparing the whole list demands that the one meant got something and that nobody
            // else did.
            Assert.Equal([receiver], receivers.Where(other => other.Got.Count > 0));
        }
    }

    /// <summary>
    /// Overwrites the time and the six numbers of the row but leaves its type and flags to the
    /// caller. The numbers all differ, so that a mix-up of two columns shows in the text: 12.7
    /// appears as 12 where it is a count, as 0.127 where it is a percentage and as 12.7 where it is
    /// taken as it is. The operation is made directly from the row, not learned first, and UseGauge
    /// stays 0, so the empty gauge is no hindrance.
    /// </summary>
    void Start(TechnicalAttackData row)
    {
        (row.OperationTime, row.Common1, row.Common2, row.Common3, row.Common4, row.Common5, row.Common6) = (8, 12.7f, 50, 3, 40, 20, 1.5f);
        Manager.StartTechnicalAttack(new(row));
    }

    /// <summary>
    /// Gives the type, then the uses and seconds unless they are unlimited, then the values. An
    /// AttackUp of 8 seconds with a rate of 0.127 becomes "AttackUp 8s Common=0.127".
    /// </summary>
    static string Describe(SpecialAttackData effect)
    {
        // Only numbers that a derived effect class declares itself are listed, since the uses and
        // seconds are printed separately. IsPrimitive drops enums, strings and objects; bool is
        // primitive too and has to be excluded by hand. Reflection promises no order, hence the
        // sorting by name, and the invariant culture keeps the decimal point on each machine.
        var values = effect.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .Where(property => property.DeclaringType != typeof(SpecialAttackData) && property.Name is not ("Priority" or "RangeRate")
                && property.PropertyType.IsPrimitive && property.PropertyType != typeof(bool))
            .OrderBy(property => property.Name, StringComparer.Ordinal)
            .Select(property => string.Create(CultureInfo.InvariantCulture, $"{property.Name}={property.GetValue(effect)}"));
        string?[] parts =
        [
            effect.SpecialAttackType.ToString(), effect.IsInfiniteCount ? null : $"x{effect.AttackCount}", effect.IsInfiniteTime ? null : $"{effect.AttackTime}s", .. values,
        ];
        // OfType passes over the nulls that stand for unlimited uses or time, so they leave no
        // double spaces.
        return string.Join(" ", parts.OfType<string>());
    }

    /// <summary>Remembers what it is given and does nothing with it.</summary>
    sealed class Receiver : SpecialAttackManager
    {
        public Receiver(SpecialAttackInvokeType type) => SpecialAttackInvokeType = type;

        public List<SpecialAttackData> Got { get; } = [];

        /// <summary>
        /// The base method is not called, so nothing is stored or counted down there and Got keeps
        /// the effects as they were handed over.
        /// </summary>
        public override void AddSpecialAttack(float attack, SpecialAttackData specialAttackData) => Got.Add(specialAttackData);
    }
}
