/*
 * Checks how a player's weapons are sorted, filtered and picked by type on the wheel, using a
 * small weapon table of its own. The constructor starts a game, swaps in that table and fills the
 * store with weapons 1, 2, 3 and 1, in that order. Sorting and filtering are asked of the dialogs
 * directly, while the wheel turns as the game runs and reports types through a callback. Xunit
 * builds and disposes of an instance for each test case, so each begins with a newly started game.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp.WeaponSale;
using static Tessaron.MainMenu.FilterButtonSettings;

/// <summary>
/// Xunit does not run classes of one collection in parallel, which matters because the game is
/// reached through statics such as DataStore and Template.
/// </summary>
[Collection("game")]
public sealed class WeaponListTests : IDisposable
{
    readonly StartedGame game = new();
    readonly WeaponBehaviourManager store;

    public WeaponListTests()
    {
        // The table is replaced before the store is created, so that ids 1 to 3 mean these rows.
        // The rows from 100001 on are placeholders.
        DataStore.Download.UpdateMaster("Weapon.json", """
            [{"a":1,"d":1,"e":1,"f":1,"ai":10,"am":50,"p":20,"af":2,"t":[{"a":1,"c":1},{"a":2,"c":9}]},
             {"a":2,"d":1,"e":2,"f":1,"ai":10,"am":10,"p":30,"ae":1,"t":[{"a":2,"c":1}]},
             {"a":3,"d":7,"e":5,"f":3,"ai":30,"am":10,"p":30},
             {"a":100001,"d":1},{"a":100002,"d":2},{"a":100003,"d":7},{"a":100004,"d":3},{"a":100005,"d":5}]
            """);
        store = Template.Find("weapons/Store").Create().Get<WeaponBehaviourManager>()!;
        store.Init();
        store.CreateWeaponByIdMulti([1, 2, 3, 1], false);
    }

    public void Dispose() => game.Dispose();

    IEnumerable<int> Ids(IEnumerable<UserWeaponData> weapons) => weapons.Select(weapon => weapon.WeaponId);

    /// <summary>The fourth weapon is like the first, but came later.</summary>
    [Theory]
    [InlineData(WeaponSortType.Attack, new[] { 3, 2, 1, 1 })]
    [InlineData(WeaponSortType.Rarity, new[] { 3, 2, 1, 1 })]
    [InlineData(WeaponSortType.MagicSkill, new[] { 2, 1, 1, 3 })]
    [InlineData(WeaponSortType.Attribute, new[] { 2, 1, 1, 3 })]
    [InlineData(WeaponSortType.Price, new[] { 1, 1, 2, 3 })]
    public void The_best_weapons_come_first_whatever_that_means(WeaponSortType order, int[] ids)
    {
        var dialog = new SceneObject("Sort").Add<WeaponSortDialogSale>();
        // New weapons are appended, so this is the second copy of weapon 1. Its later date is what
        // tells it from the first copy when their values tie.
        var last = store.UserWeaponDataList[^1];
        last.GetDate++;
        var sorted = dialog.SortRefineList(store.UserWeaponDataList, (int)order, isDescending: false);
        Assert.Equal(ids, Ids(sorted));
        Assert.Equal(last, sorted.FindLast(weapon => weapon.WeaponId == 1));
        // Descending order has to be the exact mirror, ties included: the later copy of weapon 1,
        // behind its twin before, now has to stand in front of it. Turning round the main value
        // alone would not pass.
        sorted.Reverse();
        Assert.Equal(sorted, dialog.SortRefineList(store.UserWeaponDataList, (int)order, isDescending: true));
    }

    [Fact]
    public void Conditions_of_a_kind_widen_a_list_and_those_of_other_kinds_narrow_it()
    {
        var dialog = Open();
        FilterButtonData fire = new() { filterContent = FilterContent.Attribute, attribute = Attribute.Fire };
        FilterButtonData water = new() { filterContent = FilterContent.Attribute, attribute = Attribute.Water };
        FilterButtonData asleep = new() { filterContent = FilterContent.MagicSkill, skill = MagicSkillType.LifeUp };
        Check([], 1, 2, 3, 1);
        Check([fire], 1, 2, 1);
        Check([fire, water], 1, 2, 3, 1);
        // Weapon 3 drops out again: it passes as water but lacks the skill. Without fire, in the
        // next check, weapons 1 and 2 fail on the attribute and weapon 3 on the skill, so nothing
        // is left.
        Check([fire, water, asleep], 1, 2, 1);
        Check([water, asleep]);

        void Check(List<FilterButtonData> conditions, params int[] ids)
        {
            dialog.SetUsingFilterDataList(conditions);
            Assert.Equal(ids, Ids(dialog.GetFilterWeaponList(store.UserWeaponDataList)));
            // The count is that of the conditions in use, not of the weapons they let through.
            Assert.Equal(conditions.Count, dialog.GetFilterCount());
        }
    }

    [Fact]
    public void Ticks_count_once_they_are_confirmed()
    {
        var dialog = Open();
        dialog.OpenDialog();
        dialog.OnClickFilterButton(isOn: true, 0);
        dialog.CloseDialog();
        Assert.Equal(0, dialog.GetFilterCount());
        dialog.OpenDialog();
        // The tick from the first round was dropped by closing without confirming. Had it
        // survived, the count after this one would be 2.
        dialog.OnClickFilterButton(isOn: true, 1);
        dialog.OnClickFilterButton();
        Assert.Equal(1, dialog.GetFilterCount());
    }

    [Fact]
    public void All_conditions_stand_in_the_order_in_which_players_think()
    {
        var all = new FilterButtonSettings().FilterDataList;
        // CountBy lists kinds as they first appear, so the numbers check both the order of the
        // kinds and their sizes. The skills have one button fewer than the enum has members.
        Assert.Equal([6, Enum.GetValues<MagicSkillType>().Length - 1, 5, 1, 2, 1], all.CountBy(data => data.filterContent).Select(count => count.Value));
        Assert.True(all.FindIndex(data => data.skill == MagicSkillType.ComboLightAttributeUp) < all.FindIndex(data => data.skill == MagicSkillType.ComboSparkShot));
    }

    /// <summary>A flick of the ring always reaches the next type, and a long way round it is never taken.</summary>
    [Fact]
    public void The_wheel_rests_at_the_type_that_it_names()
    {
        var wheel = Template.Find("weapons/TypeWheel").Create(game.Canvas.Root).Get<WeaponTypeHandle>()!;
        var told = new List<WeaponType>();
        wheel.Init(store.UserWeaponDataList, told.Add, WeaponType.None);
        foreach (var type in new[] { WeaponType.Shield, WeaponType.Sword, WeaponType.Bow, WeaponType.Bow })
        {
            wheel.SetPostion(type, 0);
            game.Run(20);
            var tag = wheel.Object.Find(type.ToString())!;
            Assert.Equal(type, wheel.SelectType);
            Assert.Equal((-140, 0), (MathF.Round(tag.LocalPosition.X), MathF.Round(MathF.Abs(tag.LocalPosition.Y))));
        }
        // The starting type is reported too, and turning to Bow a second time reports nothing.
        Assert.Equal([WeaponType.None, WeaponType.Shield, WeaponType.Sword, WeaponType.Bow], told);
    }

    /// <summary>The first one lets it spin on, past most of its ten types.</summary>
    [Fact]
    public void Two_hard_flicks_turn_the_wheel_the_same_way()
    {
        var wheel = Template.Find("weapons/TypeWheel").Create(game.Canvas.Root).Get<WeaponTypeHandle>()!;
        var told = new List<WeaponType>();
        wheel.Init([], told.Add, WeaponType.None);
        for (int flick = 0; flick < 2; flick++)
        {
            game.Canvas.Drag(new(1008, 400), new(1008, 200));
            game.Canvas.Release(1008, 200);
            game.Run(200);
        }
        Assert.True(told.Count > 10, $"{told.Count}");
        // With ten types, a wheel that keeps its direction repeats itself after ten reports. Of 25
        // reports, the first 15 would have to equal the last 15; a turn back would break the
        // pattern.
        Assert.Equal(told.SkipLast(10), told.Skip(10));
    }

    WeaponFilterDialog Open()
    {
        Template.Find("common/IconSets").Create();
        var dialog = Template.Find("weapons/FilterDialog").Create(game.Canvas.Root).Get<WeaponFilterDialog>()!;
        dialog.Init();
        return dialog;
    }
}
