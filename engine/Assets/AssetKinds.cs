namespace Tessaron.Engine;

/// <summary>Decodes each kind of files on the pool. The content's folder tells the kind, or else the ending.</summary>
static class AssetKinds
{
    /// <summary>By the folders whose texts the game translates.</summary>
    public static Dictionary<string, Func<string, string>> Translations { get; } = [];

    /// <param name="file">Below the content folder.</param>
    /// <param name="size">Of a figure, how large it is shown at most.</param>
    public static Task<object?> Load(string file, float size)
    {
        string path = Content.PathOf(file), name = Path.GetFileNameWithoutExtension(file), folder = file.Split('/', '\\')[0];
        if (Translations.TryGetValue(folder, out var translate))
            return As(Background.Run(() => translate(path)));
        return folder switch
        {
            "figures" => As(FigureKit.Load(name, size)),
            "sound" => As(Audio.Load(name)),
            "tiles" => As(TileSheets.Load(path)),
            "templates" => LoadTemplate(Path.ChangeExtension(Path.GetRelativePath("templates", file), null)),
            _ when PictureFile.Knows(path) => LoadPicture(path),
            _ => As(Background.Run(() => File.ReadAllText(path))),
        };
    }

    static async Task<object?> LoadPicture(string path)
    {
        float pixelsPerUnit = Canvas.PixelsPerUnit;
        return (await Background.Run(() => PictureFile.Read(path, pixelsPerUnit))).CreateTexture();
    }

    /// <summary>An object to be copied.</summary>
    static async Task<object?> LoadTemplate(string name) => (await Background.Run(() => Template.Find(name))).Prototype;

    static async Task<object?> As<T>(Task<T> load) => await load;
}
