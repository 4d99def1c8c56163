namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads whoever has shaken the first weapons to the page of the basket.</summary>
public sealed class GachaToDeckTutorialManager : Component
{
    [Field] TutorialGuide guide;

    CommonScrollButton deckButton;

    public void StartTutorial(CommonScrollButton deckButton)
    {
        this.deckButton = deckButton;
        guide.Explain("Gacha_Title_2", "Gacha_Description_2", Step2);
    }

    public void Step2() => guide.PointAt("Gacha_Simple_2", CompleteTutorial, deckButton);

    public void CompleteTutorial() => guide.End();
}
