namespace Tessaron.Engine;

/// <summary>
/// Shows a figure in the world with looks of its own. It may borrow the figure of another object:
/// one that plays unseen can be shown by many.
/// </summary>
public class FigureRenderer : Renderer
{
    public Color Color = Color.White;

    /// <summary>Shows it the other way round than its object stands.</summary>
    [Derived] public bool IsMirrored { get; set; }

    /// <summary>The one on its own object, unless it is told another.</summary>
    public Figure? Figure
    {
        get => field ??= Object.Get<Figure>();
        set;
    }

    protected internal override void Draw(SpriteBatch batch)
    {
        var tint = Color * Object.Place.Tint;
        if (!Figure.IsAlive() || tint.A <= 0 || Figure.Data.GetTexture() is not { } texture)
            return;
        if (tint.A >= 1)
        {
            DrawSprites(batch, texture, tint);
            return;
        }
        batch.BeginLayer();
        DrawSprites(batch, texture, tint.WithAlpha(1));
        batch.EndLayer(tint.A);
    }

    void DrawSprites(SpriteBatch batch, Texture texture, Color tint)
    {
        var pose = Figure!.Player.DrawnPose;
        var place = Object.Place.Drawn * new Affine(IsMirrored ? -1 : 1, 0, 0, 1, 0, 0) * Figure.Measure;
        Span<Vertex> corners = stackalloc Vertex[4];
        foreach (ref readonly var sprite in Figure.Data.Sprites.AsSpan())
            if (FigureMesh.TryWrite(sprite, pose, place, tint, Effects, texture, corners))
                corners.CopyTo(batch.TakeQuad(texture));
    }
}
