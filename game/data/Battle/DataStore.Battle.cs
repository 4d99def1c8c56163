namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The battle that was broken off, the settings of battles, and the enemies met there.</summary>
    public static class Battle
    {
        static readonly SavedValues<UserBattleKind> values = new(Define.SaveFileName.BattleFile, Define.KeyName);

        /// <summary>Has a file of its own: backups go without it.</summary>
        static readonly SavedValues<UserBattleKind> suspended = new(Define.SaveFileName.SuspendBattle, Define.KeyName);

        public static void SaveSuspendBattle(int version, SuspendBattleData battle) =>
            suspended.SetRecord(UserBattleKind.SuspendBattle, new UserSuspendBattleData
            {
                Version = version,
                Time = Time.Date.DateTime.Ticks,
                SuspendData = JsonRecord.Write(battle),
            });

        /// <summary>Null if there is none, or one of another version.</summary>
        public static SuspendBattleData? GetSuspendBattleData(int version, bool isIgnoreVersion)
        {
            if (suspended.GetRecord<UserSuspendBattleData>(UserBattleKind.SuspendBattle) is not { } saved)
                return null;
            if (isIgnoreVersion || saved.Version == version)
                return JsonRecord.Read<SuspendBattleData>(saved.SuspendData);
            Log.Info("バージョンが異なります。");
            return null;
        }

        public static SuspendBattleData? GetSuspendBattleDataCheckIgnore() => GetSuspendBattleData(0, isIgnoreVersion: true);

        public static void DeleteSuspendBattleData() => suspended.Delete(UserBattleKind.SuspendBattle);

        public static ControllerSettingType GetControllerSetting() =>
            values.GetMember(UserBattleKind.ControllerSetting, ControllerSettingType.Hide, unknown: ControllerSettingType.PadLeft);
        public static void SaveControllerSetting(ControllerSettingType setting) =>
            values.SetMember(UserBattleKind.ControllerSetting, setting);

        /// <summary>On which side the buttons of the technical attacks are.</summary>
        public static TechnicalAttackButtonSettingType GetTechnicalAttackButtonSetting() =>
            values.GetMember<TechnicalAttackButtonSettingType>(UserBattleKind.TechnicalAttackButtonSetting);
        public static void SaveTechnicalAttackButtonSetting(TechnicalAttackButtonSettingType setting) =>
            values.SetMember(UserBattleKind.TechnicalAttackButtonSetting, setting);
        public static void DeleteTechnicalAttackButtonSetting() => values.Delete(UserBattleKind.TechnicalAttackButtonSetting);

        public static bool IsPlayTimeDisplay() => values.Get(UserBattleKind.PlayTimeDisplay, true);
        public static void SavePlayTimeDisplay(bool isDisplay) => values.Set(UserBattleKind.PlayTimeDisplay, isDisplay);

        public static bool IsEnemyTagDisplay() => values.Get(UserBattleKind.EnemyTagDisplay, true);
        public static void SaveEnemyTagDisplay(bool isDisplay) => values.Set(UserBattleKind.EnemyTagDisplay, isDisplay);

        /// <summary>Whether the player knows how to use technical attacks.</summary>
        public static bool IsTechnicalAttackTutorial() => values.Get(UserBattleKind.TechnicalAttackTutorial, false);
        public static void SaveTechnicalAttackTutorial(bool isTutorial) =>
            values.Set(UserBattleKind.TechnicalAttackTutorial, isTutorial);

        public static List<UserEnemyData> GetUserEnemyDataList() => values.GetList<UserEnemyData>(UserBattleKind.UserEnemyData);
        public static void SaveUserEnemyDataList(List<UserEnemyData> enemies) => values.SetList(UserBattleKind.UserEnemyData, enemies);
    }
}

/// <summary>The wrapping in which a battle is saved.</summary>
public sealed class UserSuspendBattleData
{
    [JsonKey("a")] public int Version;

    /// <summary>When it was saved, in ticks of this device's local time.</summary>
    [JsonKey("b")] public long Time;

    /// <summary>A <see cref="SuspendBattleData"/> as JSON, which another version may not understand.</summary>
    [JsonKey("c")] public string SuspendData = "";
}

/// <summary>What the player has had to do with a kind of enemy.</summary>
public sealed class UserEnemyData
{
    /// <summary>Of its figure.</summary>
    [JsonKey("a")] public int EnemyNumber;

    /// <summary>Whether they have met.</summary>
    [JsonKey("b")] public bool IsEncount;

    [JsonKey("c")] public int KnockDownCount;
}
