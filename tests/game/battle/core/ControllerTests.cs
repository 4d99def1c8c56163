/*
 * Presses keys and touches the battle controls on a test canvas, then reads the vector that
 * BattleInputPlayerController makes of them. X and Y come out as -1, 0 or 1 here, and a jump is a
 * Y of 1. The constructor creates the controls from their template, connects isPlaying and runs a
 * frame before a test chooses a layout or sends input.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class ControllerTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly BattleInputPlayerController controller;
    bool isPlaying = true;

    public ControllerTests()
    {
        controller = Template.Find("battle/Controls").Create(Canvas.Root).Get<BattleInputPlayerController>()!;
        controller.IsPlayBattle = new(() => isPlaying);
        controller.Initialize();
        Input.SeveralTouches = true;
        battle.Run();
    }

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// With PadLeft a push upwards jumps; with JumpRight the same push only runs, as the button
    /// does the jumping. Pulling down wins over the button, a sideways part of 0.29 is too small to
    /// count, and a thumb far off a fixed pad still gives -1.
    /// </summary>
    [Theory]
    [InlineData(ControllerSettingType.PadLeft, 0.5f, 0.65f, false, 1, 1)]
    [InlineData(ControllerSettingType.JumpRight, 0.5f, 0.65f, false, 1, 0)]
    [InlineData(ControllerSettingType.JumpRight, -0.5f, 0, true, -1, 1)]
    [InlineData(ControllerSettingType.HideJumpRight, 0, 0, true, 0, 1)]
    [InlineData(ControllerSettingType.JumpRight, 0, -0.96f, true, 0, -1)]
    [InlineData(ControllerSettingType.Hide, 0.29f, -0.96f, false, 0, -1)]
    [InlineData(ControllerSettingType.FixedPadRight, -3, 0, false, -1, 0)]
    public void Thumbs_push_the_stick_and_jump(ControllerSettingType layout, float pushX, float pushY, bool presses, float x, float y)
    {
        controller.SetControllerSettingType(layout);
        battle.Run();
        var thumb = layout == ControllerSettingType.FixedPadRight ? new Vector2(1020, 104) : new(300, 200);
        Canvas.Press(thumb.X, thumb.Y, finger: 1);
        // Scaled by the density, so that the cases hold whatever density the canvas has.
        thumb += new Vector2(pushX, pushY) * 50 * Input.Density / 440;
        Canvas.Move(thumb.X, thumb.Y, finger: 1);
        if (presses)
            Canvas.Press(1040, 90, finger: 2);
        Assert.Equal(new Vector2(x, y), controller.GetControllVector());
        Assert.Equal(x != 0, controller.IsAlreadyMovement);
        isPlaying = false;
        battle.Run();
        // The fingers are still down, but outside play they count for nothing.
        Assert.Equal(Vector2.Zero, controller.GetControllVector());
    }

    [Fact]
    public void Keys_count_beside_the_stick()
    {
        foreach (var key in new[] { Key.Left, Key.Right, Key.Up })
            InputFeed.Press(key, true);
        battle.Run();
        Assert.Equal(new Vector2(-1, 1), controller.GetControllVector());
    }

    [Fact]
    public void Each_jump_in_the_air_wants_a_press_of_its_own()
    {
        bool isReady = false;
        controller.IsReadyInAir.SetReference(() => isReady);
        InputFeed.Press(Key.Up, true);
        battle.Run();
        Assert.Equal(1, controller.GetControllVector().Y);
        isReady = true;
        // isReady is true by now, so the held key is used up until it is let go and pressed again.
        controller.SpendJumpKey();
        battle.Run(30);
        Assert.Equal(0, controller.GetControllVector().Y);
        InputFeed.Press(Key.Up, false);
        battle.Run();
        InputFeed.Press(Key.Up, true);
        battle.Run(30);
        Assert.Equal(1, controller.GetControllVector().Y);
        controller.SpendJumpKey();
        isReady = false;
        // Once isReady is false, the spent key counts again without a new press.
        Assert.Equal(1, controller.GetControllVector().Y);
    }

    [Theory]
    [InlineData(ControllerSettingType.Hide)]
    [InlineData(ControllerSettingType.HideJumpRight)]
    public void Taps_are_told_but_not_when_the_stick_is_let_go(ControllerSettingType layout)
    {
        controller.SetControllerSettingType(layout);
        battle.Run();
        List<Vector2> taps = [];
        controller.OnClick += taps.Add;
        Canvas.Tap(568, 320);
        Canvas.Tap(1000, 320);
        Canvas.Drag(new(300, 200), new(380, 200));
        Canvas.Release(380, 200);
        // Taps are told in world coordinates, so the middle of the canvas is the camera's own
        // place. The drag adds no third one.
        Assert.Equal([battle.Hub.MainCamera.Position, battle.Hub.MainCamera.ToWorld(new(1000, 320))], taps);
    }

    TestCanvas Canvas => battle.Game.Canvas;
}
