/*
 * Checks two displays of the weapons a hero carries: the gauges of those that wait, and the counts
 * by kind. WeaponRing supplies the hero and his weapons, and the displays are made from templates
 * on its canvas. The gauges follow a callback whenever the weapons change, while the counts are
 * read from the list when their panel opens.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class WeaponHudTests : IDisposable
{
    readonly WeaponRing ring = new();

    public void Dispose() => ring.Dispose();

    static SceneObject Canvas => Scene.Find<Canvas>()!.Object;

    [Fact]
    public void Each_weapon_that_waits_has_a_gauge_for_as_long_as_it_is_carried()
    {
        var gauges = Template.Find("battle/hud/WeaponWaits").Create(Canvas).Get<WeaponWaitManager>()!;
        gauges.PlayerWeaponInformationList = ring.Weapons.PlayerWeaponInformationList;
        // Subscribed before anything is carried, so that the gauges hear of the very first weapon.
        ring.Weapons.HaveWeaponUpdateCallback += gauges.OnHaveWeaponUpdate;
        var sword = ring.Carry(WeaponType.Sword);
        ring.Carry(WeaponType.Boomerang);
        ring.Carry(WeaponType.Bow);
        // Three weapons are carried but only two get a gauge; the sword's comes first.
        Assert.Equal(2, gauges.Object.Children.Count);
        var wait = gauges.Object.Children[0];
        var (bar, ripple) = (wait.Find("Gauge")!.Get<Image>()!, wait.Find("Ripple")!.Get<Widget>()!);
        ring.Run();
        // An infinite rate shows nothing, 0.4 shows the bar filled to 0.4, and 1 shows the ripple
        // in place of the bar.
        Assert.Equal((false, false), Tell(float.PositiveInfinity));
        Assert.Equal((true, false), Tell(0.4f));
        Assert.Equal(0.4f, bar.FillAmount);
        Assert.Equal((false, true), Tell(1));
        // A hero who may not attack has neither bar nor ripple, though the gauge itself stays
        // until the sword is dropped.
        ring.Hero.MayAttack = false;
        ring.Run(30);
        Assert.Equal((false, false), (bar.Enabled, ripple.Enabled));
        ring.Weapons.DropWeapon(sword.PlayerWeaponData!);
        ring.Run();
        Assert.Single(gauges.Object.Children);

        (bool IsWaiting, bool HasRipple) Tell(float rate)
        {
            // After the weapon's own step.
            sword.WaitRateCallback!(rate);
            // Called by hand, so that the rate just told is the one drawn.
            wait.Get<WeaponWaitGaugeController>()!.OnAfterFrame();
            return (bar.Enabled, ripple.Enabled);
        }
    }

    [Fact]
    public void Kinds_are_counted_when_a_panel_opens()
    {
        for (int i = 0; i < 4; i++)
            ring.Carry(WeaponType.Sword);
        ring.Carry(WeaponType.Shield);
        var counts = Template.Find("battle/hud/WeaponCounts").Create(Canvas).Get<WeaponCountGroup>()!;
        counts.Initialize(ring.Weapons.PlayerWeaponInformationList);
        counts.Open();
        var numbers = counts.Object.Children.Select(kind => kind.GetBelow<Number>()!).ToArray();
        // There is a number for each of nine kinds, carried or not; swords are first and shields
        // last.
        Assert.Equal([4, 0, 0, 0, 0, 0, 0, 0, 1], numbers.Select(number => number.NowNumber));
        Color yellow = new ByteColor(255, 235, 4), grey = new(0.5f, 0.5f, 0.5f);
        // Four of a kind are yellow, none is grey and one is white.
        Assert.Equal((yellow, grey, Color.White), (numbers[0].Color, numbers[1].Color, numbers[8].Color));
    }
}
