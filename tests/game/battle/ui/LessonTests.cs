/*
 * Plays the tutorial by keys, touches and direct phase changes, and checks what each phase allows
 * and when its signs open and close. The constructor loads the scene and reads the first two
 * signs, so the tests start in the Move phase with no sign open. From there they either play on or
 * skip ahead with SetNextPhase. ReadSign and Hold turn a player's action into input and frames.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Define.Battle;
using Tessaron.Define.Tutorial;
using Tessaron.Engine;

[Collection("game")]
public sealed class LessonTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TutorialManager lesson;

    public LessonTests()
    {
        _ = Scene.Load("Tutorial");
        // The first sign has to be open before it can be read, and the phase changes only after
        // that; hence the wait before each reading.
        game.RunUntil(() => Scene.Find<TutorialMessageManager>() is { IsOpen: true });
        lesson = Scene.Find<TutorialManager>()!;
        ReadSign();
        game.RunUntil(() => lesson.TutorialPhase == TutorialPhase.Move);
        ReadSign();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nobody_can_do_what_wasnt_taught_and_nobody_stays_down()
    {
        var hero = lesson.PlayerObject;
        // Jumping isn't taught yet, so the key must leave the hero on the ground.
        Hold(Key.Up, 30);
        Assert.True(hero.IsGround);
        Hold(Key.Right, 10);
        Assert.Equal(TutorialPhase.Move, lesson.TutorialPhase);
        Assert.Null(ScriptTarget.Find("Live/Line"));
        // The right key has been released, yet the hero gets to the next phase without further
        // input.
        game.RunUntil(() => lesson.TutorialPhase == TutorialPhase.Jump);
        ReadSign();
        Hold(Key.Up, 10);
        Assert.False(hero.IsGround);
        // The same holds for the dive: pressing down in the air may not push him faster than 10
        // downwards.
        Hold(Key.Down, 5);
        Assert.True(hero.Velocity.Y > -10, "It dived.");

        int health = hero.NowHitPoint;
        // Far more damage than he can bear. The wait is split in two so that he is seen to fall
        // first and then to rise with the health he had before.
        hero.ReceiveAttack(new(new Striker(), AttackerType.Player, 10_000, Define.Attribute.None, null, 0));
        game.RunUntil(() => !hero.IsAlive);
        game.RunUntil(() => hero is { IsAlive: true, IsDeadlyMotion: false });
        Assert.Equal(health, hero.NowHitPoint);
        Assert.False(lesson.uIManager.IsResult);
    }

    [Fact]
    public void The_key_that_a_sign_names_closes_it_and_does_what_it_says()
    {
        var signs = Scene.Find<TutorialMessageManager>()!;
        Hold(Key.Right, 10);
        game.RunUntil(() => signs.IsOpen);
        // This press comes too early and must not close the sign. After sixty more frames a key
        // that the sign doesn't name must not close it either.
        Hold(Key.Space, 3);
        game.Run(10);
        Assert.True(signs.IsOpen, "Nobody can have read it yet.");
        game.Run(60);
        Hold(Key.Down, 3);
        game.Run(30);
        Assert.True(signs.IsOpen);
        // One press does both: it closes the sign and makes the hero jump.
        Hold(Key.Space, 3);
        game.RunUntil(() => !lesson.PlayerObject.IsGround);
        Assert.False(signs.IsOpen);
    }

    [Fact]
    public void The_space_bar_closes_each_sign()
    {
        var signs = Scene.Find<TutorialMessageManager>()!;
        Hold(Key.Right, 10);
        // Steps through the phases by their numbers, so a phase added between these two is tested
        // as well and needs a sign that space can close.
        for (var phase = TutorialPhase.Jump; phase <= TutorialPhase.GotoGate; phase++)
        {
            game.RunUntil(() => lesson.TutorialPhase == phase && signs.IsOpen);
            game.Run(60);
            // Once for the sign, and again for the second jump.
            for (int press = 0; press < 2; press++)
            {
                Hold(Key.Space, 3);
                game.Run(15);
            }
            Assert.False(signs.IsOpen);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_second_of_two_quick_jumps_counts(bool isTouch)
    {
        Hold(Key.Right, 10);
        game.RunUntil(() => lesson.TutorialPhase == TutorialPhase.Jump);
        ReadSign();
        Hold(Key.Up, 3);
        // He has to be back on the ground, or the first press counted below would already be a
        // second jump in the air.
        game.RunUntil(() => lesson.TutorialPhase == TutorialPhase.ConsecutiveJump && lesson.PlayerObject.IsGround);
        ReadSign();
        var steering = Scene.Find<InputPlayerController>()!;
        steering.SetControllerSettingType(Define.ControllerSettingType.JumpRight);
        game.Run(2);
        int jumps = 0;
        // Counting starts here, so the jumps made to reach this phase are left out.
        lesson.PlayerObject.OnJumpCallback += () => jumps++;
        Jump(3);
        game.Run(60);
        Assert.Equal(1, jumps);
        // One slow jump gave 1. Two presses of four frames with four between them must both count,
        // which makes 3.
        for (int press = 0; press < 2; press++)
        {
            Jump(4);
            game.Run(4);
        }
        game.Run(30);
        Assert.Equal(3, jumps);

        void Jump(int frames)
        {
            // The button's place is read at each press, because the controller setting chosen
            // above decides where it is.
            var button = steering.jumpButton.Get<CanvasRect>()!.OnScreen.Center;
            if (!isTouch)
            {
                Hold(Key.Up, frames);
                return;
            }
            InputFeed.Touch(1, button);
            game.Run(frames);
            InputFeed.EndTouch(1, button);
        }
    }

    /// <summary>There is nothing in the ring yet.</summary>
    [Fact]
    public void The_first_boons_help_what_the_hero_has()
    {
        var choice = lesson.uIManager.levelUpSkillManager;
        var slots = new List<LevelUpSkillSelectSlot>();
        // The slots are collected once and looked at after each draw, as the same ones are filled
        // again. Twenty draws make it unlikely that an unfit boon slips by.
        choice.Object.CollectBelow(slots);
        for (int tries = 0; tries < 20; tries++)
        {
            choice.StartSkillSelect(3);
            Assert.All(slots, slot => Assert.True(slot.SpecialSkillData is { IsCharacter: true } or { IsUniqueWeapon: true }));
        }
    }

    [Fact]
    public void Boons_are_explained_once_also_to_those_who_draw_again()
    {
        // Skips the phases without playing them; the sign of the phase reached is then read so
        // that the next one to open is about the boons.
        while (lesson.TutorialPhase < TutorialPhase.SpecialSkill)
            lesson.SetNextPhase();
        ReadSign();
        var signs = Scene.Find<TutorialMessageManager>()!;
        var choice = lesson.uIManager.levelUpSkillManager;
        choice.SelectStart(3, () => { });
        game.RunUntil(() => signs.IsOpen);
        ReadSign();
        // Stands in for a video watched to its end, which is what allows the second draw.
        Services.Videos = new VideoStandIn(isWatched: true);
        choice.OnAdvertisement();
        game.RunUntil(() => choice.IsReflesh);
        // Leaves ample time for a sign to open again, which it must not do.
        game.Run(180);
        Assert.False(signs.IsOpen);
    }

    /// <summary>Whoever went on standing there waited for nothing.</summary>
    [Fact]
    public void A_good_spot_is_praised_only_while_there_are_foes()
    {
        while (lesson.TutorialPhase < TutorialPhase.SkyHighSpeedDrop)
            lesson.SetNextPhase();
        lesson.GoToFloor(3);
        game.RunUntil(() => lesson.TutorialPhase == TutorialPhase.EnemyAllEliminate3);
        ReadSign();
        // Puts the hero right on the spot. Single also makes sure that the floor has exactly one.
        lesson.PlayerObject.Position = lesson.gimmickManager.GimmickObjectList.OfType<TextRangeGimmick>().Single().Position;
        game.RunUntil(() => ScriptTarget.FindText("Places/Text") != "");
        // He doesn't move, so the praise can only go because the foes are gone.
        lesson.enemyManager.AllEnforceDelete();
        game.RunUntil(() => ScriptTarget.FindText("Places/Text") == "");
    }

    void ReadSign()
    {
        // A sign can't be closed right after it has opened, so the key comes after a pause. The
        // frames afterwards let the game go on.
        game.Run(30);
        game.PressBack();
        game.Run(30);
    }

    /// <summary>
    /// The key stays down while the frames run and is then released, so a later call counts as a
    /// new press.
    /// </summary>
    void Hold(Key key, int frames)
    {
        InputFeed.Press(key, true);
        game.Run(frames);
        InputFeed.Press(key, false);
    }
}
