/*
 * Hides the main view while it loads and brings it back, in one of two ways told apart by
 * isMainScene. FadeOut blocks the back key and turns the cover on; FadeIn has to follow, as its
 * Finish undoes both. With the gate, OpenGateAnimationRoutine runs the opening, the growing and
 * the shaking one after the other; without it, a plain fade does. OpenTutorialDialog stands apart
 * from this and calls itself for each page.
 */
namespace Tessaron.PvpTop;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// Whoever comes from outside stands before a gate until all is there; then it opens. The first time, somebody explains the duels.
public sealed partial class PvpTopManager
{
    const string GateAnimationNameOpen = "PvpBattle_open";

    /// <summary>Seconds between the knock and the opening.</summary>
    const float GateDelay = 0.3f;

    const float MainTopScaleInTime = 0.18f, MainTopScaleInValue = 0.5f, MainTopShakeTime = 0.2f, MainTopShakeValue = 15;

    [Field] CanvasFigure gateAnimation;
    [Field] SceneObject loadingMark;
    [Field] TutorialMessageDialog tutorialMessageDialog;

    void FadeOut(bool isMainScene)
    {
        Director.I.BackKey.SetEnabled(false);
        Director.I.Overlay.SetEnableCover(true);
        gateAnimation.Object.IsActiveSelf = loadingMark.IsActiveSelf = isMainScene;
        // Its figure waits by itself.
        if (isMainScene)
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        else
            Director.I.Fade.FadeOut(null, 0, isMark: true);
    }

    /// <summary>
    /// Nothing moves until the sounds are loaded. Both ways end in Finish, so music, back key and
    /// cover come out the same, and callback runs last, when the view can be used.
    /// </summary>
    void FadeIn(bool isMainScene, Action callback) => Director.I.Sound.LoadSound(() =>
    {
        if (isMainScene)
        {
            StartRoutine(OpenGateAnimationRoutine(Finish));
            return;
        }
        Director.I.Fade.FadeIn(Finish, FadeManager.FadeTime);

        void Finish()
        {
            Director.I.Sound.PlayMainBgm(BgmDefine.PvpTop);
            Director.I.BackKey.SetEnabled(true);
            Director.I.Overlay.SetEnableCover(false);
            callback();
        }
    });

    IEnumerator<Wait> OpenGateAnimationRoutine(Action callback)
    {
        Director.I.Sound.StopMainBgm();
        Director.I.Sound.PlaySe(SeDefine.PvpTopDirection);
        yield return Wait.RealSeconds(GateDelay);
        loadingMark.IsActiveSelf = false;
        // Through the opening gate it is seen as small as it will begin to grow.
        mainTopObject.Place.Pose = Pose.Rest with { Scale = new(MainTopScaleInValue) };
        // Set by the animation's Completed event; the routine waits for it, since the gate must
        // stay visible until it has opened.
        bool isOpen = false;
        var gate = gateAnimation.Figure.Player;
        gate.Clear();
        gate.Set(GateAnimationNameOpen, isLoop: false).Completed += _ => isOpen = true;
        yield return Wait.Until(() => isOpen);
        gateAnimation.Object.IsActiveSelf = false;
        yield return Wait.For(ScaleInRoutine());
        callback();
    }

    IEnumerator<Wait> ScaleInRoutine()
    {
        for (float time = 0; time < MainTopScaleInTime; time += Time.Delta)
        {
            // Grows evenly from half size: after 0.09 of the 0.18 seconds the scale is 0.5 + 0.5 *
            // 0.5 = 0.75.
            mainTopObject.Place.Pose = Pose.Rest with { Scale = new(MainTopScaleInValue + (1 - MainTopScaleInValue) * time / MainTopScaleInTime) };
            yield return Wait.NextFrame;
        }
        // The last step of the loop lies below full size, so the pose is taken off here.
        mainTopObject.Place.Pose = null;
        yield return Wait.For(ShakeRoutine());
    }

    IEnumerator<Wait> ShakeRoutine()
    {
        var rect = mainTopObject.Get<CanvasRect>()!;
        var place = rect.Offset;
        for (float timer = MainTopShakeTime; timer > 0; timer -= Time.Delta)
        {
            var (sin, cos) = MathF.SinCos(RandomGenerator.Global.Range(0, MathF.Tau));
            // Starts from the remembered place in each frame, so the random moves don't add up.
            // They shrink as time runs out: 15 at first, 7.5 with 0.1 seconds left.
            rect.Offset = place + timer / MainTopShakeTime * MainTopShakeValue * new Vector2(cos, sin);
            yield return Wait.NextFrame;
        }
        rect.Offset = place;
    }

    /// <summary>Page by page, until there is none left. Whoever leaves before that begins again.</summary>
    void OpenTutorialDialog(Action callback, int count)
    {
        var lessons = DataStore.Tutorial.GetTutorialData();
        // The flag counts only before the first page; later pages come from the close action and
        // go on regardless.
        if (count == 0 && lessons.PvpOpenTutorial)
        {
            callback();
            return;
        }
        // A missing text marks the end: with pages 0 to 2, the call with 3 finds none, and only
        // then is the tutorial saved as seen.
        if (Texts.Find($"Tutorial/Tutorial_PvpTop_Description_{count}") is not { } page)
        {
            lessons.PvpOpenTutorial = true;
            DataStore.Tutorial.SetTutorialData(lessons);
            callback();
            return;
        }
        tutorialMessageDialog.SetTitle(Texts.Find("Tutorial/Tutorial_PvpTop_Title") ?? "");
        tutorialMessageDialog.SetContent(page);
        tutorialMessageDialog.SetCloseAction(() => OpenTutorialDialog(callback, count + 1));
        tutorialMessageDialog.SetActive(true);
    }
}
