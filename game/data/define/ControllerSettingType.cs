/*
 * Numbers the controller settings from Hide at 0 to FixedPadLeft at 8.
 */
namespace Tessaron.Define;

public enum ControllerSettingType
{
    /// <summary>
    /// Right and left don't keep one order, and a new name in the middle shifts the numbers after
    /// it.
    /// </summary>
    Hide, JumpRight, JumpLeft, PadLeft, PadRight, HideJumpRight, HideJumpLeft, FixedPadRight, FixedPadLeft,
}
