namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Shows a part of its content and lets a finger move it. The content is a child of the rectangle through which it is seen.
/// </summary>
public class ScrollView : Component, IDraggable
{
    /// <summary>The share of its speed that a gliding content keeps in a second.</summary>
    const float Glide = 0.135f;

    /// <summary>How hard the spring at the ends pulls.</summary>
    const float Spring = 18;

    /// <summary>Slower than this, in canvas units a second, it rests.</summary>
    const float LeastSpeed = 1;

    /// <summary>How quickly the velocity follows the finger.</summary>
    const float FollowRate = 30;

    const float LeastShift = 0.01f;

    /// <summary>Canvas units that stay free around what keys have moved to.</summary>
    const float KeyMargin = 24;

    /// <summary>Canvas units for each notch of the mouse's wheel, and how quickly they are covered.</summary>
    const float Notch = 90, NotchRate = 14;

    Vector2 velocity, contentStart, fingerStart, last;
    float wheelWay;

    /// <summary>Seconds of this frame in which a finger still moved it.</summary>
    float heldTime;

    public CanvasRect Content = null!;

    public bool IsHorizontal, IsVertical = true;
    public ScrollMovement Movement;

    /// <summary>Whether it moves along with the focus of the keys. One that code turns page by page doesn't.</summary>
    public bool FollowsKeys = true;

    /// <summary>Whether it glides on after a drag.</summary>
    public bool HasInertia = true;

    /// <summary>The rectangle through which the content is seen.</summary>
    public CanvasRect Viewport => Content.Parent!;

    /// <summary>In canvas units a second. Set, it makes the content glide; exactly 0 at rest.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>Called once a frame in which the content has moved, whoever moved it.</summary>
    public Action<ScrollView>? Changed { get; set; }

    public bool IsDragged { get; private set; }

    /// <summary>0 at the left end, 1 at the right one.</summary>
    [Derived]
    public float HorizontalPosition
    {
        get => ShareOf(0);
        set => SetShare(0, value);
    }

    /// <summary>1 at the upper end, 0 at the lower one.</summary>
    [Derived]
    public float VerticalPosition
    {
        get => ShareOf(1);
        set => SetShare(1, value);
    }

    internal bool IsAtStart => HorizontalPosition <= LeastShift && VerticalPosition >= 1 - LeastShift;

    public void Stop() => (velocity, wheelWay) = (default, 0);

    /// <summary>Moves the content just so far that this child of it is seen.</summary>
    public void Reveal(CanvasRect item)
    {
        Stop();
        var place = Content.Offset;
        for (int axis = 0; axis < 2; axis++)
        {
            float scale = Content.Object.LocalScale[axis], shift = Content.Object.LocalPosition[axis] + item.Object.LocalPosition[axis] * scale;
            float start = shift + item.Rect.Min[axis] * scale, end = shift + item.Rect.Max[axis] * scale;
            var view = Viewport.Rect;
            if (axis == 0 ? IsHorizontal : IsVertical)
                place[axis] += end > view.Max[axis] ? view.Max[axis] - end : MathF.Max(0, view.Min[axis] - start);
        }
        Content.Offset = place;
    }

    /// <summary>Glides towards showing this object below it, with some room around. False when it is there.</summary>
    /// <param name="isCovered">Something lies over the edge of the list, so it comes to the middle.</param>
    internal bool Approach(CanvasRect item, bool isCovered)
    {
        Stop();
        var (seen, wanted) = (Viewport.OnScreen, item.OnScreen);
        float pixels = Canvas.PixelsPerUnit, share = Easing.Share(NotchRate, Time.UnscaledDelta);
        var place = Content.Offset;
        for (int axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? !IsHorizontal : !IsVertical)
                continue;
            float margin = MathF.Max(0, MathF.Min(isCovered ? float.PositiveInfinity : KeyMargin * pixels, (seen.Size[axis] - wanted.Size[axis]) / 2));
            float missing = MathF.Max(0, seen.Min[axis] + margin - wanted.Min[axis]) - MathF.Max(0, wanted.Max[axis] + margin - seen.Max[axis]);
            float next = place[axis] + missing / pixels * (MathF.Abs(missing) < pixels ? 1 : share);
            place[axis] = next + (Movement == ScrollMovement.Unlimited ? 0 : Excess(axis, next));
        }
        bool isMoving = Vector2.Distance(Content.Offset, place) > LeastShift;
        Content.Offset = place;
        return isMoving;
    }

    /// <summary>Begins a row with its first thing. One that fits stands in the middle, and can't be moved.</summary>
    public void BeginRow()
    {
        Layout.Force(Content.Object);
        IsHorizontal = Content.Size.X > Viewport.Size.X;
        HorizontalPosition = IsHorizontal ? 0 : 0.5f;
    }

    /// <summary>Puts it to its beginning, or to its end. False when it is there.</summary>
    internal bool GoTo(bool isEnd)
    {
        Stop();
        var place = Content.Offset;
        if (IsHorizontal)
            HorizontalPosition = isEnd ? 1 : 0;
        if (IsVertical)
            VerticalPosition = isEnd ? 0 : 1;
        return Vector2.Distance(Content.Offset, place) > LeastShift;
    }

    /// <summary>Keys read on where nothing can be pressed. False at the end.</summary>
    internal bool ReadOn(Vector2 direction)
    {
        int axis = direction.X != 0 ? 0 : 1;
        if (!(axis == 0 ? IsHorizontal : IsVertical) || MathF.Abs(Excess(axis, Content.Offset[axis] - direction[axis])) > LeastShift)
            return false;
        Turn(direction.Y - direction.X);
        return true;
    }

    /// <summary>The mouse's wheel turns over it. What fits into its view leaves it to the list around it, and so do pages side by side.</summary>
    internal void TakeWheel(float notches)
    {
        int axis = IsVertical ? 1 : 0;
        if ((IsVertical || FollowsKeys) && (Movement == ScrollMovement.Unlimited || Content.Size[axis] > Viewport.Size[axis]))
            Turn(notches);
        else
            Object.Parent?.GetAbove<ScrollView>()?.TakeWheel(notches);
    }

    /// <summary>Moves on by some notches, unless a finger holds it.</summary>
    internal void Turn(float notches)
    {
        if (IsDragged)
            return;
        velocity = default;
        wheelWay -= notches * Notch;
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer) => Stop();

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        Stop();
        IsDragged = true;
        (fingerStart, contentStart) = (Viewport.FromScreen(pointer.Position), Content.Offset);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!IsDragged || !IsRunning)
            return;
        var wanted = contentStart + Viewport.FromScreen(pointer.Position) - fingerStart;
        var next = Content.Offset;
        if (IsHorizontal)
            next.X = Limit(0, wanted.X);
        if (IsVertical)
            next.Y = Limit(1, wanted.Y);
        Content.Offset = next;
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (IsDragged)
            LetGo();
        IsDragged = false;
    }

    protected internal override void OnEnabled() => last = Content.Offset;

    protected internal override void OnDisabled()
    {
        IsDragged = false;
        Stop();
    }

    protected internal override void OnAfterFrame()
    {
        if (IsDragged)
            MeasureSpeed();
        else if (wheelWay != 0)
            FollowWheel();
        else
            Content.Offset = new(Move(0, IsHorizontal), Move(1, IsVertical));
        heldTime = 0;
        if (Content.Offset == last)
            return;
        last = Content.Offset;
        Changed?.Invoke(this);
    }

    /// <summary>The last stretch counts, too; a quick swipe has no other. It may be short, since the frame goes on without the finger.</summary>
    void LetGo()
    {
        var before = velocity;
        MeasureSpeed();
        if (before.Length() > velocity.Length())
            velocity = before;
        heldTime = MathF.Min(Vector2.Distance(Content.Offset, last) / MathF.Max(velocity.Length(), LeastSpeed), Time.UnscaledDelta);
    }

    void MeasureSpeed() =>
        velocity = HasInertia ? Vector2.Lerp(velocity, (Content.Offset - last) / Time.UnscaledDelta, Easing.Share(FollowRate, Time.UnscaledDelta)) : default;

    /// <summary>Along the axis that is free, and never beyond the ends.</summary>
    void FollowWheel()
    {
        int axis = IsVertical ? 1 : 0;
        float step = MathF.Abs(wheelWay) < 1 ? wheelWay : wheelWay * Easing.Share(NotchRate, Time.UnscaledDelta);
        wheelWay -= step;
        var place = Content.Offset;
        float wanted = place[axis] + (IsVertical ? step : -step), excess = Excess(axis, wanted);
        place[axis] = wanted + excess;
        if (excess != 0)
            wheelWay = 0;
        Content.Offset = place;
    }

    /// <summary>Glides, or springs back from beyond an end; gives the new place.</summary>
    float Move(int axis, bool isFree)
    {
        float place = Content.Offset[axis], speed = velocity[axis], seconds = Time.UnscaledDelta - heldTime;
        if (!isFree)
            return place;
        float beyond = Movement == ScrollMovement.Unlimited ? 0 : -Excess(axis, place);
        if (speed == 0 && MathF.Abs(beyond) < LeastShift)
            return place - beyond;
        if (beyond != 0 && Movement == ScrollMovement.Elastic)
        {
            // A spring that doesn't swing, worked out exactly so that it is the same at any frame rate.
            float decay = MathF.Exp(-Spring * seconds), pull = speed + Spring * beyond;
            velocity[axis] = (speed - Spring * pull * seconds) * decay;
            float left = (beyond + pull * seconds) * decay;
            bool isBack = MathF.Abs(left) < LeastShift * 50 && MathF.Abs(velocity[axis]) < LeastSpeed * 10;
            if (isBack)
                velocity[axis] = left = 0;
            return place - beyond + left;
        }
        float kept = MathF.Pow(Glide, seconds);
        float next = place + speed * (kept - 1) / MathF.Log(Glide);
        speed *= kept;
        velocity[axis] = MathF.Abs(speed) < LeastSpeed ? 0 : speed;
        if (Movement != ScrollMovement.Clamped || Excess(axis, next) is var excess && excess == 0)
            return next;
        velocity[axis] = 0;
        return next + excess;
    }

    /// <summary>Where a finger can take the content that wants it here.</summary>
    float Limit(int axis, float wanted)
    {
        if (Movement == ScrollMovement.Unlimited)
            return wanted;
        float excess = Excess(axis, wanted), room = Viewport.Size[axis];
        if (excess == 0 || Movement == ScrollMovement.Clamped || room <= 0)
            return wanted + excess;
        // The further beyond the end, the less the content follows.
        float stretch = (1 - 1 / (MathF.Abs(excess) * 0.55f / room + 1)) * room;
        return wanted + excess - MathF.CopySign(stretch, excess);
    }

    /// <summary>The way back from a place to the nearest one at which the content fills the view.</summary>
    float Excess(int axis, float place)
    {
        var (start, end) = Span(axis, place);
        var view = Viewport.Rect;
        float first = view.Min[axis], last = view.Max[axis];
        return start > first ? first - start : end < last ? last - end : 0;
    }

    /// <summary>Where the content begins and ends. One smaller than the view counts as being as large, so that it rests at its pivot's side.</summary>
    (float Start, float End) Span(int axis, float place)
    {
        var own = Content.Rect;
        float scale = Content.Object.LocalScale[axis], shift = Content.Object.LocalPosition[axis] + place - Content.Offset[axis];
        float start = shift + own.Min[axis] * scale, end = shift + own.Max[axis] * scale;
        float missing = MathF.Max(0, Viewport.Size[axis] - (end - start)), pivot = Content.Pivot[axis];
        return (start - missing * pivot, end + missing * (1 - pivot));
    }

    float ShareOf(int axis)
    {
        var (start, end) = Span(axis, Content.Offset[axis]);
        float hidden = end - start - Viewport.Size[axis];
        return hidden > LeastShift ? (Viewport.Rect.Min[axis] - start) / hidden : axis;
    }

    void SetShare(int axis, float share)
    {
        var (start, end) = Span(axis, Content.Offset[axis]);
        float hidden = MathF.Max(0, end - start - Viewport.Size[axis]);
        var offset = Content.Offset;
        offset[axis] += Viewport.Rect.Min[axis] - share * hidden - start;
        Content.Offset = offset;
    }
}
