/*
 * Checks the controls with which a player chooses: selection buttons, switches, tabs and the
 * fields for an id. Put makes a control from its template and Place sets it at (200, 100), which
 * is where the taps go. Callbacks collect into lists, so both the number of answers and their
 * order are compared. Frames have to run between taps that shall count separately.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class ChoiceTests : IDisposable
{
    readonly StartedGame game = new();
    readonly List<int> chosen = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_chosen_takes_no_more_taps_until_it_is_let_go()
    {
        var button = Put<CommonSelectionButton>("common/ChoiceButton");
        button.Init(3, chosen.Add);
        Tap();
        // The tap after this is swallowed, so 3 is there once until SetOff. The stone look belongs
        // to a disabled button and not to a chosen one.
        button.SetOn();
        Tap();
        Assert.Equal([3], chosen);
        Assert.False(button.Object.Find("Stone")!.IsActive);
        button.SetOff();
        Tap();
        Assert.Equal([3, 3], chosen);
        button.SetBtnDisable();
        Assert.True(button.Object.Find("Stone")!.IsActive);
    }

    [Fact]
    public void Quick_taps_are_one_and_a_later_one_counts_again()
    {
        // The button is taken out of a larger template, and Place hangs it directly below the
        // root.
        var button = Place(Template.Find("gallery/Choices").Create(game.Canvas.Root).GetBelow<SingleClickButton>()!);
        game.Run();
        button.SetClick(() => chosen.Add(0));
        // No frame runs between these two, so they count as one tap.
        game.Canvas.Tap(200, 100);
        game.Canvas.Tap(200, 100);
        game.Run(30);
        Assert.Single(chosen);
        // One that goes in the middle of a tap mustn't stay deaf.
        game.Canvas.Tap(200, 100);
        button.Object.IsActiveSelf = false;
        button.Object.IsActiveSelf = true;
        Tap();
        Assert.Equal(2, chosen.Count);
    }

    [Fact]
    public void A_switch_ends_on_the_side_that_was_wanted_last()
    {
        List<bool> sides = [];
        var slider = Put<SliderButton>("common/SideSwitch");
        var knob = slider.Object.Find("Knob")!;
        // The knob stands on the right at first. Initialize moves it without telling, as the list
        // has no entry for it.
        slider.OnChanged(sides.Add);
        float right = knob.LocalPosition.X;
        slider.Initialize(false);
        float left = knob.LocalPosition.X;
        Assert.True(left < right);
        game.Canvas.Tap(200, 100);
        // This turns the switch back while the knob is still on its way to the right. Both sides
        // are told, but the knob must end on the left.
        slider.OnClick();
        game.Run(20);
        Assert.Equal([true, false], sides);
        Assert.Equal(left, knob.LocalPosition.X);
        game.Canvas.Tap(200, 100);
        game.Run(20);
        Assert.Equal(right, knob.LocalPosition.X);
    }

    [Theory]
    [InlineData("common/TickBox")]
    [InlineData("common/SideSwitch")]
    [InlineData("common/Tab")]
    [InlineData("battle/field/WeaponCard")]
    public void All_that_can_be_chosen_is_heard(string template)
    {
        Director.I.Sound.LoadCommonSound();
        game.RunUntil(() => Director.I.Sound.IsLoadedSE(SeDefine.ButtonOK));
        Put<CanvasRect>(template);
        game.Run();
        game.Canvas.Tap(200, 100);
        Assert.Equal(SeDefine.ButtonOK, Director.I.Sound.SeSoundPlayers[^1].Se);
    }

    [Fact]
    public void An_id_goes_from_field_to_field_and_tells_when_it_is_whole()
    {
        List<string> told = [];
        var group = Put<IdInputFieldGroup>("common/IdField");
        group.SetCompleteCallBack(told.Add, () => told.Add("-"));
        // Nine signs fill three fields although only the first is selected, so the selection has
        // to move on by itself. The wide digits must arrive as plain ones.
        Control.Select(group.Object.Find("Left")!.Get<TextField>());
        // Some come from a Japanese input method.
        foreach (char sign in "１２３456789")
            Type(sign);
        Assert.Equal("123456789", Assert.Single(told));
        // Two fields lose digits, but the id stops being whole just once, so one "-" is told.
        group.Object.Find("Left")!.Get<TextField>()!.Text = "12";
        group.Object.Find("Middle")!.Get<TextField>()!.Text = "";
        Assert.Equal("-", told[^1]);
        Assert.Equal(2, told.Count);
        // A reset tells once more, even though the id wasn't whole before it.
        group.ResetInfo();
        Assert.Equal(("", 3), (group.InputId, told.Count));
        var middle = group.Object.Find("Middle")!.Get<TextField>()!;
        Control.Select(middle);
        // The nine digits are picked out of the text around them and spread over all fields,
        // although the middle one is selected. No field is being written in afterwards.
        GameLoop.Host.Clipboard = "Knock at my door!\nMy ID: 402.118.553";
        InputFeed.Strike(new(Key.V, WithControl: true));
        game.Run();
        Assert.Equal(("402118553", false), (told[^1], middle.IsWriting));
        game.Canvas.Tap(52, 100);
        // The fields are full, so what is typed has to replace the old digits.
        foreach (char sign in "987654321")
            Type(sign);
        Assert.Equal("987654321", told[^1]);
    }

    void Type(char sign)
    {
        InputFeed.Type(sign.ToString());
        // A frame for each sign lets the selection move on before the next one comes.
        game.Run();
    }

    T Put<T>(string template) where T : Component => Place(Template.Find(template).Create(game.Canvas.Root).Get<T>()!);

    /// <summary>
    /// Anchors at zero make the offset a position on the canvas, the same one that Tap uses.
    /// </summary>
    T Place<T>(T control) where T : Component
    {
        control.Object.SetParent(game.Canvas.Root);
        var rect = control.Get<CanvasRect>()!;
        (rect.AnchorMin, rect.AnchorMax, rect.Offset) = (default, default, new(200, 100));
        return control;
    }

    void Tap()
    {
        // Twenty frames keep the next tap from being taken for a double one.
        game.Canvas.Tap(200, 100);
        game.Run(20);
    }
}
