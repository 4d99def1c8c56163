namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Shows a piece of the kit, or any sprite, in its rectangle.</summary>
public class Image : Widget
{
    string? piece;
    Sprite? sprite;

    /// <summary>A picture of the kit by its name; it is stretched between its cuts.</summary>
    public string? Piece
    {
        get => piece;
        set => Set(ref piece, value);
    }

    /// <summary>Shown in place of a piece.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value);
    }

    /// <summary>What the picture measures by itself, in canvas units.</summary>
    public Vector2 NativeSize =>
        sprite is { } shown ? shown.Part.Size : FindPiece() is { } found ? found.Picture.View.Size : Rect.Size;

    public void SetNativeSize() => Rect.Size = NativeSize;

    protected internal override void BuildMesh(CanvasMesh mesh)
    {
        uint color = SpriteBatch.Premultiply(Color);
        if (sprite is { } shown)
        {
            var (texture, part) = (shown.Texture, shown.Part);
            mesh.Use(texture);
            mesh.AddQuad(Rect.Rect, new(part.X / texture.Width, part.Y / texture.Height, part.Width / texture.Width, part.Height / texture.Height), color);
        }
        else if (FindPiece() is { } found)
            PieceMesh.Add(mesh, found, Rect.Rect, color);
    }

    Piece? FindPiece() => piece is { Length: > 0 } name ? PieceKit.Find(name) : null;

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }
}
