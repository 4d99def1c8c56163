namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Holds the arrow that a page of the main menu gets in a lesson.</summary>
public sealed class HomeTutorialArrowManager : Component
{
    [Field] TutorialArrowController arrow;

    public void StartTutorial() => arrow.SetAnimationStart();
}
