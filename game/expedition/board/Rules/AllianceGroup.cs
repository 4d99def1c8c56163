namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>
/// Ten blocks of the alliance board, opened one after another. Where two large ones follow each other, the way forks,
/// and the player takes one of them. The two may be the same: then there is only one, and the second place stays empty.
/// </summary>
/// <param name="Number">1 for the very first group.</param>
/// <param name="Progress">The place of the next block.</param>
/// <param name="GotLIndex">The place of the large block that was taken; -1 for none yet.</param>
public sealed record AllianceGroup(int Number, GroupKind Kind, IReadOnlyList<AllianceParameter> List, int Progress, int GotLIndex)
{
    public const int NoneIndex = -1;

    /// <summary>In each group one block stays shut.</summary>
    const int OpenedInEach = 9;

    public AllianceGroup(AllianceHistoryData finished) : this(finished.Number, finished.Kind, finished.List, finished.List.Count, finished.GotMajorIndex) { }

    public AllianceSize[] Sizes => AllianceDraw.GetSizeGroup(Kind);

    /// <summary>The place of the upper large block.</summary>
    public int LUp => Array.IndexOf(Sizes, AllianceSize.L);

    /// <summary>The place of the lower one.</summary>
    public int LDown => LUp + 1;

    public bool HasFork => List[LUp] != List[LDown];

    public bool IsFinished => Progress >= List.Count;

    /// <summary>Whether the player has to choose now.</summary>
    public bool IsForkNext => HasFork && Progress == LUp;

    /// <summary>The large block that stays shut; -1 while both can still be taken, and where there is only one.</summary>
    public int LeftLIndex => !HasFork || GotLIndex == NoneIndex ? NoneIndex : LUp + LDown - GotLIndex;

    /// <summary>Since the start of the very first group.</summary>
    public int TotalGotCount => Progress + (Number - 1) * OpenedInEach - (GotLIndex != NoneIndex && GotLIndex < Progress ? 1 : 0);

    /// <summary>The groups that the player has finished, the oldest first.</summary>
    public static List<AllianceGroup> LoadHistory() => [.. DataStore.AllianceBoost.GetGroupHistory().OrderBy(group => group.Number).Select(group => new AllianceGroup(group))];

    public bool IsL(int index) => index == LUp || index == LDown;

    public bool IsGot(int index) => index < Progress && index != LeftLIndex && (HasFork || index != LDown);

    /// <summary>Whether it can be opened now without another one before it.</summary>
    public bool IsNext(int index) => index == Progress || IsForkNext && IsL(index);

    /// <summary>What is opened on the way up to a block: never both sides of the fork.</summary>
    public IEnumerable<int> GetWayTo(int index)
    {
        for (int i = Progress; i <= index; i++)
            if (!IsL(i) || (HasFork ? i == index : i == LUp))
                yield return i;
    }

    /// <summary>The group after one block more. A large one takes both places of the fork.</summary>
    public AllianceGroup Open(int index) => IsL(index) ? this with { Progress = LDown + 1, GotLIndex = index } : this with { Progress = index + 1 };
}
