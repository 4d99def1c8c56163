namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Texts in the player's language by sheet, key and number. They are empty where there is no such text.</summary>
public static class Localization
{
    /// <param name="index">Below 0 the key has no number.</param>
    public static string GetText(LocalizeSheet sheet, string key, int index = -1) => GetSheetText(Define.Name(sheet), key, index);

    /// <summary>The key is the name of the sheet.</summary>
    public static string GetText(LocalizeSheet sheet, int index) => GetText(Define.Name(sheet), index);

    /// <summary>Sheet and key have the same name.</summary>
    public static string GetText(string term, int index) => GetSheetText(term, term, index);

    /// <param name="sheetName">Where there is no such sheet, the texts without one are searched.</param>
    /// <param name="key">What stands before the number.</param>
    /// <param name="id">Below 0 the key has no number.</param>
    public static string GetSheetText(string sheetName, string key, int id)
    {
        string? text = Texts.Find(sheetName, key, id);
        if (text == null)
            Log.Slip($"There is no text \"{sheetName}/{key}\" with the number {id}.");
        return text ?? "";
    }
}
