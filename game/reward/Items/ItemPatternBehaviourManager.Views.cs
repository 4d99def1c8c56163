/*
 * Turns an item's type and id into what a screen shows of it: name, description, icon file, rarity
 * and formatted numbers. Weapon and character names, icons and rarities come from the dictionaries
 * that Init fills, so it has to run first; the other names come from the localization sheets. Icon
 * path, rarity and view data all go through the private Find, which answers an unknown id with an
 * empty path and the normal rarity instead of failing. Screens with long lists queue their
 * pictures here before they draw.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

// What things are called and how they look.
public sealed partial class ItemPatternBehaviourManager
{
    /// <summary>
    /// The number of the item type picks the row, so the rows of this list have to follow the
    /// numbers of ItemType.
    /// </summary>
    public const string TypePath = "ItemTypeList";

    public string GetItemName(ItemPatternData data) => GetItemName(data.Type, data.Id);

    /// <summary>
    /// Money, gems and experience are named by their type and ignore the id. An unknown weapon or
    /// character gives an empty name; other items are looked up in the sheet without asking whether
    /// the item table has them.
    /// </summary>
    public string GetItemName(ItemType type, int id) => type switch
    {
        ItemType.None => "",
        ItemType.Money or ItemType.Gem or ItemType.Experience => Localization.GetText(LocalizeSheet.Define, TypePath, (int)type),
        ItemType.Weapon => weaponDataDic.GetValueOrDefault(id)?.WeaponName ?? "",
        ItemType.Character => charaDataDic.GetValueOrDefault(id)?.CharacterName ?? "",
        _ => Localization.GetText(LocalizeSheet.ItemList, id),
    };

    /// <summary>What an item is good for.</summary>
    public string GetItemDetail(int id)
    {
        var item = itemDataDic.GetValueOrDefault(id);
        // The text may use {0} for the buff value and {1} for the time. For an unknown id both are
        // null and are written as nothing.
        return string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.ItemDetailList, id), item?.BuffValue, item?.Time);
    }

    /// <summary>How many the player has, as in "Owned: 200".</summary>
    public static string GetOwnedText(long count) =>
        $"{Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 27)}: {Thousands.Write(count)}";

    /// <summary>How a number changes, as in "3→2".</summary>
    public static string GetChangeText(long before, long after) =>
        $"{Thousands.Write(before)}→<color=#FFFF00>{Thousands.Write(after)}</color>";

    public string GetIconPath(ItemPatternData data) => GetIconPath(data.Type, data.Id);

    /// <summary>The name of the picture's file; empty for what has none of its own.</summary>
    public string GetIconPath(ItemType type, int id) => Find(type, id).Icon;

    public Rarity GetRare(ItemPatternData data) => GetRare(data.Type, data.Id);

    public Rarity GetRare(ItemType type, int id) => Find(type, id).Rarity;

    public ItemViewData GetBonusResultViewData(ItemPatternData item) => GetBonusResultViewData(item.Type, item.Id, item.Quantity);

    public ItemViewData GetBonusResultViewData(ItemType type, int id, int count)
    {
        // One lookup serves both values, so an unknown id is logged once and not twice.
        var (icon, rarity) = Find(type, id);
        return new() { type = type, id = id, path = icon, name = GetItemName(type, id), rare = rarity, count = count };
    }

    public ItemViewData[] GetBonusResultViewData(IList<ItemPatternData> itemList) => [.. itemList.Select(GetBonusResultViewData)];

    /// <summary>Loads the pictures of a list before it is shown.</summary>
    public void RegisterLoadIconList(List<ItemPatternData> itemList)
    {
        var resources = Director.I.Resource;
        // Things with an empty path, such as gold or an unknown id, are passed over, as there is
        // no file to load.
        foreach (var item in itemList)
            if (GetIconPath(item) is { Length: > 0 } icon)
                switch (item.Type)
                {
                    case ItemType.Weapon: resources.RegisterListIconWeapon(icon, null); break;
                    case ItemType.Character: resources.RegisterListIconCharacter(icon, null); break;
                    default: resources.RegisterListItem(icon, null); break;
                }
        // Registering only queues the pictures; the loading starts here, once for the whole list.
        resources.StartLoadAll();
    }

    /// <summary>Lets the icon be tapped if there is more to tell.</summary>
    public void SetItemDetailEnable(CommonItemIcon icon, ItemPatternData data) => icon.SetButtonEnable(data.Type switch
    {
        ItemType.None or ItemType.Character or ItemType.Money or ItemType.Gem or ItemType.Experience or ItemType.ItemSet => false,
        ItemType.Weapon => !WeaponBehaviourManager.IsNull,
        _ => true,
    });

    /// <summary>What no table knows has no picture, and the lowest rarity.</summary>
    (string Icon, Rarity Rarity) Find(ItemType type, int id)
    {
        switch (type)
        {
            case ItemType.None or ItemType.Money or ItemType.Gem or ItemType.Experience:
                // These have no row in a table, so they take the fallback below without a warning.
                break;
            case ItemType.Weapon:
                if (weaponDataDic.TryGetValue(id, out var weapon))
                    return (weapon.IconName, weapon.Rarity);
                Log.Warning("該当武器IDなし");
                break;
            case ItemType.Character:
                if (charaDataDic.TryGetValue(id, out var character))
                    return (character.IconName, character.Rarity);
                Log.Warning("該当キャラクターIDなし");
                break;
            // All remaining types share the one item table and are told apart by id alone.
            default:
                if (itemDataDic.TryGetValue(id, out var item))
                    return (item.IconName, item.Rarity);
                Log.Warning("該当アイテムIDなし");
                break;
        }
        return ("", Rarity.Normal);
    }
}
