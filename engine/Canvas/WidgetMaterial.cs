namespace Tessaron.Engine;

/// <summary>Changes the looks of widgets that get it. One may serve many, whatever they show.</summary>
public sealed record WidgetMaterial
{
    /// <summary>For what is locked or not possible now.</summary>
    public static readonly WidgetMaterial Gray = new() { GrayAmount = 1 };

    /// <summary>From 0, all colours, to 1, none.</summary>
    public float GrayAmount { get; init; }

    /// <summary>Multiplied with the colours before they turn grey.</summary>
    public Color Color { get; init; } = Color.White;

    /// <summary>How bright the grey becomes.</summary>
    public Color EffectColor { get; init; } = Color.White;
}
