namespace Tessaron.Engine;

using System.Collections.Concurrent;
using System.Numerics;

/// <summary>A picture or a sound. It is decoded with the first scene that shows it, or else when it is first needed, and shared by all templates.</summary>
sealed class TemplateAsset : ITemplateValue
{
    static readonly ConcurrentDictionary<(Type Wanted, string File), TemplateAsset> known = new();

    readonly Lock gate = new();
    readonly Type wanted;
    readonly string file;
    PictureFile? decoded;
    object? asset;

    TemplateAsset(Type wanted, string file) => (this.wanted, this.file) = (wanted, file);

    public static TemplateAsset Find(Type wanted, string file) =>
        known.GetOrAdd((Nullable.GetUnderlyingType(wanted) ?? wanted, file), static key => new(key.Wanted, key.File));

    public static void Forget() => known.Clear();

    public static bool IsFor(Type type) => type == typeof(Sprite) || type == typeof(Texture) || type == typeof(SoundClip);

    /// <summary>Does the long part of the work; may run on any thread.</summary>
    public void Prepare(float pixelsPerUnit)
    {
        lock (gate)
        {
            if (asset != null)
                return;
            if (wanted == typeof(SoundClip))
                asset = Audio.Make(Path.GetFileNameWithoutExtension(file));
            else
                decoded ??= PictureFile.Read(Content.PathOf(file), pixelsPerUnit);
        }
    }

    public object? In(TemplateCopy copy)
    {
        // The main thread alone may make textures, but the pool may be decoding the same picture for the next scene.
        lock (gate)
            return asset ??= Finish();
    }

    object? Finish()
    {
        Prepare(Canvas.PixelsPerUnit);
        if (asset != null || decoded == null)
            return asset;
        var texture = decoded.CreateTexture();
        decoded = null;
        return wanted == typeof(Texture) ? texture : new Sprite(texture, new Vector2(0.5f));
    }
}
