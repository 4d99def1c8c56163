/*
 * Checks the dialog that explains one weapon: its traits, experience bar, price of the next form,
 * hints for food and goods, and lock. Most tests build a WeaponData with just the fields they need
 * and hand it to Show, which fills the dialog and runs frames until it can be used; then they read
 * labels and icons from the scene. The last two tests are about timing: closing and opening may
 * overlap, and the close action must run once for each time the dialog really ends.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class WeaponDetailTests : IDisposable
{
    readonly StartedGame game = new();
    readonly WeaponDetailDialog dialog;

    public WeaponDetailTests() => dialog = Template.Find("reward/WeaponDetails").Create(game.Canvas.Root).Get<WeaponDetailDialog>()!;

    public void Dispose() => game.Dispose();

    string TextOf(string part) => dialog.Object.Find("Window/" + part)!.Get<Label>()!.Text;

    void Show(WeaponData weapon, int level = 10, int experience = 0)
    {
        dialog.SetWeaponData(weapon, level, experience, 0, false, true, false, WeaponDetailDialog.LockType.None);
        // Being active isn't enough: the back key has to work again too, so that a test doesn't
        // act while the dialog is still opening.
        game.RunUntil(() => dialog.Object.IsActive && Director.I.BackKey.IsEnabled);
    }

    [Theory]
    [InlineData("", 0, false, "")]
    [InlineData("20", 0, false, "")]
    [InlineData("1", 1, false, "Attack Up  Lv.1")]
    [InlineData("1 20", 1, true, "Attack Up  Lv.1")]
    [InlineData("20 5 10", 2, true, "HP Up  Lv.2")]
    public void Explains_the_first_of_the_traits_that_are_awake(string openLevels, int medals, bool isChoice, string expected)
    {
        var levels = openLevels.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse);
        // The slot gives id and skill level, the number only the level at which the trait awakes.
        // With "20 5 10" and a weapon of level 10 the first slot sleeps and two are awake, so slot
        // 1 is explained: id 2 at Lv.2.
        Show(new() { MaxLevel = 50, WeaponSkillList = [.. levels.Select((level, slot) => new SettingsWeaponSkill { Id = 1 + slot, SkillLevel = 1 + slot, OpenLevel = level })] });
        var details = new List<MagicSkillDetail>();
        dialog.Object.CollectBelow(details);
        Assert.Equal(medals, details.Count(detail => detail.Object.IsActive));
        // The mark depends on how many traits there are, not on how many are awake: "1 20" shows
        // one medal and still marks it.
        Assert.Equal((expected, isChoice), (TextOf("Traits/Trait/Name"), dialog.Object.GetBelow<ScrollView>()!.Object.Find("Medals")!.Children.Any(IsMark)));

        static bool IsMark(SceneObject medal) => medal.Find("Chosen") is { IsActive: true };
    }

    [Theory]
    [InlineData(1, 50, 0.5f)]
    [InlineData(2, 150, 0.25f)]
    [InlineData(2, 10, 0)]
    [InlineData(3, int.MaxValue, 1)]
    public void The_bar_shows_the_way_to_the_next_level(int level, int experience, float filling)
    {
        // Experience counts from the start and not from the current level. Level 1 takes 100 and
        // level 2 takes 200, so 150 gives (150 - 100) / 200 = 0.25. At level 2, 10 would be
        // negative and shows 0; the highest level shows a full bar.
        Show(new() { MaxLevel = 3, LevelUpBaseExp = 100, LvUpExperienceRate = 1 }, level, experience);
        Assert.Equal(filling, dialog.Object.GetBelow<ProgressBar>()!.Value);
    }

    /// <summary>Whoever hears of it only at the highest level has fed the weapon for nothing.</summary>
    [Theory]
    [InlineData("5:80", "80")]
    [InlineData("4:8 5:8 6:8 7:8 8:8", "8 8 8 8 8")]
    public void A_weapon_of_level_1_says_already_what_its_next_form_costs(string items, string expected)
    {
        var cost = items.Split(' ').Select(item => item.Split(':').Select(int.Parse).ToArray());
        // NextEvolution takes the id of a real row, so that the next form can be found. The price
        // has to show at level 1 of 40.
        Show(new() { MaxLevel = 40, NextEvolution = DataStore.Weapon.LoadMaster()[0].Id, EvolutionItemList = [.. cost.Select(item => new ItemPatternData(ItemType.Material, item[0], item[1]))] }, level: 1);
        var icons = new List<CommonItemIcon>();
        dialog.Object.CollectBelow(icons);
        // The dialog may hold more icons than the price needs; only those switched on count.
        var shown = icons.Where(icon => icon.IsActive()).ToList();
        // Pictures can arrive some frames after the icon, so the test waits until each one has
        // come.
        game.RunUntil(() => shown.All(icon => icon.GetItemImage() != null));
        Assert.Equal(expected, string.Join(' ', shown.Select(icon => icon.GetCountString())));
    }

    /// <summary>A Live Ember had only an attack of 0 to show, and looked worthless.</summary>
    [Theory]
    [InlineData(339, "Feed it")]
    [InlineData(345, "sell it")]
    [InlineData(1011, "No traits")]
    public void Food_and_goods_say_what_they_are_for(int id, string expected)
    {
        // Taken from the real weapon table, since the hint depends on what the row itself says the
        // thing is.
        Show(DataStore.Weapon.LoadMaster().Find(weapon => weapon.Id == id)!, level: 1);
        Assert.Contains(expected, TextOf("NoTraits/Text"));
    }

    [Fact]
    public void The_lock_is_saved_at_once()
    {
        var row = DataStore.Weapon.LoadMaster()[0];
        var weapon = new UserWeaponData { Index = 7, WeaponId = row.Id, WeaponLevel = 1 };
        dialog.SetWeaponData(weapon, true, false, isLockAllow: false);
        Assert.False(dialog.Object.Find("Window/Weapon/Lock")!.IsActiveSelf);
        // The same dialog is filled again, so a lock hidden by the call before has to come back.
        dialog.SetWeaponData(weapon, true, false, isLockAllow: true);
        game.RunUntil(() => dialog.Object.IsActive);
        dialog.Object.Find("Window/Weapon/Lock")!.Get<CommonButton>()!.ClickCallback!();
        // The test never puts the weapon into the store, so the single one found there was written
        // by the click.
        Assert.True(DataStore.Weapon.GetAllList().Single().IsLock);
    }

    [Fact]
    public void One_that_is_just_closing_opens_again_for_another_weapon()
    {
        int closed = 0;
        dialog.SetCloseAction(() => closed++);
        Show(new());
        game.Run(30);
        dialog.Close();
        game.Run(3);
        // A second Close while the first is still running must not count as another one.
        dialog.Close();
        Show(new());
        game.Run(60);
        // Showing a weapon cancels the closing under way. The 60 frames before give a leftover of
        // it time to shut the dialog or call the close action.
        Assert.Equal((0, true), (closed, dialog.Object.IsActive));
        // The close action set at the beginning is still in force after both calls of Show, and
        // now runs for the first time.
        game.PressBack();
        game.Run(60);
        Assert.Equal((1, false, true), (closed, dialog.Object.IsActive, Director.I.BackKey.IsEnabled));
    }

    /// <summary>From the moment in which it is asked for, somebody presses the back key and taps the cross.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(4)]
    public void Impatient_fingers_end_it_once(int traits)
    {
        var weapon = new WeaponData { MaxLevel = 50, WeaponSkillList = [.. Enumerable.Range(1, traits).Select(id => new SettingsWeaponSkill { Id = id, SkillLevel = 1, OpenLevel = 1 })] };
        var cross = dialog.Object.Find("Window/Close")!.Get<CommonButton>()!;
        // Pauses of 1, 4, 7 and so on up to 37 frames let the presses fall into different moments
        // of opening and closing.
        for (int pause = 1; pause < 40; pause += 3)
        {
            int closed = 0;
            dialog.SetCloseAction(() => closed++);
            dialog.SetWeaponData(weapon, 10, 0, 0, false, true, false, WeaponDetailDialog.LockType.None);
            game.RunUntil(() =>
            {
                game.PressBack();
                // The callback is called directly, which would work even on a hidden button, so
                // the test itself makes sure that the cross can be seen.
                if (dialog.Object.IsActive)
                    cross.ClickCallback!();
                game.Run(pause);
                return closed > 0;
            });
            // The loop ends with the first close action; these frames would let a second one raise
            // the count to 2.
            game.Run(60);
            Assert.Equal((1, false, false, true), (closed, dialog.Object.IsActive, StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
        }
    }
}
