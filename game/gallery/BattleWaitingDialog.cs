namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>The pattern for a dialog: the template holds all that is seen, the class says what its buttons do.</summary>
public sealed class BattleWaitingDialog : Component
{
    public Animator Window;
    public Button GiveUp, Resume;

    public void Open()
    {
        Object.IsActiveSelf = true;
        Window.SetBool("isOpen", true);
    }

    protected override void OnStarted() => GiveUp.Clicked = Resume.Clicked = () => StartRoutine(Close());

    IEnumerator<Wait> Close()
    {
        Window.SetBool("isOpen", false);
        yield return Wait.Until(() => Window.Current.Is("None"));
        Object.IsActiveSelf = false;
    }
}
