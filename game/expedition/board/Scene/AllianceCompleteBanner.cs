/*
 * Plays the celebration for a completed group as one routine of about 1.9 seconds: 0.3 to fly in,
 * 1.5 to stay, 0.1 to fold up. Show puts the banner back to its starting state both before and
 * after, so Play can be run again and again.
 */
namespace Tessaron.AllianceBoost;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon.WeaponUp;

/// <summary>Flies across the screen when a whole bough is ripe.</summary>
public sealed class AllianceCompleteBanner : Component
{
    const float CompleteTime1 = 0.3f, CompleteTime2 = 0.1f, CompleteWaitTime = 1.5f;
    const string CompleteOpen = "Open", CompleteNone = "None", Motion = "animation";

    /// <summary>Leaves that burst from behind it.</summary>
    [Field] CanvasFigure[] completeSkeletons;

    [Field] CanvasRect completeTrs;

    /// <summary>Beyond the edge of the screen.</summary>
    [Field] CanvasRect completeStartTrs;

    [Field] Animator completeAnimator;

    public IEnumerator<Wait> Play()
    {
        Show(true);
        Director.I.Sound.PlaySe(SeDefine.AllianceBoostComplete);
        var start = completeStartTrs.Offset;
        // Only X runs to 0 while the height stays that of the start: from X = 1000, a share of 0.5
        // gives 500.
        yield return Wait.For(Tween.Start(this, 0, 1, CompleteTime1, share => completeTrs.Offset = Vector2.Lerp(start, start with { X = 0 }, share)));
        foreach (var skeleton in completeSkeletons)
            skeleton.PlayOnce(Motion);
        completeAnimator.Play(CompleteOpen);
        yield return Wait.Seconds(CompleteWaitTime);
        // Shrinks the height to nothing while the width stays 1.
        yield return Wait.For(Tween.Start(this, 1, 0, CompleteTime2, height => completeTrs.Object.LocalScale = new(1, height)));
        completeAnimator.Play(CompleteNone);
        Show(false);
    }

    protected override void OnStarted() => Show(false);

    void Show(bool isShown)
    {
        completeTrs.Object.IsActiveSelf = isShown;
        completeTrs.Offset = completeStartTrs.Offset;
        // Play ends with a height of 0; without this the next banner would be flat.
        completeTrs.Object.LocalScale = Vector2.One;
        foreach (var skeleton in completeSkeletons)
            skeleton.Clear();
    }
}
