/*
 * Finds names in all languages at once and leaves the choice among them to PageWords.In. Find for
 * a thing picks the source by its type: a weapon's name comes from its row, all others from a text
 * file by key. The static Find needs no tables and reads its file anew on each call.
 */
namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What things are called, in every language.</summary>
sealed class ThingNames(ServerTables tables)
{
    const string Things = "texts/ItemList.csv", Words = "texts/Common.csv";

    /// <summary>As in "Fire Resin ×10".</summary>
    public string Tell(ItemPatternData thing, string language) => $"{PageWords.In(Find(thing), language)} ×{Thousands.Write(thing.Quantity)}";

    /// <summary>
    /// An unknown weapon gives an empty text instead of null. Types without a case of their own go
    /// by id, so 12 asks for ItemList_12.
    /// </summary>
    public LocalText Find(ItemPatternData thing) => thing.Type switch
    {
        ItemType.Money => Find(Words, "CommonText_Gold"),
        ItemType.Gem => Find(Words, "GemList_0"),
        ItemType.Weapon => tables.Rows<WeaponData>().FirstOrDefault(weapon => weapon.Id == thing.Id)?.WeaponName ?? new(),
        _ => Find(Things, $"ItemList_{thing.Id}"),
    };

    /// <summary>A text of a screen; empty if it isn't there.</summary>
    public static LocalText Find(string file, string key)
    {
        var table = new TextTable(file, File.ReadAllText(Content.PathOf(file)));
        int keys = table.PlaceOf("Key");
        foreach (var row in table.Rows)
            if (row.Cells[keys] == key)
                return new()
                {
                    Japanese = row.Cells[table.PlaceOf("Japanese")], English = row.Cells[table.PlaceOf("English")], Korean = row.Cells[table.PlaceOf("Korean")],
                    TraditionalChinese = row.Cells[table.PlaceOf("Chinese (Taiwan)")], SimplifiedChinese = row.Cells[table.PlaceOf("Chinese")],
                };
        return new();
    }
}
