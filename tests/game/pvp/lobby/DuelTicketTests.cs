/*
 * Checks how tickets for duels grow back and how they are spent. A test writes a stock and the
 * time of the last change into DataStore, and Visit then sets the server's clock and makes a
 * TicketManager. The stock has to be saved first, since Initialize already adds what has grown
 * meanwhile.
 */
namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Times are those of Japan, where tickets come at three, eleven and nineteen o'clock.</summary>
[Collection("game")]
public sealed class DuelTicketTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    static (int Normal, int Add) Tickets => (DataStore.PvpBattle.GetTicketCount(TicketType.Normal), DataStore.PvpBattle.GetTicketCount(TicketType.Add));

    /// <summary>
    /// Five tickets come at each of the three hours, up to 15, and a full stock has no next time,
    /// hence -1. From 16:00 to 12:00 the next day three hours pass, which makes 15. From 03:00 to
    /// 11:00 just one counts, as the first was already credited. A last time in the future adds
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("2027-01-15T09:00:00", "2027-01-15T10:59:59", 8, 8, 1)]
    [InlineData("2027-01-15T09:00:00", "2027-01-15T11:00:00", 13, 15, -1)]
    [InlineData("2027-01-15T03:00:00", "2027-01-15T11:00:00", 4, 9, 8 * 3600)]
    [InlineData("2027-01-14T16:00:00", "2027-01-15T12:00:00", 0, 15, -1)]
    [InlineData("2027-01-14T11:30:00", "2027-01-15T02:00:00", 0, 5, 3600)]
    [InlineData("2027-01-14T19:00:00", "2027-01-15T20:00:00", 2, 15, -1)]
    [InlineData("1970-01-01T00:00:00", "2027-01-15T09:00:00", 0, 15, -1)]
    [InlineData("2027-02-01T09:00:00", "2027-01-15T09:00:00", 3, 3, 2 * 3600)]
    public void Tickets_grow_back_while_nobody_looks(string last, string now, int before, int after, int untilNext)
    {
        DataStore.PvpBattle.SaveTicketCount(TicketType.Normal, before);
        DataStore.PvpBattle.SaveTicketTime(Seconds(last));
        var tickets = Visit(now);
        Assert.Equal((after, 0), Tickets);
        Assert.Equal(untilNext, tickets.GetRecoveryTime());
    }

    /// <summary>
    /// With 2 gifts and 10 grown tickets a bet of 3 takes both gifts and one grown ticket. A bet of
    /// 5 against 1 + 3 fails and takes none. The clock starts anew only if the grown stock was full
    /// and is touched.
    /// </summary>
    [Theory]
    [InlineData(2, 10, 3, true, 0, 9, false)]
    [InlineData(5, 15, 5, true, 0, 15, false)]
    [InlineData(0, 15, 2, true, 0, 13, true)]
    [InlineData(1, 3, 5, false, 1, 3, false)]
    [InlineData(1, 3, 0, true, 1, 3, false)]
    public void Gifts_are_spent_first_and_a_full_stock_starts_the_clock_anew(int gifts, int grown, int bet, bool isPaid, int giftsLeft, int grownLeft, bool isClockNew)
    {
        DataStore.PvpBattle.SaveTicketCount(TicketType.Normal, grown);
        DataStore.PvpBattle.SaveTicketCount(TicketType.Add, gifts);
        long last = Seconds("2027-01-15T12:00:00");
        DataStore.PvpBattle.SaveTicketTime(last);
        Assert.Equal(isPaid, Visit("2027-01-15T13:00:00").UsePvpTicket(bet));
        Assert.Equal((grownLeft, giftsLeft), Tickets);
        Assert.Equal(isClockNew, DataStore.PvpBattle.GetTicketTime() > last);
    }

    [Fact]
    public void Somebody_who_waits_in_the_lobby_sees_them_come()
    {
        int told = 0;
        DataStore.PvpBattle.SaveTicketCount(TicketType.Normal, 15);
        DataStore.PvpBattle.SaveTicketTime(Seconds("2027-01-15T09:59:00"));
        var tickets = Visit("2027-01-15T10:59:00");
        tickets.AddTicketCallback += () => told++;
        tickets.UsePvpTicket(5);
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1;
        // At a second per step this ends shortly before eleven, and the next 30 steps pass it.
        game.Run(50);
        Assert.Equal((0, 10), (told, Tickets.Normal));
        game.Run(30);
        Assert.Equal((1, 15), (told, Tickets.Normal));
    }

    TicketManager Visit(string now)
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        // The server speaks UTC, so eleven o'clock in Japan is sent as two.
        server.Answer("time", $$$"""{"data":{"time":{{{Seconds(now) - UserCommonManager.TimeDifferenceHourUTCAndJapan * UserCommonManager.UnitHour}}}}}""");
        Director.I.UserCommon.Init();
        bool isReady = false;
        Director.I.UserCommon.InitStamina(() => isReady = true);
        // The manager may look at the clock only after the server's time has arrived.
        game.RunUntil(() => isReady);
        var tickets = new TicketManager();
        tickets.Initialize(Director.I);
        return tickets;
    }

    /// <summary>
    /// Reads the digits as if they were UTC, so the zone of the machine doesn't matter.
    /// </summary>
    static long Seconds(string time) =>
        (long)(DateTime.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal) - DateTime.UnixEpoch).TotalSeconds;
}
