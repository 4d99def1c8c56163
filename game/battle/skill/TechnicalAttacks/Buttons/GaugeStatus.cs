namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One of the gauges that pay for great moves. It shines when it is full.</summary>
public sealed class GaugeStatus : Component
{
    /// <summary>Of a full one, in canvas units.</summary>
    public const float GaugeImageWidth = 40;

    static readonly Color gaugeColorTop = new(1, 201 / 255f, 38 / 255f), gaugeColorBottom = new(1, 106 / 255f, 0);
    static readonly Color maxGaugeColorTop = new(242 / 255f, 242 / 255f, 133 / 255f), maxGaugeColorBottom = new(153 / 255f, 1, 195 / 255f);

    [Field] Image image;
    [Field] GradationController gradation;

    float fill = -1;

    /// <summary>From 0 to 1.</summary>
    public float Fill
    {
        get => fill;
        set
        {
            float clamped = Math.Clamp(value, 0, 1);
            if (fill == clamped)
                return;
            fill = clamped;
            image.Rect.Size = image.Rect.Size with { X = GaugeImageWidth * fill };
            if (fill >= 1)
                gradation.SetColor(maxGaugeColorTop, maxGaugeColorBottom);
            else
                gradation.SetColor(gaugeColorTop, gaugeColorBottom);
        }
    }
}
