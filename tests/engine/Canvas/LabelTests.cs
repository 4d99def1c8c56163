/*
 * Checks how text is broken into lines, how its tags are read, and what a Label reports and
 * allocates when its text changes. Rules that need no scene are asked directly through LineRules,
 * TextLayout and FontFace; the rest goes through one label on a TestCanvas, which xUnit builds
 * anew for each test case. The language in Texts is static and outlives a case, so the class
 * belongs to the "game" collection, whose tests run one after another, and Dispose sets the
 * language back.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;

[Collection("game")]
public sealed class LabelTests : IDisposable
{
    readonly TestCanvas canvas = new();
    readonly Label label;

    public LabelTests() => label = new SceneObject("Label", canvas.Root).Add<Label>();

    public void Dispose()
    {
        // A case that ends in Korean would otherwise hand its language on to the next one.
        Texts.Language = "English";
        canvas.Dispose();
    }

    [Theory]
    [InlineData("to go", "to |go")]
    [InlineData("to\u00A0go on", "to\u00A0go |on")]
    [InlineData("well-known -5", "well-|known |-5")]
    [InlineData("木の下で、「声」がした。", "木|の|下|で、|「声」|が|し|た。")]
    [InlineData("ちょっとキャー", "ちょっ|と|キャー")]
    [InlineData("숲의 소리", "숲의 |소리")]
    [InlineData("得到 30顆", "得|到 |30|顆")]
    [InlineData("あ\u3000い", "あ\u3000|い")]
    public void Lines_end_where_the_language_allows_it(string text, string expected)
    {
        var broken = new StringBuilder();
        var letters = text.EnumerateRunes().ToList();
        for (int i = 0; i < letters.Count; i++)
            broken.Append(letters[i]).Append(i + 1 < letters.Count && LineRules.CanBreak(letters[i], letters[i + 1]) ? "|" : "");
        Assert.Equal(expected, broken.ToString());
    }

    /// <summary>
    /// A full-width letter takes 20 at size 20, so the number of letters is what fits in a line.
    /// The first text has 24: at 14 it breaks after the tenth, since the other 14 just fit. At 13
    /// they would need a third line, so the first line takes two more.
    /// </summary>
    [Theory]
    [InlineData("みんな眠っています。闇の樹脂は、忍び足でどうぞ。", 14, "みんな眠っています。/闇の樹脂は、忍び足でどうぞ。")]
    [InlineData("みんな眠っています。闇の樹脂は、忍び足でどうぞ。", 13, "みんな眠っています。闇の/樹脂は、忍び足でどうぞ。")]
    [InlineData("おまかせで強い武器が入ります", 9, "おまかせで/強い武器が入ります")]
    [InlineData("底下的都睡著了。暗之樹脂，請踮著腳拿。", 13, "底下的都睡著了。暗之樹脂，/請踮著腳拿。")]
    [InlineData("礼儀として、まずくすぐります。", 14, "礼儀として、/まずくすぐります。")]
    [InlineData("行く！　行かない！　やっぱり行く！", 14, "行く！　行かない！　/やっぱり行く！")]
    [InlineData("木、森林森林森林", 4, "木、森林/森林森林")]
    public void Lines_end_with_a_phrase_where_that_takes_no_further_line(string text, int letters, string expected)
    {
        var layout = new TextLayout();
        layout.Read(text, TypeBook.Fonts("Japanese", TypeStyle.Reading), 20, isPlain: true, equalDigits: false);
        layout.Break(letters * 20);
        string[] lines = [.. layout.Lines.ToArray().Select(line => text[line.Start..line.End])];
        Assert.Equal(expected, string.Join('/', lines));
    }

    // The system's language decides by which of them it calls the font.
    [Theory]
    [InlineData("RocknRoll One 400")]
    [InlineData("ロックンロール One 400")]
    public void A_font_is_found_by_each_of_its_names(string name) => Assert.NotNull(FontFace.Find(name));

    /// <summary>
    /// A closing tag goes back to the colour around it, so c is red again after b, and a colour
    /// given without alpha is opaque. Where the expected colours are null, no tag is valid and the
    /// text is shown letter for letter, as with a size below zero or NaN.
    /// </summary>
    [Theory]
    [InlineData("<color=red>a<color=#00FF0080>b</color>c</color>d", "abcd", "FF0000FF 00FF0080 FF0000FF -")]
    [InlineData("<size=30>a</size>b", "ab", "- -")]
    [InlineData("a < b <b> </color>", "a < b <b> </color>", null)]
    [InlineData("<color=#12>a<size=-1>b<size=NaN>", "<color=#12>a<size=-1>b<size=NaN>", null)]
    [InlineData("<color=red", "<color=red", null)]
    public void Tags_color_and_size_and_everything_else_is_text(string text, string shown, string? colors)
    {
        label.Text = text;
        var layout = Read(text, isPlain: false);
        Assert.Equal(shown, string.Concat(layout.Select(letter => letter.Character)));
        if (colors != null)
            Assert.Equal(colors, string.Join(' ', layout.Select(letter => letter.Color is { } color ? $"{SpriteHex(color)}" : "-")));
        // Two ways lead to the raw text: reading without tags, and reading with tags what
        // TextRules.Plain made of it. Both must give back each character.
        foreach (var plain in new[] { Read(text, isPlain: true), Read(TextRules.Plain(text), isPlain: false) })
            Assert.Equal(text, string.Concat(plain.Select(letter => letter.Character)));
    }

    [Fact]
    public void Its_size_is_known_as_soon_as_the_text_is_set()
    {
        label.Rect.SizeDelta = new(100, 30);
        label.Text = "One";
        var (width, height) = (label.PreferredWidth, label.PreferredHeight);
        label.Text = "One\nOne One One One One";
        Assert.True(label.PreferredWidth > 4 * width);
        // One line for the first word, plus those the long line fills at a width of 100. Wrapping
        // at words may shift that count, hence the tolerance of 1.
        Assert.Equal(MathF.Ceiling(label.PreferredWidth / 100) + 1, MathF.Round(label.PreferredHeight / height), 1f);
        label.Text = "<size=44>One</size>";
        Assert.Equal(2 * width, label.PreferredWidth, 0.01f);
        label.Text = "A\u3000";
        // An ideographic space is as wide as the letter size, even at the end of the text.
        Assert.Equal(label.Size, label.PreferredWidth - WidthOf("A"), 0.01f);
    }

    [Fact]
    public void Numbers_that_count_keep_their_width()
    {
        label.Style = "count";
        Assert.Equal(WidthOf("1111"), WidthOf("8888"));
        label.Style = "label";
        Assert.NotEqual(WidthOf("1111"), WidthOf("8888"));
    }

    [Fact]
    public void A_localized_text_follows_the_language_at_once()
    {
        Texts.AddSheet("Test.csv", "Key,Japanese,English,Korean,Chinese (Taiwan),Chinese\nYes,はい,Yes,,是,是\n");
        label.Term = "Test/Yes";
        Assert.Equal("Yes", label.Text);
        float width = label.PreferredWidth;
        Texts.Language = "Japanese";
        Assert.Equal("はい", label.Text);
        Assert.NotEqual(width, label.PreferredWidth);
        // The Korean field of the sheet is empty, and so is the text: no other language steps in.
        Texts.Language = "Korean";
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void A_text_that_counts_allocates_nothing()
    {
        string[] numbers = [.. Enumerable.Range(0, 100).Select(i => $"{i * 7919}")];
        (label.Style, label.Rect.SizeDelta) = ("count", new(200, 30));
        // Shows each number three times before measuring, so that what is made only at first use
        // is not counted.
        for (int i = 0; i < 300; i++)
            Show(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            Show(i);
        // 2000 bytes for 100 rounds allow 20 each, less than the smallest object takes in a 64-bit
        // process.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread(), 2000f);

        void Show(int i)
        {
            label.Text = numbers[i % numbers.Length];
            canvas.Run();
        }
    }

    /// <summary>
    /// Measures in the label's current style and puts the old text back, so a test can call it
    /// between its own steps.
    /// </summary>
    float WidthOf(string text)
    {
        string before = label.Text;
        label.Text = text;
        float width = label.PreferredWidth;
        label.Text = before;
        return width;
    }

    static TextLetter[] Read(string text, bool isPlain)
    {
        var layout = new TextLayout();
        layout.Read(text, TypeBook.Fonts("English", TypeStyle.Reading), 20, isPlain, false);
        return layout.Letters.ToArray();
    }

    static string SpriteHex(ByteColor color) => $"{color.R:X2}{color.G:X2}{color.B:X2}{color.A:X2}";
}
