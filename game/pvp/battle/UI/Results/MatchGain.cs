namespace Tessaron.Pvp.UI;

/// <summary>What a league match has brought.</summary>
/// <param name="Total">All points of the league by now.</param>
public readonly record struct MatchGain(int Points, int Total, int Gold);
