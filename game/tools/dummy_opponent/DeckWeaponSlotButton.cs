/*
 * Shows one weapon slot of a deck as a button and keeps the slot together with its row from the
 * weapon table. Initialize loads that table and has to run before SetWeaponSlot, which passes the
 * id on to SetWeaponId for the lookup, the icon and the colour.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>A place in the basket of an opponent, in the colour of its weapon.</summary>
public sealed class DeckWeaponSlotButton : Component
{
    [Field] Button button;
    [Field] Image weaponIcon;

    readonly LatePicture icon = new();
    IReadOnlyList<WeaponData> weaponDataList = [];

    public Button Button => button;
    public WeaponData WeaponData { get; private set; } = new();
    public DeckWeaponSlot DeckWeaponSlot { get; private set; } = new();

    public void Initialize(Action? onClick)
    {
        button.Clicked = onClick;
        weaponDataList = DataStore.Weapon.LoadMaster();
    }

    public void SetWeaponSlot(DeckWeaponSlot deckWeaponSlot)
    {
        DeckWeaponSlot = deckWeaponSlot;
        SetWeaponId(deckWeaponSlot.WeaponId);
    }

    /// <summary>Another weapon with the same level and rings.</summary>
    public void SetWeaponId(int id)
    {
        // Changes the very object that the deck's list holds, so the list has the new weapon at
        // once.
        DeckWeaponSlot.WeaponId = id;
        // An id without a row gives an empty row instead of null, so the icon and colour below
        // still have something to read.
        WeaponData = weaponDataList.FirstOrDefault(row => row.Id == id) ?? new();
        icon.Show(WeaponData.IconName, weaponIcon, null, Director.I.Resource.LoadIconWeapon, Director.I.Resource.GetIconWeapon);
        var color = ColorOf(WeaponData.Attribute);
        button.Colors = new(color, color, color.AtBrightness(0.78f), color, color.AtBrightness(0.5f));
    }

    /// <summary>
    /// Channels run from 0 to 1, hence the division by 255. An attribute without a case of its own
    /// stays white.
    /// </summary>
    static Color ColorOf(Attribute attribute) => attribute switch
    {
        Attribute.Fire => new(1, 0, 0),
        Attribute.Tree => new(0, 1, 0),
        Attribute.Water => new(0, 0, 1),
        Attribute.Light => new(1, 235 / 255f, 4 / 255f),
        Attribute.Dark => new(1, 0, 1),
        _ => Color.White,
    };
}
