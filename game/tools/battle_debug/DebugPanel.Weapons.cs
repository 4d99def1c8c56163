/*
 * Shows the weapons in three rows: those carried, those of the deck, and the ones that only fill
 * empty places. A press goes to WeaponAction, which merely asks PlayerWeaponManager to take or
 * drop a weapon. The carried row and the counter follow through HaveWeaponUpdateCallback and
 * WeaponUpdate, so they also show changes made outside the panel.
 */
namespace Tessaron.Battle.BattleDebug;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;
using Tessaron.Tools;

public partial class DebugPanel
{
    /// <summary>Between them are the ids of weapons that only fill empty places.</summary>
    public const int DefaultWeaponId = 100000, SpecialWeaponId = 101000;

    public Label weaponCount;
    public DebugWeaponButton weaponButton;
    public SceneObject haveWeaponRoot, deckWeaponRoot, defaultWeaponRoot;
    public Button allDeleteButton;

    /// <summary>
    /// The carried list decides what IsShownAsCarried answers. Buttons of the third row are in
    /// neither list, since WeaponUpdate doesn't refresh them.
    /// </summary>
    readonly List<DebugWeaponButton> deckWeaponButtons = [], haveWeaponButtons = [];
    PlayerWeaponDeckManager weaponDeck = null!;

    /// <summary>
    /// Read through PlayerObject, which Connect sets before it calls ConnectWeapons.
    /// </summary>
    PlayerWeaponManager PlayerWeaponManager => PlayerObject.PlayerWeaponManager;

    /// <summary>Shows what the hero carries now.</summary>
    public void WeaponUpdate()
    {
        // FindAll returns a list of its own, so buttons can be removed from the original inside
        // the loop.
        foreach (var button in haveWeaponButtons.FindAll(button => !button.PlayerWeaponData.IsHavePlayer))
        {
            haveWeaponButtons.Remove(button);
            button.Object.Destroy();
        }
        var carried = PlayerWeaponManager.PlayerWeaponInformationList;
        // Only weapons without a button get one, so repeated updates add no duplicates.
        foreach (var entry in carried)
            if (!IsShownAsCarried(entry.PlayerWeaponData))
            {
                var button = AddWeaponButton(haveWeaponRoot, entry.PlayerWeaponData);
                button.HaveWeaponRoot();
                haveWeaponButtons.Add(button);
            }
        foreach (var button in deckWeaponButtons)
            button.StateUpdate();
        weaponCount.Text = string.Create(CultureInfo.InvariantCulture, $"{carried.Count}/{PlayerWeaponManager.WeaponSlot}");
        // Red means that each slot is taken, as with 4/4.
        weaponCount.Color = carried.Count == PlayerWeaponManager.WeaponSlot ? ToolColors.Red : Color.Black;
    }

    /// <summary>Takes a weapon or drops it. Of one that only fills a place, each press gives another one.</summary>
    public void WeaponAction(DebugWeaponButton weaponButton)
    {
        var weapon = weaponButton.PlayerWeaponData;
        // A button in the carried row can only drop. A deck button gives its own weapon object, so
        // the next press finds it carried and drops it. A filler gets a new object with the next
        // free number instead, 8 if the highest is 7, and its button goes on giving.
        if (weaponButton.IsHaveWeaponRoot || IsShownAsCarried(weapon))
            PlayerWeaponManager.DropWeapon(weapon);
        else
            PlayerWeaponManager.GettingWeapon(
                weapon.IsDummy ? PlayerWeaponData.Create(weapon.WeaponData, weaponDeck.MostMaxNumber() + 1, weapon.Level, isDummy: true) : weapon);
    }

    /// <summary>Drops all weapons.</summary>
    public void AllDelete() => PlayerWeaponManager.AllDelete();

    void ConnectWeapons(PlayerWeaponDeckManager weapons)
    {
        weaponDeck = weapons;
        allDeleteButton.Clicked = AllDelete;
        foreach (var weapon in weapons.PlayerWeaponDeckList)
            deckWeaponButtons.Add(AddWeaponButton(deckWeaponRoot, weapon));
        int number = weapons.MostMaxNumber();
        // Both bounds are excluded, so ids 100001 to 100999 pass. These weapons start at level 1
        // as dummies, which is what makes WeaponAction create a new one for each press.
        foreach (var row in BattleUtility.I.WeaponDataList)
            if (row.Id is > DefaultWeaponId and < SpecialWeaponId)
                AddWeaponButton(defaultWeaponRoot, PlayerWeaponData.Create(row, number++, 1, isDummy: true));
        PlayerWeaponManager.HaveWeaponUpdateCallback += WeaponUpdate;
        // The callback tells only of later changes, so what the hero already carries is shown
        // here.
        WeaponUpdate();
    }

    bool IsShownAsCarried(PlayerWeaponData weapon) => haveWeaponButtons.Exists(button => button.PlayerWeaponData == weapon);

    DebugWeaponButton AddWeaponButton(SceneObject root, PlayerWeaponData weapon)
    {
        // The handler captures this copy, so each button acts on the weapon it was given.
        var button = weaponButton.Copy(root);
        button.Object.IsActiveSelf = true;
        button.Set(weapon);
        button.button.Clicked = () => WeaponAction(button);
        return button;
    }
}
