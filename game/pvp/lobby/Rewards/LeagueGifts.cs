namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What the end of a league has brought and the player hasn't got yet.</summary>
/// <param name="data">Whose flags say what is due.</param>
/// <param name="row">Of the player's class since then.</param>
public sealed class LeagueGifts(UserPvpData data, PvpRewardData? row)
{
    /// <summary>For a place among the first ten.</summary>
    public IReadOnlyList<ItemPatternData> ForPlace { get; } =
        data.ClassUpDirection == PvpClassUpDirectionType.None || data.IsTopRankReward ? [] : PvpTopRankingReward.Find(data.BeforePvpClassType, data.BeforeClassOrder);

    /// <summary>For the first time in a class.</summary>
    public IReadOnlyList<ItemPatternData> ForClass { get; } =
        data.ClassUpDirection == PvpClassUpDirectionType.None || data.IsClassUpReward ? [] : row?.ClassUpItems ?? [];

    public IEnumerable<ItemPatternData> All => ForPlace.Concat(ForClass);
}
