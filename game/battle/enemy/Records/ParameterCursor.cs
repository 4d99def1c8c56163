namespace Tessaron.Battle.Enemy;

using System.Runtime.CompilerServices;

/// <summary>
/// Goes through the numbers of a record, one for each parameter that a kind has. Designers write the parameters by the names of
/// the fields that are given here.
/// </summary>
/// <param name="isOutput">Writes the parameters into the record, which must be empty; otherwise reads them.</param>
public sealed class ParameterCursor(ParameterRecord record, bool isOutput)
{
    int index;

    public void Next(ref float value, [CallerArgumentExpression(nameof(value))] string name = "")
    {
        record.Wanted?.Invoke(new(name, typeof(float), value));
        record.Item(index++, ref value, isOutput);
    }

    public void Next(ref int value, [CallerArgumentExpression(nameof(value))] string name = "")
    {
        record.Wanted?.Invoke(new(name, typeof(int), value));
        record.Item(index++, ref value, isOutput);
    }

    public void Next(ref bool value, [CallerArgumentExpression(nameof(value))] string name = "")
    {
        record.Wanted?.Invoke(new(name, typeof(bool), value ? 1 : 0));
        record.Item(index++, ref value, isOutput);
    }

    public void Next<T>(ref T value, [CallerArgumentExpression(nameof(value))] string name = "") where T : struct, Enum
    {
        record.Wanted?.Invoke(new(name, typeof(T), Convert.ToInt32(value)));
        record.Item(index++, ref value, isOutput);
    }
}
