namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    // Gold and gems.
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

/// <summary>Gold or gems: what the player bought and what was free lie apart, and are worth the same.</summary>
sealed class Purse(UserDataKind free, UserDataKind paid, long limit)
{
    static readonly SavedValues<UserDataKind> values = new(Define.SaveFileName.UserFile, Define.KeyName);

    public long Total => Get(PaymentType.Free) + Get(PaymentType.Paid);

    public long Get(PaymentType type) => values.Get(KindOf(type), 0L);

    public void Set(long amount, PaymentType type) => values.Set(KindOf(type), amount);

    /// <summary>False if the purse is full now and the rest was lost. Free money makes room for bought money.</summary>
    public bool Add(long amount, PaymentType type)
    {
        if (amount <= limit - Total)
        {
            Set(Get(type) + amount, type);
            return true;
        }
        long bought = Math.Min(Get(PaymentType.Paid), limit);
        if (type == PaymentType.Paid)
            bought += Math.Min(amount, limit - bought);
        Set(free: limit - bought, bought);
        return false;
    }

    /// <summary>Takes bought money first. False, and nothing is taken, if there isn't enough.</summary>
    public bool Use(long amount)
    {
        if (Total < amount)
            return false;
        long bought = Get(PaymentType.Paid);
        if (bought >= amount)
            Set(bought - amount, PaymentType.Paid);
        else
            Set(free: Total - amount, 0);
        return true;
    }

    void Set(long free, long paid) => DataStore.Commit(() =>
    {
        Set(free, PaymentType.Free);
        Set(paid, PaymentType.Paid);
    });

    UserDataKind KindOf(PaymentType type) => type == PaymentType.Paid ? paid : free;
}
