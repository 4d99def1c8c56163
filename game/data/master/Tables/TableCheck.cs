/*
 * Checks the content in three passes that the constructor runs in order: it reads the tables,
 * notes the ids by row type, then follows the fields of each row. The ids must be complete before
 * the first check, because a row may refer to one that is read later. Faults are gathered as texts
 * instead of thrown, so one run reports many.
 */
namespace Tessaron.Data;

using System.Collections;
using System.Reflection;
using Tessaron.Engine;

/// <summary>Reads all tables of the content and looks for ids that no row has and names that no picture has.</summary>
public sealed class TableCheck
{
    readonly List<string> faults = [];
    readonly List<TableRecord> records = [];
    readonly Dictionary<Type, HashSet<int>> ids = [];

    TableCheck()
    {
        // A table that can't be read becomes one fault and the others are still read. References
        // to its rows may then be reported, too.
        foreach (string fileName in ContentTables.FileNames)
            try
            {
                records.AddRange(ContentTables.Read(fileName));
            }
            catch (FormatException fault)
            {
                faults.Add(fault.Message);
            }
        foreach (var record in records)
            Register(record);
        foreach (var record in records)
            Check(record, record.Value);
    }

    /// <summary>What is wrong, each with file and line.</summary>
    public static IReadOnlyList<string> FindFaults() => new TableCheck().faults;

    void Register(TableRecord record)
    {
        var type = record.Value.GetType();
        if (!ids.TryGetValue(type, out var known))
            ids.Add(type, known = []);
        // The id may be a field or a property; a row without one is still checked, but can't be
        // referred to.
        object? id = type.GetField("Id")?.GetValue(record.Value) ?? type.GetProperty("Id")?.GetValue(record.Value);
        if (id != null)
            known.Add(Convert.ToInt32(id));
    }

    /// <summary>
    /// The first case that fits a field wins. For a list of ids such as 3, 0, 8, only 3 and 8 are
    /// looked up. Nested values keep the place of their row, so that a fault names its line.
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
        // Only types of this assembly are entered, which ends the descent at numbers, strings and
        // the like.
        if (value.GetType().Assembly == GetType().Assembly && value is not (Enum or LocalText))
            Check(place, value);
    }

    void CheckAssets(TableRecord place, FieldInfo field, IEnumerable<string> keys)
    {
        foreach (string key in keys)
            if (!Assets.Exists(key))
                faults.Add(place.Table.Fault(place.Row.Line, $"{field.Name}: there is no asset {key}.").Message);
    }

    /// <summary>0 is none.</summary>
    void CheckId(TableRecord place, FieldInfo field, Type row, int id)
    {
        if (id != 0 && !ids.GetValueOrDefault(row, []).Contains(id))
            faults.Add(place.Table.Fault(place.Row.Line, $"{field.Name}: there is no {row.Name} {id}.").Message);
    }
}
