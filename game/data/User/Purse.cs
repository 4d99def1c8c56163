namespace Tessaron.Data;

using Tessaron.Define;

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
