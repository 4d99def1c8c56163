/*
 * Computes a player's box anew on each call from the letter table, the day the account was made
 * and the calendar, then hides what openedLetters names. Deliver decides whether a letter is there
 * today and on which day it came: FindDay counts for letters tied to a day of the account,
 * Overlaps checks those of the calendar. Write turns the outcome into the message. Open goes
 * through List too, so it records only what the player could see.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;

/// <summary>Works out which letters wait for a player. Only those that were opened are remembered.</summary>
sealed class LetterBox(ServerFile file, ServerTables tables, TimeProvider clock)
{
    /// <summary>The game shows no time for it.</summary>
    const int Endless = -1;

    public List<MessageData> List(string player)
    {
        var opened = file.List($"SELECT letter FROM openedLetters WHERE player = {player}", row => row.GetString(0)).ToHashSet();
        // The cast takes for granted that the player has a row, since null can't be unboxed.
        long created = (long)file.Find($"SELECT created FROM players WHERE id = {player}")!;
        int firstDay = clock.DayOf(created);
        return [.. tables.Rows<Letter>().Select(letter => Deliver(letter, firstDay, created)).OfType<MessageData>().Where(letter => !opened.Contains(letter.Id))];
    }

    /// <summary>Opening one twice is opening it once.</summary>
    public void Open(string player, IEnumerable<string> ids)
    {
        // Intersect drops ids that aren't waiting, and repeats within the request, so no letter is
        // inserted twice.
        foreach (string id in ids.Intersect(List(player).Select(letter => letter.Id)))
            file.Run($"INSERT INTO openedLetters (player, letter) VALUES ({player}, {id})");
    }

    /// <summary>Null before the letter comes and after it has gone.</summary>
    MessageData? Deliver(Letter letter, int firstDay, long created)
    {
        int today = clock.Today();
        // Due on day 100 with 3 waiting days, a letter is there on 100, 101 and 102.
        if (letter.Day > 0)
            return FindDay(letter, firstDay, today) is { } due && (letter.WaitingDays == 0 || today < due + letter.WaitingDays)
                ? Write(letter, letter.Id, due, due == firstDay ? created : null)
                : null;
        // Goes back from today, so the latest coming wins: 3 waiting days on day 100 try 100, 99
        // and 98, while 0 still tries today. A renewed letter has its period in the id, or opening
        // it once would hide all later ones.
        for (int day = today; day > today - Math.Max(1, letter.WaitingDays) && day >= firstDay; day--)
            if (letter.Schedule.IsOpenOn(day) && Overlaps(letter.Schedule, day))
                return Write(letter, letter.Schedule.Renewed == Renewal.Never ? letter.Id : $"{letter.Id}.{letter.Schedule.Period(day, 0)}", day, null);
        return null;
    }

    /// <summary>Null before it comes.</summary>
    static int? FindDay(Letter letter, int firstDay, int today)
    {
        int left = letter.Day;
        // With Day 2, the first open day leaves 1 and the second is returned; closed days never
        // reach the decrement.
        for (int day = firstDay; day <= today; day++)
            if (letter.Schedule.IsOpenOn(day) && --left == 0)
                return day;
        return null;
    }

    /// <summary>
    /// A day counts if the schedule touches part of it, but today not before From has come. Until
    /// itself lies outside.
    /// </summary>
    bool Overlaps(Schedule schedule, int day) =>
        schedule.From < clock.StartOf(day + 1) && schedule.From <= clock.Now() && (schedule.Until == 0 || clock.StartOf(day) < schedule.Until);

    /// <summary>
    /// The clock gives seconds and ReceiveDate takes milliseconds, while DifferenceExpired stays in
    /// seconds. A letter of the account's first day bears the time of creation, not the midnight
    /// before it.
    /// </summary>
    MessageData Write(Letter letter, string id, int day, long? time) => new()
    {
        Id = id,
        ReceiveDate = (time ?? clock.StartOf(day)) * 1000,
        DifferenceExpired = letter.WaitingDays > 0 ? clock.StartOf(day + letter.WaitingDays) - clock.Now() : Endless,
        Items = letter.Items,
        IsCollectivelyRecieve = !letter.IsSpecial,
        IsPresent = letter.IsPresent,
        Languages = new()
        {
            Japanese = new() { Title = letter.Title.Japanese, Body = letter.Body.Japanese },
            Korean = new() { Title = letter.Title.Korean, Body = letter.Body.Korean },
            English = new() { Title = letter.Title.English, Body = letter.Body.English },
            TraditionalChinese = new() { Title = letter.Title.TraditionalChinese, Body = letter.Body.TraditionalChinese },
            SimplifiedChinese = new() { Title = letter.Title.SimplifiedChinese, Body = letter.Body.SimplifiedChinese },
        },
    };
}
