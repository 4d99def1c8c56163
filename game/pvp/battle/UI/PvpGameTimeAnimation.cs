/*
 * Polls a reference for the whole seconds left after each frame, and redraws, recolours and sounds
 * only when that number has changed. Initialize has to supply the reference first.
 */
namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The seconds that are left. The last thirty blink, and the last ten are heard.</summary>
public sealed class PvpGameTimeAnimation : Component
{
    const string AnimationName = "PvpGameTimer";
    const int BlinkingTime = 30, LastTime = 10;

    static readonly Color animationColor1 = new(1, 0, 0), animationColor2 = new(1, 1, 0);

    [Field] Animator animator;
    [Field] Number timeNumber;

    int lastTime;

    public Reference<int> NowTime { get; private set; } = new();

    public void Initialize(Reference<int> nowTime)
    {
        NowTime = nowTime;
        lastTime = nowTime;
        timeNumber.SetNumber(lastTime);
    }

    protected override void OnAfterFrame()
    {
        int now = NowTime;
        if (now == lastTime)
            return;
        lastTime = now;
        timeNumber.SetNumber(now);
        // The colour on show is itself the state, and each change swaps it: 30 turns red, 29
        // yellow, 28 red again.
        if (now <= BlinkingTime)
            timeNumber.Color = timeNumber.Color == animationColor1 ? animationColor2 : animationColor1;
        if (now > LastTime)
            return;
        animator.Play(AnimationName, 0, 0);
        BattleUtility.I.Sound.PlaySe(now > 0 ? SeDefine.PvpTimesup : SeDefine.PvpTimesupCountDown);
    }
}
