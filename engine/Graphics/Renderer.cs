namespace Tessaron.Engine;

/// <summary>What is seen in the world. Drawn by sorting layer, then order in the layer, then creation.</summary>
public abstract class Renderer : Component
{
    /// <summary>One of <see cref="Drawing.SortingLayers"/>.</summary>
    public string SortingLayer = "Default";

    /// <summary>The higher, the nearer.</summary>
    public int Order;

    /// <summary>Draws at <c>Object.Place.Drawn</c>, in world units.</summary>
    protected internal abstract void Draw(SpriteBatch batch);
}
