/*
 * Points at the home button unless Home is already open, and either way ends by saving the lesson
 * and setting up the one at Home.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads from the first basket back Home, where the first climb is explained.</summary>
public sealed class GachaDeckEditToHomeTutorialManager : Component
{
    [Field] TutorialGuide guide;

    public void StartTutorial(CommonScrollButton homeButton)
    {
        if (MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Home)
            CompleteTutorial();
        else
            guide.PointAt(null, CompleteTutorial, homeButton);
    }

    /// <summary>
    /// Runs before the tapped button acts, so the page may not be Home yet.
    /// </summary>
    public void CompleteTutorial()
    {
        MainMenuTutorialManager.I.SaveGachaDeckEditToHomeTutorial();
        MainMenuTutorialManager.I.CheckAndSetHomeTutorial();
        guide.End();
    }
}
