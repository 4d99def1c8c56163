namespace Tessaron.Battle.Enemy;

using Tessaron.Data;

/// <summary>What a kind of move or attack reads next from its record.</summary>
/// <param name="Usual">What it is where nobody says otherwise.</param>
public readonly record struct Parameter(string Name, Type Type, float Usual)
{
    /// <exception cref="FormatException">The text is no such value.</exception>
    public float Parse(string text) => Convert.ToSingle(CellValue.Read(Type, text));

    public string ToText(float number) => CellValue.Write(Type.IsEnum ? Enum.ToObject(Type, (int)number) : Convert.ChangeType(number, Type));
}
