namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Draws the widgets of one canvas in turn.</summary>
readonly struct CanvasPainter(SpriteBatch batch, float pixelsPerUnit)
{
    public void Draw(in CanvasNode node)
    {
        var widget = node.Widget!;
        var tint = node.Tint.WithAlpha(node.Tint.A * node.Alpha);
        var mesh = widget.Mesh;
        var place = widget.Drawn.FollowPlace(node.Place) ? node.Place : OnWholePixels(node.Place, widget.Rect.Rect.Min);
        if (!TryClip(node.Clip, (batch.View * place).Cover(mesh.Bounds)))
            return;
        if (widget is Image { IsOpaque: true, Material: null } && place is { XY: 0, YX: 0 } && tint.A * widget.Color.A >= 1)
            batch.Cover((batch.View * place).Cover(widget.Rect.Rect));
        if (widget.Material is { } material)
            mesh.Draw(batch, place, SpriteBatch.Premultiply(tint * material.Color * material.EffectColor), material.Effects);
        else
            mesh.Draw(batch, place, tint == Color.White ? uint.MaxValue : SpriteBatch.Premultiply(tint), default);
    }

    /// <summary>In one colour, shifted by canvas units.</summary>
    public void DrawShape(in CanvasNode node, Vector2 shift, Color color)
    {
        var (mesh, place) = (node.Widget!.Mesh, Affine.Shift(shift) * node.Place);
        if (TryClip(node.Clip, (batch.View * place).Cover(mesh.Bounds)))
            mesh.Draw(batch, place, SpriteBatch.Premultiply(Color.White.WithAlpha(node.Tint.A * node.Alpha * color.A)), Effects.Paint(color));
    }

    /// <summary>False when nothing would be seen. What lies wholly inside needs no clip, which would cost a call.</summary>
    /// <param name="box">What is about to be drawn, in the measure of the clip.</param>
    bool TryClip(in Clip clip, Rect box)
    {
        if (!box.Overlaps(clip.Area))
            return false;
        if (batch.Clip != clip)
            batch.Clip = clip.Mask == null && clip.Area.Contains(box.Min) && clip.Area.Contains(box.Max) ? Clip.None : clip;
        return true;
    }

    /// <summary>What stands still is drawn sharply: its lower left corner goes to the nearest corner of a pixel.</summary>
    Affine OnWholePixels(in Affine place, Vector2 corner)
    {
        if (place is not { XY: 0, YX: 0 } || place.XX != place.YY)
            return place;
        corner *= place.XX;
        var from = (place.Origin + corner) * pixelsPerUnit;
        var to = new Vector2(MathF.Floor(from.X + 0.5f), MathF.Floor(from.Y + 0.5f));
        to = to / pixelsPerUnit - corner;
        return place with { X = to.X, Y = to.Y };
    }
}
