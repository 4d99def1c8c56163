/*
 * Gathers what the tables say of a quest into named holes, which PageWords.Fill writes into
 * quest.html. Most holes are set only if their fact applies, and Fill drops a line with a missing
 * or empty hole, so leaving one out here takes its sentence off the page. What holds for the whole
 * quest comes from the row of the lowest difficulty, names and chests of the levels from each row.
 */
namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>Writes what there is to know about a quest: when it is there, its rule, and what its chests hold.</summary>
sealed class QuestPage(ServerTables tables)
{
    readonly ThingNames names = new(tables);

    /// <param name="language">Its folder.</param>
    /// <returns>Null if there is no such quest.</returns>
    public string? Write(int id, string language)
    {
        var rows = tables.Rows<EventStageNameData>().Where(row => row.Id == id).OrderBy(row => row.DifficultyLevel).ToList();
        if (rows.Count == 0)
            return null;
        var row = rows[0];
        var holes = new Dictionary<string, string> { ["name"] = PageWords.In(row.StageName, language), ["words"] = PageWords.In(row.BannerTextBottom, language) };
        // The else below belongs to the inner condition: an offer without a limit of tries tells
        // the rank, while a quest without an offer tells neither.
        if (tables.Rows<QuestOffer>().FirstOrDefault(offer => offer.Quest.QuestId == id) is { } offer)
            if (offer.Quest.TryLimitCount > 0)
            {
                holes["tries"] = Number(offer.Quest.TryLimitCount);
                // Exactly one weekday gets its own sentence, as day6 for Saturday; none or several
                // count as the weekend.
                holes[offer.Schedule.Weekdays is [var day] ? $"day{(int)day}" : "weekend"] = PageWords.Yes;
            }
            else
                holes["rank"] = Number(row.RankLimit);
        if (row.OpenType == ItemUseType.Time)
            holes["minutes"] = Number(row.OpenValue);
        if (row.OpenType == ItemUseType.Count)
            holes["openings"] = Number(row.OpenValue);
        if (row.OpenQuestGemCount > 0)
            holes["gems"] = Number(row.OpenQuestGemCount);
        if (row.IsImpossibleContinue)
            holes["fall"] = PageWords.Yes;
        if (row.IsAddTimeByDamage)
            holes["time"] = PageWords.Yes;
        if (row.IsChangeNpcRecoveryToSkill)
            holes["boons"] = PageWords.Yes;
        foreach (var difficulty in rows)
        {
            holes[$"level{difficulty.DifficultyLevel}"] = PageWords.In(difficulty.Difficulty, language);
            // Without chests the text is empty and its line goes. Holes end in one digit at most,
            // so only levels 0 to 9 can have a place on the page.
            holes[$"chests{difficulty.DifficultyLevel}"] = string.Concat(ListChests(id, difficulty.DifficultyLevel).Select(thing => $"<li>{names.Tell(thing, language)}</li>"));
        }
        return PageWords.Fill($"{language}/quest/quest.html", holes);
    }

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    static IEnumerable<ItemPatternData> ListChests(int id, int difficulty)
    {
        string table = string.Create(CultureInfo.InvariantCulture, $"StageEvent{id:0000}");
        // Chests don't name a difficulty themselves here: the floors of that difficulty give the
        // patterns, and the patterns give the chests.
        var patterns = ContentTables.Read<StageData>($"{table}.json").Where(floor => floor.DifficultyLevel == difficulty).Select(floor => floor.PatternID).ToHashSet();
        // The same thing in the same quantity is told once, but ×1 and ×2 of it make two entries.
        return ContentTables.Read<StageSettingsData>($"{table}Set.json").Where(chest => patterns.Contains(chest.PatternID)).SelectMany(chest => chest.ItemList)
            .DistinctBy(thing => (thing.Type, thing.Id, thing.Quantity));
    }
}
