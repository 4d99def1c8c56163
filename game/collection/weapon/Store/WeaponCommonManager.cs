namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>What all screens with lists of weapons share.</summary>
public class WeaponCommonManager : SingletonComponent<WeaponCommonManager>
{
    [Field] WeaponSortDialog sortDialog;
    [Field] WeaponFilterDialog filterDialog;
    [Field] WeaponLockManager weaponLockManager;

    /// <summary>Where weapons fly that leave their place.</summary>
    [Field] SceneObject iconHidePointTrs;

    [Field] WeaponAnimaIcon weaponAnimaIconPfb;

    WeaponAnimaIcon? weaponAnimaIcon;

    public WeaponSortDialog SortDialog => sortDialog;
    public WeaponLockManager Lock => weaponLockManager;

    public WeaponFilterDialog FilterDialog
    {
        get
        {
            filterDialog.Init();
            return filterDialog;
        }
    }

    public SceneObject IconHidePointTrs => iconHidePointTrs;

    /// <summary>Made when it is needed for the first time. It flies behind whatever else lies over the screen.</summary>
    public WeaponAnimaIcon WeaponAnimaIcon
    {
        get
        {
            if (weaponAnimaIcon == null)
            {
                weaponAnimaIcon = weaponAnimaIconPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
                weaponAnimaIcon.Object.SiblingIndex = 0;
            }
            return weaponAnimaIcon;
        }
    }

    public void HideFlyingIcon() => weaponAnimaIcon?.SetHide();

    /// <summary>An empty deck.</summary>
    public List<WeaponAllData> GetDefaultWeaponList()
    {
        var store = WeaponBehaviourManager.I;
        return [.. Enumerable.Range(0, store.DeckLimitCount).Select(slot =>
        {
            var placeholder = store.GetDummyWeaponByIndex(slot)!;
            return new WeaponAllData(placeholder, store.GetWeapon(placeholder.WeaponId), slot);
        })];
    }
}
