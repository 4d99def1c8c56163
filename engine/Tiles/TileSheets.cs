namespace Tessaron.Engine;

/// <summary>
/// Loads tiles by their pictures. All of one folder share a sheet, so that whole maps are drawn at once. Only those in folders called
/// "landmarks" have one each: they are as large as the screen, and a map shows one or two of them.
/// </summary>
static class TileSheets
{
    const int UsualPixels = 64;

    /// <summary>Eighths of a cell are whole pixels, so that no edge inside a picture looks blurred.</summary>
    const int Parts = 8;

    const string Landmarks = "landmarks";

    static readonly Dictionary<string, Task<TileSheet>> sheets = [];

    /// <summary>A tile that is solid all over.</summary>
    public static async Task<Tile> Load(string picture)
    {
        string folder = Path.GetDirectoryName(picture)!;
        // Hardly two floors of a climb have the same ones, so they go with their floor.
        if (Path.GetFileName(folder) == Landmarks)
            return Find(await LoadSheet(() => [picture]));
        if (!sheets.TryGetValue(folder, out var sheet))
            sheets[folder] = sheet = LoadSheet(() => Directory.EnumerateFiles(folder, "*.svg"));
        return Find(await sheet);

        Tile Find(TileSheet from) => from[Path.GetFileNameWithoutExtension(picture)];
    }

    /// <summary>The next tiles get new sheets; tiles that are in use keep theirs.</summary>
    public static void Forget() => sheets.Clear();

    static async Task<TileSheet> LoadSheet(Func<IEnumerable<string>> findPictures)
    {
        int wanted = (int)MathF.Ceiling(UsualPixels / (float)Parts * MathF.Max(1, Canvas.PixelsPerUnit)) * Parts;
        return new(await Background.Run(() =>
        {
            var pictures = findPictures().ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => Picture.Load(file));
            int pixels = TileSheet.FitPixels(pictures.Values, wanted, step: Parts);
            return pictures.ToDictionary(picture => picture.Key, picture => TileSheet.Prepare(picture.Value, pixels));
        }));
    }
}
