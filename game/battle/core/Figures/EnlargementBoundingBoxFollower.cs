namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>The polygon of a figure in which it can be hit.</summary>
// To come: moving on with the figure, by itself or by hand.
public class EnlargementBoundingBoxFollower : FigureCollider
{
    /// <summary>Tells others what it touches.</summary>
    public Notice notice;

    [Derived] public bool IsHandleUpdate { get; set; }

    public Notice Notice => notice;
    public PolygonCollider CurrentPolygonCollider2D => this;

    public void EnabledInitialize(bool overwrite) { }

    public void BoxUpdate() => Follow();
}
