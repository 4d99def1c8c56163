namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player has got somewhere that the attribution service is told of.</summary>
    public static event Action<AttributionTrackingDefine>? MilestoneReached;

    /// <summary>The player's rank is about to change to this one.</summary>
    public static event Action<int>? RankChanged;
}
