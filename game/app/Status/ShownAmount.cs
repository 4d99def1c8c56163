namespace Tessaron.Util;

/// <summary>Gold or gems as screens show them: they follow the saved amount, unless a dialog counts up what it gives.</summary>
sealed class ShownAmount(long limit)
{
    /// <summary>Hears of each change, also of one by 0.</summary>
    public event Action<long>? Changed;

    public long Value { get; set => field = Math.Min(value, limit); }

    public bool IsFollowing { get; set; } = true;

    /// <summary>The saved amount has changed.</summary>
    public void Follow(long difference)
    {
        if (IsFollowing)
            Move(difference);
    }

    public void Move(long difference)
    {
        Value += difference;
        Changed?.Invoke(Value);
    }
}
