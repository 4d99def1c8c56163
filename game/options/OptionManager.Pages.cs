/*
 * Opens the staff roll and the concept page as copies of their templates on the canvas, over the
 * settings, which stay loaded beneath.
 */
namespace Tessaron.Option;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Who is in the game, and what it is about.
public sealed partial class OptionManager
{
    [Field] CommonButton staffButton, conceptButton;

    /// <summary>Takes the pages.</summary>
    [Field] SceneObject canvas;

    [Field] StaffRoll staffRollTemplate;
    [Field] ConceptPage conceptPageTemplate;

    void BindPages()
    {
        staffButton.SetClick(OnClickStaffButton);
        conceptButton.SetClick(OnClickConceptButton);
    }

    void OnClickStaffButton()
    {
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceWatchStaffCredit, 1);
        // The copy is made once the screen is dark; StaffRoll fades in by itself.
        Director.I.Fade.FadeOut(() => staffRollTemplate.Copy(canvas), FadeManager.FadeTime, isMark: true);
    }

    /// <summary>
    /// Copied at once, because ConceptPage does its own fading out.
    /// </summary>
    void OnClickConceptButton() => conceptPageTemplate.Copy(canvas);
}
