namespace Tessaron.Engine;

/// <summary>What happens at the ends of a scroll view.</summary>
public enum ScrollMovement
{
    /// <summary>The content gives way a little and springs back.</summary>
    Elastic,
    Clamped,
    Unlimited,
}
