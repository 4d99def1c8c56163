namespace Tessaron.Engine;

/// <summary>Finds figures by the names of their pictures. What one screen needs can be read on worker threads.</summary>
public static class FigureKit
{
    /// <summary>From this size on lines get no fatter, and turned edges are smooth without finer pixels.</summary>
    const float LargeSize = 1.7f;

    static readonly WeakCache<(string, float, Dye?), FigureData> figures = new();

    /// <summary>Read at the first request, on whatever thread that is, and kept as long as anybody shows it; nothing, with a line in the log, when there is no such figure.</summary>
    /// <param name="size">How large it is shown at most; 1 is its size in battle.</param>
    /// <param name="dye">Other colours for it.</param>
    public static FigureData Find(string name, float size = 1, Dye? dye = null)
    {
        if (figures.Find((name, size, dye)) is { } data)
            return data;
        try
        {
            data = Read(name, size, Canvas.PixelsPerUnit, dye);
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            Log.Error(exception.Message);
            data = FigureData.Empty;
        }
        figures.Add((name, size, dye), data);
        return data;
    }

    /// <summary>By the name that tables give it; null when they know no such figure.</summary>
    public static FigureData? FindAsset(string name) => FindName(name) is { } own ? Find(own) : null;

    /// <summary>The name of its picture, by the one that tables give it.</summary>
    public static string? FindName(string asset) =>
        Assets.FindFile(asset) is { } file && Path.GetFileNameWithoutExtension(file) is var name && file == FileOf(name) ? name : null;

    /// <summary>Reads a figure on the pool, so that <see cref="Find"/> has it at once.</summary>
    /// <exception cref="FormatException">Names file and line of a fault.</exception>
    public static async Task<FigureData> Load(string name, float size = 1, Dye? dye = null)
    {
        float pixelsPerUnit = Canvas.PixelsPerUnit;
        var data = await Background.Run(() => Read(name, size, pixelsPerUnit, dye));
        figures.Add((name, size, dye), data);
        return data;
    }

    /// <summary>Reads a figure afresh; may run on any thread.</summary>
    /// <param name="pixelsPerUnit">Of the window, for each unit of the canvas.</param>
    /// <exception cref="FormatException">Names file and line of a fault.</exception>
    public static FigureData Read(string name, float size = 1, float pixelsPerUnit = 1, Dye? dye = null)
    {
        var picture = Picture.Load(Content.PathOf(FileOf(name)), MathF.Min(1, LargeSize / size), dye);
        var motions = ReadMotions(picture.Id);
        foreach (var (motion, own) in ReadMotions(name))
            motions[motion] = own;
        float density = size < LargeSize ? 2 : 1;
        return FigureData.Create(picture, motions.Values, size * pixelsPerUnit * density);
    }

    /// <summary>Below the content folder.</summary>
    internal static string FileOf(string name) => Path.Combine("figures", name + ".svg");

    /// <summary>Those of a body plan, or a figure's own ones.</summary>
    static Dictionary<string, Motion> ReadMotions(string? name)
    {
        string file = Content.PathOf($"motions/{name}.json");
        return File.Exists(file) ? MotionReader.Read(File.ReadAllBytes(file), file) : [];
    }
}
