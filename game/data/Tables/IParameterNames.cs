namespace Tessaron.Data;

/// <summary>
/// Translates what designers write about a row whose numbers mean something else for each kind, such as
/// "speed=34 attackDirection=Player". Called on any thread.
/// </summary>
public interface IParameterNames
{
    /// <param name="kind">A member of the enumeration of such kinds.</param>
    /// <exception cref="FormatException">Says what is wrong with the cell.</exception>
    List<float> Read(Enum kind, string cell);
}
