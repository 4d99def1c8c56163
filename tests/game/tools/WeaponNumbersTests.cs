/*
 * Checks the weapon dialog and the weapon button of the debug menu, each created from its template
 * on the canvas of a started game. The constructor takes the tables and creates the weapon store
 * before SetWeaponData is called on the manager, whose list the dialog test searches. Labels are
 * found by the end of their path, with Find and Search going down the tree.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.DebugUtil.MainMenu.DebugMaster;
using Tessaron.DebugUtil.MainMenu.DebugWeaponDetails;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Weapon;

[Collection("game")]
public sealed class WeaponNumbersTests : IDisposable
{
    readonly StartedGame game = new();

    public WeaponNumbersTests()
    {
        Assert.True(FreshTables.Take());
        Template.Find("weapons/Store").Create();
        WeaponBehaviourManager.I.SetWeaponData();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_weapon_tells_what_the_next_level_brings_and_which_traits_still_sleep()
    {
        var dialog = Template.Find("tools/WeaponNumbersDialog").Create(game.Canvas.Root).Get<DebugWeaponDetailDialog>()!;
        // Needs a weapon with a trait that opens above level 1, so that at least one still sleeps
        // at level 1.
        var late = WeaponBehaviourManager.I.WeaponDataList!.First(row => row.WeaponSkillList.Exists(skill => skill.OpenLevel > 1));
        dialog.Init(new() { WeaponId = late.Id, WeaponLevel = 1 });
        Assert.StartsWith("(<color=#00FF00>+", Text("Attack/Gain"));
        Assert.Contains("<color=#6A94BA>", Text("Traits"));
        string price = Text("Price/Value");

        dialog.Init(new() { WeaponId = late.Id, WeaponLevel = late.MaxLevel, LimitBreak = 2, IsDummy = true });
        // At the highest level nothing is left to gain and no trait is greyed out, but the price
        // must be the same as at level 1.
        Assert.Equal(("", "", "+2", price), (Text("Attack/Gain"), Text("Cool/Gain"), Text("Limit/Text"), Text("Price/Value")));
        Assert.DoesNotContain("<color=#6A94BA>", Text("Traits"));

        string Text(string path) => Find(dialog.Object, path).Get<Label>()!.Text;
    }

    [Fact]
    public void A_second_tap_lets_go_of_a_weapon()
    {
        var button = Template.Find("tools/WeaponNumberButton").Create(game.Canvas.Root).Get<DebugWeaponButton>()!;
        var taps = new List<bool>();
        button.SetWeaponData(DataStore.Weapon.LoadMaster()[0], (selected, _) => taps.Add(selected));
        button.Clicked!();
        button.Clicked!();
        Assert.Equal([true, false], taps);
    }

    /// <summary>Below any object.</summary>
    static SceneObject Find(SceneObject above, string path) =>
        above.Find(path) ?? above.Children.Select(child => Search(child, path)).First(found => found != null)!;

    /// <summary>
    /// Tries the path from this object, then from its children, depth first. Null means that
    /// nothing below matches, whereas Find throws in that case.
    /// </summary>
    static SceneObject? Search(SceneObject above, string path) =>
        above.Find(path) ?? above.Children.Select(child => Search(child, path)).FirstOrDefault(found => found != null);
}
