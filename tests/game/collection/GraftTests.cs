/*
 * Checks grafting, in which twins or earlier forms are used up to give a weapon more rings: who
 * can grow, what comes out, and that the saved state is either the old or the new one. Most tests
 * call Open, which prepares the weapons and enters the workshop, and then Graft, which chooses,
 * confirms and starts. Weapons are named by their place in the list given to Open, and First turns
 * that place into an index of the store.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;
using Tessaron.Weapon.WeaponUp.WeaponOverLimit;
using static WorkshopVisit;

[Collection("game")]
public sealed class GraftTests : IDisposable
{
    const int Knife = 1011, BreadKnife = 1012, CakeKnife = 1013, LetterOpener = 101001;

    /// <summary>
    /// Null until a test opens the workshop, so Dispose has to cope with a test that failed before
    /// that.
    /// </summary>
    WorkshopVisit? visit;

    public void Dispose() => visit?.Dispose();

    /// <summary>Weapons are written with their rings; those are expected that can take a twin.</summary>
    [Theory]
    [InlineData("1011:0 1011:3", "1011:0 1011:3")]
    [InlineData("1011:0 1011:10", "1011:0")]
    [InlineData("1012:0 1011:0", "1012:0")]
    [InlineData("1013:0 1011:0", "1013:0")]
    [InlineData("1012:0 1011:10", "")]
    [InlineData("1011:0 1021:0", "")]
    [InlineData("101001:0 101001:0", "")]
    public void Only_weapons_with_a_twin_or_an_earlier_form_can_grow(string weapons, string expected)
    {
        visit = new();
        var families = new WeaponFamilies(WeaponBehaviourManager.I.WeaponDataList!);
        var found = families.FindTargets([.. weapons.Split(' ').Select(Read)], WeaponLimitUpManager.CheckUpLimit);
        Assert.Equal(expected, string.Join(' ', found.Select(weapon => $"{weapon.WeaponId}:{weapon.LimitBreak}")));

        // "1011:10" becomes weapon 1011 with 10 rings; a text without exactly one colon is
        // refused.
        static UserWeaponData Read(string text) => text.Split(':') is [var id, var rings] ? new() { WeaponId = int.Parse(id), LimitBreak = int.Parse(rings) } : throw new FormatException(text);
    }

    /// <summary>A twin counts for itself and for its rings. The weapon also takes over the level of the most experienced one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Twins_grow_into_one_weapon_whether_one_looks_on_or_not(bool isSkipped)
    {
        Open(Knife, BreadKnife, BreadKnife, CakeKnife);
        // The bread knife with 2 rings grows by 1 for the plain knife and by 1 + 3 for the other
        // bread knife, which makes 7.
        Graft(1, 0, 2);
        // Either the whole show runs, or it is cut short by a double click after 10 frames.
        visit!.Game.Run(isSkipped ? 10 : 300);
        if (isSkipped)
            visit.Game.DoubleClick(new(300, 40));
        visit.Game.Run(60);
        Assert.True(Scene.Find<WeaponLimitUpResultDialog>()!.Obj.IsActive);
        Assert.Equal("7", Scene.Find<WeaponLimitUpResultDialog>()!.Object.Find("Info/Count/New")!.Get<Label>()!.Text);
        visit.Game.PressBack();
        visit.Game.Run(60);
        visit.Game.PressBack();
        visit.Game.RunUntil(() => Scene.IsLoaded("WeaponTop"));

        // From here on the check rests on what was written to the files.
        visit.Game.Files.Restart();
        // Level 12 and 900 experience come from the plain knife, which was used up. The cake knife
        // took no part and is unchanged.
        Assert.Equal([(BreadKnife, 7, 12, 900), (CakeKnife, 0, 1, 0)], Saved.Select(weapon => (weapon.WeaponId, weapon.LimitBreak, weapon.WeaponLevel, weapon.Experience)));
        Assert.Equal((12, 7), DataStore.Weapon.GetWeaponBookDatas().Where(entry => entry.Id == BreadKnife).Select(entry => (entry.Level, entry.Limit)).Single());
    }

    [Fact]
    public void Twins_in_a_basket_are_left_alone_unless_one_insists()
    {
        Open(Knife, Knife, Knife, BreadKnife);
        visit!.Choose(0 + First);
        visit.Tap("Auto");
        // Auto takes the free knife at place 1 and passes over the one at place 2, which is in a
        // basket.
        Assert.Equal([Knife], Chosen);
        visit.Choose(2 + First);
        visit.Tap("OK");
        visit.Tap("Buttons/Graft");
        // Nothing is used up yet, as a question comes first; the next button is the yes to it.
        Assert.Equal(4, Saved.Count());
        visit.Tap("Buttons/Button");
        Assert.Equal(2, Saved.Count());
        // The basket must not go on pointing at a knife that is gone.
        Assert.All(DataStore.Weapon.GetDeck(3)!.IndexList, index => Assert.True(DataStore.Weapon.GetList(index)!.IsDummy));
    }

    [Fact]
    public void A_graft_that_cant_be_saved_changes_nothing()
    {
        Open(Knife, BreadKnife, BreadKnife);
        // The handler throws in the midst of the graft. It is taken off again right after, so that
        // it can't disturb anything else.
        Director.I.UserCommon.OnCombatPointChanged += Fail;
        Graft(1, 0, 2);
        Director.I.UserCommon.OnCombatPointChanged -= Fail;
        // Rings, the mission's count and the chosen materials must all be as they were before.
        Assert.Equal([(Knife, 0), (BreadKnife, 2), (BreadKnife, 3)], Saved.Select(weapon => (weapon.WeaponId, weapon.LimitBreak)));
        Assert.Equal((0, 0), (DataStore.Mission.GetJudgeData(MissionJudge.OnceWeaponOverLimit), WeaponUpManager.I.MaterialsList.Count));

        static void Fail(int point) => throw new IOException("The disk is full.");
    }

    [Fact]
    public void A_killed_game_has_the_twins_or_what_they_have_become()
    {
        Open(Knife, BreadKnife, BreadKnife);
        using var saves = new SavePoints(visit!.Game.Files);
        Graft(1, 0, 2);
        visit.Game.Run(400);
        // Each state that a killed game could find on the disk is read. Only two may occur: all
        // three weapons, or the grown one alone. Anything between them would lose or double a
        // twin.
        Assert.Equal(["1011:0 1012:2 1012:3", "1012:7"], saves.Look(() => string.Join(' ', Saved.Select(weapon => $"{weapon.WeaponId}:{weapon.LimitBreak}"))));
    }

    [Fact]
    public void Grafting_is_explained_until_somebody_has_read_it()
    {
        visit = new(Knife, Knife);
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { OverLimitWeaponTutorial = false });
        visit.Open("WeaponOverLimit");
        Assert.NotNull(ScriptTarget.Find("LessonMessage"));
        // Merely opening the scene again does not count as having read it, so the lesson is still
        // there for the back key to close.
        visit.Open("WeaponOverLimit");
        visit.Game.PressBack();
        visit.Game.Run(60);
        // The back key closed the lesson and not the scene.
        Assert.True(Scene.IsLoaded("WeaponOverLimit"));
        visit.Open("WeaponOverLimit");
        Assert.Null(ScriptTarget.Find("LessonMessage"));
    }

    int First => visit!.Weapons[0].Index;

    /// <summary>The first weapon has experience, the second one two rings, and the third one three; that one is in a basket if it is a plain knife.</summary>
    void Open(params int[] ids)
    {
        // Needs at least three ids. The values are set before the scene opens, so that it shows
        // them from the start.
        visit = new(ids);
        var weapons = visit.Weapons;
        (weapons[0].WeaponLevel, weapons[0].Experience, weapons[1].LimitBreak) = (12, 900, 2);
        if (ids[2] == Knife)
            PutIntoBasket(3, weapons[2]);
        else
            weapons[2].LimitBreak = 3;
        visit.Open("WeaponOverLimit");
    }

    void Graft(int target, params int[] twins)
    {
        // The target goes first, because the first weapon chosen is the one that grows.
        visit!.Choose([target + First, .. twins.Select(twin => twin + First)]);
        visit.Tap("OK");
        visit.Game.RunUntil(() => visit.Game.Tap("Buttons/Graft"));
        visit.Game.Run(20);
    }
}
