namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>Opens the example of a dialog, and again at each tap on the great button behind it.</summary>
public sealed class DialogPage : Component
{
    public BattleWaitingDialog Dialog;
    public Button Play;

    protected override void OnStarted()
    {
        Play.Clicked = Dialog.Open;
        Dialog.Open();
    }
}
