namespace Tessaron.Engine;

using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.Json;

/// <summary>The pictures from which all screens are made, by the names of their files.</summary>
public static class PieceKit
{
    const string Folder = "ui", Cuts = $"{Folder}/slices.json";

    /// <summary>Looks of a piece that share its cuts.</summary>
    static readonly string[] looks = ["-pressed", "-disabled"];

    static readonly ConcurrentDictionary<string, Piece?> pieces = [];
    static readonly ConditionalWeakTable<Picture, Piece> ofPictures = [];
    static Dictionary<string, float[]>? cuts;

    /// <summary>Null, with a line in the log, when there is none of this name. Other pictures are named with their folder, as in "weapons/sword". Any thread may ask.</summary>
    public static Piece? Find(string name) => pieces.GetOrAdd(name, Read);

    /// <summary>A picture of the kit keeps its cuts wherever it is shown.</summary>
    public static Piece Of(Picture picture) => ofPictures.GetValue(picture, static picture =>
    {
        var (x, y) = Path.GetFileName(Path.GetDirectoryName(picture.Name)) == Folder ? CutsOf(Path.GetFileNameWithoutExtension(picture.Name)) : default;
        return new(picture, x, y);
    });

    static Piece? Read(string name)
    {
        try
        {
            var (x, y) = CutsOf(name);
            return new(Picture.Load(FileOf(name)), x, y);
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            Log.Error($"The piece \"{name}\" can't be shown: {exception.Message}");
            return null;
        }
    }

    static string FileOf(string name) => Content.PathOf((name.Contains('/') ? name : $"{Folder}/{name}") + ".svg");

    static (float X, float Y) CutsOf(string name)
    {
        cuts ??= JsonSerializer.Deserialize<Dictionary<string, float[]>>(File.ReadAllText(Content.PathOf(Cuts)))!;
        foreach (string look in looks)
            if (name.EndsWith(look))
                name = name[..^look.Length];
        return cuts.TryGetValue(name, out float[]? cut) ? (cut[0], cut[1]) : default;
    }
}
