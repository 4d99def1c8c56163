/*
 * Checks the choice of boons in a played battle: when it may begin, how a watched video replaces
 * the offers, what a resumed battle offers, and whether the texts fit their cards. Levels tells of
 * new levels, Choice runs the panel, and Offers reads what its slots show at that moment. Time
 * stands still while a panel holds it, so the tests open and release panels themselves.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How the choice of boons gets on with other panels, with videos and with a battle that is broken off.</summary>
[Collection("game")]
public sealed class BoonChoiceTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    PlayerLevelManager Levels => battle.Manager.uIManager.playerStatus.playerLevelManager;
    LevelUpSkillManager Choice => battle.Manager.uIManager.levelUpSkillManager;
    /// <summary>
    /// Builds a new list on each call, so a list kept from earlier still shows the old offers after
    /// the slots have changed.
    /// </summary>
    List<BattleSpecialSkillData?> Offers
    {
        get
        {
            var slots = new List<LevelUpSkillSelectSlot>();
            Choice.Object.CollectBelow(slots);
            return slots.ConvertAll(slot => slot.SpecialSkillData);
        }
    }

    [Fact]
    public void A_new_level_waits_for_another_panel_to_close()
    {
        battle.RunUntil(() => battle.Hero.IsGround);
        var told = new List<int>();
        Levels.LevelUpCallBack += (level, _) => told.Add(level);
        var panel = new SceneObject("Panel");
        Levels.StartEffect();
        BattleUtility.I.Time.GameStop(panel);
        // The light's animation is wound on by hand while time is stopped, so that the open panel
        // is what still holds the level back.
        Levels.Object.Find("Around/Light")!.Get<Figure>()!.Player.Advance(2);
        battle.Run(5);
        Assert.Empty(told);
        // The stop is released with the same object that asked for it.
        BattleUtility.I.Time.ResetTimeScale(panel);
        battle.Run(5);
        Assert.Equal([2], told);
    }

    [Fact]
    public void Others_are_offered_once_in_a_battle_for_a_video_that_was_watched()
    {
        battle.Clear();
        Choice.SelectStart(3, () => { });
        battle.Run(300);
        var before = Offers;
        // A video that wasn't watched must neither use up the one exchange nor touch the offers.
        Watch(isWatched: false);
        Assert.False(Choice.IsReflesh);
        Assert.Equal(before, Offers);
        Watch(isWatched: true);
        Assert.True(Choice.IsReflesh);
        Assert.NotEqual(before, Offers);
        Assert.True(BattleUtility.I.Time.IsStop);
        // The exchange stays used when the battle is taken up again, so leaving and returning
        // doesn't win another.
        battle.Begin();
        Assert.True(Choice.IsReflesh);

        void Watch(bool isWatched)
        {
            Services.Videos = new VideoStandIn(isWatched);
            Choice.OnAdvertisement();
            battle.Run(60);
            // The failed video leaves a dialog open, which has to be pressed away before going on.
            if (!isWatched)
                NewestDialog.Press();
            battle.Run(60);
        }
    }

    [Fact]
    public void A_battle_taken_up_again_offers_what_it_would_have_offered()
    {
        battle.Clear();
        // Saved before the choice draws its offers, so that the resumed battle draws from the same
        // point.
        battle.Manager.SaveSuspendData();
        Choice.SelectStart(3, () => { });
        var expected = Offers.ConvertAll(skill => skill!.SpecialSkillType);
        battle.Begin();
        Choice.SelectStart(3, () => { });
        // Types are compared, not the skill objects themselves.
        Assert.Equal(expected, Offers.ConvertAll(skill => skill!.SpecialSkillType));
    }

    [Fact]
    public void What_boons_do_has_room_on_their_cards_in_all_languages()
    {
        var label = Choice.Object.Find("Left/Face/Detail")!.Get<Label>()!;
        foreach (var language in Enum.GetValues<LocalizeType>())
        {
            DataStore.User.SetLocalize(language);
            Texts.Language = Define.Localize(language);
            // The language has to be set before this loop, because each SkillDetail is read in it.
            foreach (var skill in BattleUtility.I.SpecialSkillDataList)
            {
                label.Text = skill.SkillDetail;
                Assert.True(label.PreferredHeight <= label.Rect.Size.Y, $"{language}: {label.Text}");
            }
        }
    }
}
