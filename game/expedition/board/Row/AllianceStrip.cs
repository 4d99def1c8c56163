namespace Tessaron.AllianceBoost;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// The whole bough, from the first group to the mist before the next one. Finished groups are shown by a few views, which come back
/// at the other end when they leave the screen.
/// </summary>
public sealed class AllianceStrip : Component
{
    public const float ScrollTime = 0.2f;

    const float Padding = AllianceGroupView.Padding;

    /// <summary>Older groups stand ready so far beyond the left edge.</summary>
    const float PrePadding = 200;

    [Field] ScrollView scroll;
    [Field] AllianceGroupView current;
    [Field] AllianceNextImage next;

    /// <summary>Of the button for other large blocks.</summary>
    static readonly Vector2 resetButtonDiff = new(-75, 43);

    readonly UIVisibilityCheck visibility = new();

    /// <summary>Each shows the history group whose index has the same remainder.</summary>
    readonly List<AllianceGroupView> historyViews = [];

    List<AllianceGroup> groupHistory = [];
    AllianceTables tables = null!;
    Routine? scrollCoro;

    public ScrollView Scroll => scroll;
    public AllianceGroupView Current => current;
    public AllianceNextImage Next => next;

    /// <summary>The group in the middle of the screen.</summary>
    public AllianceGroup CenterGroup { get; private set; } = null!;

    /// <summary>Another group has come to the middle.</summary>
    public Action? CenterChanged { get; set; }

    public Action<AllianceGroupView, int>? Tapped { get; set; }

    float GroupWidth => current.GroupWidth;

    float HistoryWidth => groupHistory.Count * GroupWidth;

    float ViewWidth => scroll.Viewport.Size.X;

    public void Init(AllianceTables allianceTables)
    {
        tables = allianceTables;
        current.Tapped = Tapped;
        scroll.Changed += _ => OnScrollMove();
    }

    /// <summary>Shows a group at the end of all finished ones. The screen stays where it is.</summary>
    public void SetGroup(AllianceGroup group)
    {
        current.SetGroup(group, tables, isLast: true);
        groupHistory = AllianceGroup.LoadHistory();
        current.Trs.Offset = current.Trs.Offset with { X = HistoryWidth };
        scroll.Content.SizeDelta = scroll.Content.SizeDelta with { X = HistoryWidth + current.End + next.Trs.Size.X + Padding };
        CenterGroup = group;
        OnScrollMove();
    }

    /// <summary>The lock hangs after the last block.</summary>
    public void SetNext()
    {
        next.Trs.Offset = next.Trs.Offset with { X = HistoryWidth + current.End };
        next.SetLock();
    }

    /// <summary>A new group hides but for its first block, which hangs where the lock is.</summary>
    public AllianceBoostBlock ShowFirstBehindLock()
    {
        foreach (var block in current.BlockList.Skip(1))
            block.Obj.IsActiveSelf = false;
        foreach (var bar in current.BarList)
            bar.Obj.IsActiveSelf = false;
        var first = current.BlockList[0];
        first.Trs.Offset = first.Trs.Offset with { X = Padding + (next.Trs.Size.X - first.Trs.Size.X) / 2 };
        return first;
    }

    /// <summary>Brings the first block of a new group to the left, and into its place.</summary>
    public Routine SlideToFirst()
    {
        var first = current.BlockList[0];
        float from = first.Trs.Offset.X;
        first.Trs.Offset = first.Trs.Offset with { X = Padding };
        var sliding = BlockMove(0);
        Tween.Start(this, from, Padding, ScrollTime, x => first.Trs.Offset = first.Trs.Offset with { X = x });
        return sliding;
    }

    /// <summary>Beside the upper side of the fork.</summary>
    public void PlaceAtFork(CanvasRect button)
    {
        var upper = current.BlockList[current.Group.LUp].Trs;
        button.Offset = new Vector2(current.Trs.Offset.X, 0) + upper.Offset + resetButtonDiff;
    }

    /// <summary>Whether the button and the fruit beside it are both seen whole.</summary>
    public bool IsSeenAtFork(CanvasRect button)
    {
        var upper = current.BlockList[current.Group.LUp].Trs;
        float left = button.Offset.X - button.Size.X / 2, right = current.Trs.Offset.X + upper.Offset.X + upper.Size.X;
        return left + scroll.Content.Offset.X >= 0 && right + scroll.Content.Offset.X <= ViewWidth;
    }

    /// <summary>Where the content has to be so that a block of the current group stands at the left.</summary>
    public Vector2 GetScrollPosition(int index)
    {
        var blocks = current.BlockList;
        float x = Padding - blocks[Math.Clamp(index, 0, blocks.Length - 1)].Trs.Offset.X - HistoryWidth;
        return scroll.Content.Offset with { X = Math.Clamp(x, MathF.Min(0, ViewWidth - scroll.Content.Size.X), 0) };
    }

    public void MoveTo(int index)
    {
        StopScrollCoro();
        scroll.Content.Offset = GetScrollPosition(index);
        OnScrollMove();
    }

    /// <summary>Glides to a block of the current group.</summary>
    public Routine BlockMove(int index)
    {
        StopScrollCoro();
        var (from, to) = (scroll.Content.Offset, GetScrollPosition(index));
        return scrollCoro = Tween.Start(this, 0, 1, ScrollTime, share => scroll.Content.Offset = Vector2.Lerp(from, to, share));
    }

    /// <summary>Glides there only if a block of the current group isn't seen whole.</summary>
    public void CheckBlockVisibleAndMove(AllianceBoostBlock block, int index)
    {
        StopScrollCoro();
        if (!visibility.IsVisible(Camera.Main!, block.Trs.GetWorldCorners()))
            BlockMove(index);
    }

    public void StopScrollCoro()
    {
        scroll.Stop();
        scrollCoro?.Stop();
    }

    /// <summary>Brings views to where the bough has been moved.</summary>
    void OnScrollMove()
    {
        float left = -scroll.Content.Offset.X - Padding;
        int middle = (int)MathF.Floor((left + ViewWidth / 2) / GroupWidth);
        var center = groupHistory.ElementAtOrDefault(Math.Max(0, middle)) ?? current.Group;
        ShowHistory((int)MathF.Floor((left - PrePadding) / GroupWidth));
        if (center.Number == CenterGroup.Number)
            return;
        CenterGroup = center;
        CenterChanged?.Invoke();
    }

    void ShowHistory(int first)
    {
        int count = Math.Min(groupHistory.Count, (int)MathF.Ceiling((ViewWidth + PrePadding) / GroupWidth) + 1);
        first = Math.Clamp(first, 0, groupHistory.Count - count);
        while (historyViews.Count < count)
            historyViews.Add(CreateView());
        for (int i = first; i < first + count; i++)
        {
            var view = historyViews[i % historyViews.Count];
            if (view.Object.IsActiveSelf && view.Group.Number == groupHistory[i].Number)
                continue;
            view.Object.IsActiveSelf = true;
            view.SetGroup(groupHistory[i], tables, isLast: false);
            view.Trs.Offset = view.Trs.Offset with { X = i * GroupWidth };
        }
    }

    /// <summary>Behind the current group.</summary>
    AllianceGroupView CreateView()
    {
        var view = current.Copy(scroll.Content.Object);
        view.Object.SiblingIndex = 0;
        view.Object.IsActiveSelf = false;
        view.Tapped = Tapped;
        return view;
    }
}
