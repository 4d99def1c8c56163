/*
 * Tries the rules for a single hero, and for the camera that follows the two, in a practice duel
 * already in play. The constructor calms the duel, so neither hero moves by himself and no foe is
 * left, and what changes comes from the calls in the tests. These act on duel.Hero, duel.Rival or
 * PvpCameraMove directly and run steps only where an effect needs time. Blow makes the damage with
 * which a hero is felled.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Pvp;

[Collection("game")]
public sealed class MatchHeroTests : IDisposable
{
    const int Butter = 1011, Ring = 10;

    readonly PracticeDuel duel = new();

    public MatchHeroTests() => duel.Calm();

    public void Dispose() => duel.Dispose();

    [Fact]
    public void A_full_ring_lets_its_oldest_weapon_go()
    {
        // Eleven weapons of one id for ten places, told apart by their numbers 0 to 10. The last
        // one pushes out number 0, and 1 to 10 stay in their order.
        var found = Enumerable.Range(0, Ring + 1).Select(number => PlayerWeaponData.Create(Butter, number, 1, isDummy: false)!).ToList();
        duel.Manager.PlayerWeaponDeckManager.Set(found);
        found.ForEach(duel.Hero.GettingWeapon);
        Assert.Equal(found.Skip(1), duel.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Select(carried => carried.PlayerWeaponData));
    }

    [Fact]
    public void Boons_come_by_themselves_at_the_heros_levels_and_each_side_counts_its_own()
    {
        var levels = duel.Hero.CharacterData.SpecialSkillLvList;
        // Reckons 30 points for each level above the first: if the second boon came at level 5,
        // this would give 4 * 30 = 120. That passes the first two boon levels, hence the count of
        // 2.
        duel.Hero.PutExperiencePoint((levels[1] - 1) * 30);
        Assert.Equal(2, Count(duel.Manager.PlayerSpecialSkillManager));
        Assert.Equal(0, Count(duel.Manager.MatchPlayerSpecialSkillManager));

        // Adds up how often each boon was got, so the same boon got twice counts as two.
        static int Count(Pvp.Skill.PvpSpecialSkillManager boons) => boons.SpecialSkillDataList.Sum(boon => boon.GettingCount);
    }

    [Fact]
    public void When_one_falls_nothing_hurts_the_other_any_more_and_the_result_begins_once()
    {
        int results = 0;
        duel.Manager.uIManager.ResultStartCallback += () => results++;
        duel.Hero.ReceiveAttackDamage(Blow(duel.Rival, 100_000));
        // The hero has already fallen, so an equally heavy blow must leave the rival's rate at a
        // full 1.
        duel.Rival.ReceiveAttackDamage(Blow(duel.Hero, 100_000));
        Assert.False(duel.Hero.IsAlive);
        Assert.Equal(1, duel.Rival.GetHitPointRate());

        float experience = duel.Hero.GettingExperiencePoint;
        duel.Hero.PutExperiencePoint(100);
        Assert.Equal(experience, duel.Hero.GettingExperiencePoint);

        // Long enough for the result to begin by itself. The call after it asks for the result
        // again, and the callback must still have come only once.
        duel.Run(2000);
        duel.Manager.uIManager.ResultStart();
        Assert.Equal(1, results);
    }

    [Fact]
    public void The_eye_follows_either_hero_or_the_hand_and_always_goes_to_the_one_who_falls()
    {
        var eye = Scene.Find<PvpCameraMove>()!;
        // The eye starts on Hero, so one change brings it to Rival. The listener and HeroRoom.Hero
        // have to go along with it.
        eye.ChangeFocus();
        Assert.Equal((duel.Rival, false, true), (eye.FocusPlayer, duel.Hero.IsListener, duel.Rival.IsListener));
        Assert.Equal(duel.Rival, BattleUtility.I.HeroRoom.Hero);

        duel.Run(200);
        float before = eye.Object.Position.X;
        // The sign depends on the side of zero where the eye stands, so that the edge of the stage
        // doesn't cut the move short of its full unit.
        eye.DragCamera(new(before > 0 ? 1 : -1, 0));
        duel.Run(100);
        Assert.Equal(1, Math.Abs(eye.Object.Position.X - before), 0.01f);

        duel.Hero.ReceiveAttackDamage(Blow(duel.Rival, 100_000));
        // Neither a change of focus nor a drag may take the eye from the fallen hero, so both are
        // tried before the check.
        eye.ChangeFocus();
        eye.DragCamera(new(3, 0));
        duel.Run(100);
        Assert.Equal((duel.Hero, true, false), (eye.FocusPlayer, duel.Hero.IsListener, duel.Rival.IsListener));
        Assert.InRange(eye.Object.Position.X - duel.Hero.Position.X, -3, 3);
    }

    /// <summary>
    /// The sky is compared with the drawn place and not with Position, because the drawn place is
    /// what shows while the eye glides. It is checked after each of 100 runs, since a sky that lags
    /// would be right again once the eye rests.
    /// </summary>
    [Fact]
    public void The_sky_goes_by_the_eye_while_that_goes_from_one_hero_to_the_other()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        var eye = Scene.Find<PvpCameraMove>()!;
        var sky = Scene.Find<Battle.BackgroundScroll>()!;
        eye.ChangeFocus();
        for (int i = 0; i < 100; i++)
        {
            duel.Run();
            Assert.Equal(eye.Object.Place.Drawn.Origin.X * sky.scrollSpeed, sky.background.TextureOffset.X, 5);
        }
    }

    [Fact]
    public void A_dragged_picture_stays_under_the_finger()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        var eye = Scene.Find<PvpCameraMove>()!;
        for (int i = 0; i < 6; i++)
        {
            // Drags by the side of zero on which the eye stands, which keeps it away from the
            // edges. Position and drawn place must agree at once, with no glide in between.
            eye.DragCamera(new(eye.Object.Position.X > 0 ? 0.1f : -0.1f, 0));
            duel.Run();
            Assert.Equal(eye.Object.Position, eye.Object.Place.Drawn.Origin);
        }
    }

    [Fact]
    public void The_eye_glides_to_one_who_rises_again_unless_it_was_dragged_elsewhere()
    {
        var eye = Scene.Find<PvpCameraMove>()!;
        duel.Hero.Position = duel.Hero.Position with { X = 3 };
        duel.Run(200);
        float last = eye.Object.Position.X;
        duel.Hero.Revival(1, false);
        // The eye is compared with where it was one step before. A change of up to 1 passes as
        // gliding, a leap over a greater distance fails.
        for (int i = 0; i < 30; i++, last = eye.Object.Position.X)
        {
            duel.Run();
            Assert.Equal(last, eye.Object.Position.X, 1f);
        }
        eye.DragCamera(new(last > 0 ? 1 : -1, 0));
        last = eye.Object.Position.X;
        // After the drag a new start point 3 units away must not draw the eye along: it stays
        // exactly where it was for 10 steps.
        duel.Hero.SetStartPoint(duel.Hero.Position + new System.Numerics.Vector2(3, 0));
        duel.Run(10);
        Assert.Equal(last, eye.Object.Position.X);
    }

    static Battle.AttackRelay Blow(PvpPlayerObject from, float damage) =>
        from.GetAttackRelay(new Fist(), AttackerType.Player, damage, Attribute.None, null, 0);

    /// <summary>
    /// An attack needs a unit it comes from; this one only names its type and strikes from the
    /// origin.
    /// </summary>
    sealed class Fist : Battle.IAttackerUnit
    {
        public AttackerType AttackerType => AttackerType.Player;
        public System.Numerics.Vector2 AttackPosition => default;
    }
}
