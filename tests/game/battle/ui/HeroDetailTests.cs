/*
 * Checks two panels in a battle that is being played: the hero's details and the weapon exchange.
 * The first test opens the dialog before and after the hero gains experience and compares the
 * texts. The second changes the shown weapon value by button and by dialog and records what the
 * button reports.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class HeroDetailTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    SceneObject Hud => battle.Manager.uIManager.Object;

    [Fact]
    public void Tells_what_the_battle_has_added_and_nothing_before()
    {
        var dialog = Hud.Find("HeroDetails")!.Get<CharacterDetailDialog>()!;
        dialog.OpenDialog();
        var gained = dialog.Object.Find("Window/Gained")!;
        Assert.False(gained.IsActive);
        // Taken before the experience is added, so the expected text follows from the real growth
        // and not from a fixed number.
        int before = battle.Hero.MaxHitPoint;
        battle.Hero.PutExperiencePoint(65);
        // The dialog is opened again because its contents are to be read afresh after the gain.
        dialog.OpenDialog();
        Assert.Equal((true, 3), (gained.IsActive, gained.Find("Number")!.Get<Number>()!.NowNumber));
        Assert.Equal($"HP +{battle.Hero.MaxHitPoint - before}", gained.Find("GainedHp/Text")!.Get<Label>()!.Text);
    }

    [Fact]
    public void All_icons_follow_the_value_that_the_player_has_chosen()
    {
        var exchange = battle.Manager.uIManager.WeaponExchange;
        exchange.Object.IsActiveSelf = true;
        battle.Run(2);
        var button = exchange.Object.Find("Foot/Value")!.Get<WeaponViewTypeButton>()!;
        // The starting value is set before the listener is added, so this change is not among
        // those heard.
        BattleUtility.I.WeaponViewStatusType = WeaponSortType.Attack;
        battle.Run(2);
        var heard = new List<WeaponSortType>();
        button.OnViewTypeChange += heard.Add;
        for (int tap = 0; tap < 2; tap++)
        {
            // Two taps lead from Attack to MagicSkill and back. The frames after each change give
            // the button time to report it.
            button.ClickCallback!();
            battle.Run(2);
        }
        exchange.Object.Find("WeaponValues")!.Get<WeaponViewStatusDialog>()!.SetViewStatusType(WeaponSortType.MagicSkill);
        battle.Run(2);
        // The button answers Price with Attack, so the last entry heard is Attack and not the
        // value set here.
        exchange.Object.Find("WeaponValues")!.Get<WeaponViewStatusDialog>()!.SetViewStatusType(WeaponSortType.Price);
        battle.Run(2);
        Assert.Equal([WeaponSortType.MagicSkill, WeaponSortType.Attack, WeaponSortType.MagicSkill, WeaponSortType.Attack], heard);
    }
}
