/*
 * Shows a single weapon in full, then a dialog with its button and the button for the next shake.
 * SetDataAndOpen stores the weapon and the banner's place, and the base class loads the picture
 * before it calls ShowFind and, after that, ShowAll. A skip leaves out whatever of the single view
 * is still to come.
 */
namespace Tessaron.Gacha.WeaponGacha;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>The one weapon that was found, and the way to the next.</summary>
public sealed class SingleWeaponGachaResultDialog : GachaResultDialog
{
    [Field] WeaponOneByOneResultDialog oneByOneResultDialog;
    [Field] WeaponClickButton weaponButton;
    [Field] GachaSingleButton singleButton;

    UserWeaponData userWeapon;
    int index;

    /// <summary>
    /// When the find closes, the base raises its counter from 0 to 1, which is no longer below
    /// Count, so the dialog opens at once.
    /// </summary>
    protected override int Count => 1;
    protected override OneByOneResultDialog OneByOne => oneByOneResultDialog;

    string Name => WeaponBehaviourManager.I.GetWeapon(userWeapon.WeaponId).WeaponName;

    /// <param name="index">The banner's place in the list.</param>
    public void SetDataAndOpen(UserWeaponData userWeapon, int index)
    {
        (this.userWeapon, this.index) = (userWeapon, index);
        ShowOneByOne(GachaMode.Single, resources => resources.RegisterListWeapon(WeaponBehaviourManager.I.GetWeapon(userWeapon.WeaponId).ImageName, null));
    }

    /// <summary>Shows the price of the next shake anew.</summary>
    public void UpDataView() => singleButton.UpDataView();

    protected override void OnCreated()
    {
        base.OnCreated();
        Shakes.PageViewUpdated += UpDataView;
    }

    /// <summary>
    /// The parameter is the place of the find and hides the field of the same name, which holds the
    /// place of the banner.
    /// </summary>
    protected override void ShowFind(int index) => oneByOneResultDialog.SetDataAndOpen(userWeapon, isLast: true);

    protected override void ShowAll()
    {
        SetTitle(Name);
        weaponButton.SetWeaponData(userWeapon);
        singleButton.SetData(index);
    }

    protected override void Share() => ShareOne(Name);
}
