namespace Tessaron.Engine;

/// <summary>What all figures of one kind share: bones, art, motions, size and mixing times.</summary>
public sealed class FigureData : IAsset, IDisposable
{
    /// <summary>Shows nothing and completes every motion; stands in for a figure that isn't loaded.</summary>
    public static readonly FigureData Empty = new("nothing", new([], []), [], null, []);

    readonly Dictionary<string, BoundMotion> motions;
    readonly Dictionary<string, BoundMotion> missing = [];
    Texture? texture;
    readonly Dictionary<(string From, string To), float> mixes = [];

    FigureData(string name, Skeleton skeleton, FigureSprite[] sprites, PackedImage? art, Dictionary<string, BoundMotion> motions) =>
        (Name, Skeleton, Sprites, Art, this.motions) = (name, skeleton, sprites, art, motions);

    /// <summary>The file that it was drawn in.</summary>
    public string Name { get; }

    /// <summary>How tables call it.</summary>
    public string AssetName => Assets.NameOf(FigureKit.FileOf(Path.GetFileNameWithoutExtension(Name)));

    public Skeleton Skeleton { get; }

    /// <summary>In drawing order.</summary>
    public FigureSprite[] Sprites { get; }

    /// <summary>All its art; null once it lies in its texture.</summary>
    public PackedImage? Art { get; private set; }

    /// <summary>How large all its figures are drawn.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Seconds in which one motion passes into the next, unless the two have a time of their own.</summary>
    public float DefaultMix { get; set; }

    public IReadOnlyCollection<string> MotionNames => motions.Keys;

    /// <param name="motions">By name.</param>
    /// <param name="pixelsPerUnit">How finely its art is drawn.</param>
    /// <exception cref="PictureException">The picture can't be a figure.</exception>
    public static FigureData Create(Picture picture, IEnumerable<Motion> motions, float pixelsPerUnit)
    {
        var (skeleton, sprites, image) = FigureCutter.Cut(picture, pixelsPerUnit);
        return new(picture.Name, skeleton, sprites, new(image), motions.ToDictionary(motion => motion.Name, motion => new BoundMotion(motion, skeleton.Find)));
    }

    public void SetMix(string from, string to, float seconds) => mixes[(from, to)] = seconds;

    public float GetMix(string from, string to) => mixes.TryGetValue((from, to), out float seconds) ? seconds : DefaultMix;

    /// <summary>Seconds of a motion; null when there is none of this name.</summary>
    public float? GetLength(string motion) => motions.TryGetValue(motion, out var found) ? found.Motion.Seconds : null;

    public void Dispose() => texture?.Dispose();

    /// <summary>One for all figures of the kind; null when there is nothing to show.</summary>
    internal Texture? GetTexture()
    {
        if (Art == null)
            return texture;
        texture = GameLoop.Host.Graphics.CreateTexture(Art);
        Art = null;
        return texture;
    }

    internal BoundMotion GetMotion(string name)
    {
        if (motions.TryGetValue(name, out var motion))
            return motion;
        if (missing.TryGetValue(name, out motion))
            return motion;
        Log.Warning($"{Name} has no motion \"{name}\".");
        return missing[name] = new(Motion.Missing(name), Skeleton.Find);
    }
}
