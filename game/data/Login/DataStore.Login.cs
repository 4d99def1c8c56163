namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>What the first login of a day or a week still has to do, and its bonuses.</summary>
    public static class Login
    {
        /// <summary>A player from before there was a bonus for beginners.</summary>
        const int NoBeginner = -100;

        static readonly SavedValues<UserDataKind> values = new(Define.SaveFileName.UserFile, Define.KeyName);

        public static bool GetNotice() => values.Get(UserDataKind.Notice, false);
        public static void SetNotice(bool isDue) => values.Set(UserDataKind.Notice, isDue);

        /// <summary>Whether a new day has begun and waits for its flow.</summary>
        public static bool GetLogin() => values.Get(UserDataKind.Login, false);
        public static void SetLogin(bool isPending) => values.Set(UserDataKind.Login, isPending);

        /// <summary>On how many days the player has come, as the server counts: with another server, or when its file is lost, it begins anew. Another count means a new day.</summary>
        public static int GetLoginCount() => values.Get(UserDataKind.LoginCount, 0);

        public static void SetLoginCount(int count)
        {
            if (count != GetLoginCount())
                Commit(() =>
                {
                    SetLogin(true);
                    SetNotice(true);
                    values.Set(UserDataKind.LoginCount, count);
                });
        }

        /// <summary>Whether the weekly missions are to begin anew.</summary>
        public static bool GetResetWeekly() => values.Get(UserDataKind.ResetWeekly, false);
        public static void SetResetWeekly(bool isPending) => values.Set(UserDataKind.ResetWeekly, isPending);

        /// <param name="isReset">False leaves a pending one pending.</param>
        public static void EnableResetWeekly(bool isReset)
        {
            if (isReset && !GetResetWeekly())
                SetResetWeekly(true);
        }

        public static void DisableResetWeekly() => SetResetWeekly(false);

        public static UserOffLineData? GetOffLineData() => values.GetRecord<UserOffLineData>(UserDataKind.OffLine);
        public static void SetOffLineData(UserOffLineData data) => values.SetRecord(UserDataKind.OffLine, data);

        public static UserLoginBonusData? GetLoginBonusData() => values.GetRecord<UserLoginBonusData>(UserDataKind.LoginBonus);
        public static void SetLoginBonusData(UserLoginBonusData data) => values.SetRecord(UserDataKind.LoginBonus, data);

        public static int GetBeginnerLoginBonusDay() => values.Get(UserDataKind.BeginnerLoginBonus, NoBeginner);
        public static void SetBeginnerLoginBonusDay(int day) => values.Set(UserDataKind.BeginnerLoginBonus, day);
    }
}

/// <summary>Where the player is in the round of login bonuses.</summary>
public sealed class UserLoginBonusData
{
    [JsonKey("a")] public int RewardVersion;
    [JsonKey("b")] public int Day;
}

/// <summary>What has gathered while the player was away. Times are Unix seconds of the server's clock.</summary>
public sealed class UserOffLineData
{
    [JsonKey("a")] public int Experience;
    [JsonKey("b")] public long FinalCalculationTime;
    [JsonKey("c")] public long Gold;
    [JsonKey("d")] public long FinalReceiveTime;
}
