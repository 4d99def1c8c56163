/*
 * Checks what the servers offer: shop, boughs, quests and news. ServerContent.Tables pairs each
 * path with its row type, and Rows uses it to find the file for a type. Beyond the tables, the
 * tests look for the pictures and pages that rows name, and one builds the pots of the boughs with
 * GachaPots to check their lists and rates.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;

public class ServerContentTests
{
    [Fact]
    public void Offers_letters_and_quests_name_only_what_exists() => Faults.AssertNone(TableCheck.FindFaults(ServerContent.Tables));

    [Fact]
    public void What_players_read_is_there_in_all_languages()
    {
        // A column whose name is longer than its field's name is taken as one language of a text.
        // Columns are grouped by field, and each must be empty or filled like the others: four
        // filled and one empty give two different answers and fail, while a text left out in all
        // languages passes.
        foreach (var (path, type) in ServerContent.Tables)
            foreach (var record in ContentTables.Read(type, path))
                foreach (var text in TableField.AllOf(type).Where(field => field.Name.Length > field.Field.Name.Length).GroupBy(field => field.Field))
                    Assert.True(text.Select(language => (string)language.Get(record.Value) == "").Distinct().Count() == 1,
                        $"{path}({record.Row.Line}): {text.Key.Name} is missing in some languages.");
    }

    /// <summary>Without it a card of the shop shows a name and a price, and an empty line between them.</summary>
    [Fact]
    public void Whatever_the_shop_sells_says_what_it_is_good_for() => Assert.All(Rows<ItemOffer>(), row =>
        Assert.True(row.Offer.Description.NowText.English != "", $"server/ItemShop.csv: the offer {row.Offer.Id} has no line in ItemShop.Texts.csv."));

    [Fact]
    public void Banners_and_pages_are_there()
    {
        var contents = Rows<GachaContents>().Select(row => row.GachaId).ToHashSet();
        foreach (var offer in Rows<GachaOffer>())
        {
            Assert.Contains(offer.Banner.GachaId, contents);
            Assert.NotEmpty(offer.Shown);
            // Pictures are written without an extension in the table, and the backdrop is checked
            // along with those shown.
            Assert.All(offer.Shown.Append($"banners/backdrops/{offer.Backdrop}"), picture => FileExists($"{picture}.svg"));
        }
        foreach (var news in Rows<News>())
            PagesExist("info", news.Notice.Path.NowText);
    }

    [Fact]
    public void Every_bough_holds_what_is_hoped_for()
    {
        var tables = new ServerTables();
        tables.BeginCall();
        var pots = new GachaPots(tables);
        foreach (var banner in Rows<GachaOffer>().Select(offer => offer.Banner))
        {
            // Exactly one pot must belong to a banner; none or two fail.
            var data = Assert.Single(pots.Find(banner.GachaId));
            Assert.True(data.GetRates(count: 0)[^1] > 0, $"Bough {banner.GachaId} has no Legendaries.");
            // Made a string because the lists hold their Ids as strings. "0" means that the bough
            // has no favourite.
            string favourite = $"{Rows<GachaContents>().Find(row => row.GachaId == banner.GachaId)!.Favourite}";
            // The favourite is repeated in its list to make it likelier, and its share must be
            // three in four: 6 of 8 entries give 0.75. Single also demands that just one list
            // holds it.
            if (favourite != "0")
                Assert.Equal(0.75, data.GetLists().Where(ids => ids.Contains(favourite)).Select(ids => (double)ids.Count(id => id == favourite) / ids.Count).Single());
        }
    }

    /// <summary>Players read of them as chores, and missions ask for chores.</summary>
    [Fact]
    public void A_quest_with_a_weekday_of_its_own_counts_as_a_chore() => Faults.AssertNone(
        from offer in Rows<QuestOffer>()
        where offer.Schedule.Weekdays.Count == 1 && !Define.EventWeeklyQuestIdList.Contains(offer.Quest.QuestId)
        select $"Quest {offer.Quest.QuestId} has a weekday of its own, but missions don't count it: {nameof(Define.EventWeeklyQuestIdList)} lacks it.");

    static void PagesExist(string folder, LocalText names)
    {
        // Zip pairs by position, so this order must be the one in Languages, or pages would be
        // sought in the wrong folder. An empty name leaves only the folder's path, which
        // File.Exists denies.
        foreach (var (language, name) in new[] { LocalizeType.Japanese, LocalizeType.English, LocalizeType.Korean, LocalizeType.TraditionalChinese, LocalizeType.SimplifiedChinese }.Zip(Languages(names)))
            FileExists($"pages/{Define.Path(language)}/{folder}/{name}");
    }

    static string[] Languages(LocalText text) => [text.Japanese, text.English, text.Korean, text.TraditionalChinese, text.SimplifiedChinese];

    static void FileExists(string file) => Assert.True(File.Exists(Content.PathOf(file)), $"There is no {file}.");

    /// <summary>
    /// Takes the first table with this row type and throws if there is none.
    /// </summary>
    static List<TRow> Rows<TRow>() => ContentTables.ReadFile<TRow>(ServerContent.Tables.First(table => table.Row == typeof(TRow)).Path);
}
