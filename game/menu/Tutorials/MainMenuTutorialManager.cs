namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Opens the features of the game with the player's rank, and leads new players through their first steps.</summary>
public sealed partial class MainMenuTutorialManager : SingletonComponent<MainMenuTutorialManager>
{
    /// <summary>What is announced when it opens, in the order in which that happens.</summary>
    public enum ShowDialog
    {
        Deck, Mission, FreeGacha, Sale, EventQuest, WeaponUp, PotentialBoost, AllianceBoost, Pvp, ItemExchange, OverLimit,
        DifficultySelection, PunitiveForceQuest, PunitiveForce,
    }

    /// <summary>The order of a button that a lesson lifts above the rest of the screen.</summary>
    public const int CanvasSort = -98;

    public const int
        MissionAndFreeGachaRank = 2, SaleRank = 3, WeaponUpRank = 4, EventQuestRank = 5, PotentialBoostRank = 7, PvpRank = 9,
        AllianceBoostRank = 10, ItemExchangeRank = 11, OverLimitRank = 13, DifficultySelectionRank = 15, PunitiveForceRank = 15;

    /// <summary>The event that leads to the expeditions.</summary>
    public const int PunitiveForceQuestId = 9101;

    /// <summary>What the player has seen; loaded by <see cref="Init"/>.</summary>
    UserTutorialData userTutorialData = new();

    /// <summary>Whether this time the player was shown the way from Home into a battle.</summary>
    public bool IsHomeTutorial { get; private set; }

    /// <summary>Whether the difficulties have opened just now.</summary>
    public bool IsDifficultySelectionOpen { get; private set; }

    /// <summary>Shows what is open and what is locked.</summary>
    public void Init() => throw new NotImplementedException();

    /// <summary>A locked button may say why.</summary>
    public void SetAction() => throw new NotImplementedException();

    /// <summary>Finds what the player's rank has opened since the last time.</summary>
    public void CheckOpen(Action? completed) => throw new NotImplementedException();

    /// <summary>Announces it, one after another.</summary>
    public void ShowOpenDialog(Action? completed) => throw new NotImplementedException();

    public void CheckAndOpenPresentDialog() => throw new NotImplementedException();

    public void StartTutorial() => throw new NotImplementedException();

    public void CheckAndSetHomeTutorial() => throw new NotImplementedException();

    public void CheckAndSetBattleConfirmationTutorial() => throw new NotImplementedException();

    /// <summary>False stops all taps on the main menu.</summary>
    public void SetAllCanvasClickEnable(bool isEnable) => throw new NotImplementedException();

    public void SetDeckNotice(bool isView) => throw new NotImplementedException();

    public void SetShopNotice(bool isView) => throw new NotImplementedException();

    public void SetCharacterNotice(bool isView) => throw new NotImplementedException();

    public void SetDeckEditNotice(bool isView) => throw new NotImplementedException();

    public void SetEventNotice(bool isView) => throw new NotImplementedException();

    public void SetPotentialNotice(bool isView) => throw new NotImplementedException();

    public void SetPunitiveForceButton() => throw new NotImplementedException();
}
