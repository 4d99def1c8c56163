namespace Tessaron.Friend;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>An order of the list. The present one is longer than the others and takes no taps.</summary>
public sealed class FriendSortingButton : CommonButton
{
    public const string ExtendAnimation = "Extend", IsDiminishTrigger = "isDiminish", DiminishAnimation = "Diminish";

    Action? pointerUpCallback;

    protected override bool LooksDisabled => false;

    /// <param name="pointerUpAction">Called when the finger goes up, before the click.</param>
    public void SetPointerUp(Action? pointerUpAction) => pointerUpCallback = pointerUpAction;

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (IsDown)
            pointerUpCallback?.Invoke();
        base.OnPointerUp(pointer);
    }

    public void StartDiminishAnimation() => Animator?.SetTrigger(IsDiminishTrigger);

    public void StartExtendAnimation() => Animator?.Play(ExtendAnimation);

    public void DiminishComplete() => Animator?.Play(DiminishAnimation, 1);

    public void ExtendComplete() => Animator?.Play(ExtendAnimation, 1);
}
