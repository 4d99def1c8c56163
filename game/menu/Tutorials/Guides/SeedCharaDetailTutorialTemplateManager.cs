namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows on a hero's sheet where seeds are planted.</summary>
public sealed class SeedCharaDetailTutorialTemplateManager : Component
{
    /// <summary>Seconds for the cheer.</summary>
    public const float CompleteWaitTime = 2;

    [Field] TutorialGuide guide;

    CommonButton hpPlusButton, atkPlusButton, luckPlusButton;
    Action save;

    /// <param name="save">Notes that the player has had this lesson.</param>
    public void StartTutorial(CommonButton hpPlusButton, CommonButton atkPlusButton, CommonButton luckPlusButton, Action save)
    {
        (this.hpPlusButton, this.atkPlusButton, this.luckPlusButton, this.save) = (hpPlusButton, atkPlusButton, luckPlusButton, save);
        CommonBehaviourManager.I.AddAppQuitBackKey(Object);
        guide.Explain("CharacterSeed_Title_1", "CharacterSeed_Description_2", Step2);
    }

    public void Step2() => guide.PointAt("CharacterSeed_Simple_2", null, hpPlusButton, atkPlusButton, luckPlusButton);

    /// <summary>The pot of one value stands open.</summary>
    public void Step4() => guide.Explain("CharacterSeed_Title_1", "CharacterSeed_Description_3", CompleteTutorial);

    public void CompleteTutorial()
    {
        save();
        guide.Complete(CompleteWaitTime, "CharacterSeed_Simple_3");
    }
}
