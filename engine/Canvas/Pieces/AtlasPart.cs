namespace Tessaron.Engine;

/// <summary>Where an image lies on a texture, in pixels from the upper left corner, without its clear border.</summary>
readonly record struct AtlasPart(Texture Texture, int X, int Y, int Width, int Height)
{
    /// <summary>Clear pixels all round each image keep its edges smooth and its neighbours out.</summary>
    public const int Border = 1;

    /// <summary>Where the image lies, in shares of the texture.</summary>
    public Rect Shares => new(X / (float)Texture.Width, Y / (float)Texture.Height, Width / (float)Texture.Width, Height / (float)Texture.Height);
}
