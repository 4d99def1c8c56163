namespace Tessaron.Util;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Text.RegularExpressions;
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

public static class EnumerableExtensions
{
    /// <summary>Keeps the first element of each key.</summary>
    public static IEnumerable<T> Distinct<T, TKey>(this IEnumerable<T> source, Func<T, TKey> keySelector) where TKey : notnull =>
        source.Distinct(new DelegateComparer<T, TKey>(keySelector));
}

/// <summary>Takes two things for equal when their keys are.</summary>
public sealed class DelegateComparer<T, TKey>(Func<T, TKey> selector) : IEqualityComparer<T> where TKey : notnull
{
    public bool Equals(T? x, T? y) => EqualityComparer<TKey>.Default.Equals(selector(x!), selector(y!));

    public int GetHashCode(T o) => selector(o).GetHashCode();
}

public static class StringExtension
{
    /// <summary>Makes a text of the player fit between the quotes of JSON, with something else for line breaks.</summary>
    public static string ConvertJsonString(this string str, string replaceString) =>
        str.Replace("\r\n", replaceString).Replace("\r", replaceString).Replace("\n", replaceString)
            .Replace(@"\", @"\\").Replace("\"", "\\\"");

    /// <summary>The text that <see cref="ConvertJsonString"/> made fit.</summary>
    public static string RestoreJsonString(this string str) => Regex.Replace(str, @"\\(.)", "$1");

    /// <summary>Cuts a text into pieces of equal length; the last one holds the rest.</summary>
    public static string[] SubstringAtCount(this string str, int count) => [.. str.Chunk(count).Select(piece => new string(piece))];
}

public static class ByteExtension
{
    /// <summary>The picture of a PNG or JPEG file, or null where the bytes are none.</summary>
    public static Sprite? CreateSprite(this byte[] bytes) =>
        PixelImage.Decode(bytes)?.CreateSprite();

    public static Sprite CreateSprite(this PixelImage image) =>
        new(GameLoop.Host.Graphics.CreateTexture(image.Width, image.Height, image.Pixels), new Vector2(0.5f));
}
