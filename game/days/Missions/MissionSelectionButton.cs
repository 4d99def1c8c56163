namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A tab that rises when it is chosen. Its badge says that something waits there.</summary>
public sealed class MissionSelectionButton : CommonSelectionButton
{
    public const string ExtendAnimation = "Extend", DiminishAnimation = "Diminish", IsDiminishTrigger = "isDiminish";

    [Field] SceneObject badgeImage;

    public override void SetOn() => IsEnable = false;

    public override void SetOff() => IsEnable = true;

    public void SetActiveBadge(bool isActive) => badgeImage.IsActiveSelf = isActive;

    /// <summary>It is up at once.</summary>
    public void ExtendComplete() => Complete(ExtendAnimation);

    /// <summary>It is down at once.</summary>
    public void DiminishComplete() => Complete(DiminishAnimation);

    /// <summary>It is seen to go down.</summary>
    public void StartDiminishAnimation() => Animator?.SetTrigger(IsDiminishTrigger);

    protected override bool LooksDisabled => false;

    void Complete(string state)
    {
        if (IsRunning)
            Animator?.Play(state, 1);
    }
}
