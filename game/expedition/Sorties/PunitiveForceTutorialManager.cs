namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Explains expeditions to whoever wants to send somebody for the first time.</summary>
public sealed class PunitiveForceTutorialManager : Component
{
    [Field] TutorialMessageDialog messageDialogPfb;

    protected override void OnStarted()
    {
        if (MainMenuTutorialManager.I.CheckPunitiveForceTutorial())
            messageDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond).Explain("PunitiveForceQuest", [(2, 2)], MainMenuTutorialManager.I.SavePunitiveForceTutorial);
    }
}
