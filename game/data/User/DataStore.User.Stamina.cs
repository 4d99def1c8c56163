namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    // What comes back with time: stamina and the free rewards. Times are Unix seconds of the server's clock.
    public static partial class User
    {
        /// <summary>As it was at <see cref="GetStaminaTime"/>.</summary>
        public static int GetStamina(int defaultValue) => values.Get(UserDataKind.Stamina, defaultValue);
        public static void SetStamina(int stamina) => values.Set(UserDataKind.Stamina, stamina);

        public static long GetStaminaTime() => values.Get(UserDataKind.StaminaTime, 0L);
        public static void SetStaminaTime(long time) => values.Set(UserDataKind.StaminaTime, time);

        /// <summary>Spent, but not yet turned into medals.</summary>
        public static int GetStaminaUsePoint() => values.Get(UserDataKind.StaminaUsePoint, 0);
        public static void SetStaminaUsePoint(int point) => values.Set(UserDataKind.StaminaUsePoint, point);

        /// <summary>How often a video filled up the stamina today.</summary>
        public static int GetStaminaAdvertisementCount() => values.Get(UserDataKind.StaminaAdvertisementCount, 0);
        public static void SetStaminaAdvertisementCount(int count) => values.Set(UserDataKind.StaminaAdvertisementCount, count);

        public static long GetStaminaAdvertisementTime() => values.Get(UserDataKind.StaminaAdvertisementTime, 0L);
        public static void SetStaminaAdvertisementTime(long time) => values.Set(UserDataKind.StaminaAdvertisementTime, time);

        /// <summary>When the last free gems were taken.</summary>
        public static long GetFreeGemTime() => values.Get(UserDataKind.GetFreeGemTime, 0L);
        public static void SetFreeGemTime(long time) => values.Set(UserDataKind.GetFreeGemTime, time);

        public static long GetFreeGoldTime() => values.Get(UserDataKind.GetFreeGoldTime, 0L);
        public static void SetFreeGoldTime(long time) => values.Set(UserDataKind.GetFreeGoldTime, time);

        public static long GetFreeGachaTime() => values.Get(UserDataKind.GetFreeGachaTime, 0L);
        public static void SetFreeGachaTime(long time) => values.Set(UserDataKind.GetFreeGachaTime, time);

        /// <summary>Whether the server may have counted the day's free shake of a bough, and its find hasn't come yet.</summary>
        public static bool GetClaimedFreeShake() => values.Get(UserDataKind.ClaimedFreeShake, false);
        public static void SetClaimedFreeShake(bool isClaimed) => values.Set(UserDataKind.ClaimedFreeShake, isClaimed);

        /// <summary>When it was shaken: it counts for that day, however late or often the server hears of it.</summary>
        public static long GetFreeShakeTime() => values.Get(UserDataKind.FreeShakeTime, 0L);

        /// <summary>One whose find hasn't come keeps its time; the first games noted none.</summary>
        public static void ClaimFreeShake(long time)
        {
            if (!GetClaimedFreeShake() || GetFreeShakeTime() == 0)
                values.Set(UserDataKind.FreeShakeTime, time);
            SetClaimedFreeShake(true);
        }

        /// <summary>The videos watched towards the next bonus.</summary>
        public static int GetRewardBonusCount() => values.Get(UserDataKind.BonusCount, 0);
        public static void SetRewardBonusCount(int count) =>
            values.Set(UserDataKind.BonusCount, Math.Clamp(count, 0, Define.MaxVideoReward));

        public static void IncrementRewardBonusCount()
        {
            int count = GetRewardBonusCount();
            if (count < Define.MaxVideoReward)
                SetRewardBonusCount(count + 1);
        }

        /// <summary>Whether the player has bought the right to rewards without videos.</summary>
        public static bool GetAdvertisementSkip() => values.Get(UserDataKind.AdvertisementSkip, false);
        public static void SetAdvertisementSkip(bool isOwned) => values.Set(UserDataKind.AdvertisementSkip, isOwned);
    }
}
