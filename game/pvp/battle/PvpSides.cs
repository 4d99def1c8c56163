namespace Tessaron.Pvp;

/// <summary>Who fights against whom in a match.</summary>
static class PvpSides
{
    /// <summary>False for those of one side, and for whatever has none.</summary>
    public static bool AreOpponents(object? one, object? other) => one is IPvpMode first && other is IPvpMode second && first.MemberType != second.MemberType;
}
