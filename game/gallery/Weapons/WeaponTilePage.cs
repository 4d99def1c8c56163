namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>Shows all weapons as lists show them, each a little further on than the last. Nothing of it is saved.</summary>
public sealed class WeaponTilePage : Component
{
    const int Levels = 7, Rings = 4;

    public RecyclingList List;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        var store = WeaponBehaviourManager.I;
        store.SetWeaponData();
        var weapons = store.WeaponDataList!.Select((row, index) => new UserWeaponData
        {
            Index = index,
            WeaponId = row.Id,
            WeaponLevel = Math.Max(1, row.MaxLevel * (index % Levels + 1) / Levels),
            LimitBreak = index % Rings * row.OverLimitMaxCount / Rings,
            IsDummy = row.Id >= WeaponBehaviourManager.StartIdDummy && row.Id <= WeaponBehaviourManager.EndIdDummy,
        }).ToList();
        List.Fill(weapons.Count, (cell, index) => cell.Get<WeaponClickButton>()!.SetWeaponData(weapons[index]));
    }
}
