namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lets a line that is too long for its room run by again and again, until a finger takes hold of it.</summary>
public sealed class TextAutoSlider : Component
{
    /// <summary>Seconds at the start of the line.</summary>
    public const float StopTime = 3;

    /// <summary>In canvas units a second.</summary>
    const float Speed = 36;

    [Field] ScrollRectListener scroll;

    Routine? aniCoro;

    public void CheckToStartCoro()
    {
        StopCoro();
        if (IsRunning)
            aniCoro = StartRoutine(Run());
    }

    protected override void OnCreated() =>
        scroll.SetDragEvent(begin: null, drag: null, end: _ => CheckToStartCoro(), init: _ => StopCoro());

    protected override void OnEnabled() => CheckToStartCoro();

    protected override void OnDisabled() => StopCoro();

    void StopCoro()
    {
        scroll.Movement = ScrollMovement.Elastic;
        aniCoro?.Stop();
    }

    IEnumerator<Wait> Run()
    {
        scroll.HorizontalPosition = 0;
        yield return Wait.NextFrame;
        Layout.Force(scroll.Content.Object);
        while (scroll.Content.Size.X > scroll.Viewport.Size.X)
        {
            yield return Wait.Seconds(StopTime);
            scroll.Movement = ScrollMovement.Unlimited;
            yield return Wait.For(MoveTo(-scroll.Content.Size.X));
            SetPlace(scroll.Viewport.Size.X);
            yield return Wait.For(MoveTo(0));
            scroll.Movement = ScrollMovement.Elastic;
        }
    }

    IEnumerator<Wait> MoveTo(float end)
    {
        while (scroll.Content.Offset.X > end)
        {
            yield return Wait.NextFrame;
            SetPlace(MathF.Max(end, scroll.Content.Offset.X - Speed * Time.Delta));
        }
    }

    void SetPlace(float x) => scroll.Content.Offset = scroll.Content.Offset with { X = x };
}
