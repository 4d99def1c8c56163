/*
 * Tells how far the player has come in the lessons by reading flags of userTutorialData, and marks
 * a step as done by setting one flag and storing the whole record. Where a check reads an opening
 * flag and a lesson flag, the lesson is due between the two. The answers come from the record in
 * memory, so Init or Reload has to fetch it first.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;

public sealed partial class MainMenuTutorialManager
{
    public bool CheckDeckTutorial() => userTutorialData is { DeckOpenDialog: true, DeckTutorial: false };

    /// <summary>
    /// Waits also for GachaDeckEditToHome, unlike CheckFreeGachaFirst. With the feature announced
    /// and that flag still false, this is false while CheckFreeGachaFirst is true.
    /// </summary>
    public bool CheckFreeGachaTutorial() => userTutorialData is { FreeGachaOpenDialog: true, FreeGachaTutorial: false, GachaDeckEditToHome: true };

    /// <summary>The Little Tree has gifts for whoever comes for the first time, with or without a guide.</summary>
    public bool CheckFreeGachaFirst() => userTutorialData is { FreeGachaOpenDialog: true, FreeGachaTutorial: false };

    public bool CheckFreeGachaCompleted() => userTutorialData is { FreeGachaOpenDialog: true, FreeGachaTutorial: true };

    public bool CheckEventQuestTutorial() => userTutorialData is { EventQuestDialog: true, EventQuestTutorial: false };

    public bool CheckEventQuestOpen() => userTutorialData.EventQuestDialog;

    public bool CheckPotentialBoostTutorial() => userTutorialData is { PotentialBoostOpenDialog: true, PotentialBoostTutorial: false };

    public bool CheckSaleOpen() => userTutorialData.SaleOpenDialog;

    public bool CheckSaleTutorial() => userTutorialData is { SaleOpenDialog: true, SaleTutorial: false };

    public bool CheckDifficultySelectionOpen() => userTutorialData.DifficultySelectionOpenDialog;

    /// <summary>
    /// True from the announcement of the event until Init finds its stage cleared and saves
    /// PunitiveForceClear.
    /// </summary>
    public bool CheckPunitiveForceQuestClear() => userTutorialData is { PunitiveForceQuest: true, PunitiveForceClear: false };

    public bool CheckPunitiveForceOpen() => userTutorialData.PunitiveForceClear;

    public bool CheckPunitiveForceTutorial() => userTutorialData is { PunitiveForceDialog: true, PunitiveForceTutorial: false };

    public bool CheckToGachaPresentDialogTutorial() => userTutorialData.GachaPresentDialog;

    public bool CheckToGachaTutorial() => userTutorialData is { GachaPresentDialog: true, GachaTutorial: false };

    public bool CheckGachaDeckEditToHomeTutorial() => userTutorialData.GachaDeckEditToHome;

    public void SaveDeckArrowTutorial() => Save(out userTutorialData.DeckArrow);

    public void SaveFreeGachaTutorial() => Save(out userTutorialData.FreeGachaTutorial);

    public void SaveEventQuestTutorial() => Save(out userTutorialData.EventQuestTutorial);

    public void SavePotentialBoostTutorial() => Save(out userTutorialData.PotentialBoostTutorial);

    public void SavePunitiveForceTutorial() => Save(out userTutorialData.PunitiveForceTutorial);

    public void SaveSaleTutorial() => Save(out userTutorialData.SaleTutorial);

    public void SaveGachaDeckEditToHomeTutorial() => Save(out userTutorialData.GachaDeckEditToHome);

    /// <summary>What has been seen once stays seen.</summary>
    void Save(out bool flag)
    {
        // The parameter refers to a field inside userTutorialData, so the record already holds the
        // new value when it is stored. In the other order the old value would be stored.
        flag = true;
        DataStore.Tutorial.SetTutorialData(userTutorialData);
    }
}
