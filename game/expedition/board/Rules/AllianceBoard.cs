namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>The rules of the alliance board: heroes who learn bring points, and points open blocks that strengthen all weapons for good.</summary>
public sealed class AllianceBoard
{
    /// <summary>Gems for two other large blocks.</summary>
    public const int ResetLGemCount = 80;

    /// <summary>With fewer to choose from, another draw would bring the same.</summary>
    const int LeastToReset = 3;

    /// <summary>Reads the player's board, and draws the first group if there is none yet.</summary>
    public AllianceBoard(AllianceTables tables)
    {
        Tables = tables;
        Group = LoadGroup();
        if (Group.IsFinished)
            DataStore.Commit(() => Group = SaveNext(Group));
    }

    public AllianceTables Tables { get; }

    /// <summary>Stays the one in which the last block was opened until <see cref="TakeNextGroup"/>.</summary>
    public AllianceGroup Group { get; private set; }

    /// <summary>How often each block was opened.</summary>
    public static Dictionary<AllianceParameter, int> Levels => DataStore.AllianceBoost.GetParameterList();

    public static int StockAp => DataStore.AllianceBoost.GetAlliancePoint();

    /// <summary>Whether there are other large blocks to draw.</summary>
    public bool CanReset => Group is { HasFork: true, GotLIndex: AllianceGroup.NoneIndex } && new AllianceDraw(Levels, []).FindLowest(AllianceCategory.Major).Count >= LeastToReset;

    public AllianceParameterData DataOf(int index) => Tables[Group.List[index]];

    public int GetCost(int index) => Tables.GetCost(Group.List[index], Group.Number);

    /// <summary>For a block that isn't open yet.</summary>
    public AllianceOffer GetOffer(int index)
    {
        bool isRun = !Group.HasFork || Group.GotLIndex != AllianceGroup.NoneIndex || (!Group.IsForkNext && index <= Group.LDown);
        int cost = isRun ? Group.GetWayTo(index).Sum(GetCost) : GetCost(index);
        return new(cost, isRun || (Group.IsForkNext && Group.IsL(index)), StockAp >= cost);
    }

    /// <summary>Opens all up to a block, at one stroke.</summary>
    /// <returns>Null, and nothing has changed, if that isn't possible.</returns>
    public AllianceOpening? Open(int index)
    {
        if (Group.IsFinished || index < Group.Progress || index >= Group.List.Count || GetOffer(index) is not { IsEnabled: true } offer)
            return null;
        int[] way = [.. Group.GetWayTo(index)];
        var (before, levels) = (Levels, Levels);
        var steps = new List<AllianceGroup>();
        foreach (int place in way)
        {
            levels[Group.List[place]] = levels.GetValueOrDefault(Group.List[place]) + 1;
            steps.Add((steps.LastOrDefault() ?? Group).Open(place));
        }
        var items = way.SelectMany(place => DataOf(place).ItemList).Where(item => !ItemPatternBehaviourManager.I.CheckIsNonItem(item)).ToList();
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            DataStore.AllianceBoost.SaveParameterList(levels);
            DataStore.AllianceBoost.UseAlliancePoint(offer.Cost);
            if (items.Count > 0)
                GiveUnseen(items);
            Save(steps[^1]);
            var reached = steps[^1].IsFinished ? SaveNext(steps[^1]) : steps[^1];
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceAllianceBoostCount, reached.TotalGotCount);
        });
        Group = steps[^1];
        return new(steps, way, items, before);
    }

    /// <summary>After the last block of a group: the next one, which has been drawn already.</summary>
    public void TakeNextGroup() => Group = LoadGroup();

    /// <summary>Pays gems for two other large blocks.</summary>
    /// <returns>False, and nothing has changed, if there aren't enough, or no others.</returns>
    public bool ResetL()
    {
        if (!CanReset || DataStore.User.GetTotalGem() < ResetLGemCount)
            return false;
        int seed = DataStore.AllianceBoost.GetUniqueSeed();
        var blocks = Group.List.ToList();
        var large = new AllianceDraw(Levels, []).DrawLargeAgain([blocks[Group.LUp], blocks[Group.LDown]], ref seed);
        (blocks[Group.LUp], blocks[Group.LDown]) = (large[0], large[1]);
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            Director.I.UserCommon.UseGem(ResetLGemCount);
            DataStore.AllianceBoost.SaveGroupList(blocks);
            DataStore.AllianceBoost.SaveUniqueSeed(seed);
        });
        Group = Group with { List = blocks };
        return true;
    }

    static AllianceGroup LoadGroup() => new(
        DataStore.AllianceBoost.GetGroupNumber(), DataStore.AllianceBoost.GetGroupKind(), DataStore.AllianceBoost.GetGroupList(),
        DataStore.AllianceBoost.GetGroupProgress(), DataStore.AllianceBoost.GetGotMajorIndex());

    static void Save(AllianceGroup group)
    {
        DataStore.AllianceBoost.SaveGotMajorIndex(group.GotLIndex);
        DataStore.AllianceBoost.SaveGroupProgress(group.Progress);
    }

    /// <summary>The counters in the head wait until the player sees what it is.</summary>
    static void GiveUnseen(List<ItemPatternData> items)
    {
        Director.I.UserCommon.SetAllEventEnabled(false);
        try
        {
            ItemPatternBehaviourManager.I.AddItemToUser(items);
        }
        finally
        {
            Director.I.UserCommon.SetAllEventEnabled(true);
        }
    }

    /// <summary>Draws the group after a finished one, or the very first.</summary>
    AllianceGroup SaveNext(AllianceGroup finished)
    {
        var kind = finished.Kind;
        if (finished.List.Count > 0)
        {
            DataStore.AllianceBoost.AddGroupHistory(new() { Number = finished.Number, Kind = kind, List = [.. finished.List], GotMajorIndex = finished.GotLIndex });
            kind = kind == GroupKind.D ? GroupKind.A : kind + 1;
        }
        var (unique, common) = (DataStore.AllianceBoost.GetUniqueSeed(), DataStore.AllianceBoost.GetDefaultSeed());
        var blocks = new AllianceDraw(Levels, finished.List).DrawGroup(kind, Tables, ref unique, ref common);
        var next = new AllianceGroup(finished.Number + 1, kind, blocks, 0, AllianceGroup.NoneIndex);
        DataStore.AllianceBoost.SaveGroupKind(kind);
        DataStore.AllianceBoost.SaveGroupList(blocks);
        Save(next);
        DataStore.AllianceBoost.SaveUniqueSeed(unique);
        DataStore.AllianceBoost.SaveDefaultSeed(common);
        DataStore.AllianceBoost.SaveGroupNumber(next.Number);
        return next;
    }
}
