namespace Tessaron.Battle;

using Tessaron.Define;

enum ScreenSide { None, Left, Right }

/// <summary>Where the controls stand while nobody touches them.</summary>
/// <param name="Pad">Where the stick rests; it stays where it was when None.</param>
/// <param name="JumpScreen">The half of the screen that jumps.</param>
/// <param name="NextFloor">Where the button to the next floor comes; in the middle when None.</param>
readonly record struct ControllerLayout(
    bool ShowsStick, ScreenSide Pad, ScreenSide Jump, ScreenSide NextFloor, bool ShowsJumpButton = false, ScreenSide JumpScreen = ScreenSide.None)
{
    public static ControllerLayout Of(ControllerSettingType setting) => setting switch
    {
        ControllerSettingType.JumpRight => new(false, ScreenSide.Left, ScreenSide.Right, ScreenSide.None, ShowsJumpButton: true),
        ControllerSettingType.JumpLeft => new(false, ScreenSide.Right, ScreenSide.Left, ScreenSide.None, ShowsJumpButton: true),
        ControllerSettingType.PadLeft or ControllerSettingType.FixedPadLeft => new(true, ScreenSide.Left, ScreenSide.Right, ScreenSide.Right),
        ControllerSettingType.PadRight or ControllerSettingType.FixedPadRight => new(true, ScreenSide.Right, ScreenSide.Left, ScreenSide.Left),
        ControllerSettingType.HideJumpRight => new(false, ScreenSide.None, ScreenSide.Right, ScreenSide.Right, JumpScreen: ScreenSide.Right),
        ControllerSettingType.HideJumpLeft => new(false, ScreenSide.None, ScreenSide.Left, ScreenSide.Left, JumpScreen: ScreenSide.Left),
        _ => new(false, ScreenSide.None, ScreenSide.Right, ScreenSide.Right),
    };
}
