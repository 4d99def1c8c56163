namespace Tessaron.Weapon;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The lesson about decks: the player lets one fill itself, and saves it.</summary>
public class DeckEditTutorialTemplateManager : Component
{
    /// <summary>Seconds for the cheer.</summary>
    public static readonly float CompleteWaitTime = 2;

    [Field] SceneObject obj, objectGroup;
    [Field] TutorialPanel panel;
    [Field] TutorialMessageDialog messageDialog;
    [Field] TutorialSimpleMessage simpleMessage;
    [Field] TutorialArrowController arrow1, arrow2, arrow3, arrow4;

    CommonButton autoButton, allButton, decisionButton, okButton;

    /// <summary>The only one that can be tapped now.</summary>
    LiftedButton? lifted;

    static DeckEditTutorialManager Screen => DeckEditTutorialManager.I;

    public void StartTutorial(CommonButton autoButton, CommonButton allButton, CommonButton decisionButton, CommonButton okButton)
    {
        (this.autoButton, this.allButton, this.decisionButton, this.okButton) = (autoButton, allButton, decisionButton, okButton);
        Screen.SetAllCanvasClickEnable(false);
        CommonBehaviourManager.I.AddAppQuitBackKey(obj);
        objectGroup.IsActiveSelf = true;
        simpleMessage.SetActive(false);
        Explain(2, 2, Step2);
    }

    public void Step2()
    {
        PointAt(arrow1, autoButton, Step3);
        Ask(2);
    }

    public void Step3() => Release(arrow1);

    /// <summary>The choice of weapons stands open.</summary>
    public void Step4() => PointAt(arrow2, allButton, Step5);

    public void Step5()
    {
        Release(arrow2);
        simpleMessage.Button.IsEnable = false;
        simpleMessage.SetClear();
        StartRoutine(Step6());
        Screen.SaveDeckEditTutorial();
    }

    public void Step7() => Explain(3, 4, Step8);

    public void Step8()
    {
        PointAt(arrow3, decisionButton, Step9);
        Ask(3);
        simpleMessage.Button.IsEnable = true;
    }

    /// <summary>If nothing has changed, the screen closes now, and the lesson with it.</summary>
    public void Step9() => Release(arrow3);

    /// <summary>The question before the deck is saved stands open.</summary>
    public void Step10() => PointAt(arrow4, okButton, CompleteTutorial);

    public void CompleteTutorial()
    {
        Release(arrow4);
        Screen.SetAllCanvasClickEnable(true);
        Director.I.BackKey.RemoveKeyCallback(obj);
        obj.Destroy();
    }

    IEnumerator<Wait> Step6()
    {
        yield return Wait.RealSeconds(CompleteWaitTime);
        simpleMessage.SetActive(false);
        simpleMessage.HideClear();
        Explain(3, 3, Step7);
    }

    void Explain(int title, int description, Action next)
    {
        messageDialog.SetTitle(Find($"Title_{title}"));
        messageDialog.SetContent(Find($"Description_{description}"));
        messageDialog.SetCloseAction(next);
        messageDialog.SetActive(true);
    }

    /// <summary>A tap on the line brings back what was explained last.</summary>
    void Ask(int line)
    {
        messageDialog.SetCloseAction(null);
        simpleMessage.Button.SetText(Find($"Simple_{line}"));
        simpleMessage.Button.SetClick(() => messageDialog.SetActive(true));
        simpleMessage.SetActive(true);
    }

    void PointAt(TutorialArrowController arrow, CommonButton button, Action next)
    {
        arrow.SetAnimationStart();
        panel.SetAlphaBlack();
        lifted = new(button, next);
    }

    void Release(TutorialArrowController arrow)
    {
        arrow.SetAnimationEnd();
        panel.SetTransparent();
        lifted?.Drop();
        lifted = null;
    }

    static string Find(string name) => Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_WeaponDeckEdit_" + name, -1);
}
