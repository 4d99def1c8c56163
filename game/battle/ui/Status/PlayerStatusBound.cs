/*
 * Notes the panel's offset in Initialize and swings it around that place after each OnBounding.
 */
namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lets a panel quiver for a moment when something in it has grown.</summary>
public sealed class PlayerStatusBound : Component
{
    const float BoundingTime = 0.2f, Height = 2, Speed = 50;

    CanvasRect? rectTransform;
    Vector2 startPoint;
    float boundTimer;

    public void Initialize(CanvasRect rectTransform) => (this.rectTransform, startPoint) = (rectTransform, rectTransform.Offset);

    public void OnBounding() => boundTimer = BoundingTime;

    protected override void OnFrame()
    {
        boundTimer = Math.Max(boundTimer - BattleUtility.I.Time.DeltaTime, 0);
        // At rest the cosine is 1, so the panel stands 2 from the noted place, and each swing of
        // 0.2 seconds ends there without a jump.
        if (rectTransform != null)
            rectTransform.Offset = startPoint + new Vector2(0, Height * MathF.Cos(Speed * boundTimer));
    }
}
