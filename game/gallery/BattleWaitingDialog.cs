namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The pattern for a dialog: the template holds all that is seen, the class says what its buttons do.</summary>
public sealed class BattleWaitingDialog : Component
{
    public Animator Window;
    public CommonButton GiveUp, Resume;

    public void Open()
    {
        Object.IsActiveSelf = true;
        Window.SetBool("isOpen", true);
    }

    protected override void OnStarted()
    {
        GiveUp.SetClick(() => StartRoutine(Close()));
        Resume.SetClick(() => StartRoutine(Close()));
    }

    IEnumerator<Wait> Close()
    {
        Window.SetBool("isOpen", false);
        yield return Wait.Until(() => Window.Current.Is("None"));
        Object.IsActiveSelf = false;
    }
}
