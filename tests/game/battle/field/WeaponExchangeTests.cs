/*
 * Plays through the trade that is offered when a new weapon finds no room in the hero's ring. Fill
 * loads the ring, Exchange.ChooseStart opens the screen, and its callback writes the answer into
 * result, which the tests compare with the ring afterwards. Weapons are written as digits, each
 * telling how many places the weapon brings along, so a string such as 10000000000 describes a
 * whole ring. Some tests call the buttons' callbacks directly, others send taps or keys through
 * the battle where focus and input are the point.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class WeaponExchangeTests : IDisposable
{
    readonly PlayedBattle battle = new();
    /// <summary>
    /// Stays null while the player has not decided; true means a trade and false that the ring was
    /// kept.
    /// </summary>
    bool? result;

    public void Dispose() => battle.Dispose();

    WeaponExchange Exchange => battle.Manager.uIManager.WeaponExchange;
    PlayerWeaponManager Ring => battle.Hero.PlayerWeaponManager;

    /// <summary>A weapon that brings so many places along.</summary>
    static PlayerWeaponData Make(char slots) => PlayerWeaponData.Create(
        new WeaponData
        {
            WeaponType = WeaponType.Sword,
            MaxLevel = 1,
            WeaponSkillList = slots == '0' ? [] : [new() { Id = (int)MagicSkillType.AddWeaponSlot, SkillLevel = slots - '0', OpenLevel = 1, TargetWeapon = MagicSkillTarget.Own }],
        }, 0, 1, isDummy: false);

    /// <summary>
    /// The ring has ten places of its own, and GettingWeapon returns false when it is full. An
    /// eleventh weapon therefore fits only if an earlier one has brought a place.
    /// </summary>
    void Fill(string carried)
    {
        // Those that bring places come first.
        foreach (char slots in carried)
            Assert.True(Ring.GettingWeapon(Make(slots)));
    }

    /// <summary>
    /// Needs the screen to be open already and runs 30 steps, so that whatever the button started
    /// has settled.
    /// </summary>
    void Tap(string path)
    {
        Exchange.Object.Find(path)!.Get<CommonButton>()!.ClickCallback!();
        battle.Run(30);
    }

    /// <summary>
    /// Giving up a weapon also loses the places it brought. In 10000000000, giving up place 0
    /// leaves ten weapons and ten places, so one more has to go; in 200000000000 it takes three in
    /// all. An offered weapon with a place of its own needs no victim, and picks are then refused.
    /// Where one is enough, a new pick replaces the old: 3 then 5 leaves 5, and 4 then 0 leaves 0,
    /// which in turn is not enough.
    /// </summary>
    [Theory]
    [InlineData("0000000000", '0', "", "", false)]
    [InlineData("0000000000", '0', "3", "3", true)]
    [InlineData("0000000000", '0', "3 5", "5", true)]
    [InlineData("0000000000", '0', "3 3", "", false)]
    [InlineData("0000000000", '1', "", "", true)]
    [InlineData("0000000000", '3', "2", "", true)]
    [InlineData("10000000000", '0', "0", "0", false)]
    [InlineData("10000000000", '0', "0 4", "0 4", true)]
    [InlineData("10000000000", '0', "4 0", "0", false)]
    [InlineData("200000000000", '0', "0 4 5", "0 4 5", true)]
    public void As_many_go_as_there_is_no_room_for(string carried, char offered, string taps, string expected, bool isPossible)
    {
        Fill(carried);
        // Copied into a list because the trade changes the ring, and the comparison below needs
        // the old order.
        var before = Ring.PlayerWeaponInformationList.Select(entry => entry.PlayerWeaponData).ToList();
        var weapon = Make(offered);
        Exchange.ChooseStart(weapon, null, isExchange => result = isExchange);
        battle.Run(40);
        var row = Exchange.Object.Find("Ring/Row/Weapons")!.Children;
        foreach (int place in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse))
            row[place].Get<WeaponExchangeSlot>()!.weaponSlot.battleButton.ClickCallback!();
        int[] given = [.. Enumerable.Range(0, row.Count).Where(place => row[place].Get<WeaponExchangeSlot>()!.IsGivenUp)];
        Assert.Equal(expected, string.Join(' ', given));
        Tap("Foot/Trade");
        Assert.Equal(isPossible ? true : null, result);
        // Those that stay keep their order and the new weapon goes to the end. An impossible trade
        // leaves both the ring and result untouched.
        Assert.Equal(isPossible ? before.Where((_, place) => !given.Contains(place)).Append(weapon) : before, Ring.PlayerWeaponInformationList.Select(entry => entry.PlayerWeaponData));
    }

    /// <summary>With one tap or stroke, or asked after a trade without a pick.</summary>
    [Theory]
    [InlineData("Foot/Keep")]
    [InlineData("Foot/Trade", "KeepRing/Window/Back", "Foot/Trade", "KeepRing/Window/Keep")]
    [InlineData]
    public void The_player_may_keep_the_ring(params string[] taps)
    {
        Fill("0000000000");
        battle.Strike(Key.Down);
        Exchange.ChooseStart(Make('0'), Make('0'), isExchange => result = isExchange);
        battle.Run(40);
        Assert.True(BattleUtility.I.Time.IsPause);
        // No tap but the last may settle the matter: a trade without a pick only asks, and going
        // back from that question leads to the same screen again.
        foreach (string path in taps)
        {
            Assert.Null(result);
            Tap(path);
        }
        // Without any taps, a single Enter has to be enough to keep the ring.
        if (taps.Length == 0)
            battle.Strike(Key.Enter);
        battle.Run(30);
        Assert.Equal((false, false, false, 10), (result, Exchange.Object.IsActive, BattleUtility.I.Time.IsPause, Ring.PlayerWeaponInformationList.Count));
    }

    /// <summary>The way up passed over the other card, and took that.</summary>
    [Fact]
    public void Keys_on_their_way_to_the_ring_keep_to_the_weapon_that_was_picked()
    {
        Fill("0000000000");
        PlayerWeaponData picked = Make('0'), other = Make('1');
        Exchange.ChooseStart(picked, other, isExchange => result = isExchange);
        battle.Strike(Key.Down);
        battle.Run(40);
        // Two strokes up lead from the foot to the ring, where Enter gives up a weapon. The trade
        // must then bring the first weapon passed to ChooseStart, not the card passed on the way.
        battle.Strike(Key.Up);
        battle.Run(20);
        battle.Strike(Key.Up);
        battle.Run(20);
        battle.Strike(Key.Enter);
        battle.Run(20);
        Tap("Foot/Trade");
        Assert.Contains(picked, Ring.PlayerWeaponInformationList.Select(entry => entry.PlayerWeaponData));
    }

    /// <summary>It took the other one, whether or not something had been clicked before.</summary>
    [Theory]
    [InlineData]
    [InlineData("Ring/Row/Weapons/Carried")]
    public void The_first_arrow_after_the_mouse_keeps_to_the_weapon_that_was_picked(params string[] clicks)
    {
        Fill("0000000000");
        // Both weapons bring their own place, so the trade goes through without giving anything
        // up, and only the choice between the two is tested.
        PlayerWeaponData picked = Make('1'), other = Make('1');
        Exchange.ChooseStart(picked, other, isExchange => result = isExchange);
        battle.Run(40);
        foreach (string path in clicks)
            battle.Tap(path);
        battle.Strike(Key.Up);
        Tap("Foot/Trade");
        Assert.Contains(picked, Ring.PlayerWeaponInformationList.Select(entry => entry.PlayerWeaponData));
    }

    /// <summary>Two have to go: somebody who clicks the first of them is in the ring.</summary>
    [Fact]
    public void Keys_go_on_from_a_weapon_that_was_clicked_in_the_ring()
    {
        // Eleven weapons with one extra place: after the first is given up, a second must follow,
        // so the player is still busy in the ring.
        Fill("10000000000");
        Exchange.ChooseStart(Make('0'), null, isExchange => result = isExchange);
        battle.Run(40);
        // A tap at the place on the screen takes the way of real input; calling the callback would
        // not test where the focus goes.
        var first = Exchange.Object.Find("Ring/Row/Weapons")!.Children[0].Get<WeaponExchangeSlot>()!.weaponSlot.battleButton.Get<CanvasRect>()!.OnScreen.Center;
        battle.Tap(first.X, first.Y);
        battle.Run(60);
        battle.Strike(Key.Right);
        Assert.NotNull(KeyFocus.Current?.GetAbove<WeaponExchangeSlot>());
    }

    /// <summary>What the weapon tells had covered them.</summary>
    [Fact]
    public void Whoever_trades_is_not_asked_to_pick_a_weapon_once_more()
    {
        Fill("0000000000");
        Exchange.ChooseStart(Make('0'), null, isExchange => result = isExchange);
        battle.Run(40);
        Exchange.Object.Find("Ring/Row/Weapons")!.Children[0].Get<WeaponExchangeSlot>()!.weaponSlot.battleButton.ClickCallback!();
        battle.Run(20);
        // Called directly because Tap would run 30 steps before anyone looked. The loop checks the
        // hint in each single step until the trade is settled, so even a brief flash fails.
        Exchange.Object.Find("Foot/Trade")!.Get<CommonButton>()!.ClickCallback!();
        for (; result == null; battle.Run(1))
            Assert.Equal(0, Exchange.Object.Find("Hint")!.Place.Pose?.Color.A);
    }

    /// <summary>Whoever compares traits sees them on both sides.</summary>
    [Fact]
    public void New_weapons_tell_the_same_value_as_the_ring()
    {
        Fill("0000000000");
        Exchange.ChooseStart(Make('1'), null, static _ => { });
        battle.Run(40);
        // The same label is read before and after the switch, so its text has to change in place.
        var value = Exchange.Object.Find("First/Values/Attack")!.Get<Label>()!;
        Assert.Equal("0", value.Text);
        Tap("Foot/Value");
        Assert.Equal("1", value.Text);
    }

    [Theory]
    [InlineData("000000000", true)]
    [InlineData("0000000000", null)]
    public void A_gift_is_taken_at_once_if_there_is_room(string carried, bool? expected)
    {
        // Nine weapons leave one place, so the gift is taken and no screen opens. With ten, result
        // stays null while the exchange waits for an answer.
        Fill(carried);
        battle.Manager.uIManager.HandOver(Make('0'), Ring, isTaken => result = isTaken);
        Assert.Equal((expected, expected == null), (result, Exchange.Object.IsActive));
    }

    [Fact]
    public void An_orb_offers_a_trade_when_the_ring_is_full()
    {
        Fill("0000000000");
        // Standing on the orb must open the exchange instead of the usual choice, as a weapon
        // could not be taken without giving one up.
        battle.Hero.Position = battle.Manager.gimmickManager.GimmickObjectList.OfType<WeaponOrb>().First().Position;
        battle.Run(10);
        Assert.Equal((true, false), (Exchange.Object.IsActive, battle.IsChoosing));
    }
}
