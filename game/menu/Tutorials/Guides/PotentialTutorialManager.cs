namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lets the first potential grow, for nothing.</summary>
public sealed class PotentialTutorialManager : Component
{
    /// <summary>Seconds for the cheer.</summary>
    public const float CompleteWaitTime = 2;

    [Field] TutorialGuide guide;

    CommonButton upButton;

    public void StartTutorial(CommonButton upButton)
    {
        this.upButton = upButton;
        MainMenuTutorialManager.I.SetPotentialNotice(false);
        guide.Explain("Potential_Title_1", "Potential_Description_1", Step2);
    }

    public void Step2() => guide.PointAt("Potential_Simple_1", guide.HideLine, upButton);

    /// <summary>The player has seen what has grown.</summary>
    public void Step4() => guide.Complete(CompleteWaitTime);
}
