namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Which lessons the player has had.</summary>
    public static class Tutorial
    {
        static readonly SavedValues<UserDataKind> values = new(Define.SaveFileName.UserFile, Define.KeyName);

        /// <summary>Null before the first was saved.</summary>
        public static UserTutorialData? GetTutorial() => values.GetRecord<UserTutorialData>(UserDataKind.Tutorial);

        public static UserTutorialData GetTutorialData() => GetTutorial() ?? new();

        public static void SetTutorialData(UserTutorialData data) => values.SetRecord(UserDataKind.Tutorial, data);

        public static bool GetFirstBattleClear() => GetTutorialData().FirstBattleClear;

        public static void SaveFirstBattleClear(bool isClear)
        {
            var data = GetTutorialData();
            data.FirstBattleClear = isClear;
            SetTutorialData(data);
        }
    }
}
