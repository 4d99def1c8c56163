namespace Tessaron.Data;

using System.Collections;
using System.Reflection;

/// <summary>A column of a readable table.</summary>
/// <remarks>
/// The head of a column names a field of the record and, where the field holds records, their members: below
/// "ItemList (Type Id Quantity)" stand cells like "Gem 0 50; Weapon 1011 1". A list within a list stands in parentheses.
/// </remarks>
sealed class TableColumn(TableField target, IReadOnlyList<TableColumn> members)
{
    readonly ParametersAttribute? parameters = target.Field.GetCustomAttribute<ParametersAttribute>();

    public string Name => target.Name;

    /// <summary>Whether the rest of a row must be there before this cell can be read.</summary>
    public bool IsLast => parameters != null;

    bool IsList => target.ElementType != null;

    /// <exception cref="FormatException">The record has no such field.</exception>
    public static TableColumn Find(Type record, string head)
    {
        var words = new CellWords(head);
        var column = Find(record, words);
        words.End();
        return column;
    }

    /// <exception cref="FormatException">The cell doesn't hold what the column is for.</exception>
    public void Read(object record, string cell)
    {
        if (target.Type == typeof(string))
        {
            target.Set(record, cell);
            return;
        }
        if (parameters != null)
        {
            target.Set(record, ContentTables.ParameterNames.Read(parameters.KindOf(record), cell));
            return;
        }
        var words = new CellWords(cell);
        if (words.AreOver)
            return;
        target.Set(record, ReadValue(words));
        words.End();
    }

    static TableColumn Find(Type record, CellWords words)
    {
        string name = words.Take();
        var fields = TableField.AllOf(record);
        int place = fields.FindIndex(field => field.Name == name);
        if (place < 0)
            throw new FormatException($"There is no \"{name}\". There are {string.Join(", ", fields.Select(field => field.Name))}.");
        var members = new List<TableColumn>();
        if (fields[place].InnerRecord is { } inner)
        {
            words.Take("(");
            while (!words.NextIs(")"))
                members.Add(Find(inner, words));
            words.Take(")");
        }
        return new(fields[place], members);
    }

    object ReadValue(CellWords words)
    {
        if (!IsList)
            return ReadOne(target.Type, words);
        var list = (IList)Activator.CreateInstance(target.Type)!;
        while (!words.AreOver && !words.NextIs(")"))
        {
            if (list.Count > 0 && members.Count > 0)
                words.Take(";");
            list.Add(ReadOne(target.ElementType!, words));
        }
        return list;
    }

    object ReadOne(Type type, CellWords words)
    {
        if (members.Count == 0)
            return CellValue.Read(target.Field, type, words.Take());
        object record = Activator.CreateInstance(type)!;
        foreach (var member in members)
            member.ReadInside(record, words);
        return record;
    }

    void ReadInside(object record, CellWords words)
    {
        if (IsList)
            words.Take("(");
        target.Set(record, ReadValue(words));
        if (IsList)
            words.Take(")");
    }
}
