namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The alliance board: the player's points and what they bought.</summary>
    public static partial class AllianceBoost
    {
        static readonly SavedValues<UserAllianceBoostKind> values = new(Define.SaveFileName.AllianceBoostFile, Define.KeyName);

        public static int GetAlliancePoint() => values.Get(UserAllianceBoostKind.AlliancePoint, 0);
        public static void SaveAlliancePoint(int point) => values.Set(UserAllianceBoostKind.AlliancePoint, point);
        public static void DeleteAlliancePoint() => values.Delete(UserAllianceBoostKind.AlliancePoint);

        /// <summary>All points that the player ever got, spent or not.</summary>
        public static int GetTotalPoint() => values.Get(UserAllianceBoostKind.TotalPoint, 0);
        public static void SaveTotalPoint(int point) => values.Set(UserAllianceBoostKind.TotalPoint, point);
        public static void DeleteTotalPoint() => values.Delete(UserAllianceBoostKind.TotalPoint);

        public static void AddAlliancePoint(int point)
        {
            if (point > 0)
                Commit(() =>
                {
                    SaveAlliancePoint(GetAlliancePoint() + point);
                    SaveTotalPoint(GetTotalPoint() + point);
                });
        }

        /// <summary>Gives what is left. Whoever spends makes sure that there is enough.</summary>
        public static int UseAlliancePoint(int point)
        {
            int left = GetAlliancePoint();
            if (point < 1)
                return left;
            SaveAlliancePoint(left - point);
            return left - point;
        }

        /// <summary>How often each boost was bought.</summary>
        public static Dictionary<AllianceParameter, int> GetParameterList()
        {
            var counts = new Dictionary<AllianceParameter, int>();
            foreach (var param in values.GetList<SaveParam>(UserAllianceBoostKind.AllianceParameter))
                counts[param.ParameterType] = param.Count;
            return counts;
        }

        public static void SaveParameterList(Dictionary<AllianceParameter, int> counts) => values.SetList<SaveParam>(
            UserAllianceBoostKind.AllianceParameter,
            [.. counts.Select(count => new SaveParam { ParameterType = count.Key, Count = count.Value })]);

        public static void DeleteParameterList() => values.Delete(UserAllianceBoostKind.AllianceParameter);

        /// <summary>Of the settings by which the points were last counted; 0 before the first time.</summary>
        public static int GetAllianceVersion() => values.Get(UserAllianceBoostKind.AllianceVersion, 0);
        public static void SaveAllianceVersion(int version) => values.Set(UserAllianceBoostKind.AllianceVersion, version);
        public static void DeleteAllianceVersion() => values.Delete(UserAllianceBoostKind.AllianceVersion);

        public static void DeleteAllianceBoostFile() => values.DeleteFile();

        /// <summary>How often a boost was bought.</summary>
        public sealed class SaveParam
        {
            [JsonKey("a")] public AllianceParameter ParameterType;
            [JsonKey("b")] public int Count;
        }
    }
}
