/*
 * Turns a piece of music into the name of its file. FileName looks the member up in a table made
 * once from the constants of BgmFileName, which carry the same names as the members of BgmDefine.
 */
namespace Tessaron.Define;

public static partial class Define
{
    /// <summary>
    /// A new member of BgmDefine needs a constant of the same name in BgmFileName to be found here.
    /// </summary>
    static readonly ConstantTable<BgmDefine> bgmFileNames = new(typeof(BgmFileName));

    public static string FileName(BgmDefine music) => bgmFileNames[music];

    /// <summary>Several pieces share a file.</summary>
    public static class BgmFileName
    {
        /// <summary>
        /// Up to BattleResult the digits equal the enum value, as Boss01 = 8 gives BGM0008; the
        /// later ones break this, so a name can't be computed from the number.
        /// </summary>
        public const string MainMenu = "BGM0001";
        public const string Battle01 = "BGM0002";
        public const string Battle02 = "BGM0003";
        public const string Battle03 = "BGM0004";
        public const string Battle04 = "BGM0005";
        public const string Battle05 = "BGM0006";
        public const string BattleJoke01 = "BGM0007";
        public const string Boss01 = "BGM0008";
        public const string Boss02 = "BGM0009";
        public const string Boss03 = "BGM0010";
        public const string StaffCredits = "BGM0011";
        public const string PvpTop = "BGM0012";
        public const string PvpBattle01 = "BGM0013";
        public const string PvpBattle02 = "BGM0014";
        public const string PvpBattle03 = "BGM0015";
        public const string PvpBattle04 = "BGM0016";
        public const string PvpResultWin = "BGM0017";
        public const string PvpResultLose = "BGM0018";
        public const string Gacha = "BGM0019";
        public const string ItemExchange = "BGM0020";
        public const string BattleResult = "BGM0021";
        /// <summary>
        /// Same file as PvpBattle01; the three below reuse those of PvpResultWin, PvpResultLose and
        /// Gacha.
        /// </summary>
        public const string Concept = "BGM0013";
        public const string PvpClassUp = "BGM0017";
        public const string PvpClassDown = "BGM0018";
        public const string AllianceBoost = "BGM0019";
    }
}
