/*
 * Fills a list with one button per weapon when the page starts, provided FreshTables.Take()
 * returns true. Moving a slider redraws the captions and nothing else; the values are read when a
 * button selects a weapon, cut to what that weapon allows and handed to the dialog.
 */
namespace Tessaron.DebugUtil.MainMenu.DebugWeaponDetails;

using Tessaron.DebugUtil.MainMenu.DebugMaster;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Weapon;

/// <summary>All weapons of the tables; a tap tells every number of one, as it is at the chosen level and limit.</summary>
public sealed class WeaponNumbersPage : Component
{
    public RecyclingList List;
    public Slider Level, Limit;
    public Label LevelText, LimitText;
    public DebugWeaponDetailDialog Dialog;

    /// <summary>
    /// Kept by weapon id and apart from the cells, because the fill callback sets the mark of a
    /// button from it for whatever index the cell is given.
    /// </summary>
    readonly HashSet<int> chosen = [];

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        Level.Changed = _ => ShowChoice();
        Limit.Changed = _ => ShowChoice();
        ShowChoice();
        var store = WeaponBehaviourManager.I;
        store.SetWeaponData();
        var weapons = store.WeaponDataList!;
        List.Fill(weapons.Count, (cell, index) =>
        {
            var button = cell.Get<DebugWeaponButton>()!;
            button.SetWeaponData(weapons[index], Open);
            button.BackImage!.Object.IsActiveSelf = chosen.Contains(weapons[index].Id);
        });
    }

    void ShowChoice() => (LevelText.Text, LimitText.Text) = ($"Level {Level.Value}", $"Limit +{Limit.Value}");

    void Open(bool selected, Data.WeaponData weapon)
    {
        if (!selected)
        {
            chosen.Remove(weapon.Id);
            return;
        }
        chosen.Add(weapon.Id);
        // With the slider at 80 and a MaxLevel of 50 this gives 50. The inner Max keeps the upper
        // bound at 1 or more, since Math.Clamp throws when it lies below the lower one.
        int level = Math.Clamp((int)Level.Value, 1, Math.Max(1, weapon.MaxLevel));
        Dialog.Init(new()
        {
            WeaponId = weapon.Id, WeaponLevel = level, LimitBreak = Math.Min((int)Limit.Value, weapon.OverLimitMaxCount),
            Experience = WeaponBehaviourManager.I.GetTotalExp(level, weapon),
            IsDummy = weapon.Id >= WeaponBehaviourManager.StartIdDummy && weapon.Id <= WeaponBehaviourManager.EndIdDummy,
        });
        Dialog.OpenDialog();
    }
}
