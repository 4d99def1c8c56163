namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Opens the features of the game with the player's rank, and leads new players through their first steps.</summary>
public sealed partial class MainMenuTutorialManager : SingletonComponent<MainMenuTutorialManager>
{
    /// <summary>The order of a button that a lesson lifts above the rest of the screen.</summary>
    public const int CanvasSort = -98;

    /// <summary>Holds everything that can be locked.</summary>
    [Field] SceneObject pages;

    /// <summary>The marks on the ways to what has pages of its own.</summary>
    [Field] NoticeController deckNotice, shopNotice, characterNotice;

    [Field] LoacalPresentDialog localPresentDialogPfb;

    readonly List<TutorialLockButton> lockButtons = [];
    readonly List<TutorialLockPage> lockPages = [];

    /// <summary>What the player has seen. All that is changed in it is saved at once.</summary>
    UserTutorialData userTutorialData = new();

    /// <summary>Shows what is open and what is locked.</summary>
    public void Init()
    {
        Reload();
        lockButtons.Clear();
        lockPages.Clear();
        pages.CollectBelow(lockButtons);
        pages.CollectBelow(lockPages);
        foreach (var feature in features)
            Show(feature);
        if (!userTutorialData.SeedTutorial && ItemPatternBehaviourManager.I.CheckIsHaveSeedStatusItem())
        {
            SetCharacterNotice(true);
            SetDeckNotice(true);
        }
        if (CheckPunitiveForceQuestClear() && DataStore.Stage.GetStage(StageKind.EventStage, PunitiveForceQuestId, 1) is { ClearCount: > 0 })
            Save(out userTutorialData.PunitiveForceClear);
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>Somebody else has noted what the player has seen.</summary>
    public void Reload() => userTutorialData = DataStore.Tutorial.GetTutorialData();

    /// <summary>The locked button of the alliance says what that is.</summary>
    public void SetAction()
    {
        if (!userTutorialData.AllianceBoostOpenDialog)
            foreach (var button in ButtonsOf(ShowDialog.AllianceBoost))
                button.SetButtonClick(ExplainAlliance);
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>Like the others: one reason more, or one less, to look there.</summary>
    public void SetDeckNotice(bool isView) => deckNotice.Count(isView);

    public void SetShopNotice(bool isView) => shopNotice.Count(isView);

    public void SetCharacterNotice(bool isView) => characterNotice.Count(isView);

    public void SetPotentialNotice(bool isView) => SetNotice(ShowDialog.PotentialBoost, isView);

    /// <summary>Shown or hidden, whatever the reasons.</summary>
    public void SetDeckEditNotice(bool isView)
    {
        foreach (var button in ButtonsOf(ShowDialog.Deck))
            button.SetNoticeActive(isView);
    }

    /// <summary>Shown or hidden, whatever the reasons.</summary>
    public void SetEventNotice(bool isView)
    {
        foreach (var button in ButtonsOf(ShowDialog.EventQuest))
            button.SetNoticeActive(isView);
    }

    /// <summary>The way to the expeditions leads to the event that opens them.</summary>
    public void SetPunitiveForceButton()
    {
        foreach (var button in ButtonsOf(ShowDialog.PunitiveForce))
        {
            button.SetButtonActive(true);
            button.SetButtonClick(() => MainMenuManager.I.ToEventPage(PunitiveForceQuestId));
        }
    }

    /// <summary>Why its button is locked.</summary>
    internal static void ExplainAlliance() =>
        Director.I.Dialog.OpenDialog(Texts.Find("MainMenu/AllianceBoost_24"), Texts.Find("MainMenu/AllianceBoost_23"), Texts.Find("Common/CommonList_13"), null);

    IEnumerable<TutorialLockButton> ButtonsOf(ShowDialog feature) => lockButtons.Where(button => button.Feature == feature);

    void SetNotice(ShowDialog feature, bool isView)
    {
        foreach (var button in ButtonsOf(feature))
            button.SetNoticeView(isView);
    }
}
