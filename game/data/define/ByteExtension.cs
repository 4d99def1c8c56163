namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

public static class ByteExtension
{
    /// <summary>The picture of a PNG or JPEG file, or null where the bytes are none.</summary>
    public static Sprite? CreateSprite(this byte[] bytes) =>
        PixelImage.Decode(bytes) is { } image
            ? new Sprite(GameLoop.Host.Graphics.CreateTexture(image.Width, image.Height, image.Pixels), new Vector2(0.5f))
            : null;
}
