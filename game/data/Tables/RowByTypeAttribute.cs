namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>The column holds the id of a weapon, a character or an item, as another column says.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowByTypeAttribute(string typeField) : System.Attribute
{
    /// <summary>What the id of a record belongs to; null where the type needs none.</summary>
    public System.Type? RowIn(object record) => (ItemType)record.GetType().GetField(typeField)!.GetValue(record)! switch
    {
        ItemType.None or ItemType.Money or ItemType.Gem or ItemType.Experience => null,
        ItemType.Weapon => typeof(WeaponData),
        ItemType.Character => typeof(CharacterData),
        _ => typeof(ItemData),
    };
}
