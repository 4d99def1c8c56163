/*
 * Checks a scrolling list that shows many entries with few items, which it fills again as they
 * come into view. The constructor builds a list of two lanes from a template and notes in a
 * dictionary which entry each item was last filled with. The tests then move, refill or resize the
 * list and compare the dictionary and the position with what the sizes give. Layout follows in a
 * frame, so most changes of size are looked at after game.Run.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class CommonInfiniteScrollTests : IDisposable
{
    /// <summary>
    /// An odd count leaves the last row half full. A pitch of 60 is a cell of 50 and a gap of 10,
    /// so five rows fit into the view. Changing the template means changing these too.
    /// </summary>
    const int Count = 1001, Lanes = 2, Pitch = 60, View = 300, Gap = 8;

    readonly StartedGame game = new();
    readonly Dictionary<CanvasRect, int> filled = [];
    readonly CommonInfiniteScroll list;

    public CommonInfiniteScrollTests()
    {
        using var content = new TestContent();
        // Two cells and their gap take 210 of the width of 230. A third would need 320.
        content.AddTemplate("List", """
            <Object name="List" rect="bottom-left 230x300">
              <ScrollView content="#Content"/>
              <CommonInfiniteScroll scroll="#List" cellSize="100 50" spacing="10 10"/>
              <Object name="Content" rect="top *x0" pivot="top"/>
              <Object name="Spare" rect="bottom 200x10"><SpareRoom list="#List" leastHeight="100"/><Object name="Garden" rect="fill"/></Object>
            </Object>
            """);
        content.AddTemplate("Item", """<Object name="Item" rect="center 100x50"/>""");
        list = Template.Find("List").Create(game.Canvas.Root).Get<CommonInfiniteScroll>()!;
        game.Run();
        // The item is the key, so filling it again replaces its old entry.
        list.Init(Template.Find("Item").Create(game.Canvas.Root).Get<CanvasRect>()!, (item, index) => filled[item] = index, Count);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_few_items_show_every_part_of_a_long_list()
    {
        Assert.InRange(filled.Count, Lanes * 5, Lanes * 7);
        // The ways lie on and beside the edges of rows, such as 59, 60 and 61. Count * Pitch is
        // far past the end, as two lanes need only half of it, so it has to be held at the end.
        foreach (int way in (int[])[0, 59, 60, 61, 14_990, 15_010, 200, Count * Pitch, 0])
        {
            list.SetPosition(new(0, way));
            AssertIsWhole();
        }
        Assert.Equal(0, list.GetPosition().Y);
    }

    [Fact]
    public void Fewer_entries_leave_no_old_ones_behind()
    {
        list.SetPositionByIndex(Count);
        // Only what is filled from here on is compared, so leftovers from the end of the list
        // would show.
        filled.Clear();
        list.ResetCount(3);
        Assert.Equal([0, 1, 2], filled.Values.Order());
        list.ResetCount(0);
        game.Run();
        Assert.Equal((0, 0f), (list.Scroll.Content.Object.Children.Count, list.GetPosition().Y));
    }

    [Fact]
    public void A_list_that_is_filled_anew_while_it_glides_begins_at_its_start()
    {
        list.Scroll.Velocity = new(0, 2000);
        game.Run(5);
        // The reset has to take the speed away as well, or the 30 frames would carry the list on.
        list.ResetCount(Count);
        game.Run(30);
        Assert.Equal(0, list.GetPosition().Y);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(2, View - 50 - Gap)]
    [InlineData(6, View - 170 - Gap)]
    [InlineData(8, null)]
    public void Room_below_a_short_list_is_filled(int entries, int? height)
    {
        // Six entries are three rows, 3 * 60 - 10 = 170 high, which leaves 300 - 170 - 8 = 122.
        // Eight leave 62, less than the least height of 100, so the garden is hidden, and so it is
        // for an empty list.
        list.ResetCount(entries);
        game.Run(2);
        var garden = list.Object.Find("Spare/Garden")!;
        Assert.Equal(height, garden.IsActive ? (int)garden.Get<CanvasRect>()!.Size.Y : null);
    }

    [Fact]
    public void A_glide_keeps_fingers_off_and_a_second_one_completes_it()
    {
        List<int> done = [];
        list.SetPositionByIndexAnimated(500, done.Add);
        game.Run(10);
        Assert.False(Director.I.BackKey.IsEnabled);
        // The first glide is reported at once, before another frame. Entry 40 is in row 20, hence
        // the position of 20 * 60.
        list.SetPositionByIndexAnimated(40, done.Add);
        Assert.Equal([500], done);
        game.Run(40);
        Assert.Equal([500, 40], done);
        Assert.Equal((true, 40), (Director.I.BackKey.IsEnabled, list.FirstIndex));
        Assert.Equal(20 * Pitch, list.GetPosition().Y);
    }

    [Fact]
    public void A_larger_view_gets_more_items_and_keeps_its_place()
    {
        list.SetPosition(new(0, 3030));
        var view = list.Scroll.Viewport;
        int before = list.ItemList.Count;
        view.Size = view.Size with { Y = 2 * View };
        game.Run(2);
        Assert.True(list.ItemList.Count > before);
        Assert.Equal(3030, list.GetPosition().Y);
        AssertIsWhole();
        // Four beside each other: the entry that was the first still is.
        view.Size = new(450, View);
        game.Run(2);
        // Position 3030 lies in row 50, whose first entry is 100. With four lanes that entry is in
        // row 25, at 1500.
        Assert.Equal((4, 100 / 4 * Pitch), (list.WidthItemCount, list.GetPosition().Y));
    }

    /// <summary>Each entry that is seen has an item, which stands where the entry belongs.</summary>
    void AssertIsWhole()
    {
        int way = (int)list.GetPosition().Y;
        // At 59 this goes from row 0 to row 5, whose top at 300 is still above 359. Single also
        // fails when two items hold the same entry.
        for (int index = way / Pitch * Lanes; index < Count && index / Lanes * Pitch < way + View; index++)
            Assert.Equal(new(index % Lanes * 110, -(index / Lanes) * Pitch), filled.Single(pair => pair.Value == index).Key.Offset);
    }
}
