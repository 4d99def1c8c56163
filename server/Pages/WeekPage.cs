/*
 * Fills week.html from the offers of quests, gachas and items. Quests with a single weekday are
 * the chores; among the rest, Turns above 1 marks what changes from week to week. A hole that no
 * offer fills stays unset, and PageWords.Fill then leaves out its line.
 */
namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>Writes what this week brings: the chores, the weekend's quest, and whom and what the shop shows.</summary>
sealed class WeekPage(ServerTables tables, TimeProvider clock)
{
    public const string Name = "week.html";

    const int DaysInWeek = 7;

    readonly GachaPots pots = new(tables);
    readonly ThingNames names = new(tables);

    /// <param name="language">Its folder.</param>
    public string? Write(string language)
    {
        // Day 0 of DateOnly was a Monday, so the remainder counts the days since Monday: Wednesday
        // 738,005 leaves 2 and gives 738,003.
        int today = clock.Today(), monday = today - today % DaysInWeek;
        var holes = new Dictionary<string, string>();
        foreach (var offer in tables.Rows<QuestOffer>())
            if (tables.Rows<EventStageNameData>().FirstOrDefault(row => row.Id == offer.Quest.QuestId) is { } quest)
            {
                string name = PageWords.In(quest.StageName, language);
                // Asked before the turns, so a quest with one weekday is a chore even if it also
                // takes turns.
                if (offer.Schedule.Weekdays is [var day])
                {
                    Add($"chore{(int)day}", name);
                    Add($"gain{(int)day}", PageWords.In(quest.BannerTextLeft, language));
                }
                else if (offer.Schedule.Turns > 1 && Enumerable.Range(monday, DaysInWeek).Any(offer.Schedule.IsOpenOn))
                    holes["quest"] = name;
            }
        // Only today counts here, while the quest above may be open on any day from Monday to
        // Sunday, so that a weekend's quest is told before it opens.
        foreach (var offers in tables.Rows<GachaOffer>().Where(offer => offer.Schedule.Turns > 1 && offer.Schedule.IsOpenOn(today)).GroupBy(offer => offer.Banner.GachaType))
            holes[offers.Key == GachaType.Character ? "heroes" : "weapon"] = PageWords.List(offers.Select(offer => PageWords.In(pots.TitleOf(offer.Banner), language)), language);
        if (tables.Rows<ItemOffer>().FirstOrDefault(offer => offer.Schedule.Turns > 1 && offer.Schedule.IsOpenOn(today)) is { Offer: var sale })
        {
            // This thing is made up just to ask for its name: Find has no case for Buff and looks
            // the id up among the items. The quantity isn't shown.
            holes["jam"] = PageWords.In(names.Find(new(ItemType.Buff, sale.ItemId, 1)), language);
            (holes["before"], holes["now"]) = (sale.Price.ToString(CultureInfo.InvariantCulture), sale.SalePrice.ToString(CultureInfo.InvariantCulture));
        }
        return PageWords.Fill($"{language}/info/{Name}", holes);

        // Several chores may share a day.
        void Add(string hole, string words) => holes[hole] = holes.TryGetValue(hole, out string? before) ? PageWords.List([before, words], language) : words;
    }
}
