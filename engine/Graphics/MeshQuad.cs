namespace Tessaron.Engine;

/// <summary>A piece of an image.</summary>
/// <param name="Shape">In canvas units, y upwards.</param>
/// <param name="Part">Of the texture, in shares of its size from the upper left corner.</param>
readonly record struct MeshQuad(Rect Shape, Rect Part)
{
    /// <summary>What of it shows this part of the texture, which may be nothing.</summary>
    public MeshQuad To(Rect art)
    {
        var part = Part.Intersect(art);
        float x = Shape.Width / Part.Width, y = Shape.Height / Part.Height;
        return new(new(Shape.X + (part.X - Part.X) * x, Shape.Top - (part.Top - Part.Y) * y, part.Width * x, part.Height * y), part);
    }
}
