namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

public partial class CommonInfiniteScroll
{
    /// <summary>Seconds of a glide, and of one to the entry that is the first already.</summary>
    public const float AnimTrsTime = 0.5f, AnimTrsTimeShort = 0.2f;

    Routine? moveAnimRoutine;
    Action? moveEndAction;
    InputPause pause;

    public Vector2 GetPosition() => Content.Offset;

    public void SetPosition(Vector2 pos) => MoveTo(Limit(pos));

    /// <summary>Makes the row of an entry the first one, as far as the list's end allows.</summary>
    public void SetPositionByIndex(int index) => SetPosition(PositionOf(index));

    /// <summary>Glides there; nobody can touch anything meanwhile.</summary>
    /// <param name="complete">Gets the index. A new glide completes the one before.</param>
    public void SetPositionByIndexAnimated(int index, Action<int>? complete = null, float time = AnimTrsTime) =>
        GlideTo(Limit(PositionOf(index)), index == FirstIndex ? AnimTrsTimeShort : time, () => complete?.Invoke(index));

    /// <summary>Not beyond the end of the list. Its start is no limit.</summary>
    public float LimitCheckX(float x) => MathF.Max(x, -MathF.Max(0, Content.Size.X - scroll.Viewport.Size.X));

    public float LimitCheckY(float y) => MathF.Min(y, MathF.Max(0, Content.Size.Y - scroll.Viewport.Size.Y));

    /// <summary>Nobody can touch anything meanwhile. A new glide completes the one before.</summary>
    protected void GlideTo(Vector2 target, float time, Action? complete)
    {
        scroll.Stop();
        if (moveAnimRoutine is { IsRunning: true })
        {
            moveAnimRoutine.Stop();
            moveEndAction?.Invoke();
        }
        moveEndAction = () =>
        {
            moveEndAction = null;
            pause.End();
            MoveTo(target);
            complete?.Invoke();
        };
        moveAnimRoutine = StartRoutine(Glide(target, time));
    }

    /// <summary>At once, also beyond the ends of the list.</summary>
    protected void MoveTo(Vector2 place)
    {
        scroll.Stop();
        Content.Offset = place;
        OnScrollMove();
    }

    /// <summary>Moves evenly and takes no care of anything else.</summary>
    protected IEnumerator<Wait> Slide(Vector2 target, float time)
    {
        var start = Content.Offset;
        for (float elapsed = 0; elapsed < time; elapsed += Time.UnscaledDelta)
        {
            Content.Offset = Vector2.Lerp(start, target, elapsed / time);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>It went while it glided.</summary>
    protected override void OnDisabled() => pause.End();

    Vector2 PositionOf(int index)
    {
        float way = Pitch * (Math.Max(0, index) / Lanes);
        return scroll.IsVertical ? new(0, way) : new(-way, 0);
    }

    /// <summary>Only the way along the list counts.</summary>
    Vector2 Limit(Vector2 position) =>
        scroll.IsVertical ? Content.Offset with { Y = LimitCheckY(position.Y) } : Content.Offset with { X = LimitCheckX(position.X) };

    IEnumerator<Wait> Glide(Vector2 target, float time)
    {
        pause.HoldCover();
        pause.HoldBackKey();
        yield return Wait.For(Slide(target, time));
        moveEndAction?.Invoke();
    }
}
