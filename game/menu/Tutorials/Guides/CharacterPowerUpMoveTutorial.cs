/*
 * Explains, then points at the button of the deck page, then at the one of the heroes, each tap
 * starting the next step.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads after the first climb to the heroes, where their own lesson begins.</summary>
public sealed class CharacterPowerUpMoveTutorial : Component
{
    const string Line = "CharacterPowerUpMove_Simple_1";

    [Field] TutorialGuide guide;

    CommonScrollButton deckButton;
    CommonButton charaButton;

    public void StartTutorial(CommonScrollButton deckButton, CommonButton charaButton)
    {
        (this.deckButton, this.charaButton) = (deckButton, charaButton);
        guide.Explain("CharacterPowerUpMove_Title_1", "CharacterPowerUpMove_Description_1", Step2);
    }

    /// <summary>
    /// Whoever is on the deck page already goes straight to the heroes' button.
    /// </summary>
    public void Step2()
    {
        if (MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Deck)
            Step3();
        else
            guide.PointAt(Line, Step3, deckButton);
    }

    /// <summary>
    /// The guide is destroyed right before the button acts.
    /// </summary>
    public void Step3() => guide.PointAt(Line, guide.End, charaButton);
}
