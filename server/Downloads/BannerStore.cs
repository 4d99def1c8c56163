namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>Turns the drawings under content/banners into pictures for the game.</summary>
sealed class BannerStore
{
    /// <summary>Large windows show more than one pixel for each unit of the canvas.</summary>
    const int PixelsPerUnit = 2;

    readonly Dictionary<string, (DateTime Time, byte[] Picture)> ready = [];

    /// <param name="name">With its group, as in "gacha/weapons".</param>
    public byte[]? Find(string name)
    {
        string path = Content.PathOf($"banners/{name}.svg");
        if (!File.Exists(path))
            return null;
        var time = File.GetLastWriteTimeUtc(path);
        lock (ready)
        {
            if (ready.TryGetValue(path, out var known) && known.Time == time)
                return known.Picture;
            byte[] picture = Picture.Load(path).Rasterise(PixelsPerUnit, border: 0).EncodePng();
            ready[path] = (time, picture);
            return picture;
        }
    }
}
