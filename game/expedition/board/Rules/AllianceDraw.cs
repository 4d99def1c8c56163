namespace Tessaron.AllianceBoost;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Draws the blocks of the alliance board. From the same save comes the same draw, so nobody gains by starting anew.</summary>
public sealed class AllianceDraw
{
    public const int ParameterCountL = 2, ParameterCountM = 2, ParameterCountS = 4, ItemCountS = 2;

    const AllianceSize L = AllianceSize.L, M = AllianceSize.M, S = AllianceSize.S;

    static readonly AllianceSize[]
        GroupA = [S, S, M, S, S, M, S, S, L, L],
        GroupB = [S, S, M, S, S, L, L, S, S, M],
        GroupC = [S, S, S, M, M, S, S, S, L, L],
        GroupD = [S, M, S, S, S, L, L, S, S, M];

    readonly List<KeyValuePair<AllianceParameter, int>> levels;
    readonly IReadOnlyCollection<AllianceParameter> finished;

    /// <param name="levels">How often each block was opened. Its order is part of the draw; what it lacks was never opened.</param>
    /// <param name="finished">The blocks of the group before.</param>
    public AllianceDraw(IReadOnlyDictionary<AllianceParameter, int> levels, IReadOnlyCollection<AllianceParameter> finished)
    {
        this.levels = [.. levels, .. Enum.GetValues<AllianceParameter>().Except(levels.Keys).Select(parameter => KeyValuePair.Create(parameter, 0))];
        this.finished = finished;
    }

    static RandomGenerator Random => RandomGenerator.Global;

    /// <summary>The sizes of the blocks, in the order in which they are opened.</summary>
    public static AllianceSize[] GetSizeGroup(GroupKind kind) => kind switch
    {
        GroupKind.B => GroupB,
        GroupKind.C => GroupC,
        GroupKind.D => GroupD,
        _ => GroupA,
    };

    /// <summary>How many of these a group has.</summary>
    public static int GetCategoryCount(AllianceCategory category) => category switch
    {
        AllianceCategory.Major => ParameterCountL,
        AllianceCategory.Middle => ParameterCountM,
        AllianceCategory.Item => ItemCountS,
        _ => ParameterCountS,
    };

    /// <param name="uniqueSeed">For the large blocks. Both seeds are changed to those of the next draw.</param>
    /// <param name="defaultSeed">For all others, and for the order.</param>
    public List<AllianceParameter> DrawGroup(GroupKind kind, AllianceTables tables, ref int uniqueSeed, ref int defaultSeed)
    {
        var large = FromSeed(ref uniqueSeed, () => GetViewParameterList(AllianceCategory.Major));
        var rest = FromSeed(ref defaultSeed, () => new List<AllianceParameter>(
        [
            .. large, .. GetViewParameterList(AllianceCategory.Middle), .. GetViewParameterList(AllianceCategory.Minor), .. GetViewParameterList(AllianceCategory.Item),
        ]).Shuffle());
        var group = new List<AllianceParameter>();
        foreach (var size in GetSizeGroup(kind))
        {
            int next = rest.FindIndex(parameter => tables[parameter].Size == size);
            group.Add(rest[next]);
            rest.RemoveAt(next);
        }
        return group;
    }

    /// <summary>Two other large blocks in place of these. One of them may come again.</summary>
    public List<AllianceParameter> DrawLargeAgain(IReadOnlyList<AllianceParameter> present, ref int uniqueSeed) => FromSeed(ref uniqueSeed, () =>
    {
        var excluded = present[Random.Range(0, ParameterCountL)];
        return Take(FindLowest(AllianceCategory.Major).FindAll(parameter => parameter != excluded), ParameterCountL).Shuffle();
    });

    /// <summary>Those that were opened least often come first: none is offered again before all others of its kind have caught up.</summary>
    public List<AllianceParameter> GetViewParameterList(AllianceCategory category)
    {
        int count = GetCategoryCount(category);
        var lowest = FindLowest(category);
        if (lowest.Count >= count)
            return Take(lowest, count).Shuffle();
        // A single large one fills both places of the fork.
        var others = category == AllianceCategory.Major
            ? [lowest[0]]
            : Take([.. AllianceDefine.GetParameter(category).Except(lowest).Except(finished)], count - lowest.Count);
        return new List<AllianceParameter>([.. lowest, .. others]).Shuffle();
    }

    /// <summary>Those that were opened least often.</summary>
    public List<AllianceParameter> FindLowest(AllianceCategory category)
    {
        var all = AllianceDefine.GetParameter(category).ToHashSet();
        var ofCategory = levels.Where(level => all.Contains(level.Key)).ToList();
        int lowest = ofCategory.Min(level => level.Value);
        return [.. ofCategory.Where(level => level.Value == lowest).Select(level => level.Key)];
    }

    static List<AllianceParameter> Take(List<AllianceParameter> candidates, int count)
    {
        var taken = new List<AllianceParameter>();
        for (int i = 0; i < count; i++)
        {
            int next = Random.Range(0, candidates.Count);
            taken.Add(candidates[next]);
            candidates.RemoveAt(next);
        }
        return taken;
    }

    static T FromSeed<T>(ref int seed, Func<T> draw)
    {
        var state = Random.State;
        try
        {
            Random.Seed(seed);
            var drawn = draw();
            seed = Random.State.s0;
            return drawn;
        }
        finally
        {
            Random.State = state;
        }
    }
}
