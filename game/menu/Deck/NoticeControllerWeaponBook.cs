namespace Tessaron.MainMenu;

using Tessaron.Data;

/// <summary>The book of weapons owes a gift: one for every ten of them.</summary>
public sealed class NoticeControllerWeaponBook : NoticeController
{
    const int WeaponsPerReward = 10;

    public void Init() => SetActive(DataStore.Weapon.GetWeaponBookReward() < DataStore.Weapon.GetWeaponBookDatas().Count / WeaponsPerReward);
}
