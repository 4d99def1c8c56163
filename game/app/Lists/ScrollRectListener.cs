namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A scroll view inside another one. A drag that it can't follow moves the one around it.</summary>
public class ScrollRectListener : ScrollView
{
    /// <summary>Pixels at the usual density before the direction of a drag is clear.</summary>
    public const float MoveOffset = 50;

    public const float DefaultDpi = 480;

    [Field] ScrollView? parentScroll;

    Vector2 dragBeginPos;
    bool isHorDrag, isVerDrag;

    /// <summary>The one around it, if it follows the finger.</summary>
    ScrollView? follower;

    Action<PointerEvent>? beginCallback, dragCallback, endCallback, initCallback;

    /// <summary>Whether the one around it gets its share.</summary>
    public bool IsScrollEnable { get; set; } = true;

    ScrollView? Outer => IsScrollEnable ? parentScroll.Alive() : null;

    /// <param name="init">A finger goes down.</param>
    public void SetDragEvent(Action<PointerEvent>? begin, Action<PointerEvent>? drag, Action<PointerEvent>? end, Action<PointerEvent>? init) =>
        (beginCallback, dragCallback, endCallback, initCallback) = (begin, drag, end, init);

    public void SetParentScroll(ScrollView? scroll) => parentScroll = scroll;

    public override void OnInitializePotentialDrag(PointerEvent pointer)
    {
        dragBeginPos = pointer.Position;
        isHorDrag = isVerDrag = false;
        initCallback?.Invoke(pointer);
        base.OnInitializePotentialDrag(pointer);
        Outer?.OnInitializePotentialDrag(pointer);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        beginCallback?.Invoke(pointer);
        base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (IsScrollEnable)
            FindDirection(pointer);
        if (IsScrollEnable && (isHorDrag && !IsHorizontal || isVerDrag && !IsVertical))
        {
            follower.Alive()?.OnDrag(pointer);
            return;
        }
        if (!IsScrollEnable || isHorDrag || isVerDrag)
            dragCallback?.Invoke(pointer);
        base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        endCallback?.Invoke(pointer);
        EndFollowing(pointer);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EndFollowing(new());
    }

    void FindDirection(PointerEvent pointer)
    {
        if (isHorDrag || isVerDrag)
            return;
        var way = Vector2.Abs(pointer.Position - dragBeginPos);
        float least = MoveOffset * Input.Density / DefaultDpi;
        isHorDrag = way.X >= least;
        isVerDrag = !isHorDrag && way.Y >= least;
        if (Outer is { } outer && (isHorDrag && outer.IsHorizontal || isVerDrag && outer.IsVertical))
        {
            follower = outer;
            // It follows from where the direction became clear, however far the finger is by now.
            var reached = pointer.Position;
            pointer.Position = dragBeginPos + (reached - dragBeginPos) * least / (isHorDrag ? way.X : way.Y);
            outer.OnBeginDrag(pointer);
            pointer.Position = reached;
        }
    }

    void EndFollowing(PointerEvent pointer)
    {
        follower.Alive()?.OnEndDrag(pointer);
        follower = null;
    }
}
