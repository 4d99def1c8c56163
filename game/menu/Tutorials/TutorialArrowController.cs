namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Points at what to tap next.</summary>
public sealed class TutorialArrowController : Component
{
    public const string AnimatorTriggerOn = "trgOn", AnimatorTriggerOff = "trgOff";

    [Field] Animator animator;
    [Field] CanvasRect trs;

    public CanvasRect Trs => trs;

    public void SetAnimationStart() => SetTrigger(AnimatorTriggerOn);

    public void SetAnimationEnd() => SetTrigger(AnimatorTriggerOff);

    void SetTrigger(string name)
    {
        if (IsRunning)
            animator.SetTrigger(name);
    }
}
