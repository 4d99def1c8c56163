/*
 * Walks the values depth-first and lays them out as one flat list, each heading directly before
 * what belongs to it. Add calls itself for the fields of a record and the elements of a list, one
 * step deeper each time. A null record or list gets no line, and a folded one keeps only its
 * heading.
 */
namespace Tessaron.Engine;

using System.Collections;

/// <summary>Writes down the lines for an object with all lists and records in it.</summary>
sealed class InspectorLines(IReadOnlySet<string> folded)
{
    public List<InspectorLine> All { get; } = [];

    public void Add(InspectedValue value, string above = "", int depth = 0, Action? remove = null)
    {
        string path = $"{above}/{value.Name}";
        if (value.IsText || value.Run != null)
        {
            All.Add(new(value, path, depth) { Remove = remove });
            return;
        }
        if (value.Value is not { } record)
            return;
        var list = record as IList;
        All.Add(new(value, path, depth) { Remove = remove, Add = list == null ? null : () => list.Add(Make(ElementOf(list))) });
        if (folded.Contains(path))
            return;
        if (list == null)
        {
            foreach (var field in InspectedValue.Of(record))
                Add(field, path, depth + 1);
            return;
        }
        for (int i = 0; i < list.Count; i++)
        {
            // The callbacks run after the loop has moved on, so each needs its own copy of the
            // index. It holds only until the list changes; then the lines must be made anew.
            int place = i;
            Add(new(ValueReader.Write(i), ElementOf(list), () => list[place], next => list[place] = next), path, depth + 1, () => list.RemoveAt(place));
        }
    }

    static Type ElementOf(IList list) => list.GetType().GenericTypeArguments[0];

    static object Make(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;
}
