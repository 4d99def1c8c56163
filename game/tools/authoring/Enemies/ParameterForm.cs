namespace Tessaron.CreateEnemy;

using System.Globalization;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;

/// <summary>The parameters of a move or an attack for an inspector. Which there are hangs on the values of those before.</summary>
static class ParameterForm
{
    /// <summary>Behind their names stand whom an attack calls, how many at once, and how many may live.</summary>
    const string Calls = "Calls";

    public static IEnumerable<InspectedValue> Of<TRecord>(IParameterKind<TRecord> kind) where TRecord : ParameterRecord, new()
    {
        var (now, items) = Read(kind);
        foreach (var parameter in now)
            yield return new(
                parameter.Name, parameter.Type, () => ToValue(parameter, Find(kind, parameter.Name)),
                value => Set(kind, parameter.Name, Convert.ToSingle(value, CultureInfo.InvariantCulture)));
        if (kind is Increase)
            yield return new(Calls, typeof(string), () => string.Join(' ', Read(kind).Items.Skip(now.Count)), value => SetCalls(kind, (string)value!));
    }

    /// <param name="Parameters">With the values that they have now.</param>
    static (List<Parameter> Parameters, List<float> Items) Read<TRecord>(IParameterKind<TRecord> kind) where TRecord : ParameterRecord, new()
    {
        var parameters = new List<Parameter>();
        var record = new TRecord { Wanted = parameters.Add };
        kind.SetStatus(record, isOutput: true);
        return (parameters, record.CommonItems);
    }

    static float Find<TRecord>(IParameterKind<TRecord> kind, string name) where TRecord : ParameterRecord, new() =>
        Read(kind).Parameters.Find(parameter => parameter.Name == name).Usual;

    static object ToValue(Parameter parameter, float number) =>
        parameter.Type.IsEnum ? Enum.ToObject(parameter.Type, (int)number) : Convert.ChangeType(number, parameter.Type, CultureInfo.InvariantCulture);

    /// <summary>Parameters that come with the new value keep what they had before.</summary>
    static void Set<TRecord>(IParameterKind<TRecord> kind, string name, float number) where TRecord : ParameterRecord, new()
    {
        var (before, items) = Read(kind);
        var record = Whole(kind);
        record.CommonItems.Clear();
        record.Wanted = parameter => record.SetItem(
            parameter.Name == name ? number
            : before.Find(known => known.Name == parameter.Name) is { Name: not null } known ? known.Usual
            : parameter.Usual);
        // Whom an attack calls stands behind all parameters.
        kind.SetStatus(record, isOutput: false);
        if (kind is Increase)
            SetCalls(kind, string.Join(' ', items.Skip(before.Count)));
    }

    static void SetCalls<TRecord>(IParameterKind<TRecord> kind, string text) where TRecord : ParameterRecord, new()
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length % 3 != 0)
            throw new FormatException();
        float[] calls = Array.ConvertAll(words, word => (float)int.Parse(word, CultureInfo.InvariantCulture));
        var record = Whole(kind);
        int count = Read(kind).Parameters.Count;
        record.CommonItems.RemoveRange(count, record.CommonItems.Count - count);
        record.CommonItems.AddRange(calls);
        kind.SetStatus(record, isOutput: false);
    }

    /// <summary>With all that it has beside its parameters.</summary>
    static TRecord Whole<TRecord>(IParameterKind<TRecord> kind) where TRecord : ParameterRecord, new()
    {
        var record = new TRecord();
        kind.SetStatus(record, isOutput: true);
        return record;
    }
}
