/*
 * Checks where rows, columns and grids put their children and how a ContentFitter sizes the box
 * around them. A test builds boxes on a TestCanvas, lets the layout happen with a frame or with
 * Layout.Force, and then compares rectangles that Box measures from the parent's lower left
 * corner.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class LayoutTests : IDisposable
{
    readonly TestCanvas canvas = new();

    public void Dispose() => canvas.Dispose();

    /// <summary>
    /// Of 400, the padding takes 20, two gaps 10 and the icon 40. The remaining 330 are shared 1 to
    /// 3, which gives 82.5 and 247.5. The hidden box takes neither room nor a gap until it is
    /// active.
    /// </summary>
    [Fact]
    public void A_row_gives_what_is_left_to_flexible_children()
    {
        var row = canvas.AddBox("Row", 0, 0, 400, 60);
        var layout = row.Add<LayoutRow>();
        (layout.Padding, layout.Spacing, layout.Alignment) = (new(10), new(5, 0), Alignment.Left);
        var icon = canvas.AddBox("Icon", 0, 0, 40, 20, row);
        var (one, three) = (canvas.AddBox("One", 0, 0, 1, 40, row), canvas.AddBox("Three", 0, 0, 1, 40, row));
        (one.Add<LayoutElement>().FlexibleWidth, three.Add<LayoutElement>().FlexibleWidth) = (1, 3);
        var hidden = canvas.AddBox("Hidden", 0, 0, 100, 40, row);
        hidden.IsActiveSelf = false;
        canvas.Run();
        Assert.Equal([new(10, 20, 40, 20), new(55, 10, 82.5f, 40), new(142.5f, 10, 247.5f, 40)], [Box(icon), Box(one), Box(three)]);

        hidden.IsActiveSelf = true;
        canvas.Run();
        Assert.Equal(new(290, 10, 100, 40), Box(hidden));
    }

    [Fact]
    public void A_column_grows_with_the_texts_in_it()
    {
        var card = canvas.AddBox("Card", 0, 0, 220, 10);
        (card.Add<LayoutColumn>().Padding, card.Add<ContentFitter>().FitsWidth) = (new(10), false);
        var label = new SceneObject("Text", card).Add<Label>();
        label.Text = "One line";
        canvas.Run();
        float height = Box(card).Height;
        label.Text = "One\nline\nmore";
        Layout.Force(card);
        // The padding of 20 counts once, however many lines there are, so it is taken off before
        // multiplying. Force lays out at once, without a frame.
        Assert.Equal(3 * (height - 20) + 20, Box(card).Height, 0.01f);
        label.Text = "More words than there is room for in one line of this narrow card";
        canvas.Run();
        Assert.Equal(200, label.Rect.Size.X, 0.01f);
        Assert.True(Box(card).Height > 2 * height - 20);
    }

    /// <summary>
    /// With 0 columns the width decides: three cells and two gaps need 3 * 90 + 2 * 15 = 300, so
    /// 299 holds only two. Two rows are then 2 * 100 + 15 + 5 = 220 high. A set number of columns
    /// wins over the width, and a grid too narrow for one cell still gets one column.
    /// </summary>
    [Theory]
    [InlineData(0, 300, 3, 220)]
    [InlineData(0, 299, 2, 335)]
    [InlineData(2, 410, 2, 335)]
    [InlineData(0, 10, 1, 565)]
    public void A_grid_breaks_into_rows(int columns, float width, int inFirstRow, float height)
    {
        var grid = canvas.AddBox("Grid", 0, 0, width, 10);
        var layout = grid.Add<LayoutGrid>();
        (layout.CellSize, layout.Spacing, layout.Padding, layout.Columns) = (new(90, 100), new(15, 15), new(0, 0, 0, 5), columns);
        grid.Add<ContentFitter>();
        for (int i = 0; i < 5; i++)
            canvas.AddBox("", 0, 0, 7, 7, grid);
        canvas.Run();
        float top = Box(grid.Children[0]).Y;
        Assert.Equal(inFirstRow, grid.Children.Count(child => Box(child).Y == top));
        Assert.Equal(height, Box(grid).Height, 0.01f);
    }

    /// <summary>As seen from the parent's lower left corner.</summary>
    static Rect Box(SceneObject item)
    {
        var rect = item.Get<CanvasRect>()!;
        var corner = item.LocalPosition + rect.Rect.Min - (rect.Parent?.Rect.Min ?? default);
        return new(corner.X, corner.Y, rect.Size.X, rect.Size.Y);
    }
}
