namespace Tessaron.AllianceBoost;

/// <summary>What it takes to open all up to a block.</summary>
/// <param name="Cost">In alliance points.</param>
/// <param name="IsReachable">False for what lies beyond a fork at which the player hasn't chosen yet.</param>
/// <param name="IsEnough">Whether the player has the points.</param>
public readonly record struct AllianceOffer(int Cost, bool IsReachable, bool IsEnough)
{
    public bool IsEnabled => IsReachable && IsEnough;
}
