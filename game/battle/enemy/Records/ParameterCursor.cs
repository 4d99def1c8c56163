namespace Tessaron.Battle.Enemy;

/// <summary>Goes through the numbers of a record, one for each parameter that a kind has.</summary>
/// <param name="isOutput">Writes the parameters into the record, which must be empty; otherwise reads them.</param>
public sealed class ParameterCursor(ParameterRecord record, bool isOutput)
{
    int index;

    public void Next(ref float value) => record.Item(index++, ref value, isOutput);
    public void Next(ref int value) => record.Item(index++, ref value, isOutput);
    public void Next(ref bool value) => record.Item(index++, ref value, isOutput);
    public void Next<T>(ref T value) where T : struct, Enum => record.Item(index++, ref value, isOutput);
}
