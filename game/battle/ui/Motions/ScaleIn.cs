/*
 * Grows a rectangle from zero to InitialScale in unscaled time. Initialize sets that size and
 * hides it, ScaleStart switches the frames on, and OnFrame switches them off at the end.
 */
namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lets a rectangle grow out of nothing.</summary>
public sealed class ScaleIn : Component
{
    public CanvasRect rectTransform;

    float scaleTime, scaleTimer;
    Action? endCallback;

    /// <summary>The size to which it grows.</summary>
    [Derived] public Vector2 InitialScale { get; set; }

    public void Initialize(Vector2 size)
    {
        InitialScale = size;
        Clear();
    }

    public void Clear()
    {
        rectTransform.Size = Vector2.Zero;
        Enabled = false;
    }

    public void ScaleStart(float scaleTime, Action? callback)
    {
        (this.scaleTime, scaleTimer, endCallback) = (scaleTime, scaleTime, callback);
        Enabled = true;
    }

    protected override void OnFrame()
    {
        scaleTimer -= Time.UnscaledDelta;
        // With a scaleTime of 0.5 and 0.2 left, the size is 1 - 0.4 = 0.6 of InitialScale; the
        // clamp stops it at full size.
        rectTransform.Size = InitialScale * Math.Clamp(1 - scaleTimer / scaleTime, 0, 1);
        if (scaleTimer > 0)
            return;
        // Disabled before the call, so that the callback can start it anew.
        Enabled = false;
        endCallback?.Invoke();
    }
}
