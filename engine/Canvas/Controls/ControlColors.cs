namespace Tessaron.Engine;

/// <summary>With what a control colours its picture in each state.</summary>
public record struct ControlColors(Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled)
{
    /// <summary>Darker while it is pressed, pale while it is of no use.</summary>
    public static readonly ControlColors Usual = new(Color.White, Color.White, new(0.8f, 0.78f, 0.86f), Color.White, new(0.78f, 0.78f, 0.78f, 0.6f));

    public readonly Color At(ControlState state) => state switch
    {
        ControlState.Highlighted => Highlighted,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}
