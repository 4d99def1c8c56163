namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Opens the example of a dialog, and again at each tap on the great button behind it.</summary>
public sealed class DialogPage : Component
{
    public BattleWaitingDialog Dialog;
    public CommonButton Play;

    protected override void OnStarted()
    {
        Play.SetClick(Dialog.OpenDialog);
        Dialog.OpenDialog();
    }
}
