namespace Tessaron.Battle.UI;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>How a panel opens over the stopped battle and closes again. Fingers and the back key are kept off while it moves.</summary>
public sealed class BattlePanel(Component owner, Animator animator)
{
    /// <summary>The motions of panels that have no others.</summary>
    public const string FadeIn = "FadeIn", FadeOut = "FadeOut";

    InputPause pause;

    static BattleUtility Hub => BattleUtility.I;

    SceneObject Object => owner.Object;

    /// <summary>One that is open already only moves again.</summary>
    public void Open(string state, Action? opened = null)
    {
        if (!Object.IsActiveSelf)
        {
            Object.SiblingIndex = int.MaxValue;
            Object.IsActiveSelf = true;
            Hub.Time.GameStop(Object);
        }
        Hub.AddMultiTouchList(Object);
        Play(state, opened);
    }

    /// <summary>The battle goes on unless something else stops it.</summary>
    public void Close(string state, Action? closed = null) => Play(state, () =>
    {
        Hub.RemoveMultiTouchList(Object);
        Object.IsActiveSelf = false;
        Hub.Time.ResetTimeScale(Object);
        closed?.Invoke();
    });

    /// <summary>To be called when the owner goes: nobody else may be left waiting.</summary>
    public void Clear() => pause.End();

    void Play(string state, Action? completed)
    {
        animator.Play(state, 0, 0);
        animator.Advance(0);
        owner.StartRoutine(Watch(state, completed));
    }

    IEnumerator<Wait> Watch(string state, Action? completed)
    {
        pause.HoldCover();
        pause.HoldBackKey();
        while (animator.Current is var now && (!now.Is(state) || now.Time < 1))
            yield return Wait.NextFrame;
        pause.End();
        completed?.Invoke();
    }
}
