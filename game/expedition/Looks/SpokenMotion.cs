namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Moves words across the screen once; each language may do so in its own way.</summary>
public sealed class SpokenMotion : Component
{
    [Field] Animator animator;

    static string StateOf(LocalizeType language) => language switch
    {
        LocalizeType.Japanese => "Jp",
        LocalizeType.Korean => "Kr",
        LocalizeType.TraditionalChinese => "Tw",
        LocalizeType.SimplifiedChinese => "Cn",
        _ => "En",
    };

    /// <param name="completed">Called when it is over and out of sight.</param>
    public void Play(Action? completed = null)
    {
        Object.IsActiveSelf = true;
        animator.Play(StateOf(DataStore.User.GetLocalize()));
        animator.Advance(0);
        StartRoutine(Run());

        IEnumerator<Wait> Run()
        {
            while (animator.Current.Time < 1)
                yield return Wait.NextFrame;
            completed?.Invoke();
            Object.IsActiveSelf = false;
        }
    }
}
