namespace Tessaron.Gacha;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Teaches newcomers to shake a bough with the ten tickets that the tree has given them. The first tap on them begins the scene anew,
/// so the lesson has two halves.
/// </summary>
public sealed class GachaTutorialManager : SingletonComponent<GachaTutorialManager>
{
    /// <summary>All canvases of the screen.</summary>
    [Field] CanvasGroup canvasGroup, canvasGroupSecond, canvasGroupFront;

    [Field] GachaTutorialTemplateManager tutorialPfb;

    /// <summary>The banners, and what stands round them.</summary>
    [Field] SceneObject gachaScroll, safeArea;

    [Field] BackButton backButton;

    /// <summary>Opens from the banners.</summary>
    [Field] GachaOfferDialog odds;

    UserTutorialData userTutorialData;
    GachaTutorialTemplateManager? tutorial;

    /// <summary>Whether the player is about to shake with the tickets, or has just done it.</summary>
    public bool IsDidStep4 { get; private set; }

    /// <summary>Null when no lesson is given.</summary>
    public GachaTutorialTemplateManager? Tutorial => tutorial.Alive();

    /// <summary>Whether the lesson is still ahead.</summary>
    public bool CheckGachaTutorial() => DataStore.Tutorial.GetTutorialData() is { GachaPresentDialog: true, GachaTutorial: false };

    /// <summary>Goes on as soon as a banner stands in the middle.</summary>
    /// <param name="ticketButton">That of this banner.</param>
    public void Focus(CommonScrollButton ticketButton)
    {
        if (Tutorial is not { } lesson)
            return;
        if (IsDidStep4)
            lesson.SetArrow2Active(true);
        else if (GachaCommonManager.I.PaysWithWeaponTickets)
            Step4();
        else if (ticketButton.Object.IsActive)
            lesson.Step2(ticketButton);
    }

    public void Step4()
    {
        IsDidStep4 = true;
        Tutorial?.Step4(gachaScroll, safeArea, odds.Object);
    }

    /// <summary>The bough shakes, and the weapons are the player's.</summary>
    public void Step5() => Tutorial?.Step5();

    /// <summary>The finds were seen.</summary>
    public void Step6() => Tutorial?.Step6(backButton);

    /// <summary>While the player leafs through the banners, nothing points at one.</summary>
    public void SetArrow2Active(bool isActive)
    {
        if (IsDidStep4)
            Tutorial?.SetArrow2Active(isActive);
    }

    public void SetAllCanvasClickEnable(bool isEnable) =>
        canvasGroup.TakesTaps = canvasGroupSecond.TakesTaps = canvasGroupFront.TakesTaps = isEnable;

    /// <summary>It never comes again.</summary>
    public void SaveGachaTutorial()
    {
        userTutorialData.GachaTutorial = true;
        DataStore.Tutorial.SetTutorialData(userTutorialData);
    }

    /// <summary>Only who holds the present can be shown what to do with it.</summary>
    protected override void OnStarted()
    {
        userTutorialData = DataStore.Tutorial.GetTutorialData();
        if (!CheckGachaTutorial())
            return;
        var present = MainMenuTutorialManager.DownloadPresent;
        var shakes = GachaCommonManager.I;
        if (ItemPatternBehaviourManager.I.GetStockCount(present) < present.Quantity)
            SaveGachaTutorial();
        else if (!shakes.IsTicketMode || shakes.PaysWithWeaponTickets)
            tutorial = tutorialPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
    }
}
