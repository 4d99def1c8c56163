namespace Tessaron.Book;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Tells whether a drag over its object ended as a flick, and to which side.</summary>
public sealed class FlickController : Component, IDraggable
{
    const float DefaultDpi = 440;

    /// <summary>How far a finger moves in a frame of a flick, at the usual density and pace.</summary>
    const float FlickJudgeVelocity = 50, FrameTime = 1 / 60f;

    /// <summary>Seconds for which a finger may rest before it is lifted.</summary>
    const float FlickResetTime = 0.2f;

    bool isDown;
    Vector2 lastFlickPosition;
    FlickDirection flickDirection;
    float flickStopWatch;
    Action<FlickDirection>? callback;

    /// <summary>Where the finger went.</summary>
    public enum FlickDirection { None, Right, Left }

    /// <param name="callback">Hears of each drag that ends, also of one that was no flick.</param>
    public void Initialize(Action<FlickDirection> callback) => this.callback = callback;

    void IDraggable.OnInitializePotentialDrag(PointerEvent pointer) { }

    void IDraggable.OnBeginDrag(PointerEvent pointer) => (flickDirection, lastFlickPosition, isDown) = (FlickDirection.None, pointer.Position, true);

    void IDraggable.OnDrag(PointerEvent pointer) { }

    void IDraggable.OnEndDrag(PointerEvent pointer)
    {
        // The last stretch counts, too; a quick flick has no other.
        Measure();
        isDown = false;
        callback?.Invoke(flickDirection);
    }

    protected override void OnFrame()
    {
        if (flickDirection != FlickDirection.None)
            flickStopWatch += Time.UnscaledDelta;
        if (isDown)
            Measure();
    }

    void Measure()
    {
        if (Time.UnscaledDelta <= 0)
            return;
        float way = (Input.PointerPosition.X - lastFlickPosition.X) * FrameTime / Time.UnscaledDelta;
        if (Input.Density > 0)
            way *= DefaultDpi / Input.Density;
        if (MathF.Abs(way) > FlickJudgeVelocity)
            (flickStopWatch, flickDirection) = (0, way > 0 ? FlickDirection.Right : FlickDirection.Left);
        else if (flickStopWatch >= FlickResetTime)
            flickDirection = FlickDirection.None;
        lastFlickPosition = Input.PointerPosition;
    }
}
