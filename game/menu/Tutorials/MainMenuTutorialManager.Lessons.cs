namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public sealed partial class MainMenuTutorialManager
{
    /// <summary>Ten tickets for weapons, which every new player gets once.</summary>
    public static readonly ItemPatternData DownloadPresent = new(ItemType.Ticket, 33, 10);

    [Field] TutorialMessageDialog messageDialogPfb;
    [Field] HomeTutorialArrowManager homeArrowPfb, battleConfirmationArrowPfb;

    // The guides, and where they lead.
    [Field] ToGachaTutorial toGachaTutorialPfb;
    [Field] GachaToDeckTutorialManager gachaToDeckTutorialPfb;
    [Field] GachaDeckEditToHomeTutorialManager gachaDeckEditToHomeTutorialPfb;
    [Field] CharacterPowerUpMoveTutorial characterPowerUpMoveTutorialPfb;
    [Field] CommonScrollButton shopButton, gachaButton, deckButton, homeButton;
    [Field] CommonButton characterButton;

    /// <summary>Where the arrows are put.</summary>
    [Field] SceneObject homePageTrs, battleConfirmationTrs;

    bool isBattleConfirmationTutorial;

    /// <summary>Leads newcomers to the boughs; null when nobody has to be led there.</summary>
    public ToGachaTutorial? ToGachaTutorial { get; private set; }

    /// <summary>Whether this time the player was shown the way from Home into a battle.</summary>
    public bool IsHomeTutorial { get; private set; }

    /// <summary>The player has a basket but has never started a battle from Home.</summary>
    bool IsFirstBattleAhead => userTutorialData is { GachaDeckEditToHome: true, DeckTutorial: true, GachaToDeckEdit: true, DeckArrow: false };

    /// <summary>The present begins the way to the first weapons.</summary>
    public void CheckAndOpenPresentDialog()
    {
        if (userTutorialData.GachaPresentDialog)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        var items = ItemPatternBehaviourManager.I;
        items.Commit(() =>
        {
            Save(out userTutorialData.GachaPresentDialog);
            items.AddItemToUser(DownloadPresent);
        });
        localPresentDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond).SetDataAndOpen(
            [[DownloadPresent]], [Find("Gacha_FakePresent_Title_1")], [Find("Gacha_FakePresent_Description_1")], MainMenuAsyncManager.NextProgression);
    }

    /// <summary>Begins the lessons that are due. They go on by themselves.</summary>
    public void StartTutorial()
    {
        if (CheckToGachaTutorial())
        {
            ToGachaTutorial = CreateGuide(toGachaTutorialPfb);
            ToGachaTutorial.StartTutorial(shopButton, gachaButton);
        }
        if (userTutorialData is { GachaTutorial: true, GachaToDeckEdit: false } && MainMenuManager.I.NowPage != MainMenuManager.PageIndex.Deck)
            CreateGuide(gachaToDeckTutorialPfb).StartTutorial(deckButton);
        CheckAndSetHomeTutorial();
        if (userTutorialData is { GachaToDeckEdit: true, GachaDeckEditToHome: false })
            CreateGuide(gachaDeckEditToHomeTutorialPfb).StartTutorial(homeButton);
        if (userTutorialData is { DeckArrow: true, CharacterPowerUpMoveTutorial: false, CharacterDetailTutorial: false })
            CreateGuide(characterPowerUpMoveTutorialPfb).StartTutorial(deckButton, characterButton);
        MainMenuManager.I.SetPageViewOn();
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>A guide lies over the whole menu.</summary>
    public static T CreateGuide<T>(T template) where T : Component => template.Copy(CommonBehaviourManager.I.CanvasSecond);

    /// <summary>Explains how a battle begins, and points at the button.</summary>
    public void CheckAndSetHomeTutorial()
    {
        if (IsHomeTutorial || !IsFirstBattleAhead)
            return;
        IsHomeTutorial = true;
        Explain(static data => ref data.GachaHomeDialog, 1, homeArrowPfb, homePageTrs);
    }

    /// <summary>The same where the player confirms it.</summary>
    /// <param name="completed">Called when the words have gone.</param>
    public void CheckAndSetBattleConfirmationTutorial(Action completed)
    {
        if (isBattleConfirmationTutorial || !IsFirstBattleAhead)
            return;
        isBattleConfirmationTutorial = true;
        Explain(static data => ref data.GachaBattleConfirmationDialog, 2, battleConfirmationArrowPfb, battleConfirmationTrs, completed);
    }

    /// <summary>The words come only once, the arrow each time.</summary>
    void Explain(MainMenuFeature.Flag isExplained, int text, HomeTutorialArrowManager arrow, SceneObject place, Action? completed = null)
    {
        if (isExplained(userTutorialData))
        {
            arrow.Copy(place).StartTutorial();
            return;
        }
        var dialog = messageDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.SetTitle(Find($"BattleConfirmation_Title_{text}"));
        dialog.SetContent(Find($"BattleConfirmation_Description_{text}"));
        dialog.SetCloseAction(() =>
        {
            Save(out isExplained(userTutorialData));
            arrow.Copy(place).StartTutorial();
            dialog.Object.Destroy();
            completed?.Invoke();
        });
        dialog.SetActive(true);
    }
}
