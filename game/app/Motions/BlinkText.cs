/*
 * Sets the label, then plays the animator state that the called method names.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A text that can blink when it changes.</summary>
public sealed class BlinkText : Component
{
    [Field] Animator animator;
    [Field] Label text;

    public void PlayBlink(string value) => Show(value, "Blink");

    public void ResetAnimation(string value) => Show(value, "Reset");

    void Show(string value, string state)
    {
        text.Text = value;
        // While the animator isn't running, the text still changes, only without motion.
        if (animator.IsRunning)
            animator.Play(state);
    }
}
