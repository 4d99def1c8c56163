namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Points on the page of the basket at the way to its own screen, where the lesson goes on.</summary>
public sealed class DeckTutorialManager : Component
{
    [Field] TutorialGuide guide;

    public void StartTutorial(CommonScrollButton deckButton)
    {
        MainMenuTutorialManager.I.SetDeckEditNotice(false);
        guide.SetMessage("WeaponDeckEdit_Title_1", "WeaponDeckEdit_Description_1");
        guide.PointAt("WeaponDeckEdit_Simple_1", CompleteTutorial, deckButton);
    }

    public void CompleteTutorial() => guide.End();
}
