/*
 * Checks the way from experience points to a chosen boon in a played battle. Points raise the
 * level, Levels works through the rises and reports its progress in EventLevel, and Choice opens
 * at certain levels, stops time and goes on after ChooseEnd. The tests also cover levels that come
 * together, other panels, videos, resuming, and cases with nothing to offer. They wait with
 * RunUntil, as effects and panels take several steps.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero who may choose at the levels 3, 5, 7 and on.</summary>
[Collection("game")]
public sealed class LevelUpTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    PlayerLevelManager Levels => battle.Manager.uIManager.playerStatus.playerLevelManager;
    LevelUpSkillManager Choice => battle.Manager.uIManager.levelUpSkillManager;
    /// <summary>
    /// Collected anew on each call, so the array shows the slots as they are now.
    /// </summary>
    LevelUpSkillSelectSlot[] Slots
    {
        get
        {
            var slots = new List<LevelUpSkillSelectSlot>();
            Choice.Object.CollectBelow(slots);
            return [.. slots];
        }
    }

    [Fact]
    public void A_choice_stops_the_battle_at_some_levels_and_counts_at_once()
    {
        battle.Clear();
        battle.Hero.PutExperiencePoint(95);
        battle.RunUntil(() => Choice.Object.IsActive);
        // EventLevel is still 2 while the boon for level 3 is being chosen; it moves on after the
        // choice.
        Assert.Equal((2, true), (Levels.EventLevel, BattleUtility.I.Time.IsStop));
        // The cards need time before they show their real skills, which is checked below.
        battle.Run(300);
        var offers = Slots.Select(slot => slot.SpecialSkillData!).ToList();
        Assert.Equal(3, offers.Distinct().Count());
        Assert.All(Slots, slot => Assert.True(slot.IsSetRealSkill));
        // This just marks the third card. The boon is earned with ChooseEnd.
        Choice.SelectLevelUpSkill(2);
        Assert.Equal(SeDefine.ButtonOK, Director.I.Sound.SeSoundPlayers[^1].Se);
        Choice.ChooseEnd();
        Assert.Equal([offers[2]], battle.Manager.SpecialSkillManager.GettingSpecialSkillList);
        // 95 points lead to level 4, where no choice is due, so EventLevel gets there with the
        // panel closed.
        battle.RunUntil(() => Levels.EventLevel == 4);
        Assert.False(Choice.Object.IsActive);
        battle.Begin();
        // Level, EventLevel and points must all come back, or the resumed battle would deal with
        // the same levels again.
        Assert.Equal((4, 4, 95), (Levels.Level, Levels.EventLevel, battle.Hero.GettingExperiencePoint));
        Assert.Equal([offers[2].SpecialSkillType], battle.Manager.SpecialSkillManager.GettingSpecialSkillList.Select(skill => skill.SpecialSkillType));
    }

    [Fact]
    public void One_of_three_boons_helps_whatever_the_hero_carries_and_the_chosen_one_helps_the_hero()
    {
        battle.Clear();
        battle.Hero.PutExperiencePoint(65);
        battle.RunUntil(() => Choice.Object.IsActive);
        // Offers are drawn at random, so the rule is tried a hundred times; each call replaces the
        // offers without earning any.
        for (int draw = 0; draw < 100; draw++)
        {
            Choice.StartSkillSelect(3);
            Assert.Contains(Slots, slot => slot.SpecialSkillData is { IsCharacter: true } or { IsAllAttackWeapon: true });
            // There is nothing in the ring.
            Assert.True(Slots[1].SpecialSkillData is { IsCharacter: true } or { IsUniqueWeapon: true });
        }
    }

    [Fact]
    public void Levels_that_come_together_are_dealt_with_one_after_the_other_and_on_the_ground()
    {
        // Makes both 2 and 3 levels with a choice, so that the two effects started next each need
        // the panel.
        Choice.Initialize(battle.Manager.SpecialSkillManager, [2, 3]);
        Levels.StartEffect();
        Levels.StartEffect();
        var ground = battle.Hero.Position;
        for (int i = 0; i < 100; i++)
        {
            // The hero is lifted again before each step, so he can't land and the level has to
            // wait for all 100 steps.
            battle.Hero.Position = ground + new Vector2(0, 1.5f);
            battle.Run();
        }
        Assert.False(Choice.Object.IsActive);
        var otherPanel = new SceneObject("Other");
        // Now the hero is on the ground, and the other panel alone holds the choice back.
        BattleUtility.I.Time.GameStop(otherPanel);
        battle.Hero.Position = ground;
        battle.Run(100);
        Assert.False(Choice.Object.IsActive);
        BattleUtility.I.Time.ResetTimeScale(otherPanel);
        for (int level = 2; level <= 3; level++)
        {
            battle.RunUntil(() => Choice.Object.IsActive);
            // Before each choice EventLevel is one short, 1 and then 2. The second panel can't
            // open until ChooseEnd has closed the first.
            Assert.Equal((true, level - 1), (battle.Hero.IsGround, Levels.EventLevel));
            Choice.ChooseEnd();
        }
        Assert.Equal(3, Levels.EventLevel);
    }

    [Fact]
    public void Others_are_offered_once_for_a_video_also_in_a_battle_that_is_taken_up_again()
    {
        battle.Clear();
        battle.Hero.PutExperiencePoint(65);
        battle.RunUntil(() => Choice.Object.IsActive);
        battle.Run(150);
        Choice.OnAdvertisement();
        battle.Run(10);
        // Asking for the video isn't enough: the exchange counts as used some steps later, once
        // the video is over.
        Assert.False(Choice.IsReflesh);
        battle.RunUntil(() => Choice.IsReflesh);
        // At that moment the cards don't show their real skills yet, so the new offers are still
        // being turned up.
        Assert.All(Slots, slot => Assert.False(slot.IsSetRealSkill));
        Choice.ChooseEnd();
        // The state of the random numbers after the choice has to survive the new beginning too,
        // or the next offers would differ.
        var next = Choice.Random.State;
        battle.Begin();
        Assert.Equal((true, next), (Choice.IsReflesh, Choice.Random.State));
    }

    [Fact]
    public void Every_boon_of_the_tables_reaches_somebody()
    {
        var hero = battle.Hero;
        int hitPoints = hero.MaxHitPoint;
        foreach (var skill in battle.Manager.SpecialSkillManager.TotalSpecialSkillDataList)
        {
            // A boon that fits none of the targets could be earned without any effect.
            Assert.Contains(Enum.GetValues<MagicSkillTarget>(), target => MainSkillManager.IsTarget(skill, target));
            Assert.NotNull(skill.IconSprite);
            battle.Manager.SpecialSkillManager.SetEarnedSkill(skill);
        }
        Assert.True(hero.MaxHitPoint > hitPoints);
        // All boons together must not push the attack rate below 0.1.
        Assert.True(hero.CharacterWeaponManager.SkillManager!.GetAttackRate() >= 0.1f);
    }

    /// <summary>However many boons and weapons grow, it is one word over the hero.</summary>
    [Fact]
    public void What_grows_with_a_floor_cleared_unhurt_is_named_once()
    {
        // The result is ignored, because the ring may be full before the deck is through.
        foreach (var weapon in battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList)
            battle.Hero.PlayerWeaponManager.GettingWeapon(weapon);
        var boons = battle.Manager.SpecialSkillManager;
        var growing = boons.TotalSpecialSkillDataList.First(boon => boon.SpecialSkillType == SpecialSkillType.IntactAttackUp);
        // Earned twice on purpose, so that several sources grow in the same moment and still share
        // one text.
        boons.SetEarnedSkill(growing);
        boons.SetEarnedSkill(growing);
        battle.Hero.MainSkillManager.AddIntactCount();
        Assert.Equal(1, BattleUtility.I.EffectText.objectPool.GetUseCount(EffectTextType.IntactAttackUp));
    }

    [Fact]
    public void Nothing_is_offered_when_only_the_last_gate_is_left()
    {
        battle.Clear();
        // Set before the points are given, so that level 3, which opens a choice in the first
        // test, is passed without one.
        battle.Stage.StageId = battle.Stage.EndStage;
        battle.Hero.PutExperiencePoint(95);
        battle.RunUntil(() => Levels.EventLevel == 4);
        Assert.Empty(battle.Manager.SpecialSkillManager.GettingSpecialSkillList);
    }

    [Fact]
    public void Without_anything_to_offer_the_battle_goes_on()
    {
        int ended = 0;
        // This manager has no skills loaded, and 3 is the one level with a choice. SelectStart is
        // then tried at that level and at 4, and both times has to call back at once without
        // stopping time.
        Choice.Initialize(new SpecialSkillManager(), [3]);
        Choice.SelectStart(3, () => ended++);
        Choice.SelectStart(4, () => ended++);
        Assert.Equal((2, false, false), (ended, Choice.Object.IsActive, BattleUtility.I.Time.IsStop));
    }
}
