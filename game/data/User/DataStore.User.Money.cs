namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Gold and gems.</summary>
    public static partial class User
    {
        /// <summary>The most that one gain adds to the missions' counter.</summary>
        const long CountedGold = 999_999_999;

        static readonly Purse gold = new(UserDataKind.FreeGold, UserDataKind.PaidGold, Define.MaxGold);
        static readonly Purse gems = new(UserDataKind.FreeGem, UserDataKind.PaidGem, Define.MaxGem);

        public static long GetGold(PaymentType type) => gold.Get(type);
        public static long GetTotalGold() => gold.Total;
        public static void SetGold(long amount, PaymentType type) => gold.Set(amount, type);

        /// <summary>Gold beyond the limit is lost.</summary>
        public static void AddGold(long amount, PaymentType type)
        {
            if (gold.Add(amount, type) && amount > 0)
                Mission.SaveJudgeData(MissionJudge.OnceGetGold, (int)Math.Min(amount, CountedGold));
        }

        /// <summary>False, and nothing is taken, if there isn't enough.</summary>
        public static bool UseGold(long amount) => gold.Use(amount);

        public static long GetGem(PaymentType type) => gems.Get(type);
        public static long GetTotalGem() => gems.Total;
        public static void SetGem(long amount, PaymentType type) => gems.Set(amount, type);

        /// <summary>Gems beyond the limit are lost.</summary>
        public static void AddGem(long amount, PaymentType type) => gems.Add(amount, type);

        /// <summary>False, and nothing is taken, if there isn't enough.</summary>
        public static bool UseGem(long amount) => gems.Use(amount);
    }
}
