namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Follows the tags "color=#FFD044" and "size=30" in angle brackets, which may stand in each other.</summary>
sealed class TextTags
{
    const float LargestSize = 500;

    readonly Stack<Color> colors = new();
    readonly Stack<float> sizes = new();

    public Color? Color => colors.TryPeek(out var color) ? color : null;

    /// <summary>Null outside all tags.</summary>
    public float? Size => sizes.TryPeek(out float size) ? size : null;

    public void Clear()
    {
        colors.Clear();
        sizes.Clear();
    }

    /// <summary>Obeys a tag at the beginning of the text and tells its length; 0 when what stands there is none.</summary>
    public int Take(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf('>');
        if (end < 0 || text[0] != '<')
            return 0;
        return Obey(text[1..end]) ? end + 1 : 0;
    }

    bool Obey(ReadOnlySpan<char> tag)
    {
        if (tag is "/color")
            return colors.TryPop(out _);
        if (tag is "/size")
            return sizes.TryPop(out _);
        if (tag.StartsWith("color=") && TryColor(tag["color=".Length..], out var color))
        {
            colors.Push(color);
            return true;
        }
        if (tag.StartsWith("size=") && float.TryParse(tag["size=".Length..], NumberStyles.Float, CultureInfo.InvariantCulture, out float size)
            && size is > 0 and <= LargestSize)
        {
            sizes.Push(size);
            return true;
        }
        return false;
    }

    static bool TryColor(ReadOnlySpan<char> name, out Color color)
    {
        Color? known = name switch
        {
            "white" => new(1, 1, 1),
            "yellow" => new(1, 1, 0),
            "red" => new(1, 0, 0),
            "cyan" => new(0, 1, 1),
            "magenta" => new(1, 0, 1),
            _ => null,
        };
        color = known ?? default;
        return known != null || Engine.Color.TryParse(name, out color);
    }
}
