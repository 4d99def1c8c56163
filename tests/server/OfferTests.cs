/*
 * Writes small tables, moves a test clock and checks what the server then offers one player:
 * quests, shops, gachas, free draws, letters and advertisers' rewards. The constructor makes the
 * player and the first token. Write puts a table in place, and Ask logs in anew before it sends
 * its call, so an answer belongs to the clock and the tables of that moment. The clock is moved in
 * days, and the hours expected below are counted from its start at noon.
 */
namespace Tessaron.Tests;

using System.Globalization;
using Microsoft.Data.Sqlite;
using Tessaron.Engine;

/// <summary>With tables of their own, from a Monday at noon on.</summary>
[Collection("game")]
public sealed class OfferTests : IDisposable
{
    readonly TestTables tables = new();
    readonly ServerTalk server = new();
    readonly (string Id, string Password) player;
    string token;

    public OfferTests()
    {
        player = server.CreatePlayer();
        token = (string)server.LogIn(player)["token"]!;
    }

    public void Dispose()
    {
        // In the reverse order of their making, so the server is gone before its tables are.
        server.Dispose();
        tables.Dispose();
    }

    /// <summary>
    /// Day by day from Monday 2 February at noon, x stands for a quest in the list. The hours run
    /// from the first noon with a quest to its end: Wednesday noon to the start of Saturday is 12 +
    /// 24 + 24 = 60, so the day in Until no longer counts. A turn lasts a week, and Monday noon to
    /// the next Monday is 12 + 6 * 24 = 156.
    /// </summary>
    [Theory]
    [InlineData("From,Until", "2026-02-04,2026-02-07", "..xxx.........", 60)]
    [InlineData("Weekdays", "Monday Tuesday", "xx.....xx.....", 36)]
    [InlineData("Weekdays,Until", "Monday,2026-02-02T18:00", "x.............", 6)]
    [InlineData("Turn,Turns", "1,2", "xxxxxxx.......", 156)]
    [InlineData("Turn,Turns", "2,2", ".......xxxxxxx", 156)]
    public void Quests_come_and_go_by_the_calendar(string columns, string cells, string days, int hours)
    {
        Write("Quest", $"QuestId,{columns}\n7,{cells}\n");
        string seen = "";
        long? remaining = null;
        for (int day = 0; day < days.Length; day++)
        {
            var quests = (List<object?>)Ask("GET /quests/list")["list"]!;
            seen += quests.Count > 0 ? 'x' : '.';
            // Only the first day with a quest sets this, as the rest is smaller on the next.
            remaining ??= quests.Count > 0 ? (long)((JsonMap)quests[0]!)["rt"]! : null;
            server.Clock.Wait(1);
        }
        Assert.Equal((days, hours * 3600L), (seen, remaining));
    }

    /// <summary>
    /// The 40 days reach from 2 February to 13 March. They touch 6 weeks that begin on a Monday, as
    /// 5 * 7 = 35 is too few, and 2 months.
    /// </summary>
    [Theory]
    [InlineData("Never", 1)]
    [InlineData("Daily", 40)]
    [InlineData("Weekly", 6)]
    [InlineData("Monthly", 2)]
    public void Tries_and_goods_come_back(string renewed, int times)
    {
        Write("Quest", $"QuestId,Renewed\n7,{renewed}\n");
        Write("ItemShop", $"Id,Renewed\n7,{renewed}\n");
        Write("TicketShop", $"Type,Renewed\n1,{renewed}\n");
        var seen = new HashSet<(object, object, object)>();
        for (int day = 0; day < 40; day++)
        {
            // The three answers go in as one triple, so a shop that renews on another day than the
            // quest adds triples and breaks the count.
            seen.Add((First("GET /quests/list")["ut"]!, First("GET /shops/item")["ut"]!, First("POST /shops/gacha/ticket")["ver"]!));
            server.Clock.Wait(1);
        }
        Assert.Equal(times, seen.Count);
    }

    /// <summary>Seconds have more than 32 bits then.</summary>
    [Fact]
    public void What_never_ends_is_still_there_in_2040()
    {
        Write("GoldShop", "Id\n7\n");
        // 5110 days lead to the end of January 2040, past the 2^31 seconds after 1970 that are
        // over in January 2038. A rest that overflowed to a negative number would fail the range
        // below.
        server.Clock.Wait(14 * 365);
        token = (string)server.LogIn(player)["token"]!;
        var pack = (JsonMap)Assert.Single((List<object?>)Ask("GET /shops/gold")["list"]!)!;
        Assert.InRange((long)pack["time"]!, 1, long.MaxValue);
    }

    [Fact]
    public void A_gacha_holds_what_can_be_drawn()
    {
        // Gacha 7 leaves out 3, which has an evolution, 5, which has series 0 and a highest level
        // of 1, and 7, which has that level too. Gacha 8 names its Ids, and so 3 can be drawn
        // there.
        tables.Write("Weapon", "Id,Rarity,SeriesId,EvolutionCount,MaxLevel\n1,Normal,1,0,20\n2,Rare,2,0,30\n3,Rare,2,1,30\n4,Rare,3,0,30\n5,Rare,0,0,1\n6,Legendary,4,0,60\n7,Legendary,5,0,1\n");
        Write("GachaShop", "GachaId,GachaType\n7,Weapon\n8,Weapon\n");
        // LastRates has a place for each star: here 30 for two and 10 for five. The eight entries
        // of extra keep that ratio, with six of two stars, shared evenly by 2 and 4, and two of
        // five stars.
        Write("Gacha", "GachaId,StarOneProbability,LastRates,Ids\n7,60,0 30 0 0 10,\n8,1,,3 6\n");
        Write("HalfPrice", "GachaId,Weekdays,Renewed\n7,Monday,Weekly\n");
        var gacha = First("GET /gacha?gacha_id=7");
        Assert.Equal("""{"starOne":["1"],"starTwo":["2","4"],"starThree":[],"starFour":[],"starFive":["6"]}""", Json.Write(gacha["item"]));
        // Three to one, as the rates say.
        Assert.Equal(["2", "2", "2", "4", "4", "4", "6", "6"], (List<object?>)gacha["extra"]!);
        Assert.Equal(["3"], (List<object?>)((JsonMap)First("GET /gacha?gacha_id=8")["item"]!)["starTwo"]!);
        Assert.Equal("True 1", $"{First("GET /shops/gacha")["halfPrice"]} {((List<object?>)Ask("GET /gacha/event/isheld")["halfPriceGacha"]!).Count}");
        // Now it is Tuesday, and the half price of Monday is over.
        server.Clock.Wait(1);
        Renew();
        Assert.Equal("False 0", $"{First("GET /shops/gacha")["halfPrice"]} {((List<object?>)Ask("GET /gacha/event/isheld")["halfPriceGacha"]!).Count}");
        Ask("POST /gacha", new JsonMap { ["gid"] = "7", ["data"] = new[] { "1", "4" } });
    }

    [Fact]
    public void The_free_draw_is_back_the_next_day_at_any_hour()
    {
        // The calendar day counts, not 24 hours after a draw. It is noon at first, about 14
        // minutes earlier after the step back, then 18:00. The second call there falls on the same
        // Monday, so 6 hours remain until midnight.
        Assert.Equal(0L, Ask("GET /users/freegacha")["rt"]);
        Ask("POST /users/freegacha");
        // The machine's clock was a little fast.
        server.Clock.Wait(-0.01);
        // A draw that lies in the future by the corrected clock still counts as used.
        Assert.NotEqual(0L, Ask("GET /users/freegacha")["rt"]);
        server.Clock.Wait(0.26);
        Ask("POST /users/freegacha");
        Assert.Equal(6 * 3600L, Ask("GET /users/freegacha")["rt"]);
        server.Clock.Wait(0.25);
        Assert.Equal(0L, Ask("GET /users/freegacha")["rt"]);
    }

    /// <summary>At half past midnight; the next day begins after 22 and a half hours, or after 24 and a half.</summary>
    [Theory]
    [InlineData("2026-03-29T00:30:00+01:00", 22.5)]
    [InlineData("2026-10-25T00:30:00+02:00", 24.5)]
    public void Free_draws_and_quests_keep_to_midnight_when_summer_time_comes_or_goes(string now, double hours)
    {
        // Both dates are Sundays, so the quest is open. From 00:30 to midnight the hands show 23.5
        // hours; the hour skipped in March makes it 22.5, the one that comes twice in October
        // 24.5.
        Write("Quest", "QuestId,Weekdays\n7,Sunday\n");
        (server.Clock.Zone, server.Clock.Time) = (TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"), DateTimeOffset.Parse(now, CultureInfo.InvariantCulture));
        Renew();
        Ask("POST /users/freegacha");
        Assert.All([Ask("GET /users/freegacha"), First("GET /quests/list")], answer => Assert.Equal((long)(hours * 3600), answer["rt"]));
    }

    [Fact]
    public void Letters_come_on_their_days_and_are_opened_once()
    {
        // Monday is day 1. The letter brief comes on Tuesday and stays 2 days, so it is gone on
        // Thursday. For first and second, Day counts Sundays: the first Sunday brings only one of
        // them, though the player is long past day 2. The letter gift is a present, which the list
        // shows and the count leaves out.
        Write("Letter", """
            Id,Day,WaitingDays,IsPresent,Weekdays,Renewed,Items (Type Id Quantity),TitleEnglish
            hello,1,,,,,Gem 0 5,Welcome
            gift,2,,yes,,,,
            brief,2,2,,,,,
            first,1,,,Sunday,,,
            second,2,,,Sunday,,,
            sunday,,7,,Sunday,Weekly,,

            """);
        Assert.Equal("hello 1 False", List());
        var hello = (JsonMap)((List<object?>)Ask("GET /users/messages/list")["mbox"]!)[0]!;
        Assert.Equal("""[{"iid":0,"type":2,"n":5}] Welcome""", $"{Json.Write(hello["item"])} {((JsonMap)((JsonMap)hello["languages"]!)["en"]!)["title"]}");
        // Opening a letter again, or one that doesn't exist, must pass without a refusal.
        for (int i = 0; i < 2; i++)
            Ask("POST /users/messages/receive", new JsonMap { ["items"] = new[] { "hello", "unknown" } });
        server.Clock.Wait(1);
        Assert.Equal("gift brief 1 False", List());
        server.Clock.Wait(2);
        Assert.Equal("gift 0 False", List());
        server.Clock.Wait(3);
        Assert.Equal("gift first sunday.739648 2 False", List());

        // The count takes in the two special letters, but isForce doesn't: 101 - 2 = 99 stays
        // under the hundred at which it turns true.
        Write("Letter", "Id,Day,IsSpecial\n" + string.Concat(Enumerable.Range(0, 101).Select(i => $"{i},1,{(i < 2 ? "yes" : "no")}\n")));
        Assert.EndsWith("101 False", List());
        Write("Letter", "Id,Day\n" + string.Concat(Enumerable.Range(0, 100).Select(i => $"{i},1\n")));
        Assert.EndsWith("100 True", List());

        string List()
        {
            Renew();
            var count = Ask("GET /users/messages/count");
            return $"{string.Join(' ', ((List<object?>)Ask("GET /users/messages/list")["mbox"]!).Select(letter => ((JsonMap)letter!)["id"]))} {count["count"]} {count["isForce"]}";
        }
    }

    [Fact]
    public void A_letter_whose_turn_never_comes_holds_up_no_other()
    {
        // Turn 3 of 2 fits no week, so there is no day on which this letter could come.
        Write("Letter", "Id,Day,Turn,Turns\nnever,1,3,2\nhello,1,,\n");
        Assert.Equal("hello", ((JsonMap)Assert.Single((List<object?>)Ask("GET /users/messages/list")["mbox"]!)!)["id"]);
    }

    [Fact]
    public void Advertisers_rewards_are_paid_once_and_to_their_player()
    {
        // Written straight into the server's file. Without pooling the connection really closes at
        // the end of the block and keeps no hold on the file.
        using (var file = new SqliteConnection($"Data Source={server.File};Pooling=False"))
        {
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = $"INSERT INTO offerwall (player, offer, step, points) VALUES ('{player.Id}', 4, 1, 30)";
            command.ExecuteNonQuery();
        }
        string name = Digest.Sha256(player.Id);
        // The token is good but the name is somebody else's, and that must be refused. The call
        // goes past Ask, which hands back a map and has no place for a refusal.
        Assert.Equal("400 40001", server.Ask("POST /ow/list", new JsonMap { ["suid"] = Digest.Sha256("other") }, token));
        Assert.Equal("""[{"adid":4,"point":30,"sur_no":1}]""", List());
        for (int i = 0; i < 2; i++)
            Ask("POST /ow/reward/receive", new JsonMap { ["suid"] = name, ["list"] = new[] { new JsonMap { ["adid"] = 4, ["sur_no"] = 1 } } });
        Assert.Equal("[]", List());

        string List() => Json.Write(Ask("POST /ow/list", new JsonMap { ["suid"] = name })["list"]);
    }

    void Write(string name, string table) => tables.WriteForServers(name, table);

    /// <summary>
    /// This is also a login, so a test can't use it to see how things stood before one.
    /// </summary>
    JsonMap Ask(string call, object? body = null)
    {
        Renew();
        return server.Get(call, body, token);
    }

    /// <summary>
    /// An empty list throws here, so a test that uses this also checks that something is offered.
    /// </summary>
    JsonMap First(string call) => (JsonMap)((List<object?>)Ask(call)["list"]!)[0]!;

    void Renew() => token = (string)server.LogIn(player)["token"]!;
}
