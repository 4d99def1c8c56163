/*
 * Numbers the pieces of music, so that code can ask for one without knowing its file.
 * Define.FileName finds the file through the constants in BgmFileName; None has no constant there.
 */
namespace Tessaron.Define;

/// <summary>Each piece of music.</summary>
public enum BgmDefine
{
    None = 0,
    MainMenu = 1,
    Battle01 = 2,
    Battle02 = 3,
    Battle03 = 4,
    Battle04 = 5,
    Battle05 = 6,
    BattleJoke01 = 7,
    Boss01 = 8,
    Boss02 = 9,
    Boss03 = 10,
    StaffCredits = 11,
    PvpTop = 12,
    PvpBattle01 = 13,
    PvpBattle02 = 14,
    PvpBattle03 = 15,
    PvpBattle04 = 16,
    PvpResultWin = 17,
    PvpResultLose = 18,
    Gacha = 19,
    ItemExchange = 20,
    BattleResult = 21,
    Concept = 22,
    PvpClassUp = 23,
    PvpClassDown = 24,
    AllianceBoost = 25,
}
