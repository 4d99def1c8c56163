namespace Tessaron.Define;

/// <summary>The values kept in BattleFile.json.</summary>
public enum UserBattleKind
{
    ControllerSetting, SuspendBattle, UserEnemyData, PlayTimeDisplay, EnemyTagDisplay,
    TechnicalAttackTutorial, TechnicalAttackButtonSetting,
}

/// <summary>Which controls a battle shows, and on which side one jumps.</summary>
public enum ControllerSettingType
{
    Hide, JumpRight, JumpLeft, PadLeft, PadRight, HideJumpRight, HideJumpLeft, FixedPadRight, FixedPadLeft,
}

/// <summary>The side of the screen on which the buttons of technical attacks are.</summary>
public enum TechnicalAttackButtonSettingType { Right, Left }

public static partial class Define
{
    static readonly ConstantTable<UserBattleKind> battleSaveKeys = new(typeof(BattleSaveKey));

    public static string KeyName(UserBattleKind kind) => battleSaveKeys[kind];

    /// <summary>The keys of BattleFile.json. The players' files hold these very texts.</summary>
    public static class BattleSaveKey
    {
        public const string ControllerSetting = "001_ControllerSetting";
        public const string SuspendBattle = "002_SuspendBattle";
        public const string UserEnemyData = "003_UserEnemyData";
        public const string PlayTimeDisplay = "004_PlayTimeDisplay";
        public const string EnemyTagDisplay = "005_EnemyTagDisplay";
        public const string TechnicalAttackTutorial = "006_TechnicalAttackTutorialy";
        public const string TechnicalAttackButtonSetting = "007_TechnicalAttackButtonSetting";
    }
}
