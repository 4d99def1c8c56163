namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Shows a piece of the kit or any sprite in its rectangle; with neither, plain colour.</summary>
public class Image : Widget
{
    const int MostTiles = 4000;

    /// <summary>Pictures of the world measure on canvases what they have in pixels at their usual density.</summary>
    const float PixelsOfWorldUnit = 100;

    static readonly Rect whole = new(0, 0, 1, 1);
    static readonly List<MeshQuad> quads = [];

    string? piece;
    Sprite? sprite;
    Fill fill;
    float fillAmount = 1;
    Rect textureRect = whole;
    bool isTiled, keepsShape;

    /// <summary>A picture of the kit by its name; it is stretched between its cuts.</summary>
    public string? Piece { get => piece; set => Set(ref piece, value); }

    /// <summary>Shown in place of a piece.</summary>
    public Sprite? Sprite { get => sprite; set => Set(ref sprite, value); }

    public Fill Fill { get => fill; set => Set(ref fill, value); }

    /// <summary>From 0 to 1.</summary>
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, value); }

    /// <summary>The part of the picture that is shown, in shares of its size from the lower left corner; beyond its edges it begins anew.</summary>
    public Rect TextureRect { get => textureRect; set => Set(ref textureRect, value); }

    /// <summary>Repeats the picture at its own size in place of stretching it.</summary>
    public bool IsTiled { get => isTiled; set => Set(ref isTiled, value); }

    /// <summary>Shows the whole picture as large as it fits, in place of stretching it.</summary>
    public bool KeepsShape { get => keepsShape; set => Set(ref keepsShape, value); }

    /// <summary>Nothing shines through it: where it fills the window from side to side and down to its foot, nothing is drawn under it.</summary>
    public bool IsOpaque { get; set; }

    /// <summary>What the picture measures by itself, in canvas units.</summary>
    public Vector2 NativeSize =>
        FindPiece() is { } found ? found.Picture.View.Size : sprite is { } shown ? shown.Bounds.Size * PixelsOfWorldUnit : Rect.Size;

    Rect Area => keepsShape ? Rect.Rect.Fit(NativeSize) : Rect.Rect;

    /// <summary>What the rectangle shows, in shares of the picture: beyond 0 and 1 it begins anew.</summary>
    Rect Seen => isTiled
        ? textureRect with { Width = textureRect.Width * Area.Width / NativeSize.X, Height = textureRect.Height * Area.Height / NativeSize.Y }
        : textureRect;

    /// <summary>What ends above and below, such as a fence, must show nothing of its foot above its head. Sideways pictures roll on at any time.</summary>
    Pattern Pattern => Seen is { Y: >= 0, Top: <= 1 } ? Pattern.Sideways : Pattern.Everywhere;

    public void SetNativeSize() => Rect.Size = NativeSize;

    protected internal override void BuildMesh(CanvasMesh mesh)
    {
        if (Color.A <= 0)
            return;
        quads.Clear();
        var texture = AddQuads(mesh.PixelsPerUnit);
        mesh.Use(texture);
        if (texture.Art is { } art)
            CutTo(art);
        uint color = SpriteBatch.Premultiply(Color);
        if (fill == Fill.Whole)
        {
            foreach (var (shape, part) in quads)
                mesh.AddQuad(shape, part, color);
            return;
        }
        var cutter = new FillCutter(mesh, color, Rect.Rect, fill, fillAmount);
        foreach (var quad in quads)
            cutter.Add(quad);
    }

    /// <summary>The picture as a mask; null for a plain rectangle.</summary>
    internal Sprite? GetShape(float pixelsPerUnit)
    {
        if (FindPiece() is not { } found)
            return sprite;
        var part = PieceMesh.Stretch(found, Rect.Size, pixelsPerUnit);
        return new(part.Texture, new(part.X, part.Y, part.Width, part.Height), default);
    }

    /// <summary>Tells the texture of the quads.</summary>
    Texture AddQuads(float pixelsPerUnit)
    {
        if (FindPiece() is { } found)
        {
            if (textureRect == whole && !isTiled)
                return PieceMesh.Add(quads, found, Area, pixelsPerUnit);
            var size = found.Picture.View.Size * pixelsPerUnit + new Vector2(0.5f);
            return CanvasAtlas.Current.Find(found.Picture, Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y), Pattern) is { } part
                ? AddTiles(part.Texture, part.Shares)
                : CanvasAtlas.Current.White;
        }
        if (sprite is { } shown)
            return AddTiles(shown.Texture, shown.Shares);
        quads.Add(new(Rect.Rect, whole));
        return CanvasAtlas.Current.White;
    }

    static void CutTo(Rect[] art)
    {
        int uncut = quads.Count;
        for (int i = 0; i < uncut; i++)
            foreach (var part in art)
                if (quads[i].To(part) is { Part: { Width: > 0, Height: > 0 } } seen)
                    quads.Add(seen);
        quads.RemoveRange(0, uncut);
    }

    /// <summary>Divides the rectangle where the picture begins anew.</summary>
    /// <param name="picture">Its part of the texture, in shares.</param>
    Texture AddTiles(Texture texture, Rect picture)
    {
        var shape = Area;
        var seen = Seen;
        if (!(seen.Width > 0 && seen.Height > 0 && seen.Width * seen.Height < MostTiles))
            return texture;
        float unitX = shape.Width / seen.Width, unitY = shape.Height / seen.Height;
        for (float y = MathF.Floor(seen.Y); y < seen.Top; y++)
            for (float x = MathF.Floor(seen.X); x < seen.Right; x++)
            {
                var tile = seen.Intersect(new(x, y, 1, 1));
                if (tile.Width > 0 && tile.Height > 0)
                    quads.Add(new(
                        new(shape.X + (tile.X - seen.X) * unitX, shape.Y + (tile.Y - seen.Y) * unitY, tile.Width * unitX, tile.Height * unitY),
                        new(picture.X + (tile.X - x) * picture.Width, picture.Y + (y + 1 - tile.Top) * picture.Height, tile.Width * picture.Width, tile.Height * picture.Height)));
            }
        return texture;
    }

    Piece? FindPiece() => sprite is { } shown ? shown.Drawing is { } drawing ? PieceKit.Of(drawing) : null
        : piece is { Length: > 0 } name ? PieceKit.Find(name) : null;
}
