/*
 * Decides which features have opened, announces them one by one, and dresses their buttons and
 * pages as open or locked. CheckOpen fills a queue from the features table; ShowOpenDialog takes
 * one entry, saves its flag, shows it and opens a dialog whose callback calls ShowOpenDialog
 * again. Init also runs Show for each entry, after it has collected lockButtons and lockPages,
 * which Show searches.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Weapon;

public sealed partial class MainMenuTutorialManager
{
    /// <summary>
    /// The ranks serve both the test in IsReached and the caption of a lock, so a change here moves
    /// both. Two features share rank 15 and are announced one after the other.
    /// </summary>
    public const int
        MissionAndFreeGachaRank = 2, SaleRank = 3, WeaponUpRank = 4, EventQuestRank = 5, PotentialBoostRank = 7, PvpRank = 9,
        AllianceBoostRank = 10, ItemExchangeRank = 11, OverLimitRank = 13, DifficultySelectionRank = 15, PunitiveForceRank = 15;

    /// <summary>The event that leads to the expeditions.</summary>
    public const int PunitiveForceQuestId = 9101;

    /// <summary>
    /// The dialogs come in the order of this table, because CheckOpen filters without sorting.
    /// EventQuest stands before WeaponUp, so a player who goes from rank 3 to 5 at once hears of
    /// rank 5 first. An entry with rank 0 needs its own case in IsReached.
    /// </summary>
    static readonly MainMenuFeature[] features =
    [
        new(ShowDialog.Deck, 0, MainMenuManager.PageIndex.Deck, data => ref data.DeckOpenDialog, data => ref data.DeckTutorial),
        new(ShowDialog.Mission, MissionAndFreeGachaRank, MainMenuManager.PageIndex.Mission, data => ref data.MissionDialog),
        new(ShowDialog.FreeGacha, MissionAndFreeGachaRank, MainMenuManager.PageIndex.Shop, data => ref data.FreeGachaOpenDialog, data => ref data.FreeGachaTutorial),
        new(ShowDialog.Sale, SaleRank, MainMenuManager.PageIndex.Shop, data => ref data.SaleOpenDialog, data => ref data.SaleTutorial),
        new(ShowDialog.EventQuest, EventQuestRank, MainMenuManager.PageIndex.Event, data => ref data.EventQuestDialog, data => ref data.EventQuestTutorial),
        new(ShowDialog.WeaponUp, WeaponUpRank, MainMenuManager.PageIndex.Deck, data => ref data.WeaponUpOpenDialog, data => ref data.WeaponUpTutorial),
        new(ShowDialog.PotentialBoost, PotentialBoostRank, MainMenuManager.PageIndex.Potential, data => ref data.PotentialBoostOpenDialog, data => ref data.PotentialBoostTutorial),
        new(ShowDialog.AllianceBoost, AllianceBoostRank, MainMenuManager.PageIndex.Potential, data => ref data.AllianceBoostOpenDialog, data => ref data.AllianceBoostTutorial),
        new(ShowDialog.Pvp, PvpRank, MainMenuManager.PageIndex.Home, data => ref data.PvpOpenDialog, data => ref data.PvpOpenTutorial),
        new(ShowDialog.ItemExchange, ItemExchangeRank, MainMenuManager.PageIndex.Shop, data => ref data.ItemExchangeOpenDialog, data => ref data.ItemExchangeTutorial),
        new(ShowDialog.OverLimit, OverLimitRank, MainMenuManager.PageIndex.Deck, data => ref data.OverLimitOpenDialog),
        new(ShowDialog.DifficultySelection, DifficultySelectionRank, MainMenuManager.PageIndex.Home, data => ref data.DifficultySelectionOpenDialog),
        new(ShowDialog.PunitiveForceQuest, PunitiveForceRank, MainMenuManager.PageIndex.Event, data => ref data.PunitiveForceQuest),
        new(ShowDialog.PunitiveForce, 0, MainMenuManager.PageIndex.Event, data => ref data.PunitiveForceDialog),
    ];

    /// <summary>Chooses the difficulty of the next climb.</summary>
    [Field] PlayButtonManager playButtonManager;

    Queue<MainMenuFeature> openDialogQueue = [];

    /// <summary>What is announced when it opens, in the order in which that happens.</summary>
    public enum ShowDialog
    {
        /// <summary>
        /// The names are part of text terms: Sale looks up Tutorial/Tutorial_Sale_Name. A renamed
        /// member needs renamed terms.
        /// </summary>
        Deck, Mission, FreeGacha, Sale, EventQuest, WeaponUp, PotentialBoost, AllianceBoost, Pvp, ItemExchange, OverLimit,
        DifficultySelection, PunitiveForceQuest, PunitiveForce,
    }

    /// <summary>Whether the difficulties have opened just now.</summary>
    public bool IsDifficultySelectionOpen { get; private set; }

    /// <summary>Finds what has opened since the last time. Nothing is saved before the player hears of it.</summary>
    public void CheckOpen(Action? completed)
    {
        // The queue is filled here and now, so flags saved later don't change it. At rank 4, with
        // Deck, Mission and FreeGacha already announced, it holds Sale and WeaponUp.
        openDialogQueue = new(features.Where(feature => !feature.IsOpen(userTutorialData) && IsReached(feature)));
        // Once true it stays true, even if a later check finds nothing new.
        IsDifficultySelectionOpen |= openDialogQueue.Any(feature => feature.Dialog == ShowDialog.DifficultySelection);
        completed?.Invoke();
    }

    /// <summary>Announces it, one after another.</summary>
    public void ShowOpenDialog(Action? completed)
    {
        // An empty queue ends the chain, so completed runs after the last dialog, or at once if
        // nothing has opened.
        if (!openDialogQueue.TryDequeue(out var feature))
        {
            completed?.Invoke();
            return;
        }
        // Has to come before Show, which reads this flag; otherwise the feature would be announced
        // but still drawn as locked. Entries still waiting keep their flags unset, so the next
        // CheckOpen finds them again.
        Save(out feature.IsOpen(userTutorialData));
        Show(feature);
        if (feature.Dialog == ShowDialog.AllianceBoost)
            foreach (var button in ButtonsOf(feature.Dialog))
                button.ResetButtonAction();
        // The buttons meant here carry PunitiveForce, not PunitiveForceQuest, so Show hasn't
        // touched them.
        if (feature.Dialog == ShowDialog.PunitiveForceQuest)
            SetPunitiveForceButton();
        if (feature.Dialog == ShowDialog.DifficultySelection)
            playButtonManager.Reload();
        var (title, body) = TextsOf(feature);
        CommonBehaviourManager.I.CreateAndOpenUnLockDialog(body, title, () => ShowOpenDialog(completed));
    }

    static (string Title, string Body) TextsOf(MainMenuFeature feature)
    {
        if (feature.Dialog == ShowDialog.PunitiveForceQuest)
            return (Find("PunitiveForceQuest_Title_1"), Find("PunitiveForceQuest_Description_1"));
        string name = Find($"{feature.Dialog}_Name");
        return (string.Format(Find("Open_Title"), name), string.Format(Find("Open_Description"), name, Texts.Find($"MainMenu/Page_{feature.Page}")));
    }

    /// <summary>Once a day the duels pay whoever has fought there before. A day that is just beginning hasn't noted that yet.</summary>
    static bool IsDuelGiftDue => DataStore.PvpBattle.GetPvpData() is { IsPvpEntry: true } duels && (!duels.IsDailyReward || DataStore.Login.GetLogin());

    /// <summary>What opens it.</summary>
    static string CaptionOf(MainMenuFeature feature) => feature switch
    {
        { Dialog: ShowDialog.Deck } => Find("WeaponDeckEdit_OpenCondition"),
        { Rank: > 0 } => string.Format(Find("Open_Rank"), feature.Rank),
        _ => "",
    };

    /// <summary>
    /// A missing text becomes an empty one, because string.Format throws on a null format.
    /// </summary>
    static string Find(string term) => Texts.Find($"Tutorial/Tutorial_{term}") ?? "";

    /// <summary>
    /// The deck opens with the first weapon in stock and the expeditions with the cleared event. In
    /// the last case their rank 0 would let everybody in.
    /// </summary>
    bool IsReached(MainMenuFeature feature) => feature.Dialog switch
    {
        ShowDialog.Deck => WeaponBehaviourManager.I.GetWeaponStockCount() > 0,
        ShowDialog.PunitiveForce => CheckPunitiveForceOpen(),
        _ => DataStore.User.GetUserRank() >= feature.Rank,
    };

    /// <summary>
    /// The flag decides here, not the rank: a feature that is reached but not yet announced still
    /// looks locked. Notices are counted, so each further call for an open feature adds its reasons
    /// again.
    /// </summary>
    void Show(MainMenuFeature feature)
    {
        bool isOpen = feature.IsOpen(userTutorialData);
        string caption = isOpen ? "" : CaptionOf(feature);
        foreach (var page in lockPages.Where(page => page.Feature == feature.Dialog))
        {
            page.SetOpen(isOpen);
            page.SetText(caption);
        }
        foreach (var button in ButtonsOf(feature.Dialog))
            button.Show(isOpen, caption);
        if (isOpen)
            RaiseNotices(feature);
    }

    /// <summary>Marks the way to what the player hasn't tried yet, and to what waits there.</summary>
    void RaiseNotices(MainMenuFeature feature)
    {
        // The table gives OverLimit no IsLearnt, so the test below would leave before any notice
        // is raised.
        if (feature.Dialog == ShowDialog.OverLimit)
        {
            RaiseGraftNotices();
            return;
        }
        // Stands before the test for the lesson, so the gift is marked for those who have finished
        // it too. If both are due, the button counts two reasons.
        if (feature.Dialog == ShowDialog.Pvp && IsDuelGiftDue)
            SetNotice(feature.Dialog, isView: true);
        if (feature.IsLearnt == null || feature.IsLearnt(userTutorialData))
            return;
        // AllianceBoost is marked on the button of PotentialBoost, which counts two reasons while
        // both lessons are ahead.
        SetNotice(feature.Dialog == ShowDialog.AllianceBoost ? ShowDialog.PotentialBoost : feature.Dialog, isView: true);
        if (feature.Dialog is ShowDialog.Deck or ShowDialog.WeaponUp)
            SetDeckNotice(true);
        if (feature.Dialog is ShowDialog.FreeGacha or ShowDialog.Sale or ShowDialog.ItemExchange)
            SetShopNotice(true);
    }

    /// <summary>Heroes and weapons have a lesson each.</summary>
    void RaiseGraftNotices()
    {
        // With both lessons ahead the deck counts two reasons, one for each, so taking one back
        // still leaves the other.
        if (!userTutorialData.OverLimitCharacterTutorial)
        {
            SetCharacterNotice(true);
            SetDeckNotice(true);
        }
        if (!userTutorialData.OverLimitWeaponTutorial)
        {
            SetDeckNotice(true);
            SetNotice(ShowDialog.WeaponUp, isView: true);
        }
    }
}
