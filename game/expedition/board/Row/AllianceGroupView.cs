namespace Tessaron.AllianceBoost;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One group on the board: its blocks in a row on the bough, which forks at the large ones, and the sap between them.</summary>
public sealed class AllianceGroupView : Component
{
    public const float Padding = 100, HorizontalSpace = 35, BlockLY = 95, BarLY = 45, BarLAngel = 30;

    /// <summary>How far the bough goes on where no other group follows: beyond the edge of any screen.</summary>
    const float Overhang = 4000;

    [Field] CanvasRect trs;
    [Field] AllianceBoostBlock[] blocks;
    [Field] AllianceBoostBlock blockLUp, blockLDown;
    [Field] AllianceGaugeBar[] barList;

    /// <summary>The bough up to the fork and after it.</summary>
    [Field] CanvasRect boughBefore, boughAfter;
    [Field] CanvasRect boughFork;

    public CanvasRect Trs => trs;
    public AllianceGroup Group { get; private set; } = null!;

    /// <summary>In the order in which they are opened.</summary>
    public AllianceBoostBlock[] BlockList { get; private set; } = [];

    public AllianceGaugeBar[] BarList => barList;

    /// <summary>Where the next group begins.</summary>
    public float End { get; private set; }

    /// <summary>From the first block of a group to that of the next one; the same for all, since all have blocks of the same sizes.</summary>
    public float GroupWidth => End - Padding;

    /// <summary>Gets the place of a block that was tapped.</summary>
    public Action<AllianceGroupView, int>? Tapped { get; set; }

    /// <param name="isLast">Whether only the mist comes after it.</param>
    public void SetGroup(AllianceGroup group, AllianceTables tables, bool isLast)
    {
        Group = group;
        BlockList = Sort(group.Sizes);
        float x = Padding;
        for (int i = 0; i < BlockList.Length; i++)
        {
            var block = BlockList[i];
            block.Obj.IsActiveSelf = IsShown(i);
            if (!IsShown(i))
                continue;
            block.Trs.Offset = new(x, SideOf(block) * BlockLY);
            if (!group.HasFork || block != blockLUp)
                x += block.Trs.Size.X + HorizontalSpace;
            block.SetData(tables[group.List[i]], group.IsGot(i), tables.GetCost(group.List[i], group.Number));
            if (group.IsNext(i))
                block.SetCurrent();
        }
        LeadKeys(group);
        End = x;
        SetBars();
        SetBough(isLast);
    }

    /// <summary>They begin at a block that can be opened next, also before it is seen to be the next one.</summary>
    public void LeadKeys(AllianceGroup group)
    {
        for (int i = 0; i < BlockList.Length; i++)
            BlockList[i].Button.IsAside = !group.IsNext(i);
    }

    /// <summary>The sap that runs on from a block; two at a fork.</summary>
    public IEnumerable<AllianceGaugeBar> BarsFrom(int index) => barList.Where(bar => bar.Obj.IsActiveSelf && bar.FrontBlock == BlockList[index]);

    public IEnumerable<AllianceGaugeBar> BarsTo(int index) => barList.Where(bar => bar.Obj.IsActiveSelf && bar.BackBlock == BlockList[index]);

    /// <summary>The second place of a fork that is none stays empty.</summary>
    public bool IsShown(int index) => Group.HasFork || index != Group.LDown;

    protected override void OnCreated()
    {
        foreach (var block in blocks)
            block.Button.SetClick(() => Tapped?.Invoke(this, Array.IndexOf(BlockList, block)));
    }

    /// <summary>Each place takes the next block of its size.</summary>
    AllianceBoostBlock[] Sort(AllianceSize[] sizes)
    {
        var left = blocks.ToList();
        return Array.ConvertAll(sizes, size =>
        {
            var next = left.Find(block => block.Size == size)!;
            left.Remove(next);
            return next;
        });
    }

    /// <summary>1 for the upper side of a fork, -1 for the lower one.</summary>
    int SideOf(AllianceBoostBlock? block) => !Group.HasFork ? 0 : block == blockLUp ? 1 : block == blockLDown ? -1 : 0;

    void SetBars()
    {
        int next = 0;
        for (int i = 0; i < BlockList.Length; i++)
        {
            if (!IsShown(i))
                continue;
            int after = i == Group.LUp ? Group.LDown + 1 : i + 1;
            SetBar(barList[next++], i, after);
            if (after == Group.LUp && Group.HasFork)
                SetBar(barList[next++], i, Group.LDown);
        }
        foreach (var unused in barList.Skip(next))
        {
            unused.Obj.IsActiveSelf = false;
            unused.SetBlock(null, null);
        }
    }

    void SetBar(AllianceGaugeBar bar, int front, int back)
    {
        var (from, to) = (BlockList[front], BlockList.ElementAtOrDefault(back));
        bar.Obj.IsActiveSelf = true;
        bar.SetBlock(from, to);
        int side = SideOf(from) + SideOf(to);
        bar.Trs.Offset = new(from.Trs.Offset.X + from.Trs.Size.X + HorizontalSpace / 2, side * BarLY);
        bar.Obj.LocalRotation = BarLAngel * (SideOf(to) - SideOf(from));
        bar.SetGauge(Group.IsGot(front) && (back != Group.LeftLIndex || back == AllianceGroup.NoneIndex));
    }

    /// <summary>Its pieces meet behind blocks. The next group's bough begins behind the first block there.</summary>
    void SetBough(bool isLast)
    {
        float joint = BlockList[0].Trs.Size.X / 2;
        float start = Group.Number == 1 ? -Overhang : Padding + joint, end = isLast ? Overhang : End + joint;
        float fork = blockLUp.Trs.Offset.X + blockLUp.Trs.Size.X / 2, reach = blockLUp.Trs.Size.X / 2 + HorizontalSpace + joint;
        boughFork.Object.IsActiveSelf = boughAfter.Object.IsActiveSelf = Group.HasFork;
        boughFork.Offset = boughFork.Offset with { X = fork };
        Stretch(boughBefore, start, Group.HasFork ? fork - reach : end);
        Stretch(boughAfter, fork + reach, end);

        static void Stretch(CanvasRect piece, float from, float to)
        {
            piece.Offset = piece.Offset with { X = from };
            piece.SizeDelta = piece.SizeDelta with { X = MathF.Max(0, to - from) };
        }
    }
}
