/*
 * Checks the scrolling lists and the page dots by moving them and reading focus, position and
 * visible entries. Create builds a list from a template written on the spot, runs a frame and
 * fills it with nine entries, or leaves the filling to the caller. Positions are counted in
 * columns of 400, and moving on through the list makes the offset more negative.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class ListTests : IDisposable
{
    /// <summary>
    /// Pitch is the cell width of 380 plus the spacing of 20 in Create's template, so these must
    /// change together.
    /// </summary>
    const int Count = 9, Pitch = 400;

    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Halfway between two entries the even one wins: -2.5 columns gives 2, but -3.5 gives 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-2.5f, 2)]
    [InlineData(-3.5f, 4)]
    [InlineData(-3.6f, 4)]
    public void The_nearest_entry_has_the_focus(float columns, int index)
    {
        var list = Create<FocusPickUpScroll>();
        list.Scroll.Content.Offset = list.Scroll.Content.Offset with { X = columns * Pitch };
        // The content was moved directly, so the list is told by hand to work out its focus.
        list.OnScrollMove();
        Assert.Equal(index, list.FocusIndex);
    }

    [Fact]
    public void A_free_glide_to_the_focus_is_short_and_one_elsewhere_takes_its_time()
    {
        List<int> done = [];
        var list = Create<FocusPickUpScroll>();
        // Entry 0 already has the focus, so this must be done within 15 frames whatever time is
        // given.
        list.SetFocusPosUseCoroNonCover(0, done.Add, 5);
        game.Run(15);
        Assert.Equal([0], done);
        list.SetFocusPosUseCoroNonCover(4, done.Add, 0.5f);
        game.Run(15);
        // Half a second isn't over after 15 frames, so there is still one callback. The back key
        // must work during the glide.
        Assert.Equal((1, true), (done.Count, Director.I.BackKey.IsEnabled));
        game.Run(20);
        Assert.Equal([0, 4], done);
        Assert.Equal((4, -4f * Pitch), (list.FocusIndex, list.GetPosition().X));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(Count - 1)]
    public void The_focus_rests_in_the_middle_of_a_wide_window(int index)
    {
        var list = Create<FocusPickUpScroll>(isWide: true);
        list.SetFocusPos(index);
        // Time enough for an elastic list to spring back, so the first and last entries must
        // really rest there.
        game.Run(60);
        var entry = list.ItemList.Single(item => item.Object.Name == $"{index}");
        // An entry of 380 in a window of 1600 leaves 610 on each side. The content's position plus
        // the entry's own offset gives its place in the window.
        Assert.Equal((1600 - 380) / 2, list.GetPosition().X + entry.Offset.X, 0.5f);
    }

    [Fact]
    public void Each_entry_that_comes_into_view_is_told()
    {
        HashSet<string> seen = [];
        var list = Create<VisibilityScroll>(list => list.Init(Item(), (_, _) => { }, Count, item => seen.Add(item.Object.Name)));
        Assert.Equal(["0", "1"], seen.Order());
        // The window now begins at 1000, inside entry 2 (800 to 1180), and reaches entry 4 at
        // 1600, so 2, 3 and 4 are new.
        list.SetPosition(new(-2.5f * Pitch, 0));
        Assert.Equal(["0", "1", "2", "3", "4"], seen.Order());
    }

    [Theory]
    [InlineData(0, false, 2)]
    [InlineData(-1, false, 3)]
    [InlineData(-6.2f, true, 6)]
    public void A_list_knows_what_is_seen_and_whether_its_end_is(float columns, bool isEnd, int index)
    {
        var list = Create<VisibilityEndChckScroll>();
        list.Scroll.Content.Offset = list.Scroll.Content.Offset with { X = columns * Pitch };
        list.OnScrollMove();
        Assert.Equal((isEnd, index), (list.IsEnd, list.ViewIndex));
    }

    /// <summary>The inner list scrolls from side to side, the one around it up and down.</summary>
    [Theory]
    [InlineData(100, 0, true, false)]
    [InlineData(0, 100, false, true)]
    [InlineData(25, 100, false, true)]
    [InlineData(0, 25, false, false)]
    public void A_drag_moves_the_list_that_can_follow(float x, float y, bool movesInner, bool movesOuter)
    {
        using var content = new TestContent();
        // The inner list names the outer one as its parentScroll, to which a drag across its own
        // direction has to pass.
        content.AddTemplate("Nested", """
            <Object name="Outer" rect="bottom-left 400x400">
              <Image color="clear"/>
              <ScrollView content="#Column"/>
              <Object name="Column" rect="top *x2000" pivot="top">
                <Object name="Inner" rect="top 400x400">
                  <Image color="clear"/>
                  <ScrollRectListener content="#Row" isHorizontal="true" isVertical="false" parentScroll="#Outer"/>
                  <Object name="Row" rect="right 2000x*" pivot="right"/>
                </Object>
              </Object>
            </Object>
            """);
        var outer = Template.Find("Nested").Create(game.Canvas.Root).Get<ScrollView>()!;
        var inner = outer.Object.GetBelow<ScrollRectListener>()!;
        game.Run();
        // First along one axis, then along the other.
        game.Canvas.Drag(new(200, 100), new(200 + x, 100), 10);
        // Goes on from where the first drag ended, in ten steps, so that the list sees a movement
        // and not a jump. With 25 sideways and then 100 along the other axis, the outer list must
        // take over.
        for (int i = 1; i <= 10; i++)
            game.Canvas.Move(200 + x, 100 + y * i / 10);
        Assert.Equal((movesInner, movesOuter), (inner.Content.Offset.X > 50, outer.Content.Offset.Y > 50));
        // The list under the finger goes away before the release, and the outer one must still end
        // its drag.
        inner.Object.IsActiveSelf = false;
        game.Canvas.Release(200 + x, 100 + y);
        Assert.False(outer.IsDragged);
    }

    [Fact]
    public void There_are_as_many_dots_as_pages_and_none_for_a_single_one()
    {
        var dots = Template.Find("common/PageDots").Create(game.Canvas.Root).Get<DotPageTagGroup>()!;
        var row = dots.Object.Find("Row")!;
        dots.SetCount(8);
        dots.SetNowPage(0);
        // The count grows and shrinks after a page was set, so dots left over from nine must be
        // hidden and the mark must not be doubled.
        dots.SetCount(9);
        dots.SetCount(5);
        dots.SetNowPage(4);
        Assert.Equal(5, row.Children.Count(dot => dot.IsActive));
        // Exactly one dot has a child, the mark of the current page; hidden dots are searched too.
        Assert.Single(row.Children.SelectMany(dot => dot.Children));
        dots.SetCount(1);
        Assert.False(row.IsActive);
    }

    T Create<T>(Action<T>? init = null, bool isWide = false) where T : CommonInfiniteScroll
    {
        // The usual list fills the canvas and may be moved to any offset. The wide one has edges,
        // with a margin at both ends, and springs back.
        var (size, movement, margin) = isWide ? ("center 1600x640", "elastic", 378) : ("fill", "unlimited", 0);
        using var content = new TestContent();
        // The list's own type name becomes the element, so T must be a type that templates know by
        // that name.
        content.AddTemplate("List", $"""
            <Object name="List" rect="{size}">
              <ScrollView content="#Content" isHorizontal="true" isVertical="false" movement="{movement}"/>
              <{typeof(T).Name} scroll="#List" cellSize="380 600" spacing="20 0" left="{margin}" right="{margin}"/>
              <Object name="Content" rect="left 100x*" pivot="left"/>
            </Object>
            """);
        var list = Template.Find("List").Create(game.Canvas.Root).Get<T>()!;
        game.Run();
        // A list whose Init takes more, such as a callback for visible entries, is filled by the
        // caller instead.
        if (init != null)
            init(list);
        else
            list.Init(Item(), (_, _) => { }, Count);
        return list;
    }

    CanvasRect Item() => new SceneObject("Item", game.Canvas.Root).Add<CanvasRect>();
}
