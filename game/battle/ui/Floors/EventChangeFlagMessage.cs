/*
 * Fades in up to three lines about the world's rules, then out again. Initialize switches on the
 * lines whose flags are set and, if there is one, starts Show, which waits frame by frame until
 * the first OnEndLoadStage raises isStartFadeIn. When Show has run through, it switches the whole
 * object off.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Stage;
using Tessaron.Engine;

/// <summary>Tells at the start of the first floor by which rules this world plays otherwise.</summary>
public sealed class EventChangeFlagMessage : Component
{
    const float FadeTimer = 0.2f, MoveDistance = 200, RestTime = 0.3f, ReadingTime = 5;

    [Field] CanvasGroup canvasGroup;
    [Field] CanvasRect rectTransform;

    // A line each.
    [Field] SceneObject impossibleContinueObject, addTimeByDamageObject, noneRecoveryObject;

    /// <summary>From its place, over the share of the time that is left.</summary>
    [Field] Curve animationCurve;

    bool isStartFadeIn;

    public void Initialize(WorldData worldData)
    {
        impossibleContinueObject.IsActiveSelf = worldData.IsImpossibleContinue;
        addTimeByDamageObject.IsActiveSelf = worldData.IsAddTimeByDamage;
        noneRecoveryObject.IsActiveSelf = worldData.IsChangeNpcRecoveryToSkill;
        Object.IsActiveSelf = worldData.IsImpossibleContinue || worldData.IsAddTimeByDamage || worldData.IsChangeNpcRecoveryToSkill;
        if (Object.IsActiveSelf)
            StartRoutine(Show());
    }

    /// <summary>A later floor hides it at once.</summary>
    public void OnEndLoadStage()
    {
        // The flag is read before it is raised: the first call leaves the object as it is, the
        // second finds it true and switches it off.
        Object.IsActiveSelf &= !isStartFadeIn;
        isStartFadeIn = true;
    }

    IEnumerator<Wait> Show()
    {
        canvasGroup.Alpha = 0;
        while (!isStartFadeIn)
            yield return Wait.NextFrame;
        yield return Wait.Seconds(RestTime);
        for (float left = FadeTimer; left > 0; left -= BattleUtility.I.Time.DeltaTime)
        {
            // The share falls from 1 towards 0; a curve value of 0.25 gives alpha 0.75 and x 50.
            float away = animationCurve.At(left / FadeTimer);
            Place(1 - away, away * MoveDistance);
            yield return Wait.NextFrame;
        }
        // The loop ends before a share of 0 is drawn, so the resting place is set outright.
        Place(1, 0);
        yield return Wait.Seconds(ReadingTime);
        for (float left = FadeTimer; left > 0; left -= BattleUtility.I.Time.DeltaTime)
        {
            float near = animationCurve.At(left / FadeTimer);
            // Here 0.25 gives alpha 0.25 and x -150: it leaves on the side opposite to its entry.
            Place(near, (near - 1) * MoveDistance);
            yield return Wait.NextFrame;
        }
        Object.IsActiveSelf = false;
    }

    void Place(float alpha, float x)
    {
        canvasGroup.Alpha = alpha;
        rectTransform.Offset = rectTransform.Offset with { X = x };
    }
}
