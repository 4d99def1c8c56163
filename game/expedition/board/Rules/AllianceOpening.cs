namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Blocks that were opened at one stroke. The player has all of it already; now it can be shown.</summary>
/// <param name="Steps">The group after each of them.</param>
/// <param name="Indexes">Their places.</param>
/// <param name="Items">What was in the parcels.</param>
/// <param name="Before">How often each block had been opened until then.</param>
public sealed record AllianceOpening(
    IReadOnlyList<AllianceGroup> Steps, IReadOnlyList<int> Indexes, List<ItemPatternData> Items, Dictionary<AllianceParameter, int> Before)
{
    public bool IsGroupFinished => Steps[^1].IsFinished;
}
