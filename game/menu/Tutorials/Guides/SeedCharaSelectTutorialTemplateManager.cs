namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads whoever has found a seed to the sheet of a hero of their choice.</summary>
public sealed class SeedCharaSelectTutorialTemplateManager : Component
{
    [Field] TutorialGuide guide;

    CommonButton detailButton;
    SceneObject characterScroll;

    public void StartTutorial(CommonButton detailButton, SceneObject characterScroll)
    {
        (this.detailButton, this.characterScroll) = (detailButton, characterScroll);
        guide.Explain("CharacterSeed_Title_1", "CharacterSeed_Description_1", Step2);
    }

    public void Step2()
    {
        guide.PointAt("CharacterSeed_Simple_1", CompleteTutorial, detailButton);
        guide.Lift(characterScroll);
        // Whoever leaves instead is led again at the next visit.
        KeyFocus.LeadsBack = true;
    }

    public void CompleteTutorial() => guide.End();
}
