/*
 * Checks the shaking of boughs for weapons and heroes: the odds, the promises of tickets, prices
 * and free shakes, and what is left after lost answers, midnight or a full disk. Enter registers a
 * player with 1000 gems and no weapons, and Return loads the scene anew. From there some tests
 * call Draw directly for many results, while others press buttons through Shake and compare gems
 * and weapons afterwards. TestServer stands before the inner servers where answers have to be
 * lost, delayed or replaced.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;
using Tessaron.Weapon;

[Collection("game")]
public sealed class GachaDrawTests : IDisposable
{
    const string Weapons = "1", Heroes = "2";
    /// <summary>
    /// What a shake has cost is this less the gems that are left.
    /// </summary>
    const int Gems = 1000;

    readonly StartedGame game = new();

    public void Dispose()
    {
        // The token is kept statically and would otherwise reach the next test.
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        game.Dispose();
    }

    /// <summary>
    /// Loading the scene makes another manager, so it is asked for at each use.
    /// </summary>
    static GachaCommonManager Shakes => GachaCommonManager.I;

    static string Seen
    {
        get
        {
            // Has the manager note the bough being shown, as it does for a return. The note is
            // removed after reading, lest the next loading act on it.
            Shakes.ComeBackHere();
            string id = Director.I.TempData.Get(TempKey.GachaBanner, "");
            Director.I.TempData.Remove(TempKey.GachaBanner);
            return id;
        }
    }

    /// <summary>From one star to five; the last column is what the draws since the last great find make of it.</summary>
    [Theory]
    [InlineData("60 30 8 2 0", 4, "60 30 8 2 0")]
    [InlineData("60 30 8 2 0", 40, "58.667 28.667 6.667 6 0")]
    [InlineData("44 35 15 5 1", 99, "41.625 32.625 12.625 2.625 10.5")]
    [InlineData("97 0 1 1 1", 99, "89.5 0 0 0 10.5")]
    [InlineData("44 35 15 5 1", 100, "0 0 0 0 100")]
    [InlineData("70 20 10 0 0", 100, "70 20 10 0 0")]
    [InlineData("0 0 0 7 0", 20, "0 0 0 100 0")]
    [InlineData("0 0 0 0 0", 20, "0 0 0 0 0")]
    public void Patience_makes_great_finds_likelier(string weights, int count, string expected)
    {
        // The best star that has a weight gains, and the others give equal parts. At 99, five
        // stars go from 1 to 10.5 and the other four lose 2.375 each, so 44 becomes 41.625. With
        // 97 0 1 1 1 the small ones stop at 0 and the 97 bears the rest, ending at 89.5.
        var data = Bough(weights);
        Assert.Equal(expected, string.Join(' ', data.GetRates(count).Select(rate => $"{rate:0.###}")));
        // A star without anything to find gets no share, whatever its weight.
        data.IdList!.StarOneList.Clear();
        Assert.Equal(0, data.GetRates(0)[0]);
    }

    /// <summary>20,000 single shakes of 200 players.</summary>
    [Fact]
    public void Draws_keep_to_the_odds_that_the_dialog_shows()
    {
        const int players = 200, shakes = 100;
        Enter();
        foreach (string id in new[] { Weapons, Heroes, "12", "24" })
        {
            var banner = new GachaShopData { GachaId = id, GachaType = id is Weapons or "12" ? GachaType.Weapon : GachaType.Character };
            var data = Ask<GachaData>((done, fail) => AppRestClient.GetGachaData(id, done, fail));
            var found = new Dictionary<Rarity, int>();
            DataStore.Commit(() =>
            {
                for (int player = 0; player < players; player++)
                {
                    // A fresh id and no stored seed give each player a row of his own; for one and
                    // the same id the row would begin again.
                    DataStore.User.SetId($"{200_000_000 + player * 7919}");
                    DataStore.User.DeleteGachaSeedByAvailabilityId([]);
                    for (int shake = 0; shake < shakes; shake++)
                    {
                        var rarity = GachaCommonManager.GetRarity(GachaCommonManager.ParseId(Shakes.Draw(banner, GachaMode.Single, data)[0]), banner.GachaType);
                        found[rarity] = found.GetValueOrDefault(rarity) + 1;
                    }
                }
            });
            // The odds are in percent and start at Normal. With 20,000 shakes one standard
            // deviation is at most about 0.35 points, so a tolerance of 1 leaves room for chance.
            float[] odds = Shakes.GetGachaRate(data, banner.GachaType);
            for (var rarity = Rarity.Normal; rarity <= Rarity.Legendary; rarity++)
                Assert.InRange(found.GetValueOrDefault(rarity) * 100f / (players * shakes) - odds[rarity - Rarity.Normal], -1, 1);
        }
    }

    /// <summary>Tickets, and the lowest rarity of the first nine and of the tenth.</summary>
    [Theory]
    [InlineData(ItemKind.WeaponGachaTicket, Rarity.Normal, Rarity.SuperRare)]
    [InlineData(ItemKind.SuperRareWeaponConfirmedTicket, Rarity.SuperRare, Rarity.SuperRare)]
    [InlineData(ItemKind.UltraRareWeaponConfirmedTicket, Rarity.UltraRare, Rarity.UltraRare)]
    [InlineData(ItemKind.LegendaryWeaponConfirmedTicket, Rarity.Legendary, Rarity.Legendary)]
    public void A_sure_ticket_keeps_its_promise_to_the_tenth(ItemKind ticket, Rarity lowest, Rarity lowestLast)
    {
        // The ticket is handed over before the scene loads, so the first bough offered is the one
        // it opens.
        Enter(ticket);
        var banner = Shakes.GetGachaShopData(0);
        var data = Ask<GachaData>((done, fail) => AppRestClient.GetGachaData(Weapons, done, fail));
        Assert.True(Shakes.GachaDataInit(data, GachaType.Weapon));
        for (int ten = 0; ten < 30; ten++)
        {
            var drawn = Shakes.Draw(banner, GachaMode.Multi, data);
            var rarities = drawn.ConvertAll(id => GachaCommonManager.GetRarity(GachaCommonManager.ParseId(id), GachaType.Weapon));
            // The lowest of all ten must reach the first limit, and the tenth its own: an ordinary
            // ticket may give Normal nine times but ends with SuperRare or better.
            Assert.Equal((10, true, true), (drawn.Count, rarities.Min() >= lowest, rarities[^1] >= lowestLast));
            // Compares the eight neighbouring pairs among the first nine. The tenth is left out
            // and may repeat the ninth.
            Assert.DoesNotContain(drawn.SkipLast(1).Zip(drawn.Skip(1).SkipLast(1)), pair => pair.First == pair.Second);
        }
    }

    /// <summary>A ticket that serves all boughs opened the first one, of weapons.</summary>
    [Fact]
    public void A_ticket_is_taken_out_and_put_away_at_the_bough_that_is_seen()
    {
        // Saved before entering, so that the scene already finds the ticket.
        DataStore.Item.SaveItem(new() { Id = (int)ItemKind.RareGachaTicket, Quantity = 1 });
        Enter();
        Shakes.OnClickRightJump();
        game.Run(60);
        string seen = Seen;
        // On the first bough the test would prove nothing, since that one also opens by default.
        Assert.NotEqual(Shakes.GetGachaShopData(0).GachaId, seen);
        foreach (string way in new[] { "Switch/Ticket", "Back" })
        {
            // Keeps hold of the present manager, to tell when it is gone and the next scene has
            // taken over.
            var left = Shakes;
            game.WaitAndTap(way);
            game.RunUntil(() => !left.IsAlive());
            game.RunUntil(() => ScriptTarget.Find("Multi") != null);
            Assert.Equal(seen, Seen);
        }
    }

    [Fact]
    public void A_restart_changes_no_draw_and_a_draw_changes_nothing_else()
    {
        Enter();
        var banner = Shakes.GetGachaShopData(0);
        var data = Ask<GachaData>((done, fail) => AppRestClient.GetGachaData(Weapons, done, fail));
        // Draws must not touch the global generator, or they would shift other chance in the game.
        var state = RandomGenerator.Global.State;
        var first = Shakes.Draw(banner, GachaMode.Multi, data);
        var second = Shakes.Draw(banner, GachaMode.Multi, data);
        Assert.Equal(state, RandomGenerator.Global.State);
        // Without the stored seed the row starts over, as after a restart, and has to give the
        // same two tens in the same order.
        DataStore.User.DeleteGachaSeedByAvailabilityId([]);
        Assert.Equal([.. first, .. second], [.. Shakes.Draw(banner, GachaMode.Multi, data), .. Shakes.Draw(banner, GachaMode.Multi, data)]);
        // If both tens were alike, the comparison above couldn't tell whether the row moves on.
        Assert.NotEqual(first, second);
    }

    /// <summary>The free shake, half the price, the whole; then a ten for half.</summary>
    [Fact]
    public void A_shake_is_free_once_then_half_then_dear()
    {
        Enter();
        // Sums after each shake: the free one costs 0, then 15 for half, 30 for the whole and 150
        // for the ten at half price.
        Assert.Equal("0 15 45 195", string.Join(' ', new[] { "Single", "Single", "Single", "Multi" }.Select(button =>
        {
            Shake(button);
            return Gems - DataStore.User.GetTotalGem();
        })));
        Assert.Equal(13, WeaponBehaviourManager.I.GetWeaponStockCount());
        // A Legendary begins it anew.
        Assert.True(DataStore.User.GetGachaCountWeapon() is 0 or >= 10 and <= 13);
    }

    [Fact]
    public void The_free_shake_stays_when_the_answer_gets_lost()
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        Enter();
        // The request gets through, but its answer doesn't come back.
        server.LostAnswers.Add("freegacha");
        Shake("Single");
        server.LostAnswers.Clear();
        NewestDialog.Press();
        // Nothing may be given on this side while the answer is missing; the repeated shake then
        // gives one weapon and is still free.
        Assert.Equal(0, WeaponBehaviourManager.I.GetWeaponStockCount());
        Return();
        Shake("Single");
        Assert.Equal((Gems, 1), (DataStore.User.GetTotalGem(), WeaponBehaviourManager.I.GetWeaponStockCount()));
        Return();
        // After another loading the free shake has to be known as used.
        Assert.False(Shakes.GetFreeGachaFlag());
    }

    /// <summary>Somebody shakes in the last second of a day. The server hears of it after midnight, or its answer gets lost, and he shakes once more then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_free_shake_around_midnight_leaves_that_of_the_new_day(bool isLost)
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        Enter();
        // The scene is loaded again a minute before midnight, so that it shows the free shake of
        // the old day.
        WaitUntil(new(23, 59, 0));
        Return();
        if (isLost)
            server.LostAnswers.Add("freegacha");
        else
            server.Spoil("freegacha", _ =>
            {
                // The clock passes midnight while the request is under way; null then lets it go
                // on to the server.
                WaitUntil(TimeSpan.FromDays(1));
                return Task.FromResult<HttpResponseMessage?>(null);
            }, isOnce: true);
        // The yes comes half a second before midnight, after the question was already open.
        Shake("Single", () => WaitUntil(new(0, 23, 59, 59, 500)));
        // True only where the answer was lost. The message is closed, and the new day begins
        // before the next try.
        if (server.LostAnswers.Remove("freegacha"))
        {
            NewestDialog.Press();
            WaitUntil(TimeSpan.FromDays(1));
        }
        // Shakes on for as long as it is free, with five weapons as a stop. Two are right: one for
        // the old day and one for the new.
        for (Return(); Shakes.GetFreeGachaFlag() && WeaponBehaviourManager.I.GetWeaponStockCount() < 5; Return())
            Shake("Single");
        Assert.Equal((Gems, 2), (DataStore.User.GetTotalGem(), WeaponBehaviourManager.I.GetWeaponStockCount()));

        // Shifts the calendar by the difference to the time of day; a whole day means the coming
        // midnight, so at 23:59:59.5 it adds half a second.
        static void WaitUntil(TimeSpan time) => GameLoop.Host.CalendarShift += time - GameLoop.Host.Now.TimeOfDay;
    }

    [Fact]
    public void Whoever_stays_until_midnight_shakes_for_free_again()
    {
        Enter();
        // The status display is started as well and given time to finish before the shake.
        var status = Director.I.UserCommon;
        status.Init();
        status.InitStamina(null);
        game.RunUntil(() => status.IsStaminaInit);
        Return();
        Shake("Single");
        game.Run(60);
        Assert.False(Shakes.GetFreeGachaFlag());
        // Here time itself passes, and the scene isn't loaded again: the flag has to return by
        // itself within 60 frames.
        Time.Sleep(TimeSpan.FromDays(1) - GameLoop.Host.Now.TimeOfDay);
        game.RunUntil(Shakes.GetFreeGachaFlag, 60);
        Shake("Single");
        Assert.Equal((Gems, 2), (DataStore.User.GetTotalGem(), WeaponBehaviourManager.I.GetWeaponStockCount()));
    }

    /// <summary>The version that the player knows, whether a half was left, the server's version, and whether one is left now.</summary>
    [Theory]
    [InlineData(3, false, 3, false)]
    [InlineData(3, true, 3, true)]
    [InlineData(3, false, 4, true)]
    [InlineData(3, true, 2, false)]
    public void A_newer_offer_gives_the_halves_back(int known, bool isLeft, int offered, bool isLeftNow)
    {
        // The server names only the bough of weapons. With three dollar signs, three braces
        // enclose a value and fewer are plain JSON.
        new TestServer(new InsideServers(game.Files.Path)).Answer("isheld", $$$"""{"data":{"freeGacha":false,"halfPriceGacha":[{"gid":"{{{Weapons}}}","ver":{{{offered}}}}],"time":0}}""");
        DataStore.HalfPriceGacha.SaveHalfPriceGachaDataList([new() { GachaId = Weapons, IsSingle = isLeft, IsMultiple = isLeft, Version = known }, new() { GachaId = Heroes }]);
        Enter();
        // A higher version gives both halves back, the same one keeps what was left, and a lower
        // one gives none.
        Assert.Equal((isLeftNow, isLeftNow), (Shakes.CheckIsHalf(Weapons, GachaMode.Single), Shakes.CheckIsHalf(Weapons, GachaMode.Multi)));
        // The heroes' entry isn't in the answer and must be gone.
        Assert.Single(DataStore.HalfPriceGacha.GetUserHalfPriceGachaList());
    }

    /// <summary>The file with the missions can't be written, and it comes last.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_cannot_be_saved_or_noted_costs_nothing(bool isRefused)
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        Enter();
        // A number other than 0 shows whether a failed shake has counted or reset it.
        DataStore.User.SetGachaCountWeapon(7);
        int asked = 0;
        // The first request goes through and later ones are refused; in the other case the mission
        // file is damaged, so saving fails on this side.
        if (isRefused)
            server.Spoil("gacha", _ => Task.FromResult(asked++ == 0 ? null : new HttpResponseMessage(HttpStatusCode.BadRequest) { Content = new StringContent("""{"errCode":50000}""") }));
        else
            game.Files.Damage(Define.SaveFileName.MissionFile);
        Shake("Multi");
        // Makes sure that the shake reached the server, since a tap without effect would leave the
        // same numbers.
        Assert.Contains(server.Calls, call => call.StartsWith("gacha {", StringComparison.Ordinal));
        Assert.Equal((Gems, 0, 7, true), (DataStore.User.GetTotalGem(), WeaponBehaviourManager.I.GetWeaponStockCount(), DataStore.User.GetGachaCountWeapon(),
            DataStore.HalfPriceGacha.GetHalfPriceGachaData(Weapons)!.IsMultiple));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void On_a_full_disk_the_finds_are_paid_for_and_there_or_neither(bool isLeaving)
    {
        Enter();
        game.RunUntil(() => ScriptTarget.Find("Multi") != null);
        game.Run(30);
        using var disk = new FullDisk(game);
        game.RunUntil(() => game.Tap("Multi"));
        game.RunUntil(() => NewestDialog.Find() != null);
        NewestDialog.Press(1);
        disk.End(isLeaving, () => game.Tap("Skip"));
        // Whoever leaves has all his gems and no weapon; whoever stays has paid and has ten.
        // Payment without finds, or the reverse, fails in both cases.
        Assert.Equal((!isLeaving, isLeaving ? 0 : 10), (DataStore.User.GetTotalGem() < Gems, DataStore.Weapon.GetAllList().Count(weapon => !weapon.IsDummy)));
    }

    /// <summary>Nothing comes twice in a row, so the first nine of ten differ from single shakes.</summary>
    [Fact]
    public async Task The_page_of_a_bough_tells_how_tens_are_drawn()
    {
        using var servers = new HttpClient(new InsideServers(game.Files.Path));
        string page = await servers.GetStringAsync($"{ServerConfig.CloudFrontUrl}/prod/html/en/gacha/{Heroes}.html");
        Enter();
        var banner = new GachaShopData { GachaId = Heroes, GachaType = GachaType.Character, MultiCount = 10 };
        var data = Ask<GachaData>((done, fail) => AppRestClient.GetGachaData(Heroes, done, fail));
        List<string> drawn = [];
        DataStore.Commit(() =>
        {
            // Takes 27,000 heroes from 3000 tens. The tenth is dropped because it has odds of its
            // own.
            for (int ten = 0; ten < 3000; ten++)
                drawn.AddRange(Shakes.Draw(banner, GachaMode.Multi, data).SkipLast(1));
        });
        float rare = drawn.Count(data.IdList!.StarTwoList.Contains) * 100f / drawn.Count;
        Assert.Contains("<li>Rare: 70%</li>", page);
        // Reads the second number given for Rare, the one for tens, and allows a point of
        // difference from what was drawn.
        Assert.InRange(float.Parse(page.Split("<li>Rare: ")[2].Split('%')[0]) - rare, -1, 1);
        Assert.DoesNotContain("Normal", page);
    }

    /// <summary>
    /// The pattern always matches and serves only to name the array, so null is never returned.
    /// Five numbers are needed; with fewer the indexing throws.
    /// </summary>
    static GachaData Bough(string weights) => weights.Split(' ').Select(int.Parse).ToArray() is var shares ? new()
    {
        IdList = new() { StarOneList = ["1"], StarTwoList = ["2"], StarThreeList = ["3"], StarFourList = ["4"], StarFiveList = ["5"] },
        Probability = new() { StarOneProbability = shares[0], StarTwoProbability = shares[1], StarThreeProbability = shares[2], StarFourProbability = shares[3], StarFiveProbability = shares[4] },
    } : null!;

    /// <summary>As a player with gems and without weapons.</summary>
    void Enter(ItemKind ticket = 0)
    {
        var store = Template.Find("weapons/Store").Create(game.Canvas.Root);
        new ServerPlayer(game).Register("Russet");
        store.Destroy();
        // Empties the stock, so that the counts in the tests are those of the finds alone.
        DataStore.Weapon.SaveAllWeaponList([]);
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        // Must be in TempData before Return loads the scene, which reads it on the way in.
        if (ticket != 0)
            Director.I.TempData.Add(TempKey.ToGacha, (GachaType.Weapon, (int)ticket, SceneName.Gacha, MainMenu.MainMenuManager.PageIndex.Shop));
        Return();
    }

    void Return()
    {
        _ = Scene.Load(nameof(SceneName.Gacha));
        // At first the button of the old scene may still be found, so some frames pass before the
        // wait for the new one.
        game.Run(30);
        game.RunUntil(() => ScriptTarget.Find("Multi") != null);
    }

    /// <param name="hesitate">Between the question and the yes.</param>
    void Shake(string button, Action? hesitate = null)
    {
        game.WaitAndTap(button);
        game.RunUntil(() => NewestDialog.Find() != null);
        hesitate?.Invoke();
        // Answer 1 is the yes; the clock may have been moved just before it.
        NewestDialog.Press(1);
        game.Run(30);
        string[] hurry = ["Skip", "Screen", "Collect"];
        // Taps whatever shortens the show, one button a frame, until none is left and the pressed
        // button is back. A dialog ends the wait at once, as that is how a failure shows itself.
        game.RunUntil(() => !Director.I.Dialog.IsLoadingManual && !Array.Exists(hurry, game.Tap) && ScriptTarget.Find(button) != null || NewestDialog.Find() != null, 3000);
    }

    /// <summary>
    /// Runs frames until one of the two callbacks has come, and gives back the result as a plain
    /// value.
    /// </summary>
    T Ask<T>(Action<Action<T>, Action<int>> call) => new ServerPlayer(game).Ask(call);
}
