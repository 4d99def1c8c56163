namespace Tessaron.Data;

using System.Reflection;
using Tessaron.Data.Network;

/// <summary>What a column fills: a field of a record, or one language of a text.</summary>
/// <param name="Field">Says what the column is for.</param>
/// <param name="Way">Leads from the record to the value, through what stands between them.</param>
readonly record struct TableField(string Name, FieldInfo Field, IReadOnlyList<FieldInfo> Way)
{
    static readonly FieldInfo[] languages = typeof(LocalText).GetFields();

    public Type Type => Way[^1].FieldType;

    /// <summary>What a list holds; null for anything else.</summary>
    public Type? ElementType => Type.IsGenericType ? Type.GetGenericArguments()[0] : null;

    /// <summary>The record that the field or its list holds, if it holds any.</summary>
    public Type? InnerRecord => (ElementType ?? Type) is { IsClass: true } type && type != typeof(string) ? type : null;

    public static List<TableField> AllOf(Type record) =>
        [.. record.GetFields().OrderBy(field => field.DeclaringType == typeof(MasterDataBase)).SelectMany(Spread)];

    public object Get(object record) => Way.Aggregate(record, (at, field) => field.GetValue(at)!);

    public void Set(object record, object value) =>
        Way[^1].SetValue(Way.SkipLast(1).Aggregate(record, (at, field) => field.GetValue(at)!), value);

    static IEnumerable<TableField> Spread(FieldInfo field)
    {
        if (field.FieldType == typeof(LocalText))
            return languages.Select(language => new TableField(field.Name + language.Name, field, [field, language]));
        if (field.FieldType == typeof(LocalizeText))
            return languages.Select(language => new TableField(field.Name + language.Name, field, [field, typeof(LocalizeText).GetField(nameof(LocalizeText.NowText))!, language]));
        if (field.IsDefined(typeof(ColumnsAttribute)))
            return AllOf(field.FieldType).Select(inner => inner with { Way = [field, .. inner.Way] });
        return [new(field.Name, field, [field])];
    }
}
