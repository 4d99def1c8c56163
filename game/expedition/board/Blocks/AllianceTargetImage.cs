/*
 * Frames a chosen block: it moves its own object to the given offset, scales it by the block's
 * size and plays a zoom clip, and a flag lets the closing clip play only while the frame is out.
 */
namespace Tessaron.AllianceBoost;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The frame round the block that the player has chosen.</summary>
public sealed class AllianceTargetImage : Component
{
    const string ZoomIn = "ZoomIn", ZoomOut = "ZoomOut";

    static readonly Vector2 SizeL = new(1.5f), SizeM = new(1.4f), SizeS = new(1);

    [Field] Animator animator;
    [Field] CanvasRect trs;

    bool isView;

    public CanvasRect Trs => trs;

    public void PlayZoomIn(AllianceSize size, Vector2 position)
    {
        animator.Play(ZoomIn);
        trs.Object.LocalScale = size switch
        {
            AllianceSize.L => SizeL,
            AllianceSize.M => SizeM,
            _ => SizeS,
        };
        trs.Offset = position;
        isView = true;
    }

    public void PlayZoomOut()
    {
        // Stays quiet before the first zoom in and on a repeated call.
        if (!isView)
            return;
        isView = false;
        animator.Play(ZoomOut);
    }
}
