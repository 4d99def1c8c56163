namespace Tessaron.Engine;

/// <summary>The texts that players read, in the language that they chose.</summary>
/// <remarks>
/// A sheet is a table with a column "Key" and one for each language; a column "Note" is for translators. Its file name is
/// the category of its terms; those of the sheet "Default" stand in none. "Menu.Shop.csv" adds to the sheet "Menu".
/// </remarks>
public static class Texts
{
    const string KeyColumn = "Key", NoteColumn = "Note", SheetWithoutCategory = "Default";

    static readonly Dictionary<string, Dictionary<string, string[]>> sheets = [];
    static readonly Dictionary<(object Sheet, string Key, InputDevice Device), string[]> forDevices = [];
    static int language = 1;

    /// <summary>The names by which a language is chosen; they head the columns, too.</summary>
    public static IReadOnlyList<string> Languages { get; } = ["Japanese", "English", "Korean", "Chinese (Taiwan)", "Chinese"];

    /// <summary>Tells everything that shows a text to show it anew.</summary>
    public static event Action? LanguageChanged;

    public static string Language
    {
        get => Languages[language];
        set
        {
            int chosen = Languages.ToList().IndexOf(value);
            if (chosen < 0)
                throw new ArgumentException($"There is no language \"{value}\".");
            if (chosen == language)
                return;
            language = chosen;
            LanguageChanged?.Invoke();
        }
    }

    /// <summary>With what somebody plays: where a text has another one for that, as "Jump@Keys" beside "Jump", it stands in.</summary>
    internal static InputDevice Device
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            LanguageChanged?.Invoke();
        }
    }

    /// <summary>Replaces all texts by those of the folder's tables.</summary>
    /// <exception cref="TableException">A table has a mistake.</exception>
    public static void Load(string folder)
    {
        sheets.Clear();
        forDevices.Clear();
        foreach (string file in Directory.GetFiles(folder, "*.csv"))
            AddSheet(file, File.ReadAllText(file));
        LanguageChanged?.Invoke();
    }

    /// <summary>A text by its full name, as in "Common/Yes". Null if there is none, and never a stand-in: some dialogs ask whether a text exists.</summary>
    public static string? Find(string fullName)
    {
        int slash = fullName.IndexOf('/');
        return slash < 0 ? Find("", fullName) : Find(fullName[..slash], fullName[(slash + 1)..]);
    }

    /// <summary>The text "key_index" of a sheet, or just "key" for a negative index. Where no sheet has that name, the terms without a category are searched.</summary>
    public static string? Find(string sheet, string key, int index = -1)
    {
        if (!sheets.TryGetValue(sheet, out var terms) && !sheets.TryGetValue("", out terms))
            return null;
        string name = index < 0 ? key : $"{key}_{index}";
        return (forDevices.TryGetValue((terms, name, Device), out var texts) || terms.TryGetValue(name, out texts)) && texts[language] != "" ? texts[language] : null;
    }

    internal static void AddSheet(string file, string contents)
    {
        var table = new TextTable(file, contents);
        int key = table.PlaceOf(KeyColumn);
        int[] places = [.. Languages.Select(table.PlaceOf)];
        if (table.Columns.FirstOrDefault(column => column is not (KeyColumn or NoteColumn) && !Languages.Contains(column)) is { } stranger)
            throw table.Fault(1, $"\"{stranger}\" is no language.");

        string name = Path.GetFileName(file).Split('.')[0];
        if (name == SheetWithoutCategory)
            name = "";
        if (!sheets.TryGetValue(name, out var terms))
            terms = sheets[name] = [];
        foreach (var row in table.Rows)
        {
            string term = row.Cells[key];
            string[] texts = [.. places.Select(place => row.Cells[place])];
            if (!terms.TryAdd(term, texts))
                throw table.Fault(row.Line, $"The key \"{term}\" stands here for the second time.");
            if (term.Split('@') is [var usual, var device])
                forDevices[(terms, usual, Enum.Parse<InputDevice>(device))] = texts;
        }
    }
}
