namespace Tessaron.Engine;

/// <summary>Loads tiles by their pictures. All of one folder share a sheet, so that whole maps are drawn at once.</summary>
static class TileSheets
{
    const int UsualPixels = 64;

    static readonly Dictionary<string, Task<TileSheet>> sheets = [];

    /// <summary>A tile that is solid all over.</summary>
    public static async Task<Tile> Load(string picture)
    {
        string folder = Path.GetDirectoryName(picture)!, name = Path.GetFileNameWithoutExtension(picture);
        if (!sheets.TryGetValue(folder, out var sheet))
            sheets[folder] = sheet = LoadSheet(folder);
        return (await sheet)[name];
    }

    /// <summary>The next tiles get new sheets; tiles that are in use keep theirs.</summary>
    public static void Forget() => sheets.Clear();

    static async Task<TileSheet> LoadSheet(string folder)
    {
        // Eighths of a cell are whole pixels, so that no edge inside a picture looks blurred.
        int pixels = (int)MathF.Ceiling(UsualPixels / 8f * MathF.Max(1, Canvas.PixelsPerUnit)) * 8;
        return new(await Background.Run(() => Directory.EnumerateFiles(folder, "*.svg")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => TileSheet.Prepare(Picture.Load(file), pixels))));
    }
}
