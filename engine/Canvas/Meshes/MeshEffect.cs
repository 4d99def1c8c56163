namespace Tessaron.Engine;

/// <summary>Changes the triangles of the widget on its object each time they are built. Shadows and outlines of a text stay as they are.</summary>
public abstract class MeshEffect : Component
{
    /// <summary>Has the triangles built anew.</summary>
    public void Redraw() => Get<Widget>()?.Redraw();

    /// <param name="corners">Three for each triangle. A letter or picture has six: 0, 1, 2, 2, 3, 0 of its corners, counted clockwise from the upper left.</param>
    protected internal abstract void Change(Span<MeshCorner> corners);

    protected internal override void OnEnabled() => Redraw();

    protected internal override void OnDisabled() => Redraw();
}
