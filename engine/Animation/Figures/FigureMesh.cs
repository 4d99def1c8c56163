namespace Tessaron.Engine;

/// <summary>The triangles of a posed figure: two for each sprite that can be seen.</summary>
static class FigureMesh
{
    /// <summary>False when the sprite is unseen and nothing was written.</summary>
    /// <param name="place">From the picture's measure to where it is drawn.</param>
    /// <param name="corners">Room for four, clockwise from the upper left.</param>
    public static bool TryWrite(in FigureSprite sprite, FigurePose pose, in Affine place, Color tint, Effects effects, Texture texture, Span<Vertex> corners)
    {
        var (bone, shape, part) = sprite;
        tint *= pose.Colors[bone];
        if (tint.A <= 0)
            return false;
        var posed = place * pose.Places[bone];
        uint color = SpriteBatch.Premultiply(tint);
        float left = part.X / texture.Width, right = part.Right / texture.Width;
        float top = part.Y / texture.Height, bottom = part.Top / texture.Height;
        corners[0] = new() { Position = posed.Apply(new(shape.X, shape.Y)), TexturePlace = new(left, top), Color = color, Effects = effects };
        corners[1] = new() { Position = posed.Apply(new(shape.Right, shape.Y)), TexturePlace = new(right, top), Color = color, Effects = effects };
        corners[2] = new() { Position = posed.Apply(new(shape.Right, shape.Top)), TexturePlace = new(right, bottom), Color = color, Effects = effects };
        corners[3] = new() { Position = posed.Apply(new(shape.X, shape.Top)), TexturePlace = new(left, bottom), Color = color, Effects = effects };
        return true;
    }
}
