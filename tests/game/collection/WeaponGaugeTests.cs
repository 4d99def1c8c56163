/*
 * Checks two gauges against a small weapon table of its own: one counts up and tells of each
 * level, the other previews what food would bring and can run back. The constructor replaces the
 * table before the store starts; CreateCounting and CreatePreview then build the gauge that a test
 * runs frame by frame. The steps of 100, 110, 120 and 130 add up to 460, which fills the last
 * level.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp;

/// <summary>Levels take 100, 110, 120… experience, and there are five.</summary>
[Collection("game")]
public sealed class WeaponGaugeTests : IDisposable
{
    readonly StartedGame game = new();
    readonly WeaponData row;

    public WeaponGaugeTests()
    {
        DataStore.Download.UpdateMaster("Weapon.json", """[{"a":1,"d":1,"ai":10,"p":5,"x":100,"y":0.1},{"a":100001,"d":1},{"a":100002,"d":2},{"a":100003,"d":7},{"a":100004,"d":3},{"a":100005,"d":5}]""");
        var store = Template.Find("weapons/Store").Create().Get<WeaponBehaviourManager>()!;
        store.Init();
        row = store.GetWeapon(1);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 250, 2, new[] { 1, 2 }, 40f / 120)]
    [InlineData(30, 50, 0, new int[0], 0.8f)]
    [InlineData(0, 100, 1, new[] { 1 }, 0)]
    [InlineData(0, 460, 4, new[] { 1, 2, 3, 4 }, 1)]
    public void It_tells_of_each_level_on_its_way(int exp, int gain, int levels, int[] told, float fill)
    {
        var (gauge, heard, ends) = CreateCounting(exp, gain, levels);
        game.RunUntil(() => ends.Count > 0);
        // The calls number the levels gained, not those reached: from level 1, 250 experience
        // passes 100 and 110, tells 1 and 2, and leaves 40 of 120. An exact 100 leaves 0, while
        // 460 ends full, as no level follows.
        Assert.Equal(told, heard);
        Assert.Equal(fill, gauge.FillAmount, 0.001f);
    }

    [Theory]
    [InlineData(0, new[] { 2 })]
    [InlineData(40, new[] { 1, 2 })]
    public void Hurried_it_stands_at_once_where_it_would_have_gone(int frames, int[] told)
    {
        var (gauge, heard, ends) = CreateCounting(0, 250, 2);
        game.Run(frames);
        gauge.StopAnimation();
        // The second stop must find nothing to do, so the end is told once. Stopped at frame 0,
        // the gauge tells only the last count, 2; after 40 frames it has told 1 already.
        gauge.StopAnimation();
        Assert.Equal((told.Length, 2, 1), (heard.Count, heard[^1], ends.Count));
        Assert.Equal(40f / 120, gauge.FillAmount, 0.001f);
    }

    /// <summary>From the weapon's own level 2, half full, to some level and back.</summary>
    [Theory]
    [InlineData(2, 11, 0.6f)]
    [InlineData(3, 55, 0)]
    [InlineData(4, 200, 25f / 130)]
    [InlineData(5, 305, 1)]
    public void It_runs_up_to_what_the_food_would_bring_and_down_again_without_it(int level, int gain, float fill)
    {
        // The first step took 100, and the other 55 are half of the 110 that lead on from level 2.
        var weapon = new UserWeaponData { WeaponId = 1, WeaponLevel = 2, Experience = 155 };
        var (gauge, bar, own, number, left) = CreatePreview();
        gauge.SetBar(weapon, 55, 110);
        Assert.Equal((0.5f, 0.5f, "2"), (bar.FillAmount, own.FillAmount, number.Text));

        // A gain of 11 makes 66 of 110, one of 55 ends just at level 3 and empty, and 200 makes
        // 355, which is 25 of 130 past 330.
        gauge.StartLvUpAnimation(weapon, row, 2, 155, level - 2, gain, 0);
        game.Run(120);
        // At level 5 nothing is missing, so that number is hidden.
        Assert.Equal((level.ToString(), level < 5), (number.Text, left.Object.IsActive));
        Assert.Equal(fill, bar.FillAmount, 0.001f);

        gauge.StartLvUpAnimation(weapon, row, level, 155 + gain, 2 - level, -gain, 55);
        game.Run(120);
        Assert.Equal(("2", "55", true), (number.Text, left.Text, left.Object.IsActive));
        Assert.Equal((0.5f, 0.5f), (bar.FillAmount, own.FillAmount));
    }

    [Fact]
    public void What_is_missing_is_told_again_after_a_weapon_that_lacked_nothing()
    {
        var weapon = new UserWeaponData { WeaponId = 1, WeaponLevel = 2, Experience = 155 };
        var (gauge, _, _, _, left) = CreatePreview();
        // Runs to level 5 first, which hides the missing number, so that it has to be brought
        // back.
        gauge.StartLvUpAnimation(weapon, row, 2, 155, 3, 305, 0);
        game.Run(120);
        gauge.ResetBar();
        gauge.SetBar(weapon, 55, 110);
        Assert.True(left.Object.IsActive);
    }

    (WeaponLvUpGaugeBar Gauge, List<int> Heard, List<bool> Ends) CreateCounting(int exp, int gain, int levels)
    {
        var gauge = game.Canvas.AddBox("Gauge", 0, 0, 100, 20).Add<WeaponLvUpGaugeBar>();
        List<int> heard = [];
        List<bool> ends = [];
        // Set before the start, so that no call can come too early to be heard.
        gauge.SetLvUpCallBack(heard.Add);
        gauge.SetEndCallBack(() => ends.Add(true));
        gauge.StartLvUpAnimation(new() { WeaponId = 1, WeaponLevel = 1, Experience = exp }, gain, levels);
        return (gauge, heard, ends);
    }

    (WeaponLvChangeGaugeBar Gauge, Image Bar, Image Own, Label Number, Label Left) CreatePreview()
    {
        var root = Template.Find("weapons/LevelGauge").Create(game.Canvas.Root);
        return (root.Get<WeaponLvChangeGaugeBar>()!, Find<Image>("Gauge/Way"), Find<Image>("Gauge/Had"), Find<Label>("Level"), Find<Label>("Missing/Number"));

        T Find<T>(string path) where T : Component => root.Find(path)!.Get<T>()!;
    }
}
