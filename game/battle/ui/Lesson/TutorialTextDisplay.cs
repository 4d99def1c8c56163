/*
 * Keeps a text on the screen with a small state machine that SetText feeds and OnFrame advances.
 * SetText raises a flag, OnFrame takes it down again while the text is open, and a frame that
 * finds it down starts the closing.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>Shows a text for as long as somebody sends it in every frame.</summary>
public sealed class TutorialTextDisplay : Component
{
    const string AnimatorOpenFlag = "isOpen", AnimatorOpen = "Open", AnimatorClose = "Close", AnimatorNone = "None";

    [Field] Label displayText;
    [Field] Animator textAnimator;

    TutorialTextState tutorialTextState = TutorialTextState.CloseStay;
    bool isSetText;

    public enum TutorialTextState { Open, OpenStay, Close, CloseStay }

    public void SetText(string text)
    {
        isSetText = true;
        // The flag is already up, so a repeated text just stays open. While it is closing, the
        // same text reopens nothing until the label has been emptied.
        if (displayText.Text == text)
            return;
        displayText.Text = text;
        tutorialTextState = TutorialTextState.Open;
    }

    protected override void OnFrame()
    {
        switch (tutorialTextState)
        {
            case TutorialTextState.Open:
                Play(isOpen: true, AnimatorOpen);
                tutorialTextState = TutorialTextState.OpenStay;
                break;
            case TutorialTextState.OpenStay when isSetText:
                isSetText = false;
                break;
            case TutorialTextState.OpenStay:
                Play(isOpen: false, AnimatorClose);
                tutorialTextState = TutorialTextState.Close;
                break;
            // Waits for the animator to reach None, so the text is still there while it goes.
            // Emptying the label lets the same text open again.
            case TutorialTextState.Close when textAnimator.Current.Is(AnimatorNone):
                displayText.Text = "";
                tutorialTextState = TutorialTextState.CloseStay;
                break;
        }
    }

    void Play(bool isOpen, string state)
    {
        textAnimator.SetBool(AnimatorOpenFlag, isOpen);
        textAnimator.Play(state);
    }
}
