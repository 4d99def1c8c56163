namespace Tessaron.Weapon;

using Tessaron.Engine;

/// <summary>A mark on a locked weapon. Newly shown, it waits until all others are bright before it blinks with them.</summary>
public class LockBlinkAnimatior : Component
{
    /// <summary>Seconds after which it joins them anyway.</summary>
    public static readonly float WaitTime = 2;

    [Field] CanvasGroup canvasGroup;

    Routine? waitCoro;

    protected override void OnEnabled()
    {
        waitCoro?.Stop();
        waitCoro = StartRoutine(Join());
    }

    protected override void OnDisabled()
    {
        if (!WeaponCommonManager.IsNull)
            WeaponCommonManager.I.Lock.RemoveAnimation(canvasGroup);
    }

    IEnumerator<Wait> Join()
    {
        var marks = WeaponCommonManager.I.Lock;
        canvasGroup.Alpha = 1;
        for (float waited = 0; marks.GetAnimationAlpha() < 1 && waited < WaitTime; waited += Time.UnscaledDelta)
            yield return Wait.NextFrame;
        marks.AddAnimation(canvasGroup);
    }
}
