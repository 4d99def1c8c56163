namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Chooses a number by a knob on a way from left to right.</summary>
public class Slider : Control, IDraggable, ITurned
{
    /// <summary>Presses of an arrow key from one end to the other.</summary>
    const int KeySteps = 20;

    float least, most = 1, value;
    bool isWhole;

    /// <summary>Moves along its parent's whole width.</summary>
    public CanvasRect? Knob;

    /// <summary>Reaches from the start to the knob.</summary>
    public CanvasRect? Filling;

    public float Least { get => least; set => SetRange(ref least, value); }
    public float Most { get => most; set => SetRange(ref most, value); }

    /// <summary>Only whole numbers can be chosen.</summary>
    public bool IsWhole { get => isWhole; set => SetRange(ref isWhole, value); }

    /// <summary>Is kept in its range. <see cref="Changed"/> is called before the setting ends, but only when it really changes.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (IsBeingFilled)
            {
                this.value = value;
                return;
            }
            float next = Math.Clamp(isWhole ? MathF.Round(value) : value, least, MathF.Max(least, most));
            if (next == this.value || float.IsNaN(next))
                return;
            this.value = next;
            Show();
            Changed?.Invoke(next);
        }
    }

    public Action<float>? Changed { get; set; }

    /// <summary>Called each time the player has moved it and lets go.</summary>
    public Action? LetGo { get; set; }

    float Share => most > least ? (value - least) / (most - least) : 0;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        LetGo?.Invoke();
    }

    void IDraggable.OnInitializePotentialDrag(PointerEvent pointer) { }

    void IDraggable.OnBeginDrag(PointerEvent pointer) { }

    void IDraggable.OnDrag(PointerEvent pointer) => Follow(pointer);

    void IDraggable.OnEndDrag(PointerEvent pointer) { }

    protected internal override void OnCreated() => Value = value;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    SceneObject? ITurned.Turn(Vector2 direction)
    {
        if (direction.X == 0)
            return null;
        float step = (most - least) / KeySteps;
        Value += direction.X * (isWhole ? MathF.Max(1, MathF.Round(step)) : step);
        LetGo?.Invoke();
        return Object;
    }

    void Follow(PointerEvent pointer)
    {
        if (!IsUsable || Knob?.Parent is not { Size.X: > 0 } way)
            return;
        float share = (way.FromScreen(pointer.Position).X - way.Rect.X) / way.Size.X;
        Value = least + (most - least) * Math.Clamp(share, 0, 1);
    }

    void SetRange<T>(ref T field, T limit)
    {
        field = limit;
        if (IsBeingFilled)
            return;
        Value = value;
        Show();
    }

    void Show()
    {
        float share = Share;
        if (Knob.IsAlive())
            (Knob.AnchorMin, Knob.AnchorMax) = (Knob.AnchorMin with { X = share }, Knob.AnchorMax with { X = share });
        if (Filling.IsAlive())
            Filling.AnchorMax = Filling.AnchorMax with { X = share };
    }
}
