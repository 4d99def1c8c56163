/*
 * Changes to the lesson's scene and, from an object that is kept through the change, waits for the
 * message manager to open. It then sets and shows the message of each phase in turn, and removes
 * itself after the last.
 */
namespace Tessaron.Gallery;

using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Define.Tutorial;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows all signs of the lesson, one after the other: "Signs".</summary>
public sealed class SignPage : Component
{
    const float Interval = 1;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        Director.I.Scene.ChangeScene(SceneName.Tutorial, saveFlag: false);
        StartRoutine(ShowAll());
    }

    IEnumerator<Wait> ShowAll()
    {
        TutorialMessageManager? signs;
        // The manager does not exist until the scene has loaded, so it is looked up anew each
        // frame; after the loop it is found and open.
        while ((signs = Scene.Find<TutorialMessageManager>()) is not { IsOpen: true })
            yield return Wait.NextFrame;
        // Goes by the numeric values of the phases, not by the order in which the lesson shows
        // them.
        foreach (var phase in Enum.GetValues<TutorialPhase>())
        {
            // The lesson leaves some out.
            if (phase is TutorialPhase.Start or TutorialPhase.End or TutorialPhase.EnemyAllEliminate9 or >= TutorialPhase.EnemyAllEliminate6 and <= TutorialPhase.EnemyAllEliminate8)
                continue;
            signs.SetTutorialMessage(phase);
            signs.ActiveSimpleMessage();
            yield return Wait.RealSeconds(Interval);
        }
        Object.Destroy();
    }
}
