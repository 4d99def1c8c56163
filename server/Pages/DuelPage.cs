/*
 * Builds a piece of HTML with a heading and a list for each row of PvpRewardData, which
 * PageWords.Fill puts into the hole "classes" of the help page. Everything is appended to one
 * StringBuilder, also by the local functions Add and AddGifts, so the order of calls is the order
 * on the page. Write gives null if the language has no such page.
 */
namespace Tessaron.Server;

using System.Globalization;
using System.Text;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>Writes the rules of the duels with what leads from each class to its neighbours, and what it pays.</summary>
sealed class DuelPage(ServerTables tables)
{
    const string ClassNames = "texts/Define.League.csv", Conditions = "texts/MainMenu.League.csv", Words = "texts/MainMenu.Classes.csv";

    readonly ThingNames names = new(tables);

    /// <param name="language">Its folder.</param>
    public string? Write(string language)
    {
        var classes = new StringBuilder();
        foreach (var row in tables.Rows<PvpRewardData>())
        {
            classes.Append(CultureInfo.InvariantCulture, $"<h3>{In(ClassNames, $"PvpClassNameList_{row.Id}", language)}</h3><ul>");
            // Only a value above 0 gets a line. The type picks the sentence: a ranking has another
            // one than the rest.
            if (row.AfterClassUpValue > 0)
                Add(Conditions, row.AfterClassUpType == PvpClassUpType.Ranking ? "PvpTopList_87" : "PvpTopList_85", row.AfterClassUpValue);
            if (row.AfterClassDownValue > 0)
                Add(Conditions, row.AfterClassDownType == PvpClassUpType.Ranking ? "PvpTopList_88" : "PvpTopList_86", row.AfterClassDownValue);
            AddGifts("League_Daily", row.DailyItems);
            AddGifts("League_First", row.ClassUpItems);
            classes.Append("</ul>");
        }
        return PageWords.Fill($"{language}/help/about_pvp_02.html", new() { ["classes"] = classes.ToString() });

        // The text is encoded first and formatted afterwards. Encoding leaves braces alone, so {0}
        // is still there for the value; any other lone brace in the text would make string.Format
        // throw.
        void Add(string file, string term, int value) =>
            classes.Append(CultureInfo.InvariantCulture, $"<li>{string.Format(CultureInfo.InvariantCulture, In(file, term, language), value)}</li>");

        void AddGifts(string term, List<ItemPatternData> gifts)
        {
            if (gifts.Count > 0)
                classes.Append(CultureInfo.InvariantCulture, $"<li>{In(Words, term, language)}: {PageWords.List(gifts.Select(gift => names.Tell(gift, language)), language)}</li>");
        }
    }

    static string In(string file, string key, string language) => PageWords.In(ThingNames.Find(file, key), language);
}
