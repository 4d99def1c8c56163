namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A switch between a left and a right side, whose handle slides over at a tap. In a list it lets drags through.</summary>
public sealed class SliderButton : Component, IDraggable
{
    public const float AnimationMagnification = 1000, AnimationTime = 0.1f;

    /// <summary>The list around it, if there is one.</summary>
    [Field] ScrollView? scroll;

    [Field] Image handleImage;
    [Field] CanvasRect handleArea;

    /// <summary>The two backgrounds, which share the track as the handle divides it.</summary>
    [Field] LayoutElement leftElement, rightElement;

    [Field] Button button;

    Routine? slide;

    /// <summary>Gets whether it stands at the right.</summary>
    Action<bool>? onChanged;

    bool isRight = true;

    /// <summary>Places the handle at once.</summary>
    public void Initialize(bool isRight)
    {
        this.isRight = isRight;
        EndSlide();
    }

    public void OnChanged(Action<bool>? onChanged) => this.onChanged = onChanged;

    public void OnClick()
    {
        Director.I.Sound.PlaySe(SeDefine.ButtonOK);
        isRight = !isRight;
        onChanged?.Invoke(isRight);
        slide?.Stop();
        slide = StartRoutine(Slide());
    }

    public void OnInitializePotentialDrag(PointerEvent pointer) => scroll.Alive()?.OnInitializePotentialDrag(pointer);

    public void OnBeginDrag(PointerEvent pointer)
    {
        button.OnPointerExit(pointer);
        scroll.Alive()?.OnBeginDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer) => scroll.Alive()?.OnDrag(pointer);

    public void OnEndDrag(PointerEvent pointer) => scroll.Alive()?.OnEndDrag(pointer);

    protected override void OnCreated()
    {
        scroll ??= Object.GetAbove<ScrollView>();
        button.Clicked = OnClick;
        Place(isRight ? 1 : 0);
    }

    protected override void OnDisabled() => EndSlide();

    IEnumerator<Wait> Slide()
    {
        button.IsUsable = false;
        for (float elapsed = 0; elapsed < AnimationTime;)
        {
            yield return Wait.NextFrame;
            elapsed += Time.UnscaledDelta;
            Place(isRight ? elapsed / AnimationTime : 1 - elapsed / AnimationTime);
        }
        button.IsUsable = true;
    }

    void EndSlide()
    {
        slide?.Stop();
        button.IsUsable = true;
        Place(isRight ? 1 : 0);
    }

    /// <param name="share">0 at the left, 1 at the right.</param>
    void Place(float share)
    {
        share = Math.Clamp(share, 0, 1);
        float width = handleArea.Size.X * handleArea.Object.LocalScale.X;
        handleImage.Object.LocalPosition = handleArea.Object.LocalPosition + new Vector2((share - 0.5f) * width, 0);
        leftElement.FlexibleWidth = (int)(share * AnimationMagnification);
        rightElement.FlexibleWidth = (int)((1 - share) * AnimationMagnification);
    }
}
