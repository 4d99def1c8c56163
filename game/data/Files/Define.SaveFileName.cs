/*
 * Names the save files and sorts them into those that a backup carries and those that it leaves
 * out. DataStore hashes a name to get the one on the disk, while a backup keeps its entries under
 * the plain name, so changing a constant cuts off existing files and older backups alike. Putting
 * a backup back deletes each file of BackUpFileList that the backup lacks.
 */
namespace Tessaron.Define;

public static partial class Define
{
    /// <summary>The files of the player's data.</summary>
    public static class SaveFileName
    {
        public const string UserFile = "UserFile.json";
        public const string UserFlagFile = "UserFlagFile.json";
        public const string WeaponFile = "WeaponFile.json";
        public const string CharacterFile = "CharacterFile.json";
        public const string StageFile = "StageFile.json";
        public const string PotentialBoostFile = "PotentialBoostFile.json";
        public const string ItemFile = "ItemFile.json";
        public const string MissionFile = "MissionFile.json";
        public const string BattleFile = "BattleFile.json";
        public const string PvpBattleFile = "PvpBattleFile.json";
        public const string MessageBoxFile = "MessageBox.json";
        public const string HalfPriceGachaFile = "HalfPriceGachaFile.json";
        public const string AllianceBoostFile = "AllianceBoostFile.json";
        public const string PunitiveForceFile = "PunitiveForce.json";
        /// <summary>
        /// Mending takes the id from here when UserFile is missing or damaged, to look for that
        /// player's backup.
        /// </summary>
        public const string UserIdBackUp = "UserIdBackUp.json";
        public const string CooperationFile = "Cooperation.json";
        public const string SuspendBattle = "SuspendBattle.json";
        public const string DownloadFile = "DownloadFile.json";
        public const string BannerFile = "Banner.json";
        /// <summary>
        /// What counts is that it exists; DataBreak reads no value from it.
        /// </summary>
        public const string DataBreakFile = "DataBreak.json";

        /// <summary>The folder of the downloaded tables.</summary>
        public const string MasterDataFolderName = "MasterData";

        /// <summary>What a backup carries, in its order.</summary>
        public static readonly IReadOnlyList<string> BackUpFileList =
        [
            UserFile, UserFlagFile, WeaponFile, CharacterFile, StageFile, PotentialBoostFile, ItemFile, MissionFile,
            BattleFile, PvpBattleFile, MessageBoxFile, HalfPriceGachaFile, AllianceBoostFile, PunitiveForceFile,
            UserIdBackUp, CooperationFile,
        ];

        /// <summary>
        /// DeleteUserAllFiles names SuspendBattle and DataBreakFile itself, so another file added
        /// only here would outlive the player.
        /// </summary>
        public static readonly IReadOnlyList<string> NotBackUpFileList = [SuspendBattle, DownloadFile, BannerFile, DataBreakFile];

        /// <summary>Encrypts all files. It never changes, and backups of one machine open on another.</summary>
        public static string PassWord => GameSettings.Current.SavePassword;
    }
}
