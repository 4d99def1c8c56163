namespace Tessaron.Define;

/// <summary>What one scene may leave for the next. Each member tells what is kept under it; brackets are tuples.</summary>
public enum TempKey
{
    None = 0,

    /// <summary>(int world, int difficulty, StageKind)</summary>
    MainMenuToBattle = 1,

    /// <summary>PvpDeliveryTempData</summary>
    ToPvpBattle = 2,

    /// <summary>(PvpReplayLogData, WatchPlayerType)</summary>
    ToPvpReplay = 3,

    /// <summary>SceneName to return to</summary>
    ToDeckEdit = 4,

    /// <summary>MainMenuManager.PageIndex</summary>
    ToMainMenu = 5,

    /// <summary>(SceneName to return to, int page of the main menu)</summary>
    ToCharaSelect = 6,

    /// <summary>long, the server's seconds at which the match was entered</summary>
    EntryPvpTime = 7,

    /// <summary>bool, whether the player has logged in during this run</summary>
    IsLogin = 9,

    /// <summary>(PvpOtherUserData? opponent, PvpTopManager.SceneType)</summary>
    ToPvpTop = 10,

    /// <summary>(GachaType, int ticket, SceneName to return to, MainMenuManager.PageIndex to return to)</summary>
    ToGacha = 11,

    /// <summary>GachaType</summary>
    BackToGacha = 12,

    /// <summary>ItemStockManager.ViewType</summary>
    ToItemStock = 13,

    /// <summary>ItemStockManager.ViewType</summary>
    BackToItemStock = 14,

    /// <summary>float, how far the shop was scrolled</summary>
    ItemShopPositionY = 15,

    /// <summary>int, the event quest to open</summary>
    OpenQuestId = 16,

    UrlScheme = 17,

    /// <summary>bool, whether the shop looks for a free draw on arrival</summary>
    ToViedoGacha = 18,

    /// <summary>DateTime, midnight of the day of the last login</summary>
    LoginDate = 19,

    /// <summary>string</summary>
    UserId = 20,

    /// <summary>bool, whether the choice of characters was opened from the deck</summary>
    DeckEditToCharacterSelect = 21,

    /// <summary>(bool editing, SceneName to return to, WeaponDeckData, WeaponType chosen, List of FilterButtonData, bool lock mode)</summary>
    DeckEditingData = 22,

    /// <summary>(SceneName to return to, int page of the main menu)</summary>
    ToAlliance = 23,

    /// <summary>(SceneName to return to, int page of the main menu)</summary>
    ToPunitiveForce = 24,

    /// <summary>(StageKind, int stage, int difficulty)</summary>
    BattleConfirmationToDeckEdit = 25,

    /// <summary>bool</summary>
    GachaTutorialStep3Complete = 26,

    /// <summary>string, the banner at which the shakes open</summary>
    GachaBanner = 27,
}
