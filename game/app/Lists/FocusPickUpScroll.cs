namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A list of which one entry stands in the middle.</summary>
public sealed class FocusPickUpScroll : CommonInfiniteScroll
{
    Routine? moveAniCoroNoneCover;

    /// <summary>Of the view for which the list was made, and what was added to both of its ends for that.</summary>
    float fittedLength, addedMargin;

    /// <summary>The entry in the middle, or nearest to it.</summary>
    public int FocusIndex { get; set; }

    /// <summary>Entries are laid out for the least size of a canvas; what the view has beyond that, both sides share.</summary>
    float Margin => (ViewLength - (scroll.IsVertical ? Canvas.ReferenceSize.Y : Canvas.ReferenceSize.X)) / 2;

    public void SetFocusPos(int index) => MoveTo(PlaceOf(index));

    /// <summary>Glides there; nobody can touch anything meanwhile.</summary>
    /// <param name="complete">Gets the index. A new glide completes the one before.</param>
    public void SetFocusPosUseCoro(int index, Action<int>? complete = null, float time = AnimTrsTime) =>
        GlideTo(PlaceOf(index), TimeTo(index, time), () => complete?.Invoke(index));

    /// <summary>Glides there, until somebody else moves the list.</summary>
    /// <param name="complete">Gets the index when it has arrived.</param>
    public void SetFocusPosUseCoroNonCover(int index, Action<int>? complete = null, float time = AnimTrsTime)
    {
        StopFocusMoveNonCover();
        moveAniCoroNoneCover = StartRoutine(Glide(index, TimeTo(index, time), complete));
    }

    public void StopFocusMoveNonCover()
    {
        moveAniCoroNoneCover?.Stop();
        scroll.Stop();
    }

    public override void ResetCount(int maxCount)
    {
        fittedLength = ViewLength;
        float more = Margin - addedMargin;
        addedMargin += more;
        if (scroll.IsVertical)
            (top, bottom) = (top + more, bottom + more);
        else
            (left, right) = (left + more, right + more);
        base.ResetCount(maxCount);
    }

    public override void OnScrollMove()
    {
        base.OnScrollMove();
        if (MaxItemCount > 0)
            FocusIndex = Math.Clamp((int)MathF.Round(Way / Pitch), 0, LastIndex);
    }

    /// <summary>In a window of another size the middle is elsewhere.</summary>
    protected override void OnFrame()
    {
        if (!IsInit || fittedLength == ViewLength)
            return;
        int focus = FocusIndex;
        ResetCount(MaxItemCount);
        SetFocusPos(focus);
    }

    IEnumerator<Wait> Glide(int index, float time, Action<int>? complete)
    {
        var target = PlaceOf(index);
        yield return Wait.For(Slide(target, time));
        MoveTo(target);
        complete?.Invoke(index);
    }

    float TimeTo(int index, float time) => index == FocusIndex ? AnimTrsTimeShort : time;

    Vector2 PlaceOf(int index)
    {
        float way = Pitch * (Math.Max(0, index) / Lanes);
        var place = scroll.Content.Offset;
        return scroll.IsVertical ? place with { Y = way } : place with { X = -way };
    }
}
