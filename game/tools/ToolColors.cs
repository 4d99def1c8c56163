namespace Tessaron.Tools;

using Tessaron.Engine;

/// <summary>By which the tools tell states: white is on or free, red is off, chosen or at its limit.</summary>
public static class ToolColors
{
    public static readonly Color Red = new(1, 0, 0);

    public static void Tint(this Control control, bool isRed)
    {
        var color = isRed ? Red : Color.White;
        control.Colors = ControlColors.Usual with { Normal = color, Highlighted = color, Selected = color };
    }

    /// <summary>The same hue and saturation at another brightness.</summary>
    public static Color AtBrightness(this Color color, float value) =>
        MathF.Max(color.R, MathF.Max(color.G, color.B)) is > 0 and var brightness
            ? new(color.R * value / brightness, color.G * value / brightness, color.B * value / brightness, color.A)
            : new(value, value, value, color.A);
}
