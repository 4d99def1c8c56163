namespace Tessaron.Engine;

/// <summary>Has the shape of a figure's polygon as that is posed now. It belongs on the figure's object or on a child at the same place.</summary>
[ExecutionOrder(BoneFollower.After)]
public class FigureCollider : PolygonCollider
{
    public string Polygon = "Collision";

    /// <summary>The one on its own object, unless it is told another.</summary>
    public Figure? Figure
    {
        get => field ??= Object.Get<Figure>();
        set;
    }

    /// <summary>Called by itself in each step, unless the figure is moved by hand.</summary>
    public void Follow()
    {
        if (Figure.IsAlive())
            SetPoints(Figure.GetPolygon(Polygon));
    }

    protected internal override void OnStep()
    {
        if (Figure?.Pace != AnimationPace.ByHand)
            Follow();
    }
}
