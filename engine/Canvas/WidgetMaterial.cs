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

    /// <summary>
    /// Fills the whole shape, so that only an outline can be guessed; null for a picture as it is.
    /// One that lets light through leaves as much of the picture, like mist before it.
    /// </summary>
    public Color? Silhouette { get; init; }

    internal Effects Effects
    {
        get
        {
            byte gray = (byte)(GrayAmount * byte.MaxValue);
            if (Silhouette is not { } fill)
                return new(gray);
            return new(gray, Amount: Byte(fill.A), Red: Byte(fill.R), Green: Byte(fill.G), Blue: Byte(fill.B));

            static byte Byte(float share) => (byte)(share * byte.MaxValue + 0.5f);
        }
    }
}
