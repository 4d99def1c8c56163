/*
 * Checks how SVG text is read into a picture, dyed and turned into pixels. Read wraps a piece of
 * art in an svg element, Rasterise makes the image, and PixelAt gives one pixel as hex digits to
 * compare. The view starts at 10, 10 and is 4 units wide and high, so art has to lie between 10
 * and 14 to be seen.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;

public class PictureTests
{
    [Fact]
    public void Pixels_are_premultiplied_inside_a_clear_border()
    {
        var image = Read("""<rect x="10" y="10" width="4" height="4" fill="#FF8000" opacity=".5"/>""").Rasterise(2);
        // 4 units at 2 pixels each make 8, and a border of one pixel on both sides makes 10. The
        // art therefore fills the pixels 1 to 8.
        Assert.Equal((10, 10), (image.Width, image.Height));
        Assert.Equal("00000000", PixelAt(image, 0, 5));
        // Half opacity gives alpha 80, and the colour is multiplied by it: FF becomes 80, and 80
        // becomes 40.
        Assert.Equal("80400080", PixelAt(image, 1, 1));
        Assert.Equal("80400080", PixelAt(image, 8, 8));
    }

    /// <summary>
    /// At 4 pixels a unit and without a border the image is 16 pixels wide, so pixel 8, 8 has its
    /// middle at 12.125 in the drawing. The clip's two strips, 10 to 11 and 13 to 14, leave it out.
    /// In the gradient it lies at 2.125 / 4 = 0.53 of the shape, past the hard edge at 0.4, hence
    /// white. The outline, 1 wide and scaled by 4, covers the whole view.
    /// </summary>
    [Theory]
    [InlineData("a group turns transparent as one", "FF0000FF", """
        <g opacity=".5"><rect x="10" y="10" width="4" height="4" fill="#00FF00"/></g>
        <g><rect x="10" y="10" width="4" height="4" fill="#FF0000"/></g>
        """)]
    [InlineData("overlaps don't show through it", "00800080", """
        <g opacity=".5" fill="#00FF00"><rect x="10" y="10" width="4" height="4" fill="#FF0000"/><rect x="10" y="10" width="4" height="4"/></g>
        """)]
    [InlineData("an outline is inherited and scaled", "0000FFFF", """
        <g fill="none" stroke="#0000FF" stroke-width="1" transform="translate(10 10) scale(4)"><path d="M0 0.5 L1 0.5"/></g>
        """)]
    [InlineData("clips cut away what none of their shapes cover", "00000000", """
        <defs><clipPath id="c"><rect x="10" y="10" width="1" height="4"/><rect x="13" y="10" width="1" height="4"/></clipPath></defs>
        <g clip-path="url(#c)"><rect x="10" y="10" width="4" height="4"/></g>
        """)]
    [InlineData("a gradient spans its shape", "FFFFFFFF", """
        <defs><linearGradient id="g"><stop offset=".4" stop-color="#000000"/><stop offset=".4" stop-color="#FFFFFF"/></linearGradient></defs>
        <rect x="10" y="10" width="4" height="4" fill="url(#g)"/>
        """)]
    [InlineData("what a drawing program notes is passed over, its styles count", "2B1840FF", """
        <metadata><r:RDF xmlns:r="r"><r:li/></r:RDF></metadata><i:view xmlns:i="i" zoom="2"/>
        <g style="fill:#2B1840;stroke:none;fill-opacity:1;-i-x:y" i:label="Layer" xmlns:i="i"><title>Box</title><rect x="10" y="10" width="4" height="4"/></g>
        """)]
    [InlineData("the palette's ramps are at hand", "FB5A42FF", """<rect x="10" y="10" width="4" height="4" fill="url(#red)"/>""")]
    public void The_middle_is_drawn_right(string rule, string expected, string art) =>
        Assert.Equal((rule, expected), (rule, PixelAt(Read(art).Rasterise(4, border: 0), 8, 8)));

    /// <summary>
    /// One dye that names leaf and gold is used for all cases. A ramp is met by its name as well as
    /// by a plain colour among its tones, while red, which the dye doesn't name, and the yellow of
    /// the last case come out as they went in.
    /// </summary>
    [Theory]
    [InlineData("a ramp passes into another one", "2A6FD0FF", "url(#leaf)")]
    [InlineData("so do its tones", "1E3F9AFF", "#3FAE62")]
    [InlineData("others stay", "FB5A42FF", "url(#red)")]
    [InlineData("a gleam of gold changes", "2A6FD0FF", "url(#gold)")]
    [InlineData("the eyes don't", "FFD044FF", "#FFD044")]
    public void A_dye_changes_what_it_names(string rule, string expected, string fill) => Assert.Equal((rule, expected), (rule, PixelAt(
        Read($"""<rect x="10" y="10" width="4" height="4" fill="{fill}"/>""", new("leaf gold", "blue", IsDeep: true)).Rasterise(4, border: 0), 8, 8)));

    /// <summary>
    /// The art begins on the second line of the text that Read builds, hence the 2 in the message.
    /// A style can be refused for its value alone: fill-opacity:1 is accepted above, 0.5 is not.
    /// The last case has a letter O in place of a zero.
    /// </summary>
    [Theory]
    [InlineData("<text/>", "<text> isn't supported")]
    [InlineData("""<path d="M0 0" class="a"/>""", "the attribute class isn't supported")]
    [InlineData("""<path d="M0 0" style="fill-opacity:0.5"/>""", "the style fill-opacity isn't supported")]
    [InlineData("""<path d="M0 0" fill="url(#plaid)"/>""", "url(#plaid) isn't defined above")]
    [InlineData("""<path d="M0 0" fill="red"/>""", "\"red\" is no colour such as #FFF6E0")]
    [InlineData("""<g transform="skewX(3)"/>""", "the transform \"skewX\" isn't supported in this form")]
    [InlineData("""<circle r="1O"/>""", "\"1O\" is no number")]
    public void Faults_are_named_with_their_line(string art, string fault) =>
        Assert.Equal($"new.svg(2): {fault}", Assert.Throws<PictureException>(() => Read(art)).Message);

    static Picture Read(string art, Dye? dye = null) => Picture.Read(new MemoryStream(Encoding.UTF8.GetBytes(
        $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="10 10 4 4">
        {art}</svg>
        """)), "new.svg", dye: dye);

    /// <summary>
    /// Rows follow each other without gaps at four bytes a pixel, in the order red, green, blue,
    /// alpha. In an image 10 wide, pixel 1, 1 starts at byte 44.
    /// </summary>
    static string PixelAt(PixelImage image, int x, int y) => Convert.ToHexString(image.Pixels, (y * image.Width + x) * 4, 4);
}
