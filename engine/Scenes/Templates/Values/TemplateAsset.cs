namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A picture or a sound. It is decoded with the scene that shows it, or else when it is first needed, and shared by all copies.</summary>
sealed class TemplateAsset(Type wanted, string file) : ITemplateValue
{
    PictureFile? decoded;
    object? asset;

    public static bool IsFor(Type type) => type == typeof(Sprite) || type == typeof(Texture) || type == typeof(SoundClip);

    /// <summary>Does the long part of the work; may run on any thread.</summary>
    public void Prepare(float pixelsPerUnit)
    {
        if (asset != null)
            return;
        if (wanted == typeof(SoundClip))
            asset = Audio.Make(Path.GetFileNameWithoutExtension(file));
        else
            decoded ??= PictureFile.Read(Content.PathOf(file), pixelsPerUnit);
    }

    public object? In(TemplateCopy copy) => asset ??= Finish();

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
