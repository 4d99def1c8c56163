namespace Tessaron.Gallery;

using Tessaron.Util;

/// <summary>The pattern for a dialog: the template holds all that is seen, the class says what its buttons do.</summary>
public sealed class BattleWaitingDialog : CommonDialog
{
    public CommonButton GiveUp, Resume;

    protected override void OnCreated()
    {
        base.OnCreated();
        GiveUp.SetClick(CloseDialog);
        Resume.SetClick(CloseDialog);
    }
}
