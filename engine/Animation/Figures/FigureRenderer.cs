namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Shows a figure in the world with looks of its own. It may borrow the figure of another object:
/// one that plays unseen can be shown by many.
/// </summary>
public class FigureRenderer : Renderer
{
    /// <summary>Light falls from the upper left, and there the edge is broader.</summary>
    static readonly Vector2 light = new(-0.3f, 0.3f);

    public Color Color = Color.White;

    /// <summary>A thin line round all of it sets it off from whatever lies behind. Clear, there is none.</summary>
    public Color EdgeColor = Color.Clear;

    /// <summary>A second line outside that one: a dark one with a light one round it is seen before anything.</summary>
    public Color RimColor = Color.Clear;

    /// <summary>In world units.</summary>
    public float EdgeWidth = 0.02f;

    /// <summary>How much is seen of the colour that covers it, from 0 to 1. The edge never takes it on.</summary>
    public float CoverShare = 1;

    /// <summary>Shows it the other way round than its object stands.</summary>
    [Derived] public bool IsMirrored { get; set; }

    /// <summary>The same figure in other colours, if it is to be seen so.</summary>
    [Derived] public FigureData? Dyed { get; set; }

    /// <summary>How it stands on the ground there.</summary>
    [Derived] public Stance Stance { get; set; }

    /// <summary>The one on its own object, unless it is told another.</summary>
    public Figure? Figure
    {
        get => field ??= Object.Get<Figure>();
        set;
    }

    /// <summary>Figures change their shape, too.</summary>
    FigureData Art => Dyed is { } dyed && dyed.Name == Figure!.Data.Name ? dyed : Figure!.Data;

    protected internal override void Draw(SpriteBatch batch)
    {
        var tint = Color * Object.Place.Tint;
        if (!Figure.IsAlive() || tint.A <= 0 || Art.GetTexture() is not { } texture)
            return;
        if (tint.A < 1)
            batch.BeginLayer();
        if (RimColor.A > 0)
            DrawEdge(batch, texture, RimColor, 2 * EdgeWidth);
        if (EdgeColor.A > 0)
            DrawEdge(batch, texture, EdgeColor, EdgeWidth);
        DrawSprites(batch, texture, tint.WithAlpha(1));
        if (tint.A < 1)
            batch.EndLayer(tint.A);
    }

    void DrawEdge(SpriteBatch batch, Texture texture, Color color, float width)
    {
        var pose = Figure!.Player.DrawnPose;
        var (body, legs) = FindPlaces();
        var paint = Effects.Paint(color);
        Span<Vertex> corners = stackalloc Vertex[4];
        foreach (ref readonly var sprite in Art.Sprites.AsSpan())
        {
            if (!FigureMesh.TryWrite(sprite, pose, Art.Skeleton.IsLeg(sprite.Bone) ? legs : body, Color.White, paint, texture, corners))
                continue;
            foreach (var way in SpriteEdge.Ways)
            {
                var copy = batch.TakeQuad(texture);
                for (int i = 0; i < copy.Length; i++)
                    copy[i] = corners[i] with { Position = corners[i].Position + (way + light) * width };
            }
        }
    }

    void DrawSprites(SpriteBatch batch, Texture texture, Color tint)
    {
        var pose = Figure!.Player.DrawnPose;
        var (body, legs) = FindPlaces();
        var effects = Effects with { Amount = (byte)(Effects.Amount * CoverShare) };
        Span<Vertex> corners = stackalloc Vertex[4];
        foreach (ref readonly var sprite in Art.Sprites.AsSpan())
            if (FigureMesh.TryWrite(sprite, pose, Art.Skeleton.IsLeg(sprite.Bone) ? legs : body, tint, effects, texture, corners))
                corners.CopyTo(batch.TakeQuad(texture));
    }

    /// <summary>From the picture's measure to where it is drawn; legs follow the ground by themselves.</summary>
    (Affine Body, Affine Legs) FindPlaces()
    {
        var drawn = Object.Place.Drawn;
        var place = drawn * new Affine(IsMirrored ? -1 : 1, 0, 0, 1, 0, 0) * Figure!.Measure;
        return (Stance.PlaceBody(drawn.Origin) * place, Stance.PlaceLegs(drawn.Origin) * place);
    }
}
