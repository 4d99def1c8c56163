/*
 * Checks the small signs that draw a player's eye, together with the curves along which things
 * fly. A started game is driven by hand: a test builds objects from templates or code, lets a
 * number of frames pass with Run and then reads the state of the components. xUnit makes a new
 * instance for each test case, so a game never carries over from one case to the next. The test of
 * the curves is plain arithmetic and needs no frames.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;

/// <summary>
/// Tests of one collection run one after another, which they must, because the game is reached
/// through static members such as DataStore and Template.
/// </summary>
[Collection("game")]
public sealed class MarkTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Marks_move_in_step_whenever_they_were_shown_and_rest_when_they_are_let_go()
    {
        // The first mark has a head start of 20 frames. Equal poses therefore show that the phase
        // doesn't count from the moment a mark was added.
        var first = new SceneObject("First", game.Canvas.Root);
        first.Add<BlinkAnimatior>();
        game.Run(20);
        var second = new SceneObject("Second", game.Canvas.Root);
        var blink = second.Add<BlinkAnimatior>();
        game.Run();
        Assert.NotEqual(1, first.Place.Pose!.Value.Color.A);
        Assert.Equal(first.Place.Pose, second.Place.Pose);
        blink.Enabled = false;
        game.Run();
        Assert.Null(second.Place.Pose);
    }

    [Fact]
    public void A_mark_goes_with_its_last_reason()
    {
        var notice = Template.Find("common/Notice").Create(game.Canvas.Root).Get<NoticeController>()!;
        Assert.False(notice.IsActive());
        notice.SetActive(2);
        notice.SetActive(notice.NoticeCount - 1);
        Assert.Equal((true, "1"), (notice.IsActive(), notice.Object.GetBelow<Label>()!.Text));
        // The count is 1 here, so this passes -1. It has to end as 0, or later reasons would be
        // counted from below zero.
        notice.SetActive(notice.NoticeCount - 2);
        Assert.Equal((false, 0), (notice.IsActive(), notice.NoticeCount));
    }

    [Theory]
    [InlineData(0, "[]", false)]
    [InlineData(2, "[]", true)]
    [InlineData(0, """[{"id":"KNOWN"}]""", false)]
    [InlineData(0, """[{"id":"KNOWN"},{"id":"STRANGER"}]""", true)]
    public void Requests_and_new_friends_raise_a_mark(int requests, string friends, bool isShown)
    {
        game.EnterMenu();
        // Only an id missing from this saved list counts as new: KNOWN alone raises nothing,
        // STRANGER beside it does.
        DataStore.User.SaveFriendIdList(["KNOWN"]);
        using var server = new TestServer(new InsideServers(game.Files.Path));
        server.Answer("count", $$$"""{"data":{"count":{{{requests}}}}}""");
        server.AnswerPacked("list", $$"""{"limits":20,"list":{{friends}}}""");
        using var content = new TestContent();
        content.AddTemplate("Friends", """<Object name="Friends"><NoticeControllerFriend obj="#Dot"/><Object name="Dot"/></Object>""");
        var notice = Template.Find("Friends").Create().Get<NoticeControllerFriend>()!;
        notice.Init(isFriendRequest: true, isFriendList: true);
        game.Run(30);
        Assert.Equal((2, isShown), (server.Calls.Count, notice.IsActive()));
    }

    [Theory]
    [InlineData("Short", false)]
    [InlineData("A line that has far more to say than there is room for on the plate on which it stands", true)]
    public void Only_a_line_that_is_too_long_runs_by(string line, bool isMoving)
    {
        var ticker = Template.Find("common/Ticker").Create(game.Canvas.Root);
        ticker.GetBelow<Label>()!.Text = line;
        var scroll = ticker.Get<ScrollRectListener>()!;
        ticker.Get<TextAutoSlider>()!.CheckToStartCoro();
        game.Run(140);
        Assert.Equal(0, scroll.Content.Offset.X);
        // After 140 frames even the long line still rests, so that its beginning can be read.
        // Within 90 more it has moved left by over 10.
        game.Run(90);
        Assert.Equal(isMoving, scroll.Content.Offset.X < -10);
    }

    [Fact]
    public void Thrown_things_fall_on_and_mirrored_bows_go_out_to_the_left()
    {
        var thrown = new Parabola(Vector2.Zero, new(100, 0), 40);
        Assert.Equal((new Vector2(50, 40), new Vector2(100, 0)), (thrown.GetPointAtTime(0.5f), thrown.GetPointAtTime(1)));
        // The height follows 4 * 40 * t * (1 - t), so 1.5 gives 160 * 1.5 * -0.5 = -120, while X
        // stays at the target's 100.
        Assert.Equal(new(100, -120), thrown.GetPointAtTime(1.5f));

        Vector2 start = new(10, 0), end = new(50, 80), bend = new(-30, 20);
        var bow = new Bezier(true, start, bend, new(0, -20), end);
        Assert.Equal((start, end), (bow.GetPointAtTime(0), bow.GetPointAtTime(1)));
        // This bend already points left, so mirroring changes nothing. The next one points right,
        // to 30, and is turned to the left.
        Assert.Equal(new Bezier(false, start, bend, new(0, -20), end).GetPointAtTime(0.3f), bow.GetPointAtTime(0.3f));
        Assert.True(new Bezier(true, start, -bend, new(0, -20), end).GetPointAtTime(0.1f).X < start.X);
    }
}
