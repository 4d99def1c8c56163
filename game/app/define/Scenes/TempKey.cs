/*
 * Gives each key a written-out number, so that one can be added or moved in the list without
 * shifting the values of the others; no key has the number 8.
 */
namespace Tessaron.Define;

/// <summary>What one scene may leave for the next.</summary>
public enum TempKey
{
    None = 0,
    MainMenuToBattle = 1,
    ToPvpBattle = 2,
    ToPvpReplay = 3,
    ToDeckEdit = 4,
    ToMainMenu = 5,
    ToCharaSelect = 6,
    EntryPvpTime = 7,
    IsLogin = 9,
    ToPvpTop = 10,
    ToGacha = 11,
    BackToGacha = 12,
    ToItemStock = 13,
    BackToItemStock = 14,
    ItemShopPositionY = 15,
    OpenQuestId = 16,
    UrlScheme = 17,
    ToViedoGacha = 18,
    LoginDate = 19,
    UserId = 20,
    DeckEditToCharacterSelect = 21,
    DeckEditingData = 22,
    ToAlliance = 23,
    ToPunitiveForce = 24,
    BattleConfirmationToDeckEdit = 25,
    GachaTutorialStep3Complete = 26,
}
