namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What it takes to evolve a weapon, beside what the player has of it.</summary>
public sealed class EvolutionConditionsView : Component
{
    [Field] CommonItemIcon[] itemIconArray;

    /// <param name="isChangeColor">Whether colours tell what is missing.</param>
    /// <returns>Whether everything is there; also what no icon has room for.</returns>
    public bool SetData(UserWeaponData userWeapon, WeaponData? weaponData, bool isChangeColor)
    {
        if (weaponData == null || userWeapon.WeaponLevel < weaponData.MaxLevel)
            return false;
        for (int i = 0; i < itemIconArray.Length; i++)
        {
            var item = weaponData.EvolutionItemList.ElementAtOrDefault(i);
            bool isNeeded = !ItemPatternBehaviourManager.I.CheckIsNonItem(item);
            itemIconArray[i].SetActive(isNeeded);
            if (isNeeded)
                Show(itemIconArray[i], item!, isChangeColor);
        }
        return ItemPatternBehaviourManager.I.CheckIsEnough(weaponData.EvolutionItemList);
    }

    static void Show(CommonItemIcon icon, ItemPatternData item, bool isChangeColor)
    {
        var items = ItemPatternBehaviourManager.I;
        long stock = items.GetStockCount(item);
        icon.SetImageByTypePath(item.Type, items.GetIconPath(item));
        icon.SetName(items.GetItemName(item));
        icon.SetCountAndStockCount(stock, item.Quantity);
        if (isChangeColor)
            icon.ShowEnough(stock >= item.Quantity);
    }
}
