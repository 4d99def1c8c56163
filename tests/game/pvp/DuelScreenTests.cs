/*
 * Checks the screen of a duel: counts and pauses, boons, hearts, pictures of great moves, the
 * ribbon, gauges, keys and the result. The first test goes through the real scene change, because
 * it is about how a duel begins; the others start from a PracticeDuel or, for the gauge, also from
 * a template. They find scene objects by path, so renaming a part of the screen breaks them. After
 * a change they step the duel wherever the screen needs time to follow.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.UI;
using Tessaron.Util;

/// <summary>What is written and drawn over a duel, and the moments at which it begins, stands still and ends.</summary>
[Collection("game")]
public sealed class DuelScreenTests
{
    [Fact]
    public void The_first_wave_waits_for_the_first_count_that_ends_whenever_somebody_leaves()
    {
        using var game = new StartedGame();
        FreshTables.Take();
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsFadeIn: true }, 2000);
        var duel = Scene.Find<PvpManager>()!;
        // Pauses before the opening has begun. After 400 steps neither the opening nor the count
        // may have started.
        duel.ApplicationPause();
        game.Run(400);
        Assert.Equal((false, false), (duel.uIManager.pvpStartDirection.IsDirection, duel.startCountDown.IsCountDown));
        game.PressBack();
        game.RunUntil(() => duel.startCountDown.IsCountDown, 400);
        // Lets the count run for a while, so that the next pause falls in the middle of it.
        game.Run(60);

        duel.ApplicationPause();
        game.Run(200);
        // The pause breaks the count off, and the first wave must not have come although much time
        // has passed.
        Assert.Equal((true, false, 0), (duel.uIManager.IsPause, duel.startCountDown.IsCountDown, duel.waveManager.NowWave));

        game.PressBack();
        game.RunUntil(() => duel.startCountDown.IsCountDown, 60);
        // The new count runs while the time scale is still 0. Only its end sets the scale back to
        // 1 and starts wave 1.
        Assert.Equal((0f, 0), (Time.Scale, duel.waveManager.NowWave));
        game.RunUntil(() => duel.IsPlayBattle, 200);
        game.Run();

        Assert.Equal((1f, 1), (Time.Scale, duel.waveManager.NowWave));
    }

    /// <summary>The eleventh boon begins a second row, which the right side mirrors.</summary>
    [Fact]
    public void Boons_pile_up_on_both_sides()
    {
        using var duel = new PracticeDuel();
        duel.Calm();
        foreach (var boons in (Pvp.Skill.PvpSpecialSkillManager[])[duel.Manager.PlayerSpecialSkillManager, duel.Manager.MatchPlayerSpecialSkillManager])
            for (int i = 0; i < 11; i++)
                boons.GettingSpecialSkill();

        Assert.Equal((11, new Vector2(-7, 26)), Eleventh("Own", first: true));
        Assert.Equal((11, new Vector2(7, -26)), Eleventh("Other", first: false));

        (int, Vector2) Eleventh(string side, bool first)
        {
            // Only active icons are counted. The place is taken from the first child on the own
            // side and from the last one on the other, and the two expected places differ only in
            // their signs.
            var icons = duel.Manager.uIManager.Object.Find($"Live/{side}/Boons")!.Children;
            return (icons.Count(static icon => icon.IsActive), icons[first ? 0 : ^1].LocalPosition);
        }
    }

    [Fact]
    public void The_fuller_heart_wears_the_crown_whatever_the_numbers_say()
    {
        using var duel = new PracticeDuel();
        duel.Calm();
        // 2058 of 2400 is 85.75 %, shown as 86, and 1530 of 1650 is 92.7 %, shown as 93. The own
        // side has more points but the smaller share, so a crown given by points would be on the
        // wrong heart.
        Fill("Own", 2058, 2400);
        Fill("Other", 1530, 1650);
        duel.Run();

        Assert.Equal([(false, "86%"), (true, "93%")], new[] { "Own", "Other" }.Select(side => (Find($"{side}/Heart/Beating/Crown").IsActive, Find($"{side}/Heart/Beating/Share").Get<Label>()!.Text)));

        void Fill(string side, int now, int most)
        {
            var status = Find(side).Get<PvpPlayerStatus>()!;
            // The status reads its numbers through a reference, so replacing that is enough; the
            // next step brings them to the screen.
            status.HitPoint.SetReference(() => now);
            status.MaxHitPoint.SetReference(() => most);
        }

        SceneObject Find(string path) => duel.Manager.uIManager.Object.Find($"Live/{path}")!;
    }

    /// <summary>Also against one's own copy.</summary>
    [Fact]
    public void The_picture_of_a_great_move_says_whose_it_is()
    {
        using var duel = new PracticeDuel();
        var (own, other) = (Find("KnackCutIn", duel.Hero), Find("OtherKnackCutIn", duel.Rival));

        Assert.Equal((DataStore.User.GetUserName(), "none"), (NameOn(own), NameOn(other)));
        Assert.NotEqual(ColorOf(own), ColorOf(other));
        // Compares the objects themselves, so both pictures showing one shared face would fail.
        Assert.NotSame(FaceOn(own), FaceOn(other));

        // Beginners have no great moves yet.
        SceneObject Find(string name, PvpPlayerObject hero)
        {
            var picture = duel.Manager.inputManager.Object.Find(name)!;
            picture.Get<TechnicalAttackCutIn>()!.Initialize(hero);
            return picture;
        }

        static string NameOn(SceneObject picture) => picture.Find("Banner/Tilt/Words/Read/Player")!.Get<Label>()!.Text;
        static Color ColorOf(SceneObject picture) => picture.Find("Banner/Tilt/Band/Color")!.Get<Image>()!.Color;
        static FigureData FaceOn(SceneObject picture) => picture.Find("Banner/Tilt/Band/Portrait/Face")!.Get<Figure>()!.Data;
    }

    [Fact]
    public void A_ribbon_names_whom_one_looks_at_until_one_comes_back()
    {
        using var duel = new PracticeDuel();
        var ribbon = duel.Manager.uIManager.Object.Find("Live/Watching")!;
        Assert.False(ribbon.IsActive);
        duel.Press(Key.F);
        // Waits for the ribbon instead of counting steps. The same key leads to the rival and
        // back.
        duel.RunUntil(() => ribbon.IsActive);
        Assert.Equal("Watching none", ribbon.Find("Text")!.Get<Label>()!.Text);
        duel.Press(Key.F);
        duel.RunUntil(() => !ribbon.IsActive);
    }

    [Fact]
    public void Bars_of_grown_foes_bear_thorns()
    {
        using var duel = new PracticeDuel();
        var gauge = Template.Find("duel/FoeGauge").Create().Get<PvpEnemyHitPointGauge>()!;

        // One gauge goes through all the rates in turn. Thorns start at 1.5, not yet at 1.4, and
        // each stage has to hide the one before: a rate of 3 must give Thorns2 alone, not Thorns1
        // as well.
        Assert.Equal(["", "", "Thorns1", "Thorns2", "Thorns3"], new[] { 1, 1.4f, 1.5f, 3, 9 }.Select(Find));

        string Find(float rate)
        {
            gauge.ShowGrowth(rate);
            return string.Join(", ", gauge.images.Children.Where(static part => part.IsActiveSelf && part.Name.StartsWith("Thorns")).Select(static part => part.Name));
        }
    }

    /// <summary>Arrows steer, so the focus of the keys comes to none of them.</summary>
    [Fact]
    public void Every_button_over_a_duel_has_a_key()
    {
        using var duel = new PracticeDuel();
        var buttons = new List<BattleButton>();
        duel.Manager.uIManager.Object.Find("Live")!.CollectBelow(buttons);

        Assert.DoesNotContain(buttons, static button => button.Key == Key.None);
    }

    [Fact]
    public void Time_and_a_fall_in_one_moment_end_a_duel_once()
    {
        using var duel = new PracticeDuel();
        int ends = 0;
        duel.Manager.uIManager.ResultStartCallback += () => ends++;

        // The second call stands for the other reason to end in the same moment. It must not raise
        // the callback again, and a pause asked for afterwards must not take hold.
        duel.Manager.uIManager.ResultStart();
        duel.Manager.uIManager.ResultStart();
        duel.Manager.uIManager.PauseStart();
        duel.Run();

        Assert.Equal((1, false), (ends, duel.Manager.uIManager.IsPause));
    }

    /// <summary>One stroke for the ribbon, one for the buttons, and one too many.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void Whoever_hurries_the_result_of_a_duel_still_sees_it(Key key)
    {
        using var duel = new PracticeDuel();
        duel.Manager.uIManager.ResultStart();
        // Strokes are sent only once the back key is enabled.
        duel.RunUntil(() => Director.I.BackKey.IsEnabled);
        for (int strokes = 0; strokes < 3; strokes++)
        {
            duel.Press(key);
            duel.Run(13);
        }
        // Gives the last stroke time to do harm. The button must still be there, so the surplus
        // stroke has not closed the result.
        duel.Run(50);
        Assert.NotNull(ScriptTarget.Find("Ways/Ok"));
    }
}
