/*
 * Starts and ends the arrow's animation through two animator triggers, and works out from its
 * rectangle and rotation where its tip lies. There is a tip only while the arrow runs and its
 * animator is in the state Point.
 */
namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Points at what to tap next.</summary>
public sealed class TutorialArrowController : Component
{
    public const string AnimatorTriggerOn = "trgOn", AnimatorTriggerOff = "trgOff";

    [Field] Animator animator;
    [Field] CanvasRect trs;

    public CanvasRect Trs => trs;

    /// <summary>Where in the window it points; null while it is hidden.</summary>
    public Vector2? Tip => IsRunning && animator.Current.Is("Point")
        ? trs.OnScreen.Center + Vector2.Transform(trs.OnScreen.Size * new Vector2(-0.5f, 0.5f), Matrix3x2.CreateRotation(float.DegreesToRadians(trs.Object.LocalRotation)))
        : null;

    public void SetAnimationStart() => SetTrigger(AnimatorTriggerOn);

    public void SetAnimationEnd() => SetTrigger(AnimatorTriggerOff);

    /// <summary>
    /// A trigger that comes while the arrow isn't running is dropped, not kept for later.
    /// </summary>
    void SetTrigger(string name)
    {
        if (IsRunning)
            animator.SetTrigger(name);
    }
}
