namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Draws the widgets below its object, later ones over earlier ones, scaled to the window.
/// The outermost canvas hangs on the main camera and fills its view; its size follows the window, its measure doesn't.
/// </summary>
public sealed class Canvas : Renderer
{
    /// <summary>The least size of a canvas in its own units; a window of other proportions shows more on one axis.</summary>
    public static readonly Vector2 ReferenceSize = new(1136, 640);

    /// <summary>A canvas inside another one is drawn in the tree's order, unless this gives it the <see cref="Renderer.Order"/> of its own.</summary>
    public bool OverridesOrder
    {
        get;
        set
        {
            field = value;
            CanvasTree.Changed(Object);
        }
    }

    /// <summary>Pixels of the window for each canvas unit.</summary>
    public static float PixelsPerUnit
    {
        get
        {
            var ratio = GameLoop.Host.WindowSize / ReferenceSize;
            return MathF.Max(0.1f, MathF.Min(ratio.X, ratio.Y));
        }
    }

    /// <summary>What a canvas measures in this window.</summary>
    public static Vector2 Size => Vector2.Max(GameLoop.Host.WindowSize, Vector2.One) / PixelsPerUnit;

    public CanvasRect Rect => field ??= Object.Get<CanvasRect>() ?? Object.Add<CanvasRect>();

    /// <summary>The nearest canvas above, if this one is nested.</summary>
    public Canvas? Outer => Object.Parent?.GetAbove<Canvas>();

    /// <summary>Null while it is nested.</summary>
    internal CanvasTree? Tree { get; private set; }

    /// <summary>Whether it is drawn by an order of its own and not as a part of the canvas around it.</summary>
    internal bool HasOwnOrder => OverridesOrder || Tree != null;

    /// <summary>The widget that a tap on this pixel reaches: of all canvases the nearest to the player that stops taps.</summary>
    public static Widget? FindAt(Vector2 pixels) => Drawing.FindWidget(pixels / PixelsPerUnit);

    protected internal override void OnCreated() => Hang();

    protected internal override void OnEnabled() => CanvasTree.Changed(Object);

    protected internal override void OnDisabled() => CanvasTree.Changed(Object);

    protected internal override void OnDestroyed() => CanvasTree.Changed(Object.Parent);

    protected internal override void Draw(SpriteBatch batch)
    {
        if (!HasOwnOrder)
            return;
        if (CanvasTree.Of(Object) is not { } tree)
            return;
        tree.Top.Hang();
        tree.Draw(this, batch);
    }

    /// <summary>As drawing does it, for a picture that nobody sees.</summary>
    internal void Arrange()
    {
        if (Outer != null)
            return;
        Hang();
        Tree!.Arrange();
    }

    /// <summary>The nearest of its widgets that stops taps at this point.</summary>
    internal Widget? FindWidget(Vector2 point) => HasOwnOrder ? CanvasTree.Of(Object)?.FindAt(this, point) : null;

    internal void CollectTapped(List<Widget> into)
    {
        if (HasOwnOrder)
            CanvasTree.Of(Object)?.CollectTapped(this, into);
    }

    /// <summary>Puts the outermost canvas before the camera as it is now.</summary>
    internal void Hang()
    {
        if (Outer != null)
        {
            Tree = null;
            return;
        }
        Tree ??= new(this);
        var size = Size;
        Rect.SizeDelta = size;
        if (Camera.Main is not { } camera)
            return;
        Object.Place.Scale = new(2 * camera.Size / size.Y);
        Object.Place.Position = camera.Position + (Rect.Pivot - new Vector2(0.5f)) * size * Object.Place.Scale;
    }
}
