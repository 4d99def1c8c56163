/*
 * Plays through the choice between offered weapons: by touch, by keys, with redraws for a video or
 * gems, and with a deck that runs out. A test opens the choice by touching an orb or by calling a
 * start method of WeaponChoose, lets steps pass, and compares Offered and Carried with what should
 * have happened. The deck has three weapons, which the expected numbers rely on. Battle time, user
 * data and services are reached through static members, so the shared collection matters: xUnit
 * does not run its tests in parallel.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class WeaponChoiceTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    WeaponChoose Choice => battle.Manager.uIManager.WeaponChoose;
    IReadOnlyList<PlayerWeaponData> Deck => battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList;
    int Carried => battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Count;

    /// <summary>
    /// Reads the cards afresh on each call and skips children that are hidden or are no weapon
    /// place. Its length is therefore the number of cards on view, and a result kept in a variable
    /// still holds the earlier offer after a redraw.
    /// </summary>
    PlayerWeaponData[] Offered => [.. Choice.Object.Children.SelectMany(child => child.Get<WeaponSlotData>() is { Object.IsActive: true } place ? [place.weaponSlot.PlayerWeaponData!] : Array.Empty<PlayerWeaponData>())];

    [Fact]
    public void Stops_the_battle_until_a_weapon_is_taken()
    {
        battle.TouchOrb();
        Assert.True(BattleUtility.I.Time.IsPause);
        var offered = Offered;
        Assert.Equal(2, offered.Distinct().Count());
        battle.Run(30);
        // The point (722, 55) confirms and (414, 440) picks a card. Confirming without a pick must
        // do nothing, and a second tap on the card takes the pick back, so the next confirmation
        // must do nothing either.
        Tap(722, 55);
        Assert.True(battle.IsChoosing, "Nothing was chosen yet.");
        Tap(414, 440);
        Tap(414, 440);
        Tap(722, 55);
        Assert.True(battle.IsChoosing, "The choice was taken back.");
        battle.TakeWeapon();
        Assert.Same(offered[0], battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList[0].PlayerWeaponData);
        Assert.False(BattleUtility.I.Time.IsPause);
        battle.Run(60);
        // The hero still stands where the orb was, so an orb that counted as touched would open
        // the choice again.
        Assert.DoesNotContain(battle.Manager.gimmickManager.GimmickObjectList.OfType<WeaponOrb>(), orb => orb.IsTouchingWeaponOrb);
    }

    /// <summary>The hero touches the orb while he still strikes here and there.</summary>
    [Fact]
    public void Nobody_takes_a_weapon_unread_by_strokes_that_were_meant_for_the_fight()
    {
        battle.Tap(414, 440);
        battle.TouchOrb();
        // The strokes alternate between the card and the confirming button, 15 steps apart. If
        // they counted, the first two would already take a weapon.
        for (int stroke = 0; stroke < 12; stroke++)
        {
            battle.Tap(stroke % 2 == 0 ? 414 : 722, stroke % 2 == 0 ? 440 : 55);
            battle.Run(15);
        }
        Assert.Equal((0, true), (Carried, battle.IsChoosing));
        battle.TakeWeapon();
        Assert.Equal(1, Carried);
    }

    [Fact]
    public void Offers_others_in_place_of_what_the_hero_has_by_now()
    {
        // The hero gets the first weapon before the choice opens with it. The third, the only one
        // left over, has to take its place; sorting by number keeps the test free of where it
        // appears.
        battle.Hero.PlayerWeaponManager.GettingWeapon(Deck[0]);
        Choice.NormalChooseStart(Deck[0], Deck[1], static () => { }, isWeaponChange: false);
        Assert.Equal([Deck[1], Deck[2]], Offered.OrderBy(weapon => weapon.Number));
    }

    [Fact]
    public void No_weapon_is_offered_twice_when_the_hero_has_them_all()
    {
        foreach (var weapon in Deck)
            battle.Hero.PlayerWeaponManager.GettingWeapon(weapon);
        // With nothing to offer, both screens must call back at once. A missing call would leave
        // the battle waiting, so the count has to be 2 with no step run in between.
        int ended = 0;
        Choice.NormalChooseStart(Deck[0], Deck[1], () => ended++, isWeaponChange: false);
        battle.Manager.uIManager.WeaponExchange.ChooseStart(Deck[0], null, _ => ended++);
        Assert.Equal((2, false), (ended, BattleUtility.I.Time.IsPause));
    }

    /// <summary>A deck of three: the last pair has only one weapon, and then there is nothing left to offer.</summary>
    [Fact]
    public void A_large_orb_goes_on_until_the_deck_is_empty()
    {
        int ended = 0;
        // Seven are asked for but three exist. The offers shrink from 2 cards to 2 and then to 1,
        // and the callback comes once, after the third weapon.
        Choice.MaxChooseStart(7, isWeaponChange: false, () => ended++);
        for (int taken = 0; taken < 3; taken++)
        {
            Assert.Equal((taken, 0, taken < 2 ? 2 : 1), (Carried, ended, Offered.Length));
            battle.Run(30);
            Tap(414, 440);
            battle.Tap("WeaponChoice/Foot/Take");
        }
        battle.Run(30);
        Assert.Equal((3, 1, false), (Carried, ended, battle.IsChoosing));
        Choice.MaxChooseStart(7, isWeaponChange: false, () => ended++);
        Assert.Equal((2, false), (ended, battle.IsChoosing));
    }

    [Fact]
    public void Keys_take_one_weapon_after_the_other_from_a_large_orb()
    {
        battle.Strike(Key.Down);
        Choice.MaxChooseStart(7, isWeaponChange: false, static () => { });
        battle.Run(60);
        // One stroke of Enter takes one weapon without a separate pick, and must not reach on into
        // the next offer.
        for (int taken = 1; taken <= 3; taken++)
        {
            battle.Strike(Key.Enter);
            Assert.Equal(taken, Carried);
        }
    }

    [Fact]
    public void A_key_that_is_held_down_tells_about_a_weapon_and_takes_none()
    {
        battle.Strike(Key.Down);
        battle.TouchOrb();
        battle.Run(60);
        // Holding Enter for 60 steps opens the details. Letting go must not count as a stroke,
        // which would take the weapon.
        battle.Press(Key.Enter, true);
        battle.Run(60);
        battle.Press(Key.Enter, false);
        battle.Run(60);
        Assert.Equal((0, true), (Carried, Scene.Find<WeaponDetailDialog>() is { Object.IsActive: true }));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_video_buys_one_more_draw_if_it_is_watched(bool isWatched)
    {
        // Has to be in place before the button is clicked, since it decides whether the video
        // counts as watched.
        Services.Videos = new VideoStandIn(isWatched);
        battle.TouchOrb();
        battle.Run(30);
        var offered = Offered;
        var button = Choice.Object.Find("Foot/Video")!;
        button.Get<CommonButton>()!.ClickCallback!();
        battle.Run(30);
        if (!isWatched)
            NewestDialog.Press();
        battle.Run(60);
        Assert.True(battle.IsChoosing);
        // Watched, the offer changes and the button goes; not watched, the same cards stay in the
        // same order and the button remains for another try.
        Assert.Equal((isWatched, !isWatched), (!offered.SequenceEqual(Offered), button.IsActive));
        battle.TakeWeapon();
        Assert.Equal(1, Carried);
    }

    /// <param name="carried">So many weapons of a deck of three are gone already.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Gems_buy_another_draw(int carried)
    {
        DataStore.User.SetGem(WeaponChoose.RedrawGemCount + 20, PaymentType.Free);
        foreach (var weapon in Deck.Take(carried))
            battle.Hero.PlayerWeaponManager.GettingWeapon(weapon);
        // With two weapons gone, the remaining one is passed twice and makes a single card. In
        // both cases the redraw must contain the third weapon: it is either the one not shown so
        // far or the last one left.
        Choice.NormalChooseStart(Deck[carried], Deck[carried == 0 ? 1 : carried], static () => { }, isWeaponChange: false);
        battle.Run(30);
        var button = Choice.Object.Find("Foot/Gems")!;
        button.IsActiveSelf = true;
        battle.Run();
        button.Get<CommonButton>()!.ClickCallback!();
        battle.Run(30);
        var dialog = Scene.Find<StandardCommonDialog>()!;
        var buttons = new List<CommonButton>();
        dialog.Object.CollectBelow(buttons);
        // The last active button of the dialog is the one that agrees to the price, after which 20
        // gems remain.
        buttons.Last(found => found.Object.IsActive).ClickCallback!();
        battle.Run(60);
        Assert.Equal(20, DataStore.User.GetTotalGem());
        Assert.Contains(Deck[2], Offered);
        Assert.Equal(carried == 0 ? 2 : 1, Offered.Length);
    }

    [Fact]
    public void Without_a_weapon_to_offer_a_floor_has_no_orbs()
    {
        foreach (var weapon in Deck)
            battle.Hero.PlayerWeaponManager.GettingWeapon(weapon);
        battle.Leave();
        Assert.Empty(battle.Manager.gimmickManager.GimmickObjectList.OfType<WeaponOrb>());
    }

    /// <summary>
    /// Lets 20 steps pass so that one tap has taken effect before the next.
    /// </summary>
    void Tap(float x, float y)
    {
        battle.Tap(x, y);
        battle.Run(20);
    }
}
