namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The lesson about boughs as it lies over the screen: words, a veil, and what can be tapped above that.</summary>
public sealed class GachaTutorialTemplateManager : Component
{
    /// <summary>Above the hands.</summary>
    const int DialogOrder = -96;

    [Field] SceneObject obj, objectGroup;
    [Field] TutorialPanel panel;
    [Field] TutorialMessageDialog messageDialog;
    [Field] TutorialSimpleMessage simpleMessage;

    /// <summary>At the tickets, at the ten shakes, and at the way back.</summary>
    [Field] TutorialArrowController arrow1, arrow2, arrow3;

    LiftedButton? lifted;
    List<Component> lifts = [];

    static GachaTutorialManager Screen => GachaTutorialManager.I;

    public void Step2(CommonScrollButton ticketButton)
    {
        if (lifted != null)
            return;
        Hold();
        arrow1.SetAnimationStart();
        panel.SetAlphaBlack();
        ticketButton.IsScrollEnable = false;
        lifted = new(ticketButton, Step3);
    }

    /// <summary>The scene begins anew, and the tickets pay.</summary>
    public void Step3()
    {
        arrow1.SetAnimationEnd();
        Release();
    }

    /// <param name="odds">Can open above the others.</param>
    public void Step4(SceneObject gachaScroll, SceneObject safeArea, SceneObject odds)
    {
        Hold();
        SetArrow2Active(true);
        panel.SetAlphaBlack();
        Lift(gachaScroll);
        Lift(safeArea);
        Lift(odds, DialogOrder);
    }

    /// <summary>The weapons are the player's, and the bough shakes.</summary>
    public void Step5()
    {
        arrow2.Object.IsActiveSelf = false;
        Release();
        Screen.SetAllCanvasClickEnable(true);
    }

    public void Step6(BackButton backButton)
    {
        Hold();
        arrow3.SetAnimationStart();
        panel.SetAlphaBlack();
        // The bough is shaken: the way back is the way to the basket, of which the next guide speaks.
        simpleMessage.Button.SetText(Find("Simple", 2));
        simpleMessage.Button.IsEnable = false;
        simpleMessage.SetClear();
        backButton.IsEnableLongPress = false;
        backButton.SetClick(null);
        lifted = new(backButton, CompleteTutorial);
    }

    /// <summary>On to the shop, from which the way leads to the basket.</summary>
    public void CompleteTutorial()
    {
        arrow3.SetAnimationEnd();
        Release();
        GachaCommonManager.I.GoToMenu(MainMenuManager.PageIndex.Shop);
    }

    public void SetArrow2Active(bool isActive)
    {
        if (isActive)
            arrow2.SetAnimationStart();
        else
            arrow2.SetAnimationEnd();
    }

    /// <summary>Nothing can be tapped but what is lifted, and the back key only leads out of the game.</summary>
    void Hold()
    {
        Screen.SetAllCanvasClickEnable(false);
        CommonBehaviourManager.I.AddAppQuitBackKey(obj);
        objectGroup.IsActiveSelf = true;
        messageDialog.SetTitle(Find("Title"));
        messageDialog.SetContent(Find("Description"));
        simpleMessage.Button.SetText(Find("Simple"));
        simpleMessage.Button.SetClick(() => messageDialog.SetActive(true));
        simpleMessage.SetActive(true);
    }

    void Release()
    {
        panel.SetTransparent();
        simpleMessage.SetActive(false);
        lifted?.Drop();
        lifted = null;
        lifts.ForEach(lift => lift.Destroy());
        lifts = [];
        Director.I.BackKey.RemoveKeyCallback(obj);
        objectGroup.IsActiveSelf = false;
    }

    /// <summary>Everything on it can be used.</summary>
    void Lift(SceneObject part, int order = MainMenuTutorialManager.CanvasSort)
    {
        var (canvas, group) = (part.Add<Canvas>(), part.Add<CanvasGroup>());
        (canvas.OverridesOrder, canvas.Order, group.IgnoresParents) = (true, order, true);
        lifts.AddRange([canvas, group]);
    }

    static string Find(string name, int number = 1) => Localization.GetText(LocalizeSheet.Tutorial, $"Tutorial_Gacha_{name}", number);
}
