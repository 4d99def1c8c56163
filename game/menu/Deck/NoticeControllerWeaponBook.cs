namespace Tessaron.MainMenu;

using Tessaron.Book;
using Tessaron.Data;

/// <summary>The book of weapons owes a gift: one for every ten of them.</summary>
public sealed class NoticeControllerWeaponBook : NoticeController
{
    public void Init() => SetActive(DataStore.Weapon.GetWeaponBookReward() < DataStore.Weapon.GetWeaponBookDatas().Count / WeaponBookManager.RewardConditionsWeaponCount);
}
