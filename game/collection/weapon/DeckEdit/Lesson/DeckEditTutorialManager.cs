namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Explains the screen to those who see it for the first time.</summary>
public class DeckEditTutorialManager : SingletonComponent<DeckEditTutorialManager>
{
    // In the order in which they are to be tapped.
    [Field] CommonButton autoButton, allButton, decisionButton, okButton;

    [Field] DeckEditTutorialTemplateManager tutorialPfb;

    UserTutorialData userTutorialData;

    DeckEditTutorialTemplateManager? tutorial;

    /// <summary>Null when no lesson is given.</summary>
    public DeckEditTutorialTemplateManager? Tutorial => tutorial.Alive();

    /// <summary>It never comes again.</summary>
    public void SaveDeckEditTutorial()
    {
        userTutorialData.DeckTutorial = userTutorialData.GachaToDeckEdit = true;
        DataStore.Tutorial.SetTutorialData(userTutorialData);
    }

    protected override void OnStarted()
    {
        userTutorialData = DataStore.Tutorial.GetTutorialData();
        if (userTutorialData is not { DeckTutorial: false, DeckOpenDialog: true })
            return;
        tutorial = tutorialPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        tutorial.StartTutorial(autoButton, allButton, decisionButton, okButton);
    }
}
