/*
 * Plays whole battles through the PlayedBattle helper and checks what BattleManager keeps from
 * floor to floor and from one start to the next. Most tests follow one path: change the hero or
 * the stored data, save or lose the focus, call Begin, and look at the battle that results. Stored
 * data lives in DataStore, outside the battle object, which is why a later Begin can take it up.
 * The others look at input, the dark veil, sound and the end of a fight.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class BattleManagerTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Leads_from_floor_to_floor_to_the_end_of_the_world()
    {
        Assert.Equal((1, 11, 0), (battle.Stage.StageId, battle.Stage.FloorData.FloorId, Weapons));
        battle.TouchOrb();
        battle.TakeWeapon();
        Assert.Equal(1, Weapons);
        battle.Leave();
        Assert.Equal((2, true, 1), (battle.Stage.StageId, battle.Manager.IsPlayBattle, Weapons));
        battle.Leave();
        battle.Leave();
        // The world has three stages, so leaving the third one moves StageId on to 4, one past the
        // last, and the phase to End.
        Assert.Equal((4, StageTransitionPhase.End), (battle.Stage.StageId, battle.Manager.StageTransitionPhase));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Each_press_of_a_key_spends_one_jump_however_long_it_lasts(int presses)
    {
        int jumps = 0;
        battle.Hero.OnJumpCallback += () => jumps++;
        for (int press = 0; press < presses; press++)
        {
            // The key is let go for one frame first, so that each round is a new press. The 18
            // frames that follow hold it down, and holding must not add a jump.
            battle.Press(Key.Up, false);
            battle.Run();
            battle.Press(Key.Up, true);
            battle.Run(18);
        }
        Assert.Equal(presses, jumps);
    }

    /// <summary>As with the stick: weapons rest, and the picture goes up with the hero.</summary>
    [Fact]
    public void Whoever_jumps_steers_for_as_long_as_the_key_is_down()
    {
        battle.Press(Key.Up, true);
        battle.Run(12);
        Assert.Equal((false, true), (battle.Hero.IsGround, battle.Hero.IsMovement));
        battle.Press(Key.Up, false);
        battle.Run(2);
        // The hero is still in the air two frames after the key was let go, so IsMovement follows
        // the key and not the flight.
        Assert.Equal((false, false), (battle.Hero.IsGround, battle.Hero.IsMovement));
    }

    /// <summary>A bare cut looked as if something had broken.</summary>
    [Fact]
    public void It_is_dark_for_a_moment_when_whoever_fell_stands_at_the_start_again()
    {
        var veil = Scene.Find<CameraMove>()!.veil!;
        // Waits until the veil is clear, so that the darkness measured later can only come from
        // the fall.
        battle.Run(60);
        Assert.Equal(0, veil.Alpha);
        battle.Hero.Position += Vector2.One;
        battle.Run(2);
        // A hundred units down puts the hero far below the floor, which counts as a fall. Two
        // frames later the veil must be nearly full, and after another 60 frames gone.
        battle.Hero.Position += new Vector2(0, -100);
        battle.Run(2);
        Assert.InRange(veil.Alpha, 0.8f, 1);
        battle.Run(60);
        Assert.Equal(0, veil.Alpha);
    }

    [Fact]
    public void The_hero_hears_on_which_side_something_happens() => Assert.Equal(battle.Hero.Position, Audio.Mixer.Listener);

    [Fact]
    public void Goes_on_at_the_gate_of_the_last_quiet_floor()
    {
        battle.Leave();
        battle.Clear();
        battle.Hero.ReceiveDamageNoneDead(50);
        battle.Hero.AddMoney(12.5f);
        battle.Hero.SetBuff(BuffType.AttackUp, 1.5f, this);
        battle.Hero.TechnicalAttackManager.TechnicalAttackPoint = 70;
        battle.Hero.PlayerWeaponManager.GettingWeapon(battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList[1]);
        var floors = battle.Stage.FloorDataList.Select(floor => floor.FloorId).ToList();
        battle.Manager.SaveSuspendData();
        // These 30 come after the save, with only the loss of focus between them and the new
        // start. The 80 expected below are 50 + 30, so the wounds are stored then too, while
        // floor, weapon and gold come from the full save.
        battle.Hero.ReceiveDamageNoneDead(30);
        InputFeed.Focus(false);
        battle.Run(2);
        InputFeed.Focus(true);
        battle.Begin();
        Assert.Equal((2, 1), (battle.Stage.StageId, Weapons));
        Assert.Equal(floors, battle.Stage.FloorDataList.Select(floor => floor.FloorId));
        // Of the 12.5 gold only the whole 12 is seen in GettingGold.
        Assert.Equal((80, 12, 1.5f), (battle.Hero.MaxHitPoint - battle.Hero.NowHitPoint, battle.Hero.GettingGold, battle.Hero.BuffManager.GetAttackBuff()));
        Assert.Equal(70, battle.Hero.TechnicalAttackManager.TechnicalAttackPoint);
        // The hero goes on beside the gate, not at the entrance, so the floor need not be played
        // again and Leave leads straight to stage 3.
        Assert.Equal(battle.Manager.gimmickManager.GetGatePosition().X, battle.Hero.Position.X, 1);
        battle.Leave();
        Assert.Equal((3, 1), (battle.Stage.StageId, Weapons));
    }

    [Fact]
    public void Who_leaves_at_once_finds_the_same_buds_again()
    {
        string offers = Offers();
        // Offers that were drawn anew might agree once by chance, hence five starts.
        for (int times = 0; times < 5; times++)
        {
            battle.Begin();
            Assert.Equal(offers, Offers());
        }

        // Puts the floor order and both weapons of each orb into one string, such as "11 12 13:
        // 4/7", so that a single comparison covers them. It reads the current battle, so it must
        // be called again after Begin.
        string Offers() => string.Join(' ', battle.Stage.FloorDataList.Select(floor => floor.FloorId)) + ": " + string.Join(' ',
            battle.Manager.gimmickManager.GimmickObjectList.OfType<WeaponOrb>().Select(orb => $"{orb.PlayerWeaponData1.WeaponData.Id}/{orb.PlayerWeaponData2.WeaponData.Id}"));
    }

    /// <summary>Ten times the hearts, by something found before or after the last quiet floor was saved.</summary>
    [Theory]
    [InlineData(true, false, 5)]
    [InlineData(false, false, 1)]
    [InlineData(false, true, 0)]
    public void Wounds_are_those_with_which_the_player_left(bool isSavedWithHearts, bool falls, int heartsLeft)
    {
        battle.Clear();
        if (!isSavedWithHearts)
            battle.Manager.SaveSuspendData();
        int usual = battle.Hero.MaxHitPoint;
        battle.Hero.SetBuff(BuffType.MaxHitPointUp, 10, this);
        battle.Hero.ReceiveDamageNoneDead(10 * usual - 5);
        if (isSavedWithHearts)
            battle.Manager.SaveSuspendData();
        if (falls)
            battle.Hero.ReceiveAttackDamage(new(new Striker(), AttackerType.Player, 1000, Attribute.None, null, 0));
        // Writes the wounds alone, so whether the buff is known afterwards depends on which full
        // save came before.
        battle.Manager.SaveSuspendDataPlayerReceiveDamageOnly();
        battle.Begin();
        Assert.Equal(heartsLeft, battle.Hero.NowHitPoint);
        battle.Run(5);
        // The warning sounds in all three cases, even at 0 hearts, while the deadly motion belongs
        // to the fallen hero alone.
        Assert.Equal((falls, true), (battle.Hero.IsDeadlyMotion, BattleUtility.I.Sound.IsPlaySe(SeDefine.LowHitPoint)));
    }

    [Fact]
    public void When_all_is_over_the_hero_glows_no_longer_and_nothing_warns_of_few_hearts()
    {
        var hero = battle.Hero;
        hero.ReceiveDamageNoneDead(hero.MaxHitPoint);
        hero.SpecialAttackManager!.AddSpecialAttack(new(SpecialAttackType.InvincibleTime, null, SpecialAttackData.InfiniteCount, 9, null));
        hero.TechnicalAttackManager.StartTechnicalAttack(new(new() { TechnicalAttackType = TechnicalAttackType.AttackRush, OperationTime = 9 }));
        battle.Run(5);
        Assert.Equal((true, true, true), Signs());
        battle.Manager.EndFight();
        hero.MakePeace();
        // 60 frames are little more than a second, far less than the OperationTime of 9, so the
        // signs end through EndFight and MakePeace and not by running out.
        battle.Run(60);
        Assert.Equal((false, false, false), Signs());

        (bool, bool, bool) Signs() => (
            BattleUtility.I.Sound.IsPlaySe(SeDefine.LowHitPoint), hero.AbilityManager.InvincebleEffect.IsActive, hero.TechnicalAttackManager.StatusUpEffect.IsActive);
    }

    /// <summary>Who closed the game then came back without a wound, and the clock began anew. Who stayed saw a pause without weapons on the first floor.</summary>
    [Fact]
    public void Who_looks_away_while_a_battle_is_loaded_finds_all_as_it_was()
    {
        battle.Leave();
        battle.Clear();
        battle.Hero.ReceiveDamageNoneDead(50);
        battle.Manager.SaveSuspendData();
        Director.I.Scene.ChangeScene(SceneName.Battle, saveFlag: false);
        // The old manager can still be found while the scene changes, so the wait is for a
        // different one. That one exists but has not finished loading, which is the moment to
        // test.
        battle.RunUntil(() => Scene.Find<BattleManager>() is { } loading && loading != battle.Manager);
        InputFeed.Focus(false);
        battle.Run();
        // The half-loaded battle has no wounds yet. Had it saved on losing the focus, this would
        // be 0.
        Assert.Equal(50, DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false)!.PlayerReceiveDamage);

        var loaded = Scene.Find<BattleManager>()!;
        // The focus is still away when loading ends, so the pause opens by itself. It must show
        // the floor that was taken up, the second of three.
        battle.RunUntil(() => loaded.uIManager.IsPause);
        InputFeed.Focus(true);
        var labels = new List<Label>();
        loaded.uIManager.Pause.Object.CollectBelow(labels);
        Assert.Equal("2/3", labels.Find(label => label.Object.Name == "Floor")!.Text);
    }

    [Fact]
    public void A_battle_whose_world_is_gone_or_whose_reward_was_taken_begins_anew()
    {
        battle.Leave();
        var saved = DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false)!;
        // Marks the reward as taken and stores that, after which the saved stage 2 must not be
        // taken up again.
        saved.ReceiveResultReward(isClear: true);
        DataStore.Battle.SaveSuspendBattle(1, saved);
        battle.Begin();
        Assert.Equal(1, battle.Stage.StageId);
        battle.Leave();
        saved = DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false)!;
        // No world has this number. The Leave before it was needed to get a fresh save, without
        // the taken reward, to alter.
        saved.WorldId = 77;
        DataStore.Battle.SaveSuspendBattle(1, saved);
        battle.Begin();
        Assert.Equal((1, 1), (battle.Stage.WorldId, battle.Stage.StageId));
    }

    [Fact]
    public void Items_in_use_help_in_one_battle_and_are_still_known_when_it_is_taken_up_again()
    {
        DataStore.Item.SaveItem(new() { Id = (int)ItemKind.PowerDrug, Quantity = 1, IsUse = true, EndTime = 3 });
        DataStore.Download.UpdateMaster("Item.json", $$"""[{"a":23,"c":{{(int)ItemType.Buff}},"i":{{(int)ItemUseType.Count}},"j":20}]""");
        // Without this, Begin would take up the battle already stored and the item would not be
        // put to use.
        DataStore.Battle.DeleteSuspendBattleData();
        battle.Begin();
        for (int times = 0; times < 2; times++)
        {
            battle.Clear();
            Assert.Equal(1.2f, battle.Hero.BuffManager.GetAttackBuff());
            // The first pass sees a new battle, the second the same one taken up again. EndTime
            // falls from 3 to 2 once and stays there, while the 20 percent and the item id are
            // present both times.
            Assert.Equal(2, DataStore.Item.GetAllItem().Single(item => item.Id == 23).EndTime);
            Assert.Equal([23], DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false)!.UseItemIdList);
            battle.Begin();
        }
    }

    /// <summary>
    /// Reads through battle.Hero each time, since Begin may put another hero in place.
    /// </summary>
    int Weapons => battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Count;
}
