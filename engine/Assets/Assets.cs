namespace Tessaron.Engine;

using System.Globalization;

/// <summary>
/// Pictures, figures, sounds, texts, tiles and templates by key. An asset lives as long as somebody holds it:
/// to release it means to let go of it.
/// </summary>
public static class Assets
{
    const char SizeSign = '@';

    static readonly WeakCache<(string File, float Size), object> loaded = new();
    static readonly Dictionary<(string File, float Size), Task<object?>> loading = [];
    static AssetKeys? keys;

    /// <summary>
    /// Gives a <see cref="Texture"/>, <see cref="FigureData"/>, <see cref="SoundClip"/>, <see cref="Tile"/>, text or template object
    /// in a later frame; null, with a line in the log, if the key leads to none.
    /// </summary>
    public static Task<object?> Load(string key)
    {
        var (plainKey, size) = ReadSize(key);
        if (FindFile(plainKey) is not { } file)
        {
            Log.Slip($"There is no asset \"{key}\".");
            return Background.Run(() => (object?)null);
        }
        if (loading.TryGetValue((file, size), out var other))
            return other;
        // One that is still there takes its frame, too: whether it is depends on the garbage collector.
        if (loaded.Find((file, size)) is { } known)
            return Background.Run(() => (object?)known);
        var load = LoadFile(file, size);
        if (load.IsCompleted)
            return Background.Run(() => load.Result);
        return loading[(file, size)] = load;
    }

    /// <summary>The key of a figure that is shown so large at most; 1 is its size in battle.</summary>
    public static string KeyAtSize(string key, float size) => size == 1 ? key : string.Create(CultureInfo.InvariantCulture, $"{key}{SizeSign}{size}");

    /// <summary>From now on the texts of a folder of the content are loaded as what the game makes of them.</summary>
    /// <param name="translate">Gets the path of a file; called on the pool.</param>
    public static void Translate(string folder, Func<string, string> translate) => AssetKinds.Translations[folder] = translate;

    /// <summary>Whether a key leads to a file.</summary>
    public static bool Exists(string key) => FindFile(key) != null;

    /// <summary>Its file has changed, or another one came in its place: the next request reads it anew.</summary>
    public static void Forget(string key)
    {
        keys?.LookAnew();
        if (FindFile(key) is { } file)
            loaded.Remove((file, 1));
    }

    /// <summary>The names in the content's tables that begin so.</summary>
    public static IEnumerable<string> FindNames(string beginning)
    {
        // The tables are read with the first question.
        FindFile(beginning);
        return keys?.Names.Where(name => name.StartsWith(beginning, StringComparison.Ordinal)) ?? [];
    }

    /// <summary>Gives back the memory of everything that nobody holds, beside the running game. It keeps the machine busy, so it belongs to changes of scenes.</summary>
    /// <param name="isAtOnce">Halts the game for some hundredths of a second, so that nothing of it is left for what comes next.</param>
    public static void ReleaseUnused(bool isAtOnce = false)
    {
        TileSheets.Forget();
        CanvasAtlas.Current.ReleaseUnused();
        ReleaseWaste(isAtOnce);
    }

    /// <summary>Gives back only what the making of assets has left, such as sounds before they were mixed: that is more than the assets themselves.</summary>
    /// <inheritdoc cref="ReleaseUnused"/>
    public static void ReleaseWaste(bool isAtOnce = false)
    {
        if (isAtOnce)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            GC.WaitForPendingFinalizers();
        }
        else
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        // By then the device has got back the textures that nobody holds.
        MainThread.Post(NativeHeap.GiveBack);
    }

    internal static void Reset()
    {
        keys = null;
        loaded.Clear();
        loading.Clear();
    }

    /// <summary>The file below the content folder to which a key leads.</summary>
    internal static string? FindFile(string key) => Ask(known => known.Find(key));

    /// <summary>The name by which tables and code ask for a file below the content folder.</summary>
    internal static string NameOf(string file) => Ask(known => known.NameOf(file)) ?? Path.GetFileNameWithoutExtension(file);

    static string? Ask(Func<AssetKeys, string?> question)
    {
        try
        {
            if (keys?.Folder != Content.Folder)
                keys = new(Content.Folder);
            return question(keys);
        }
        catch (TableException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    static (string Key, float Size) ReadSize(string key) =>
        key.LastIndexOf(SizeSign) is >= 0 and var at && float.TryParse(key.AsSpan(at + 1), CultureInfo.InvariantCulture, out float size) ? (key[..at], size) : (key, 1);

    static async Task<object?> LoadFile(string file, float size)
    {
        try
        {
            var asset = await AssetKinds.Load(file, size);
            if (asset != null)
                loaded.Add((file, size), asset);
            return asset;
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            return null;
        }
        finally
        {
            loading.Remove((file, size));
        }
    }
}
