/*
 * Opens the sheet of weapon traits in a started game and compares the text it shows for each
 * weapon. The constructor loads a small weapon table, then makes one dialog, which the test fills
 * three times through Show. Since it is reused, what an earlier filling left behind would show up
 * in the next result.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class AllTraitsTests : IDisposable
{
    readonly StartedGame game = new();
    readonly MagicSkillAllViewDialog dialog;

    public AllTraitsTests()
    {
        // Show gives each weapon level 5. The entry with c at 1 appears and those with c at 10 do
        // not, so weapon 1 shows one trait and weapon 2 none.
        DataStore.Download.UpdateMaster("Weapon.json", """[{"a":1,"p":9,"t":[{"a":1,"b":3,"c":1,"d":3},{"a":2,"b":1,"c":10,"d":200}]},{"a":2,"p":9,"t":[{"a":1,"b":1,"c":10,"d":2}]}]""");
        dialog = Template.Find("reward/Traits").Create(game.Canvas.Root).Get<MagicSkillAllViewDialog>()!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>What stands on the sheet for each weapon.</summary>
    string[] Show(params int[] weapons)
    {
        dialog.SetDataAndOpen(
            new() { Id = Define.CharacterStartId, Level = 1 }, [.. weapons.Select(id => new UserWeaponData { WeaponId = id, WeaponLevel = 5 })], WeaponSortType.Level, false);
        game.Run(30);
        var contents = new List<WeaponContent>();
        dialog.Object.CollectBelow(contents);
        // A shorter list may leave contents of a longer one behind, so inactive ones do not count.
        return [.. contents.Where(content => content.Object.IsActive).Select(content =>
        {
            var rows = new List<MagicSkillContent>();
            content.Object.CollectBelow(rows);
            string traits = string.Join(", ", rows.Where(row => row.Object.IsActive).Select(row => row.Object.Find("Name")!.Get<Label>()!.Text));
            return content.Object.Find("Skills/None")!.IsActive ? "none" : traits;
        })];
    }

    [Fact]
    public void Tells_what_the_level_of_each_weapon_has_woken()
    {
        Assert.Equal(["Attack Up Lv.3", "none", "Attack Up Lv.3"], Show(1, 2, 1));
        Assert.Equal(["none"], Show(2));
        Assert.Equal(["none", "Attack Up Lv.3", "none"], Show(2, 1, 2));
    }
}
