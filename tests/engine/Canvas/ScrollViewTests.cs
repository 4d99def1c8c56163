/*
 * Checks how a ScrollView moves its content by finger, wheel, velocity and set position, and how a
 * RecyclingList fills such a view with few cells. The constructor builds one view that the tests
 * share in shape but not in state, as each case gets its own. Input goes in through TestCanvas or
 * InputFeed, and frames that are run afterwards turn it into movement. Most checks read
 * Content.Offset.Y, which is 0 at the top and 700 at the bottom.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class ScrollViewTests : IDisposable
{
    readonly TestCanvas canvas = new();
    readonly ScrollView view;

    /// <summary>400 × 300 in the lower left corner, over a content 1000 high.</summary>
    public ScrollViewTests()
    {
        var box = canvas.AddBox("View", 0, 0, 400, 300);
        // Anchors and pivot are in the upper left corner, so the offset is 0 when the content's
        // top meets the view's top. It grows as the content moves up, to 1000 - 300 = 700.
        var content = new SceneObject("Content", box).Add<CanvasRect>();
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        (content.Offset, content.SizeDelta) = (default, new(400, 1000));
        view = box.Add(new ScrollView { Content = content }) as ScrollView ?? throw new InvalidOperationException();
        canvas.Run();
    }

    public void Dispose() => canvas.Dispose();

    [Fact]
    public void The_content_follows_the_finger_and_glides_on_until_it_rests_at_exactly_0()
    {
        int changes = 0;
        view.Changed += _ => changes++;
        canvas.Drag(new(100, 50), new(100, 250), frames: 10);
        // The first 10 of the 200 are used up before the drag begins and are not made up for.
        Assert.Equal(200 - 10, view.Content.Offset.Y, 0.01f);
        Assert.Equal(0, view.Content.Offset.X);

        canvas.Release(100, 250);
        float released = view.Content.Offset.Y;
        Assert.True(view.Velocity.Y > 300, $"{view.Velocity}");
        canvas.Run(500);
        Assert.True(view.Content.Offset.Y > released + 100);
        Assert.Equal(Vector2.Zero, view.Velocity);

        // Changed must stay silent once the content rests, or listeners would work in each idle
        // frame.
        int before = changes;
        canvas.Run(10);
        Assert.Equal(before, changes);
    }

    /// <summary>Its things have only just come.</summary>
    [Theory]
    [InlineData(3, 50)]
    [InlineData(6, 0)]
    public void A_row_stands_in_the_middle_or_begins_with_its_first_thing(int count, float start)
    {
        var content = view.Content;
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.SizeDelta) = (new(0.5f), new(0.5f), new(0.5f), new(100));
        content.Object.Add<LayoutRow>();
        content.Object.Add<ContentFitter>().FitsWidth = true;
        for (int i = 0; i < count; i++)
            canvas.AddBox($"Thing{i}", 0, 0, 100, 100, content.Object);
        view.BeginRow();
        canvas.Run(2);
        // Three things are 300 wide and stand in the middle of 400, from 50 on. Six need 600, so
        // the row begins at 0 and can be scrolled.
        Assert.Equal((count > 4, start), (view.IsHorizontal, content.Object.Children[0].Get<CanvasRect>()!.OnScreen.Min.X));
    }

    /// <summary>The finger may be gone again before the next frame comes.</summary>
    [Fact]
    public void A_swipe_between_two_frames_moves_it_and_lets_it_glide()
    {
        // All three events come before any frame is run, so the view has to find both the way and
        // the speed in a single frame.
        InputFeed.Touch(0, new(100, 50));
        InputFeed.MoveTouch(0, new(100, 150));
        InputFeed.EndTouch(0, new(100, 250));
        canvas.Run(2);
        Assert.True(view.Content.Offset.Y >= 190, $"{view.Content.Offset}");
        Assert.True(view.Velocity.Y > 300, $"{view.Velocity}");
    }

    /// <summary>The finger goes at any time between two frames. The step of that frame was up to twice as long, or a third shorter.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Let_go_it_glides_on_as_fast_as_the_finger_was(int rate)
    {
        const float speed = 600;
        float step = speed / rate;
        canvas.FrameSeconds = 1.0 / rate;
        // The share says how much of one more step the finger makes before it is let go. Even at
        // 0, the content has to move on by at least 0.8 of a step.
        foreach (float share in (float[])[0, 0.5f, 1])
        {
            view.VerticalPosition = 1;
            float finger = 50, last = 0;
            canvas.Press(100, finger);
            for (int i = 0; i < rate / 10; i++, last = view.Content.Offset.Y)
                canvas.Move(100, finger += step);
            canvas.Release(100, finger + share * step);
            // The first round checks the frame of the release. The loop then notes the offset
            // before it runs a frame, so the second round checks the first frame of gliding.
            for (int frame = 0; frame < 2; frame++, last = view.Content.Offset.Y, canvas.Run())
                Assert.InRange(view.Content.Offset.Y - last, step * 0.8f, step * 1.01f);
        }
    }

    [Fact]
    public void Beyond_its_ends_it_gives_way_and_springs_back()
    {
        // The content is at its top already, so pulling it down 200 takes it past its end. It
        // follows only part of the way, and its offset turns negative.
        canvas.Drag(new(100, 250), new(100, 50));
        Assert.InRange(view.Content.Offset.Y, -160, -40);
        canvas.Release(100, 50);
        canvas.Run(60);
        Assert.Equal(0, view.Content.Offset.Y, 0.001f);
        Assert.Equal(Vector2.Zero, view.Velocity);

        view.Movement = ScrollMovement.Clamped;
        canvas.Drag(new(100, 250), new(100, 50));
        Assert.Equal(0, view.Content.Offset.Y, 0.001f);
    }

    [Fact]
    public void Its_place_is_1_at_the_top_and_0_at_the_bottom_and_may_be_set()
    {
        float reported = -1;
        // Replaces any listener instead of adding one. The -1 noted before is no valid place, so a
        // report that never comes is noticed.
        view.Changed = moved => reported = moved.VerticalPosition;
        Assert.Equal(1, view.VerticalPosition);
        view.VerticalPosition = 0;
        Assert.Equal(700, view.Content.Offset.Y, 0.01f);
        canvas.Run();
        Assert.Equal(0, reported, 0.001f);
        view.VerticalPosition = 0.5f;
        canvas.Run();
        Assert.Equal((350, 0.5f), (MathF.Round(view.Content.Offset.Y), MathF.Round(reported, 3)));
    }

    [Fact]
    public void A_velocity_that_is_set_makes_it_glide_and_stop_ends_it()
    {
        view.Velocity = new(0, 300);
        canvas.Run();
        // A frame takes 0.02 seconds, which makes 6. The tolerance leaves room for the glide
        // slowing down.
        Assert.Equal(300 * 0.02f, view.Content.Offset.Y, 0.3f);
        view.Stop();
        float place = view.Content.Offset.Y;
        canvas.Run(5);
        Assert.Equal(place, view.Content.Offset.Y);
    }

    [Fact]
    public void The_wheel_moves_it_as_far_as_its_ends()
    {
        InputFeed.Point(new(100, 100));
        InputFeed.Turn(-2);
        canvas.Run(60);
        // Two notches move it by 180, so one makes 90. Five notches back would be 450, but the
        // content stops at its end.
        Assert.Equal(180, view.Content.Offset.Y, 0.01f);
        InputFeed.Turn(5);
        canvas.Run(60);
        Assert.Equal(0, view.Content.Offset.Y, 0.01f);
    }

    /// <summary>Made up for after the release, the list would jump.</summary>
    /// <param name="place">Where the finger is when the wheel turns: it has only been put down, or drags already.</param>
    [Theory]
    [InlineData(50)]
    [InlineData(150)]
    public void The_wheel_moves_nothing_that_a_finger_drags(float place)
    {
        // Without inertia, nothing but a late wheel step could move the content after the release.
        view.HasInertia = false;
        canvas.Press(100, 50);
        // The steps of 20 are exact in a float, so y does meet 50 and 150 and the comparison below
        // is sound.
        for (float y = 50; y <= 250; y += 20)
        {
            if (y == place)
                InputFeed.Turn(-2);
            canvas.Move(100, y);
        }
        float dragged = view.Content.Offset.Y;
        canvas.Release(100, 250);
        canvas.Run(30);
        Assert.Equal(dragged, view.Content.Offset.Y, 0.01f);
    }

    /// <summary>Pages side by side would stop between two of them.</summary>
    [Theory]
    [InlineData(true, 2000)]
    [InlineData(false, 200)]
    public void The_wheel_passes_pages_and_what_has_no_room_to_move(bool isPager, float width)
    {
        var row = new SceneObject("Row", view.Content.Object).Add<CanvasRect>();
        (row.AnchorMin, row.AnchorMax, row.SizeDelta) = (default, Vector2.One, default);
        var inner = new SceneObject("Inner", row.Object).Add<CanvasRect>();
        inner.SizeDelta = new(width, 100);
        row.Object.Add(new Image());
        // The pager has plenty of room at 2000 but does not follow keys; the other inner view
        // follows them but, at 200, has nothing to scroll. In both cases the wheel has to reach
        // the outer view.
        row.Object.Add(new ScrollView { Content = inner, IsHorizontal = true, IsVertical = false, FollowsKeys = !isPager });
        canvas.Run();
        InputFeed.Point(new(100, 100));
        InputFeed.Turn(-2);
        canvas.Run(60);
        Assert.Equal((0, 180), (inner.Offset.X, MathF.Round(view.Content.Offset.Y)));
    }

    [Fact]
    public void A_list_of_10_000_entries_scrolls_without_allocating()
    {
        var list = view.Object.Add(new NumberList { View = view, CellSize = new(400, 98), Spacing = new(0, 6) }) as NumberList;
        list!.Fill(10_000, (cell, index) => list.Shown[cell] = index);
        // An entry takes 98 and a gap of 6, with no gap after the last. A view 300 high touches
        // four entries at most, so four cells do for all of them.
        Assert.Equal(10_000 * 104 - 6, view.Content.Size.Y, 1f);
        Assert.Equal(4, list.Cells.Count);

        // Code that runs for the first times may allocate, until it is compiled for good.
        Assert.Contains(0, Enumerable.Range(0, 20).Select(_ => AllocatedWhileScrolling()));

        // The measured runs leave the list gliding, which would carry it away from the places set
        // below.
        view.Stop();
        foreach (float place in (float[])[1, 0.3f, 0])
        {
            view.VerticalPosition = place;
            canvas.Run();
            AssertFilled(list);
        }
        // No frame is run here: the cells have to be right as soon as ScrollTo returns.
        list.ScrollTo(5000);
        AssertFilled(list);
        Assert.Equal(5000, list.Shown[list.Cells[0]]);
    }

    long AllocatedWhileScrolling()
    {
        view.VerticalPosition = 1;
        // Fast enough to pass several entries per frame, so cells are given new entries again and
        // again while allocations are counted.
        view.Velocity = new(0, 20_000);
        long before = GC.GetAllocatedBytesForCurrentThread();
        canvas.Run(50);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>Each cell stands where its entry belongs, and together they cover the view.</summary>
    void AssertFilled(NumberList list)
    {
        float from = view.Content.Offset.Y, to = from + view.Viewport.Size.Y;
        foreach (var cell in list.Cells)
            Assert.Equal(-104 * list.Shown[cell], cell.Offset.Y, 0.5f);
        // Expects the cells in order from top to bottom. The 7 allows for a gap of 6 and some
        // rounding: a view that starts at 100, between entries 0 and 1, may have its first cell at
        // 104.
        Assert.True(-list.Cells[0].Offset.Y <= from + 7 && -list.Cells[^1].Offset.Y + 98 >= to - 7, $"{list.Shown[list.Cells[0]]} at {from}");
    }

    sealed class NumberList : RecyclingList
    {
        public readonly Dictionary<CanvasRect, int> Shown = [];

        protected override CanvasRect MakeCell()
        {
            var cell = new SceneObject("Cell", View.Content.Object).Add<CanvasRect>();
            // With the pivot at the top, a cell's offset is its upper edge, which AssertFilled
            // counts on.
            cell.Pivot = new(0, 1);
            cell.Object.Add<Image>();
            return cell;
        }
    }
}
