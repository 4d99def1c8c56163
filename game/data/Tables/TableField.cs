namespace Tessaron.Data;

using System.Reflection;

/// <summary>What a column fills: a field of a record, or one language of a text.</summary>
readonly record struct TableField(FieldInfo Field, FieldInfo? Language = null)
{
    public string Name => Field.Name + Language?.Name;

    public Type Type => (Language ?? Field).FieldType;

    /// <summary>What a list holds; null for anything else.</summary>
    public Type? ElementType => Type.IsGenericType ? Type.GetGenericArguments()[0] : null;

    /// <summary>The record that the field or its list holds, if it holds any.</summary>
    public Type? InnerRecord => (ElementType ?? Type) is { IsClass: true } type && type != typeof(string) ? type : null;

    public static List<TableField> AllOf(Type record) =>
        [.. record.GetFields()
            .OrderBy(field => field.DeclaringType == typeof(MasterDataBase))
            .SelectMany(field => field.FieldType == typeof(LocalText)
                ? typeof(LocalText).GetFields().Select(language => new TableField(field, language))
                : [new TableField(field)])];

    public object Get(object record) => Language == null ? Field.GetValue(record)! : Language.GetValue(Field.GetValue(record))!;

    public void Set(object record, object value)
    {
        if (Language == null)
            Field.SetValue(record, value);
        else
            Language.SetValue(Field.GetValue(record), value);
    }
}
