/*
 * Checks the content tables in one pass that the constructor runs from start to end, so FindFaults
 * only has to build an instance and take its list. First it reads the tables into records, then it
 * registers their ids, and last it walks through the fields of each record. Registering must be
 * over before the walk begins, since a row may name a row of a table that was read later. All
 * steps add to the same list of faults.
 */
namespace Tessaron.Data;

using System.Collections;
using System.Reflection;
using Tessaron.Engine;

/// <summary>Reads all tables of the content and looks for ids that no row has and names that no picture has.</summary>
public sealed class TableCheck
{
    /// <summary>Where an id must lead to one row. Worlds have a row for each difficulty.</summary>
    static readonly HashSet<Type> referenced =
        [typeof(WeaponData), typeof(CharacterData), typeof(ItemData), .. typeof(MasterDataBase).Assembly.GetTypes()
            .SelectMany(type => type.GetFields())
            .Select(field => field.GetCustomAttribute<RowOfAttribute>()?.Row)
            .OfType<Type>()];

    /// <summary>Rows of tables that can't be read. Whoever names one of them isn't wrong.</summary>
    readonly HashSet<Type> unread = [];

    readonly List<string> faults = [];
    readonly List<TableRecord> records = [];
    readonly HashSet<(Type Row, int Id)> ids = [];
    /// <summary>
    /// Tells duplicates apart by difficulty, which ids leaves out: id 3 at difficulties 1 and 2
    /// makes two entries here but one in ids.
    /// </summary>
    readonly HashSet<(Type Row, int Id, int Difficulty)> rows = [];

    TableCheck(IEnumerable<(string Path, Type Row)> further)
    {
        foreach (string fileName in ContentTables.FileNames)
            Read(() => ContentTables.RecordTypeOf(fileName), ContentTables.PathOf(fileName));
        foreach (var (path, row) in further)
            Read(() => row, path);
        foreach (var record in records)
            Register(record);
        foreach (var record in records)
            Check(record, record.Value);
    }

    /// <summary>What is wrong, each with file and line.</summary>
    /// <param name="further">Tables that the game doesn't download, with the records of their rows.</param>
    public static IReadOnlyList<string> FindFaults(params IEnumerable<(string Path, Type Row)> further) => new TableCheck(further).faults;

    /// <summary>
    /// The type comes from a function so that a FormatException from looking it up is caught here
    /// too. In that case row is still null and no type can be marked as unread.
    /// </summary>
    void Read(Func<Type> findRow, string path)
    {
        Type? row = null;
        try
        {
            row = findRow();
            // Faults heard through the callback don't stop the reading; a thrown one gives up the
            // whole table.
            records.AddRange(ContentTables.Read(row, path, fault => faults.Add(fault.Message)));
        }
        catch (FormatException fault)
        {
            faults.Add(fault.Message);
            if (row != null)
                unread.Add(row);
        }
    }

    void Register(TableRecord record)
    {
        var type = record.Value.GetType();
        // A record without an int Id can't be looked up, so it is passed over.
        if (NumberOf(record, "Id") is not { } id)
            return;
        ids.Add((type, id));
        // Only types in referenced are tested for duplicates. Without a DifficultyLevel the key
        // ends in 0, so a second row with the same id is reported.
        if (referenced.Contains(type) && !rows.Add((type, id, NumberOf(record, "DifficultyLevel") ?? 0)))
            Report(record, $"There is another {type.Name} {id}.");
    }

    /// <summary>
    /// Tries a field first, then a property; null if there is neither or the value is no int.
    /// </summary>
    static int? NumberOf(TableRecord record, string name) =>
        (record.Value.GetType().GetField(name)?.GetValue(record.Value) ?? record.Value.GetType().GetProperty(name)?.GetValue(record.Value)) as int?;

    void Report(TableRecord record, string fault) => faults.Add(record.Table.Fault(record.Row.Line, fault).Message);

    /// <summary>
    /// Place stays the outermost record through all nesting, because only that one knows its file
    /// and line.
    /// </summary>
    void Check(TableRecord place, object value)
    {
        foreach (var field in value.GetType().GetFields())
        {
            object content = field.GetValue(value)!;
            if (field.GetCustomAttribute<RowOfAttribute>() is { } other)
                foreach (int id in content as List<int> ?? [(int)content])
                    CheckId(place, field, other.Row, id);
            else if (field.GetCustomAttribute<RowByTypeAttribute>()?.RowIn(value) is { } row)
                CheckId(place, field, row, (int)content);
            else if (field.GetCustomAttribute<AssetAttribute>() is { } asset)
                CheckAssets(place, field, asset.KeysOf((string)content));
            else if (content is IList list)
                foreach (object? element in list)
                    CheckInside(place, element!);
            else
                CheckInside(place, content);
        }
    }

    void CheckInside(TableRecord place, object value)
    {
        // Numbers, enumerations and texts end the descent; other classes are walked field by
        // field, so records must not contain themselves.
        if (value.GetType() is { IsClass: true } type && type != typeof(string) && type != typeof(LocalText))
            Check(place, value);
    }

    void CheckAssets(TableRecord place, FieldInfo field, IEnumerable<string> keys)
    {
        foreach (string key in keys)
            if (!Assets.Exists(key))
                Report(place, $"{field.Name}: there is no asset {key}: no file is called so, and no row of an assets.csv.");
    }

    /// <summary>0 is none.</summary>
    void CheckId(TableRecord place, FieldInfo field, Type row, int id)
    {
        // An id into an unread table can't be judged, and reporting it would bury the real fault
        // under one for each row that names it.
        if (id != 0 && !ids.Contains((row, id)) && !unread.Contains(row))
            Report(place, $"{field.Name}: there is no {row.Name} {id}.");
    }
}
