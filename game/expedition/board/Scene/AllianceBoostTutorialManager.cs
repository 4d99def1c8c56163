/*
 * Shows the explanation of the board a single time, after the manager's fade in has ended, and
 * remembers that in the tutorial data.
 */
namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Says once what the board is for.</summary>
public sealed class AllianceBoostTutorialManager : Component
{
    [Field] TutorialMessageDialog messageDialogTpl;

    public void Initialize()
    {
        var seen = DataStore.Tutorial.GetTutorialData();
        if (seen.AllianceBoostTutorial || !seen.AllianceBoostOpenDialog)
            return;
        messageDialogTpl.Copy(CommonBehaviourManager.I.CanvasSecond).Explain("Alliance", [(1, 1)], () =>
        {
            // Noted only in this callback, so whoever leaves earlier is told again.
            seen.AllianceBoostTutorial = true;
            DataStore.Tutorial.SetTutorialData(seen);
        });
    }
}
