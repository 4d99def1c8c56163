namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A line round the picture of its object, as long as that is seen. It has an order of its own, so that the pictures of neighbours lie over each other's lines.</summary>
public sealed class SpriteEdge : Renderer
{
    /// <summary>A silhouette shifted so far each way shows as a line of width 1 round its picture.</summary>
    internal static readonly Vector2[] Ways = [new(1, 0), new(0.7f, 0.7f), new(0, 1), new(-0.7f, 0.7f), new(-1, 0), new(-0.7f, -0.7f), new(0, -1), new(0.7f, -0.7f)];

    public Color Color = Color.White;

    /// <summary>In world units.</summary>
    public float Width = 0.04f;

    SpriteRenderer? picture;

    protected internal override void Draw(SpriteBatch batch)
    {
        picture ??= Object.Get<SpriteRenderer>()!;
        if (!picture.Enabled || Color.A <= 0)
            return;
        foreach (var way in Ways)
            picture.Draw(batch, Affine.Shift(way * Width) * Object.Place.Drawn, Effects.Paint(Color));
    }
}
