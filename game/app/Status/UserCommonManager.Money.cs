namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

// Gold and gems: what is saved, and what screens show of it.
public sealed partial class UserCommonManager
{
    readonly ShownAmount gold = new(Define.MaxGold), gems = new(Define.MaxGem);

    /// <summary>Tells what to show now.</summary>
    public event Action<long> OnGoldChanged { add => gold.Changed += value; remove => gold.Changed -= value; }

    /// <summary>Tells what to show now.</summary>
    public event Action<long> OnGemChanged { add => gems.Changed += value; remove => gems.Changed -= value; }

    /// <summary>The gold that is shown.</summary>
    public long CurrentGold => gold.Value;

    /// <summary>The gems that are shown.</summary>
    public long CurrentGem => gems.Value;

    public bool IsGoldChangedEnabled => gold.IsFollowing;
    public bool IsGemChangedEnabled => gems.IsFollowing;

    /// <summary>Shows what is saved, without telling anybody.</summary>
    public void ResetCurrentGoldGem()
    {
        gold.Value = DataStore.User.GetTotalGold();
        gems.Value = DataStore.User.GetTotalGem();
    }

    public void AddGold(long addValue, PaymentType paymentType)
    {
        DataStore.User.AddGold(addValue, paymentType);
        gold.Follow(addValue);
    }

    /// <summary>False, and nothing is taken, if there isn't enough.</summary>
    public bool UseGold(long useValue)
    {
        if (!DataStore.User.UseGold(useValue))
            return false;
        gold.Follow(-useValue);
        return true;
    }

    public void AddGem(long addValue, PaymentType paymentType)
    {
        DataStore.User.AddGem(addValue, paymentType);
        gems.Follow(addValue);
    }

    /// <summary>False, and nothing is taken, if there aren't enough.</summary>
    public bool UseGem(long useValue)
    {
        if (!DataStore.User.UseGem(useValue))
            return false;
        gems.Follow(-useValue);
        return true;
    }

    /// <summary>Moves the shown gold alone, as a dialog does that counts it up.</summary>
    public void SetGoldEventValue(long differenceValue) => gold.Move(differenceValue);

    /// <summary>Moves the shown gems alone, as a dialog does that counts them up.</summary>
    public void SetGemEventValue(long differenceValue) => gems.Move(differenceValue);

    /// <summary>Off, shown gold and gems wait until a dialog moves them.</summary>
    public void SetAllEventEnabled(bool isEnabled)
    {
        SetGoldEventEnabled(isEnabled);
        SetGemEventEnabled(isEnabled);
    }

    public void SetGoldEventEnabled(bool isEnabled) => gold.IsFollowing = isEnabled;
    public void SetGemEventEnabled(bool isEnabled) => gems.IsFollowing = isEnabled;
}
