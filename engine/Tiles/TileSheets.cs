namespace Tessaron.Engine;

/// <summary>
/// Loads tiles by their pictures. All of one folder share a sheet, so that whole maps are drawn at once. Only those in folders called
/// "landmarks" have one each: they are as large as the screen, and a map shows one or two of them.
/// </summary>
static class TileSheets
{
    const int UsualPixels = 64;
    const string Landmarks = "landmarks";

    static readonly Dictionary<string, Task<TileSheet>> sheets = [];

    /// <summary>A tile that is solid all over.</summary>
    public static async Task<Tile> Load(string picture)
    {
        string folder = Path.GetDirectoryName(picture)!;
        bool isLandmark = Path.GetFileName(folder) == Landmarks;
        string key = isLandmark ? picture : folder;
        if (!sheets.TryGetValue(key, out var sheet))
            sheets[key] = sheet = LoadSheet(() => isLandmark ? [picture] : Directory.EnumerateFiles(folder, "*.svg"));
        return (await sheet)[Path.GetFileNameWithoutExtension(picture)];
    }

    /// <summary>The next tiles get new sheets; tiles that are in use keep theirs.</summary>
    public static void Forget() => sheets.Clear();

    static async Task<TileSheet> LoadSheet(Func<IEnumerable<string>> findPictures)
    {
        // Eighths of a cell are whole pixels, so that no edge inside a picture looks blurred.
        int pixels = (int)MathF.Ceiling(UsualPixels / 8f * MathF.Max(1, Canvas.PixelsPerUnit)) * 8;
        return new(await Background.Run(() => findPictures()
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => TileSheet.Prepare(Picture.Load(file), pixels))));
    }
}
