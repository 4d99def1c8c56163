/*
 * Plays several people on one server: how they find, ask, accept and leave each other, what others
 * see of their baskets and texts, and the neighbours that the server itself makes up. Begin gives
 * a tuple of id, token and password, with which Ask speaks for that player. Ask returns a map, or
 * a refusal as text such as "404 40400", so the tests compare with a string or check the type.
 * When the clock has moved by days or the file was replaced, LogInAgain gives a new tuple, since
 * the old one keeps its token.
 */
namespace Tessaron.Tests;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;

[Collection("game")]
public sealed class PeopleTests : IDisposable
{
    readonly ServerTalk server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Two_players_become_friends_and_part()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        // A newcomer already has one request, from a neighbour. It must outlast what Anna and Ben
        // do, so the name is kept for the comparisons below.
        string neighbour = Names(ben, "GET /friends/requests/list");
        // Begin has made this call once, and a second one is refused.
        Assert.Equal("400 40021", Ask(anna, "POST /friends/init"));
        Assert.Equal("404 40400", Ask(anna, "POST /users/search", "123456789"));
        // The id of an existing neighbour with a zero in front: the same number, but another text,
        // and it must find nobody.
        Assert.Equal("404 40400", Ask(anna, "POST /users/search", "0" + NeighbourVillage.ListIds(PvpClass.Beginner, new(0)).First()));
        Assert.Equal("400 40001", Ask(anna, "POST /friends/requests/send", anna.Id));
        Assert.Equal("404 40400", Ask(anna, "POST /friends/requests/accept", ben.Id));
        // Sent twice, as after a lost answer. The second must be accepted too and leave no second
        // request, which the list below shows.
        for (int i = 0; i < 2; i++)
            Assert.IsType<JsonMap>(Ask(anna, "POST /friends/requests/send", ben.Id));
        // Nobody says yes for somebody else.
        Assert.Equal("404 40400", Ask(anna, "POST /friends/requests/accept", ben.Id));
        Assert.Equal(["Anna", neighbour], Names(ben, "GET /friends/requests/list").Split(' ').Order());
        for (int i = 0; i < 2; i++)
            Assert.IsType<JsonMap>(Ask(ben, "POST /friends/requests/accept", anna.Id));
        // Accepting takes Anna's request out of Ben's list and leaves the neighbour's where it
        // was.
        Assert.Equal(("Ben", "Anna", neighbour), (Names(anna, "GET /friends/list"), Names(ben, "GET /friends/list"), Names(ben, "GET /friends/requests/list")));
        Assert.Equal(true, ((JsonMap)Ask(anna, "POST /users/search", ben.Id))["isFriend"]);
        // Ben alone parts, yet Anna's list is empty afterwards: a friendship ends for both sides.
        for (int i = 0; i < 2; i++)
            Assert.IsType<JsonMap>(Ask(ben, "POST /friends/delete", anna.Id));
        Assert.Equal("", Names(anna, "GET /friends/list"));

        // Who has been asked and asks back is a friend at once.
        Ask(anna, "POST /friends/requests/send", ben.Id);
        Ask(ben, "POST /friends/requests/send", anna.Id);
        Assert.Equal("Ben", Names(anna, "GET /friends/list"));
        // A deleted account also leaves the lists of its friends.
        Ask(ben, "POST /account/delete");
        Assert.Equal("", Names(anna, "GET /friends/list"));
    }

    [Fact]
    public void Lists_have_ends_and_can_grow()
    {
        var anna = Begin("Anna");
        // 30 friends fill the list at its first limit. A request then fails from either side, with
        // 40035 where the other's list is full and 40040 where it is one's own.
        for (int i = 0; i < 30; i++)
            Befriend(Begin($"{i}"));
        var late = Begin("Late");
        Assert.Equal("400 40035", Ask(late, "POST /friends/requests/send", anna.Id));
        Assert.Equal("400 40040", Ask(anna, "POST /friends/requests/send", late.Id));
        // 51 is refused. The 31 below is the new limit itself and not an addition to the old one,
        // so it makes room just for Late.
        Assert.Equal("400 40001", server.Ask("POST /friends/limit", new JsonMap { ["newLimits"] = 51 }, anna.Token));
        server.Get("POST /friends/limit", new JsonMap { ["newLimits"] = 31 }, anna.Token);
        Befriend(late);
        Assert.Equal(31L, ((JsonMap)Ask(anna, "GET /friends/count"))["count"]);

        void Befriend((string Id, string Token, string Password) other)
        {
            Ask(other, "POST /friends/requests/send", anna.Id);
            Assert.IsType<JsonMap>(Ask(anna, "POST /friends/requests/accept", other.Id));
        }
    }

    /// <summary>Others must be able to show and to fight what they see.</summary>
    [Fact]
    public void Baskets_are_accepted_as_they_come_and_shown_clean()
    {
        var (anna, ben) = (Begin("Anna"), Begin("Ben"));
        // Only the first entry is shown to others, with l brought down to 20 and b up to 0. The
        // second repeats s 0, the third has the i 424242, and the fourth has an s of 77.
        const string Deck = """{"deck":[{"s":0,"i":1011,"l":99999,"b":-4},{"s":0,"i":1021,"l":1,"b":0},{"s":1,"i":424242,"l":1,"b":0},{"s":77,"i":1011,"l":1,"b":0}],"a":[]}""";
        // The update is accepted although nearly all of it is wrong. What Anna sees is 101 for the
        // cid 4711, 1 for the clv -1 and 999 for the potential's 2000000000.
        server.Get("POST /users/deck/update", new JsonMap { ["deck"] = Deck, ["cid"] = 4711, ["clv"] = -1, ["potent"] = """{"potent":[{"i":1,"l":2000000000}]}""" }, ben.Token);
        var seen = (JsonMap)Ask(anna, "POST /users/deck/get", ben.Id);
        Assert.Equal("""{"deck":[{"s":0,"i":1011,"l":20,"b":0}],"a":[]} 101 1 {"potent":[{"i":1,"l":999}]}""", $"{seen["deck"]} {seen["cid"]} {seen["clv"]} {seen["potent"]}");
        // A deck that isn't even a map is refused instead of cleaned.
        Assert.Equal("400 40001", server.Ask("POST /users/deck/update", new JsonMap { ["deck"] = "[7]", ["cid"] = 1, ["clv"] = 1, ["potent"] = "{}" }, ben.Token));
    }

    /// <summary>Also where they were written before the server saw to it.</summary>
    [Fact]
    public void What_players_write_for_others_is_one_line()
    {
        // Line breaks and control characters fall away without a space in their place, so One and
        // Two grow together.
        var (anna, ben) = (Begin("Anna"), Begin("B\ne\u0007n"));
        server.Get("POST /users/update/comment", new JsonMap { ["value"] = "One\r\nTwo" }, ben.Token);
        Assert.Equal("Ben OneTwo", Card());
        // Replaces the whole file during the restart. The SQL puts line breaks where the server's
        // own calls would have removed them. The new file names only Ben, so Anna has to log in
        // again.
        server.Restart(() => OldFile.Write(server.File, steps: 5, $"""
            INSERT INTO players (id, name, comment, created) VALUES ('{ben.Id}', 'Be' || char(10) || 'nno', char(10) || 'Three', 0);
            INSERT INTO decks (player, deck, character, characterLevel, potentials) VALUES ('{ben.Id}', '', 0, 0, '')
            """));
        anna = LogInAgain(anna);
        Assert.Equal("Benno Three", Card());

        // The pattern with var matches whatever comes and only gives the answer a name within the
        // expression, so the empty text after the colon is never taken.
        string Card() => (JsonMap)Ask(anna, "POST /users/search", ben.Id) is var card ? $"{card["cb"]} {card["comment"]}" : "";
    }

    [Fact]
    public void Neighbours_make_friends()
    {
        var anna = Begin("Anna");
        // They ask on the first, third and seventh day.
        string first = Names(anna, "GET /friends/requests/list");
        Assert.NotEmpty(first);
        // A player who bears the first neighbour's name must be asked by a different one, and so
        // gets no request from a namesake.
        string namesake = Names(Begin(first), "GET /friends/requests/list");
        Assert.NotEmpty(namesake);
        Assert.NotEqual(first, namesake);
        // The third day. The first request was never answered, so two are waiting.
        server.Clock.Wait(2);
        anna = LogInAgain(anna);
        Assert.Equal(2L, ((JsonMap)Ask(anna, "GET /friends/requests/count"))["count"]);
        // A neighbour doesn't say yes at once: the list is still empty now, and has a friend in it
        // one hour later.
        Ask(anna, "POST /friends/requests/send", "100000777");
        Assert.Equal("", Names(anna, "GET /friends/list"));
        server.Clock.Wait(1 / 24.0);
        Assert.NotEmpty(Names(anna, "GET /friends/list"));
        Assert.IsType<JsonMap>(Ask(anna, "POST /users/deck/get", "100000777"));
        // A month later there are three requests and no more, as the seventh day brought the last.
        server.Clock.Wait(30);
        anna = LogInAgain(anna);
        Assert.Equal(3L, ((JsonMap)Ask(anna, "GET /friends/requests/count"))["count"]);
    }

    [Fact]
    public void All_neighbours_are_sound()
    {
        var tables = new ServerTables();
        var village = new NeighbourVillage(tables);
        int lastPower = 0;
        // GetValues goes by the numbers of the enum's members, so the check of the power below
        // demands that a class with a higher number has stronger neighbours on average.
        foreach (var pvpClass in Enum.GetValues<PvpClass>().Where(pvpClass => pvpClass != PvpClass.None))
        {
            // Those of one league and of the next.
            var inClass = Enumerable.Range(0, 2).SelectMany(league => NeighbourVillage.ListIds(pvpClass, new(league))).Select(id => village.Find(id)!).ToList();
            // Two leagues give 200 neighbours together. The same name may come twice only in
            // different languages.
            Assert.Equal((200, 200, 200), (inClass.Count, inClass.DistinctBy(one => one.Id).Count(), inClass.DistinctBy(one => (one.Name, one.Language)).Count()));
            foreach (var one in inClass)
            {
                // Looked up a second time, a neighbour must have the same power, or players would
                // see other numbers with each call.
                Assert.Equal(one.Profile.CombatPoint, village.Find(one.Id)!.Profile.CombatPoint);
                // Names, comments and baskets of neighbours must keep the rules for those of
                // players, so cleaning them changes nothing.
                Assert.Equal(one.Name, PlayerText.Name(one.Name));
                Assert.Equal(one.Comment, PlayerText.Comment(one.Comment));
                Assert.NotEmpty(one.Comment);
                Assert.Equal(20, one.Weapons.Count);
                Assert.Equal(JsonRecord.Write(one.Weapons), JsonRecord.Write(new BasketCleaner(tables).Clean(new DeckSerialization { DeckList = one.Weapons }).DeckList));
            }
            int power = (int)inClass.Average(one => one.Profile.CombatPoint);
            Assert.True(power > lastPower, $"{pvpClass} has {power} after {lastPower}.");
            lastPower = power;
        }
        // Friends keep these ids for ever.
        Assert.Equal((9, 56), (village.Find("100000001")!.Profile.Rank, village.Find("100001200")!.Profile.Rank));
        // The last id is 100001200. The next one finds nobody, nor do ids without the leading 1 or
        // with fewer digits.
        Assert.All(["100001201", "000000000", "000001201", "1"], id => Assert.Null(village.Find(id)));
    }

    /// <summary>Players stake tickets on these numbers. Each row is what lived accounts own who fight with this; the equal has a basket that is a little weaker.</summary>
    [Theory]
    [InlineData(30, 8, 26500)]
    [InlineData(38, 13, 34700)]
    [InlineData(50, 20, 49000)]
    public void Whoever_fights_with_as_much_shows_as_much_power(int heroLevel, int potentials, int power)
    {
        var anna = Begin("Anna");
        // The deck sent is empty; what tells of Anna's strength is the level and the ten
        // potentials.
        server.Get("POST /pvp/deck/update", new JsonMap
        {
            ["deck"] = new JsonMap
            {
                ["deck"] = "{}", ["cid"] = 101, ["clv"] = heroLevel,
                ["potent"] = Json.Write(new JsonMap { ["potent"] = Enumerable.Range(1, 10).Select(kind => new JsonMap { ["i"] = kind, ["l"] = potentials }).ToArray() }),
            },
        }, anna.Token);
        var rivals = server.Get("POST /pvp/rivals/list", new JsonMap { ["pc"] = "Beginner", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>() }, anna.Token);
        // The strongest of the rivals offered is taken for the equal.
        var equal = ((List<object?>)rivals["lu"]!).Cast<JsonMap>().MaxBy(rival => (long)rival["cm"]!)!;
        // For 26500 this allows 15900 to 29150. There is more room below, since the equal is meant
        // to be a little weaker.
        Assert.InRange((long)equal["cm"]!, power * 0.6, power * 1.1);
        // Whoever looks for friends sees the same.
        Assert.Equal(equal["cm"], ((JsonMap)Ask(anna, "POST /users/search", (string)equal["ui"]!))["cp"]);
    }

    (string Id, string Token, string Password) Begin(string name)
    {
        var player = server.CreatePlayer(name);
        string token = (string)server.LogIn(player)["token"]!;
        server.Get("POST /users/deck/update", new JsonMap { ["deck"] = "{}", ["cid"] = 101, ["clv"] = 1, ["potent"] = "{}" }, token);
        server.Get("POST /friends/init", null, token);
        return (player.Id, token, player.Password);
    }

    (string, string, string) LogInAgain((string Id, string Token, string Password) player) =>
        (player.Id, (string)server.LogIn((player.Id, player.Password))["token"]!, player.Password);

    /// <summary>
    /// Without other the call goes out with no body at all.
    /// </summary>
    object Ask((string Id, string Token, string Password) player, string call, string? other = null) =>
        server.Ask(call, other == null ? null : new JsonMap { ["fid"] = other }, player.Token);

    /// <summary>
    /// An empty list gives an empty text. A refusal isn't a map, so the cast throws and the test
    /// fails there.
    /// </summary>
    string Names((string Id, string Token, string Password) player, string call) =>
        string.Join(' ', ((List<object?>)((JsonMap)Ask(player, call))["list"]!).Select(one => ((JsonMap)one!)["cb"]));
}
