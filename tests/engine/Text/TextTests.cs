/*
 * Checks how Texts reads CSV sheets and finds texts by sheet, key and language, and how TextRules
 * measures and compares names. Texts keeps its sheets and language in static state. The shared
 * collection therefore keeps xUnit from running these tests beside others of "game".
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public class TextTests
{
    const string Header = "Key,Note,Japanese,English,Korean,Chinese (Taiwan),Chinese\n";

    [Fact]
    public void Texts_follow_the_language()
    {
        using var folder = new TemporaryFolder();
        // Covers a byte order mark, doubled quotes, a line break within a cell, an empty row and a
        // last row without a line end.
        File.WriteAllText(Path.Combine(folder.Path, "Common.csv"), "\ufeff" + Header + "Ok_1,a button,はい,\"Yes, \"\"Sir\"\"\nindeed\",예,是,是\r\n\r\nOnly,,x,,x,x,x");
        File.WriteAllText(Path.Combine(folder.Path, "Default.csv"), Header + "Title,,題,Title,제목,標題,标题\n");
        File.WriteAllText(Path.Combine(folder.Path, "Common.Shop.csv"), Header + "Price,,値段,Price,가격,價格,价格\n");
        Texts.Load(folder.Path);
        Texts.Language = "English";
        int changes = 0;
        Texts.LanguageChanged += Count;

        Assert.Equal("Yes, \"Sir\"\nindeed", Texts.Find("Common", "Ok", 1));
        Assert.Equal("Price", Texts.Find("Common/Price"));
        Assert.Equal("Title", Texts.Find("Nowhere", "Title"));
        // Unlike an unknown sheet, a known one doesn't fall back to Default. "Ok" lacks its
        // number, and "Only" has no English text.
        Assert.All(["Common/Title", "Common/Ok", "Common/Only"], name => Assert.Null(Texts.Find(name)));

        Texts.Language = "Chinese (Taiwan)";
        Texts.Language = "Chinese (Taiwan)";
        Assert.Equal(1, changes);
        Assert.Equal("標題", Texts.Find("Title"));
        Assert.Throws<ArgumentException>(() => Texts.Language = "Klingon");

        // The event is static and would keep this handler after the test.
        Texts.LanguageChanged -= Count;
        Texts.Language = "English";
        void Count() => changes++;
    }

    [Theory]
    [InlineData("", "a.csv(1): The names of the columns are missing.")]
    [InlineData("Key,English", "a.csv(1): The column \"Japanese\" is missing.")]
    [InlineData(Header + "a,,1,\"2\n2\",3,4,5\nb,1,2", "a.csv(4): The row has 3 cells for 7 columns.")]
    [InlineData(Header + "a,,1,2,3,4,5,6", "a.csv(2): The row has 8 cells for 7 columns. Texts with a comma stand in double quotes.")]
    [InlineData(Header + "c,,1,2,3,4,5\nc,,1,2,3,4,5", "a.csv(3): The key \"c\" stands here for the second time.")]
    [InlineData(Header + "\na,,1,\"2,3,4,5\nb", "a.csv(3): A quote isn't closed.")]
    public void Mistakes_are_named_with_file_and_line(string table, string message) =>
        Assert.Equal(message, Assert.Throws<TableException>(() => Texts.AddSheet("a.csv", table)).Message);

    /// <summary>
    /// Full-width characters count 2, half-width ones 1, as do those that Shift_JIS lacks.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("abc 123", 7)]
    [InlineData("ﾊﾝｶｸ", 4)]
    [InlineData("全角の剣", 8)]
    [InlineData("é한", 2)]
    public void Names_are_measured_in_Shift_JIS(string text, int length) => Assert.Equal(length, TextRules.ShiftJisLength(text));

    /// <summary>
    /// Kana type, width, case and punctuation don't matter, but the voicing mark does.
    /// </summary>
    [Theory]
    [InlineData("ばか", "バカ", true)]
    [InlineData("バカ", "ﾊﾞｶ", true)]
    [InlineData("Fool", "ＦＯＯＬ", true)]
    [InlineData("fool", "f-o_o l!", true)]
    [InlineData("fool", "fools", false)]
    [InlineData("ばか", "はか", false)]
    public void Forbidden_words_are_recognised_in_any_dress(string a, string b, bool isAlike) => Assert.Equal(isAlike, TextRules.AreAlike(a, b));
}
