namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>The polygon of a figure in which it can be hit.</summary>
public class EnlargementBoundingBoxFollower : FigureCollider
{
    /// <summary>Tells others what it touches.</summary>
    public Notice notice;

    /// <summary>Whether its owner moves it on with the figure.</summary>
    [Derived] public bool IsHandleUpdate { get; set; }

    public Notice Notice => notice;
    public PolygonCollider CurrentPolygonCollider2D => this;

    /// <summary>To be called when the figure is there.</summary>
    public void EnabledInitialize()
    {
        Enabled = true;
        notice.Alive()?.EnableCheck();
        BoxUpdate();
    }

    public void BoxUpdate() => Follow();

    protected override void OnStep()
    {
        if (!IsHandleUpdate)
            Follow();
    }
}
