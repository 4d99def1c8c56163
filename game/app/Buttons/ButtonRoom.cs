namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Makes a button in a row as wide as its words need.</summary>
public sealed class ButtonRoom : Component, IMeasured
{
    public Label Label;
    public float UsualWidth = 208, Height = 84, Margin = 30;

    public float PreferredWidth => MathF.Max(UsualWidth, Label.PreferredWidth + 2 * Margin);

    public float HeightAt(float width) => Height;
}
