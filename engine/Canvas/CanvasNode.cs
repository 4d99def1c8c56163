namespace Tessaron.Engine;

/// <summary>One object of a canvas as it is drawn.</summary>
struct CanvasNode
{
    public SceneObject Object;
    public int Parent;
    /// <summary>The one in whose turn it is drawn.</summary>
    public Canvas Canvas;
    public Widget? Widget;
    /// <summary>From its own measure to canvas units from the window's lower left corner.</summary>
    public Affine Place;
    public Color Tint;
}
