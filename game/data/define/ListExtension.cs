namespace Tessaron.Util;

using System.Diagnostics.CodeAnalysis;
using Tessaron.Engine;

public static class ListExtension
{
    public static bool Empty<T>(this List<T> list) => list.Count == 0;

    public static bool IsNull<T>([NotNullWhen(false)] this List<T>? list) => list == null;

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this List<T>? list) => list == null || list.Count == 0;

    /// <summary>Puts an element on the front, from where <see cref="Pop"/> takes it.</summary>
    public static void Push<T>(this List<T> list, T item) => list.Insert(0, item);

    /// <summary>Takes the first element; the default where there is none.</summary>
    public static T? Pop<T>(this List<T> list) => Take(list, 0);

    /// <summary>Takes the last element; the default where there is none.</summary>
    public static T? PopLast<T>(this List<T> list) => Take(list, list.Count - 1);

    /// <summary>False if the element isn't there.</summary>
    public static bool MoveToLast<T>(this List<T> list, T item)
    {
        if (!list.Remove(item))
            return false;
        list.Add(item);
        return true;
    }

    /// <summary>Brings the list into an order that hangs on the state of the shared generator.</summary>
    public static List<T> Shuffle<T>(this List<T> list)
    {
        // The last place is never drawn. Stored boards were laid out like this.
        for (int i = 0; i < list.Count; i++)
        {
            int other = RandomGenerator.Global.Range(0, list.Count - 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
        return list;
    }

    static T? Take<T>(List<T> list, int place)
    {
        if (list.Count == 0)
            return default;
        var item = list[place];
        list.RemoveAt(place);
        return item;
    }
}
