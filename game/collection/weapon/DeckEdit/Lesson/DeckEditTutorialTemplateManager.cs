namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The lesson about decks: the player lets one fill itself, and saves it.</summary>
public class DeckEditTutorialTemplateManager : Component
{
    /// <summary>Seconds for the cheer.</summary>
    public static readonly float CompleteWaitTime = 2;

    const string Lesson = "WeaponDeckEdit_", LastTitle = Lesson + "Title_3";

    [Field] TutorialGuide guide;

    CommonButton autoButton, allButton, decisionButton, okButton;

    public void StartTutorial(CommonButton autoButton, CommonButton allButton, CommonButton decisionButton, CommonButton okButton)
    {
        (this.autoButton, this.allButton, this.decisionButton, this.okButton) = (autoButton, allButton, decisionButton, okButton);
        CommonBehaviourManager.I.AddAppQuitBackKey(Object);
        guide.Explain(Lesson + "Title_2", Lesson + "Description_2", Step2);
    }

    public void Step2() => guide.PointAt(Lesson + "Simple_2", null, autoButton);

    /// <summary>The choice of weapons stands open.</summary>
    public void Step4() => guide.PointAt(null, Step5, allButton);

    public void Step5() => guide.Praise(CompleteWaitTime, Step6);

    public void Step6() => guide.Explain(LastTitle, Lesson + "Description_3", Step7);

    public void Step7() => guide.Explain(LastTitle, Lesson + "Description_4", Step8);

    /// <summary>If nothing has changed, the screen closes then.</summary>
    public void Step8() => guide.PointAt(Lesson + "Simple_3", null, decisionButton);

    /// <summary>The question before the deck is saved stands open.</summary>
    public void Step10() => guide.PointAt(null, null, okButton);

    /// <summary>The screen closes: the deck is saved.</summary>
    public void CompleteTutorial()
    {
        DeckEditTutorialManager.I.SaveDeckEditTutorial();
        Director.I.BackKey.RemoveKeyCallback(Object);
        guide.End();
    }
}
