/*
 * Describes somebody by id, whether a neighbour from the village or a player from the database.
 * Find gives the profile and FindBasket the equipment; both ask the village first and read the
 * tables only if it has nobody with that id. Stored characters, levels, decks and potentials pass
 * through the cleaner as they are read, while a neighbour's are taken as they stand.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Players and neighbours as others see them.</summary>
sealed class People(ServerFile file, Friendships friendships, NeighbourVillage village, BasketCleaner cleaner, TimeProvider clock)
{
    const int HalfDay = 12 * 60 * 60;

    /// <summary>Null for nobody. Whoever never packed a basket hasn't really begun and counts as nobody.</summary>
    /// <param name="asker">Who looks.</param>
    public UserData? Find(string id, string asker)
    {
        var found = village.Find(id) is { } neighbour ? Describe(neighbour) : FindPlayer(id);
        if (found != null)
            found.IsFriend = friendships.AreFriends(asker, id);
        return found;
    }

    /// <summary>What somebody climbs with; null for nobody.</summary>
    public JsonMap? FindBasket(string id) => village.Find(id) is { } neighbour
        ? DescribeBasket(new() { DeckList = neighbour.Weapons }, neighbour.Profile.CharacterId, neighbour.Profile.CharacterLevel, new() { PotentialBoostList = neighbour.Potentials })
        : file.List(
            $"SELECT deck, character, characterLevel, potentials FROM decks WHERE player = {id}",
            row => DescribeBasket(
                cleaner.Clean(JsonRecord.Read<DeckSerialization>(row.GetString(0))),
                cleaner.CleanHero(row.GetInt32(1)),
                cleaner.CleanHeroLevel(row.GetInt32(2)),
                cleaner.Clean(JsonRecord.Read<PotentialBoostSerialization>(row.GetString(3))))).FirstOrDefault();

    /// <summary>
    /// The keys are those that DeckCalls.Keep reads from a player's update.
    /// </summary>
    static JsonMap DescribeBasket(DeckSerialization deck, int hero, int level, PotentialBoostSerialization potentials) =>
        new() { ["deck"] = JsonRecord.Write(deck), ["cid"] = hero, ["clv"] = level, ["potent"] = JsonRecord.Write(potentials) };

    /// <summary>
    /// The join leaves out players without a row in decks. The standing in the highest league gives
    /// the class; without any it is Beginner. The time since the login never falls below 0: a login
    /// at 1700 seen at 1600 gives 0. Columns are read by place, so the SELECT and the indexes must
    /// change together.
    /// </summary>
    UserData? FindPlayer(string id) => file.List(
        $"""
        SELECT name, rank, lastLogin, character, power, comment, language,
        (SELECT class FROM standings WHERE player = id ORDER BY league DESC LIMIT 1)
        FROM players JOIN decks ON player = id WHERE id = {id}
        """,
        row => new UserData
        {
            UserId = id,
            UserName = row.GetString(0),
            Rank = row.GetInt32(1),
            DifferenceLast = (int)Math.Clamp(clock.Now() - row.GetInt64(2), 0, int.MaxValue),
            CharacterId = cleaner.CleanHero(row.GetInt32(3)),
            CombatPoint = row.GetInt32(4),
            Comment = row.GetString(5),
            LocalizeType = (LocalizeType)row.GetInt32(6),
            ClassName = (row.IsDBNull(7) ? PvpClass.Beginner : (PvpClass)row.GetInt32(7)).ToString(),
        }).FirstOrDefault();

    /// <summary>
    /// DifferenceLast is made up from the clock: it grows with each second, starts again from 0 at
    /// 43200, and 997 sets neighbours apart. At 100000, Id 1 gives 100997 % 43200 = 14597 and Id 2
    /// gives 15594.
    /// </summary>
    UserData Describe(Neighbour neighbour) => new()
    {
        UserId = neighbour.Id,
        UserName = neighbour.Name,
        Rank = neighbour.Profile.Rank,
        DifferenceLast = (int)((clock.Now() + neighbour.Profile.Id * 997) % HalfDay),
        CharacterId = neighbour.Profile.CharacterId,
        CombatPoint = neighbour.Profile.CombatPoint,
        Comment = neighbour.Comment,
        LocalizeType = neighbour.Language,
        ClassName = neighbour.Profile.PvpClass.ToString(),
    };
}
