namespace Tessaron.Engine;

/// <summary>What is seen in the world. Drawn by sorting layer, then order in the layer, then creation.</summary>
public abstract class Renderer : Component
{
    string sortingLayer = "Default";
    int order;
    ShaderValues? values;

    /// <summary>One of <see cref="Drawing.SortingLayers"/>; may change while it is seen.</summary>
    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            if (sortingLayer != value)
                Resort(value, order);
        }
    }

    /// <summary>The higher, the nearer.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order != value)
                Resort(sortingLayer, value);
        }
    }

    /// <summary>What the shader does to this one alone.</summary>
    public ShaderValues Values => values ??= new();

    /// <summary>What the shader does to this one alone, packed as vertices carry it.</summary>
    protected Effects Effects => values?.Effects ?? default;

    /// <summary>Where it is drawn; null while it doesn't run.</summary>
    internal DrawingList? List { get; set; }

    internal int LayerIndex { get; set; }

    /// <summary>Draws at <c>Object.Place.Drawn</c>, in world units.</summary>
    protected internal abstract void Draw(SpriteBatch batch);

    void Resort(string newLayer, int newOrder)
    {
        var list = List;
        list?.Remove(this);
        (sortingLayer, order) = (newLayer, newOrder);
        list?.Add(this);
    }
}
