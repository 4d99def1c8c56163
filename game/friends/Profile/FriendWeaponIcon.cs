namespace Tessaron.Friend;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon of somebody else's basket.</summary>
public sealed class FriendWeaponIcon : WeaponBaseIcon
{
    /// <summary>All that is seen of the weapon. One that this version of the game doesn't know leaves its place empty.</summary>
    [Field] SceneObject content;

    readonly LatePicture picture = new();

    public FriendWeaponData? WeaponData { get; private set; }

    public void SetWeaponData(FriendWeaponData weaponData)
    {
        WeaponData = weaponData;
        content.IsActiveSelf = weaponData.BaseWeaponData != null;
        if (weaponData.BaseWeaponData is { } weapon)
            SetWeaponData(weapon, weaponData.WeaponLevel, weaponData.LimitBreak, WeaponSortType.Level);
    }

    public override void SetWeaponData(WeaponData weaponData, int weaponLevel, int limitBreak, WeaponSortType weaponViewType)
    {
        base.SetWeaponData(weaponData, weaponLevel, limitBreak, weaponViewType);
        SetIcon(false, weaponData);
    }

    public override void SetIcon(bool isResources, WeaponData weaponData)
    {
        var resources = Director.I.Resource;
        picture.Show(weaponData.IconName, weaponIcon, loadingIcon, resources.LoadIconWeapon, resources.GetIconWeapon, isResources);
    }

    public void DataClear() => WeaponData = null;
}
