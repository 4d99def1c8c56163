/*
 * Plays the meetings with those who wait at the gate after a fight, and the choice a fallen hero
 * gets, through the same taps and keys a player uses. Invite plans a visitor, clears the floor and
 * lets him appear; Meet also puts the hero at the gate and waits until the panel is open. Paths
 * given to Tap name objects in that panel. What was chosen is then read from the hero, the boons,
 * the gems and the saved game. Time may stand still during a meeting, so the cases wait for a
 * state with RunUntil where they can.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Npc;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class MeetingTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>Whatever the golden wheel pays changes one of these.</summary>
    (int, int) Wealth => (battle.Hero.GettingTreasureDataList.Count, battle.Hero.NowHitPoint);

    NpcManager People => battle.Manager.npcManager;

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Whoever_waits_looks_at_the_hero(int side)
    {
        // Two units to one side of the gate. The figure is turned by the sign of its horizontal
        // scale, so that sign must equal the side.
        battle.Hero.Position = battle.Manager.gimmickManager.GetGatePosition() + new Vector2(2 * side, 0);
        Invite(NpcType.WanderingMerchant);
        Assert.Equal(side, People.Object.Find("Person")!.LocalScale.X);
    }

    /// <summary>The panel covered the end of a boss, and he burst after it.</summary>
    [Fact]
    public void Whoever_stands_at_the_gate_sees_the_last_foe_burst_first()
    {
        battle.Hero.Position = battle.Manager.gimmickManager.GetGatePosition();
        Invite(NpcType.WanderingMerchant);
        battle.Run(40);
        // The visitor is there and the hero stands close enough, but the panel still holds back
        // for the fall of the last foe.
        Assert.Equal((true, false), (People.IsNPCAppearance, People.IsMeeting));
        battle.RunUntil(() => People.IsMeeting);
    }

    [Fact]
    public void A_swallow_gives_a_boon_and_then_the_gate_opens()
    {
        Meet(NpcType.SkilledImmigrant);
        // The gate stays shut as long as the visitor hasn't been dealt with, although no enemy is
        // left.
        Assert.False(battle.Manager.gimmickManager.GateOpenCheck());
        // Nothing is chosen yet, so this tap must neither end the meeting nor give anything.
        Tap("Foot/Take");
        Assert.True(People.IsMeeting);
        Tap("Gifts/BoonCard");
        Tap("Foot/Take");
        battle.RunUntil(() => !People.IsMeeting);
        Assert.Single(battle.Manager.SpecialSkillManager.GettingSpecialSkillList);
        // Both have to be reset, or the visitor would go on holding the gate.
        Assert.Equal((NpcType.None, false), (People.AppearanceNPCType, People.IsNPCAppearance));
        Assert.False(BattleUtility.I.Time.IsStop);
    }

    [Fact]
    public void It_gets_dark_behind_a_meeting_and_light_again_without_a_flash()
    {
        var dark = battle.Manager.uIManager.Object.Find("Panels/Lent/Dark")!.Get<CanvasGroup>()!;
        // Begins with 0, so that a sudden jump in the very first frame counts too.
        List<float> shades = [0];
        Invite(NpcType.UnderworldMessenger);
        battle.Hero.Position = battle.Manager.gimmickManager.GetGatePosition();
        Watch(100);
        Scene.FindAll<BattleButton>().First(static button => button.Object.Name == "No").ClickCallback!();
        Watch(30);
        // It must get fully dark in between and be fully light at the end, or the check for small
        // steps would pass on a shade that never moved.
        Assert.Equal((1, 0), (shades.Max(), shades[^1]));
        // Compares each frame with the next; a change of more than 0.2 would be seen as a flash.
        Assert.All(shades.Zip(shades.Skip(1)), static pair => Assert.Equal(pair.First, pair.Second, 0.2f));

        void Watch(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                battle.Run();
                shades.Add(dark.Alpha);
            }
        }
    }

    [Fact]
    public void After_a_farewell_no_great_move_flashes_up_where_the_way_on_comes()
    {
        var moves = battle.Manager.inputManager.technicalAttackButtonManager.Object;
        // Gives the hero a great move whose button is in sight, as the check after the meeting
        // means nothing unless it could be seen before.
        battle.Hero.TechnicalAttackManager.SetTechnicalAttack([new() { TechnicalAttackType = TechnicalAttackType.Hyperdash, IsCharacter = true, UseGauge = 1 }]);
        moves.Get<BattleTechnicalAttackButtonManager>()!.Initialize(battle.Hero);
        battle.Run();
        Assert.True(IsSeen());
        Meet(NpcType.UnderworldMessenger);
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        Tap("Refusal/No");
        // Stops at whichever comes first, the great move or the way on. Only the way on may have
        // ended the wait.
        battle.RunUntil(() => IsSeen() || battle.Manager.inputManager.InputPlayerController.IsGotoNextButtonActive);
        Assert.False(IsSeen());

        // The object may be active and still invisible, so its alpha is asked as well.
        bool IsSeen() => moves.Find("First")!.IsActive && moves.Get<CanvasGroup>()!.Alpha > 0;
    }

    [Fact]
    public void Whoever_needs_no_healing_takes_another_jar()
    {
        // The hero is unhurt here, so he takes the first offer, which brings a boon in place of
        // hit points.
        Meet(NpcType.HelpfulCupid);
        Tap("Offer/First");
        Tap("Foot/Take");
        battle.RunUntil(() => !People.IsMeeting);
        Assert.Single(battle.Manager.SpecialSkillManager.GettingSpecialSkillList);
    }

    /// <summary>What is tapped, and the most and the current hit points after it, in shares of those before.</summary>
    [Theory]
    [InlineData(NpcType.UnderworldMessenger, "Gifts/WeaponCard", "Foot/Take", 0.8f, 0.5f)]
    [InlineData(NpcType.UnderworldMessenger, "Gifts/BoonCard", "Refusal/No", 1, 0.5f)]
    [InlineData(NpcType.HelpfulCupid, "Second", "Foot/Take", 1, 0.8f)]
    [InlineData(NpcType.FirstBoost, null, "Refusal/No", 1, 0.5f)]
    public void Others_take_or_give_hit_points(NpcType person, string? choice, string end, float most, float now)
    {
        int before = battle.Hero.MaxHitPoint;
        // Half of the hit points are gone beforehand, so both a gift and a price can be seen. The
        // second jar lifts 0.5 to 0.8, while the weapon costs a fifth of the maximum and leaves
        // the current points alone.
        battle.Hero.ReceiveDamageNoneDead(before / 2);
        Meet(person);
        if (choice != null)
            Tap(choice);
        Tap(end);
        battle.RunUntil(() => !People.IsMeeting);
        // Hit points are whole numbers, so the shares may be off by a little.
        Assert.Equal(most, (float)battle.Hero.MaxHitPoint / before, 0.02f);
        Assert.Equal(now, (float)battle.Hero.NowHitPoint / before, 0.02f);
    }

    /// <summary>
    /// With those who can be refused, the back key means no and ends the meeting. The swallow can't
    /// be refused, so there the key opens the pause menu and the meeting goes on behind it.
    /// </summary>
    [Theory]
    [InlineData(NpcType.WanderingMerchant, false)]
    [InlineData(NpcType.UnderworldMessenger, false)]
    [InlineData(NpcType.FirstBoost, false)]
    [InlineData(NpcType.SkilledImmigrant, true)]
    public void The_back_key_leaves_whoever_can_be_refused(NpcType person, bool isPause)
    {
        Meet(person);
        battle.PressBack();
        battle.Run(60);
        Assert.Equal((isPause, isPause), (battle.Manager.uIManager.IsPause, People.IsMeeting));
    }

    [Fact]
    public void Nobody_pays_hit_points_with_a_hasty_key()
    {
        // A key is struck before the meeting, so that the player already uses the keyboard when
        // the panel opens.
        battle.Strike(Key.Down);
        Meet(NpcType.UnderworldMessenger);
        int before = battle.Hero.MaxHitPoint;
        battle.Strike(Key.Enter);
        // The first Enter must neither end the meeting nor cost anything. Only the second one pays
        // with part of the maximum.
        Assert.Equal((true, before), (People.IsMeeting, battle.Hero.MaxHitPoint));
        battle.Strike(Key.Enter);
        Assert.Equal((false, true), (People.IsMeeting, battle.Hero.MaxHitPoint < before));
    }

    /// <summary>The hero has taken all other boons.</summary>
    [Fact]
    public void Hit_points_buy_no_hit_points()
    {
        // A boon may be taken several times, so each is earned until it can't be acquired any
        // more. LifeUp is left out and remains the only one that could still be offered.
        var boons = battle.Manager.SpecialSkillManager;
        foreach (var boon in boons.SpecialSkillDataList)
            while (boon.SkillType != SkillType.LifeUp && boon.IsAcquireable)
                boons.SetEarnedSkill(boon);
        Meet(NpcType.UnderworldMessenger);
        Tap("Gifts/BoonCard");
        Tap("Foot/Take");
        // The price is paid in maximum hit points, so LifeUp must not be what comes back for it.
        Assert.DoesNotContain(boons.GettingSpecialSkillList, static boon => boon.SkillType == SkillType.LifeUp);
    }

    [Fact]
    public void The_wheel_pays_twice_and_the_second_time_for_gems()
    {
        DataStore.User.AddGem(100, PaymentType.Free);
        // A wheel that heals would change nothing for an unhurt hero, and Wealth would miss that
        // prize.
        battle.Hero.ReceiveDamageNoneDead(battle.Hero.MaxHitPoint / 2);
        Meet(NpcType.LuckGoddess);
        Tap("Foot/Take");
        battle.RunUntil(() => ScriptTarget.Find("Prize/TapAnywhere") != null);
        battle.Run(30);
        // Taps a point of the screen instead of a named object, as a player would who taps
        // anywhere.
        battle.Tap(568, 320);
        battle.RunUntil(() =>
        {
            // Whoever taps twice means the prize, and not the wheel that goes.
            Assert.Null(ScriptTarget.Find("First/Wheel/Turning/Slot4"));
            return ScriptTarget.Find("Again/Gems") != null;
        });
        // Taken after the first prize, so that only the second one can make the difference.
        var before = Wealth;
        Tap("Again/Gems");
        // Confirms the payment in the dialog, which uses up all 100 gems.
        Tap("Buttons/Button");
        battle.Run(10);
        // It is saved before the wheel has turned.
        Assert.Equal(0, DataStore.User.GetTotalGem());
        Assert.NotEqual(before, Wealth);
        // The prize is already paid by now; this only waits for the wheel to show it.
        battle.RunUntil(() => ScriptTarget.Find("Prize/TapAnywhere") != null);
        battle.Run(30);
        Tap("Prize/TapAnywhere");
        battle.RunUntil(() => !People.IsMeeting);
    }

    [Fact]
    public void The_frame_stands_round_the_petal_that_has_won()
    {
        Meet(NpcType.LuckGoddess);
        Tap("Foot/Take");
        battle.Run(2);
        // The condition runs in each frame, so the check in it covers the whole spin and not only
        // its end.
        battle.RunUntil(() =>
        {
            Assert.Null(ScriptTarget.Find("First/Wheel/Turning/Slot4"));
            return ScriptTarget.Find("Prize/TapAnywhere") != null;
        });
        var offer = Scene.Find<LuckGoddessRoulette>()!.Object.Find("Offer")!;
        var pointer = offer.Find("First/Wheel/Pointer")!;
        // The winner is found by place and not by name: of the six petals, it is the one that
        // stopped nearest to the pointer.
        var won = Enumerable.Range(0, 6).Select(i => offer.Find($"First/Wheel/Turning/Slot{i}")!).MinBy(petal => Vector2.Distance(petal.Position, pointer.Position))!;
        Assert.Equal(0, Vector2.Distance(won.Position, offer.Find("Light")!.Position), 0.1f);
    }

    /// <summary>Whether the ring has room for it, or the game ends before the hero could trade another one for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_weapon_won_on_the_wheel_outlives_the_game(bool hasRoom)
    {
        var ring = battle.Hero.PlayerWeaponManager;
        var deck = battle.Manager.PlayerWeaponDeckManager;
        // Fills the ring with copies of a weapon until it refuses one. With room wanted, the first
        // half of the condition is false and nothing is added.
        while (!hasRoom && ring.GettingWeapon(PlayerWeaponData.Create(deck.PlayerWeaponDeckList[0].WeaponData, 9, 1, isDummy: true)))
        {
        }
        int before = ring.PlayerWeaponInformationList.Count;
        Meet(NpcType.LuckGoddess);
        // Has to come after the meeting has begun and right before the spin, as a draw in between
        // would use up the number that the seed was chosen for.
        SeedWeapon();
        Tap("Foot/Take");
        Assert.False(BattleUtility.I.Sound.IsPlaySe(SeDefine.GettingWeapon), "It is heard before the wheel has turned.");
        battle.RunUntil(() => ScriptTarget.Find("Prize/TapAnywhere") != null);
        // Starts the battle again from what was saved, while the wheel has just ended and its
        // prize has not been tapped away.
        battle.Begin(isFromMenu: false);
        if (hasRoom)
            Assert.Equal(before + 1, battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Count);
        else
            battle.RunUntil(() => battle.Manager.uIManager.WeaponExchange.Object.IsActive);
    }

    [Fact]
    public void A_snail_sells_each_thing_once()
    {
        DataStore.User.AddGem(100, PaymentType.Free);
        Meet(NpcType.WanderingMerchant);
        Tap("Lento/Person/Boon");
        Tap("Foot/Buy");
        // The second tap on the same boon must not be charged: 100 gems less one price of 80 leave
        // the 20 checked below.
        Tap("Foot/Buy");
        // A weapon as common as this one costs nothing.
        Tap("Lento/Person/Deck");
        Tap("Foot/Buy");
        Tap("Foot/Leave");
        battle.RunUntil(() => !People.IsMeeting);
        Assert.Equal((20, 1, 1), (DataStore.User.GetTotalGem(), battle.Manager.SpecialSkillManager.GettingSpecialSkillList.Count, battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Count));
    }

    /// <summary>How often the hero was called back before, and the price.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(2, 200)]
    [InlineData(17, 950)]
    [InlineData(18, 995)]
    public void Each_revival_costs_more(int count, int price) => Assert.Equal(price, RevivalChoose.GetCurrentNeedRevivalGemCount(count));

    [Fact]
    public void Gems_call_a_fallen_hero_back_and_time_decides_for_who_does_nothing()
    {
        DataStore.User.AddGem(120, PaymentType.Free);
        Fall();
        Tap("Ways/Gems");
        // The battle stands still while the choice is open, so running time is the sign that he
        // has come back.
        battle.RunUntil(() => !BattleUtility.I.Time.IsStop);
        Assert.Equal((20, 1, battle.Hero.MaxHitPoint), (DataStore.User.GetTotalGem(), battle.Manager.uIManager.RevivalCount, battle.Hero.NowHitPoint));

        // Now it is too dear, and time waits for who looks round the shop.
        Fall();
        // The 20 gems left don't cover the next price, so this opens the shop instead of reviving
        // him.
        Tap("Ways/Gems");
        Tap("QuickShop/View/Frame/Back");
        // The countdown must not have run on behind the shop. Once it is closed, waiting alone
        // ends the battle.
        Assert.False(battle.Manager.uIManager.IsResult);
        battle.RunUntil(() => battle.Manager.uIManager.IsResult);
    }

    /// <summary>Such as gems that arrive when the shop has closed.</summary>
    [Fact]
    public void Time_does_not_decide_behind_a_dialog()
    {
        Fall();
        Director.I.Dialog.OpenDialog("", "", "", null);
        // Far longer than the choice would stay open by itself, so a countdown that ran behind the
        // dialog would have ended the battle.
        battle.Run(400);
        Assert.False(battle.Manager.uIManager.IsResult);
        Tap("Buttons/Button");
        battle.RunUntil(() => battle.Manager.uIManager.IsResult);
    }

    /// <summary>One gives him up where the stick was.</summary>
    [Fact]
    public void Whoever_still_steers_or_wants_to_pause_when_the_hero_falls_decides_nothing()
    {
        // Opened without the wait in Fall, because the point is what reaches the panel in its
        // first moments.
        battle.Manager.uIManager.RevivalChoose();
        // Keys and taps come twice within 40 frames, and none of them may count as giving him up.
        for (int press = 0; press < 2; press++)
        {
            battle.PressBack();
            battle.Tap(90, 50);
            battle.Run(20);
        }
        battle.Run(30);
        Assert.False(battle.Manager.uIManager.IsResult);
        // The choice has been open for a while now, so the same key is meant and gives the hero
        // up.
        battle.PressBack();
        battle.RunUntil(() => battle.Manager.uIManager.IsResult);
    }

    /// <summary>Lets the next spin of the free wheel end on its weapon.</summary>
    static void SeedWeapon()
    {
        // The wheel draws from this shared generator, so its seed decides where the spin ends.
        var random = RandomGenerator.Global;
        int seed = 0;
        // Tries the seeds 1, 2, 3 and so on until the first draw falls between -0.1 and -0.06, the
        // part of the wheel that holds the weapon.
        do
            random.Seed(++seed);
        while (random.Range(-1f, 0) is not (> -0.1f and < -0.06f));
        // The search has used up the first number of this seed, so it is set again for the spin to
        // draw it.
        random.Seed(seed);
    }

    /// <summary>The floor is clear, and somebody waits at the gate.</summary>
    void Invite(NpcType person)
    {
        var floor = battle.Stage.FloorData;
        // The visitor is planned for this very stage before OnEndLoadStage reads the plan. Only
        // then is the floor cleared, and the visitor called last.
        People.SetSuspendData(new() { NpcDataList = [new(floor.StageId, person)] });
        People.OnEndLoadStage(floor);
        battle.Clear();
        People.NpcAppearance();
    }

    void Meet(NpcType person)
    {
        Invite(person);
        battle.Hero.Position = battle.Manager.gimmickManager.GetGatePosition();
        battle.RunUntil(() => People.IsMeeting);
        // Gives the panel time to come in before a caller taps on it.
        battle.Run(40);
    }

    void Fall()
    {
        // Opens the choice directly, without hurting the hero, and then waits until it takes taps.
        battle.Manager.uIManager.RevivalChoose();
        battle.Run(40);
    }

    void Tap(string path) => battle.Tap(path);
}
