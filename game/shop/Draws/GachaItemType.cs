namespace Tessaron.MainMenu;

using Tessaron.Define;

/// <summary>The classes of what Little Tree and medal machine give.</summary>
public enum GachaItemType { Character, Weapon, Gold, Item }

public static class GachaItemTypeExtension
{
    public static GachaItemType ChangeType(this ItemType type) => type switch
    {
        ItemType.Character => GachaItemType.Character,
        ItemType.Weapon => GachaItemType.Weapon,
        ItemType.Money => GachaItemType.Gold,
        _ => GachaItemType.Item,
    };
}
