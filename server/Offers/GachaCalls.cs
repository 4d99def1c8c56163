namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>What gachas hold and when they are cheap. The game draws; this notes what it has drawn.</summary>
sealed class GachaCalls(ServerFile file, ServerTables tables, TimeProvider clock)
{
    const long SecondsInDay = 24 * 60 * 60;

    readonly GachaPots pots = new(tables);

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("GET /gacha", call => JsonServer.Pack(new JsonMap { ["list"] = pots.Find(call.Text("gacha_id")) }));
        calls.ForPlayers("POST /gacha", NoteDraw);
        calls.ForPlayers("GET /gacha/event/isheld", _ => ListEvents());
        calls.ForPlayers("GET /users/freegacha", call => new JsonMap { ["rt"] = Math.Max(0, NextFreeDraw(call.Player) - clock.Now()) });
        calls.ForPlayers("POST /users/freegacha", TakeFreeDraw);
    }

    JsonMap NoteDraw(ServerCall call)
    {
        file.Run($"INSERT INTO draws (player, time, gacha, drawn) VALUES ({call.Player}, {clock.Now()}, {call.Text("gid")}, {string.Join(' ', call.Texts("data"))})");
        return [];
    }

    GachaEventHeldData ListEvents() => new()
    {
        IsFreeGacha = true,
        HalfPriceGachaDatas = [.. tables.Rows<HalfPriceOffer>().Where(half => half.Schedule.IsOpen(clock)).Select(half => new HalfPriceGachaData
        {
            GachaId = half.GachaId,
            Version = half.Schedule.Period(clock.Today(), never: 1),
            EndTime = half.Schedule.Remaining(clock) is { } remaining ? clock.Now() + remaining : 0,
        })],
        ServerTime = clock.Now(),
    };

    /// <summary>
    /// In Unix seconds. A clock that was wrong by less than a day gives no draw away when it is set right; nobody waits longer than two days.
    /// </summary>
    long NextFreeDraw(string player) => (long)file.Find($"SELECT iif(nextFreeDraw > {clock.Now() + 2 * SecondsInDay}, 0, nextFreeDraw) FROM players WHERE id = {player}")!;

    /// <summary>
    /// The next one comes with the next day, at whatever hour somebody plays. Heard twice, it counts once; heard after midnight, it
    /// counts for the day in which it was drawn.
    /// </summary>
    JsonMap TakeFreeDraw(ServerCall call)
    {
        long now = clock.Now(), time = call.Has("time") ? Math.Min(call.Long("time"), now) : now;
        if (NextFreeDraw(call.Player) <= time)
            file.Run($"UPDATE players SET nextFreeDraw = {clock.StartOf(clock.DayOf(time) + 1)} WHERE id = {call.Player}");
        return [];
    }
}
