namespace Tessaron.Server;

using Microsoft.Data.Sqlite;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Players and neighbours as opponents.</summary>
sealed class Duelists(ServerFile file, Standings standings, Friendships friendships, NeighbourVillage village, BasketCleaner cleaner, ServerTables tables)
{
    readonly PowerCount powers = new(tables);

    /// <summary>As the player's own game has sent it.</summary>
    public PvpDeckData FindOwnDeck(string player) => FindDeck(player) ?? new();

    public void SaveDeck(string player, PvpDeckData deck) => file.Run($"""
        INSERT INTO duelists (player, deck, character, characterLevel, potentials)
        VALUES ({player}, {deck.Deck}, {deck.CharacterId}, {deck.CharacterLevel}, {deck.PotentialBoost})
        ON CONFLICT DO UPDATE SET deck = excluded.deck, character = excluded.character, characterLevel = excluded.characterLevel, potentials = excluded.potentials
        """);

    /// <summary>Nobody can fight an empty basket.</summary>
    public bool HasDeck(string id) => NeighbourVillage.IsNeighbour(id) || FindDeck(id) != null;

    /// <summary>Whether a neighbour is called like the player: the same name would stand on both sides of a duel.</summary>
    public bool IsNamesake(string id, string player) => village.Find(id) is { } neighbour && file.Find($"SELECT name FROM players WHERE id = {player}") as string == neighbour.Name;

    /// <summary>Where the player's basket finds its equals.</summary>
    public PvpClass FindEquals(string player) => village.ClassOf(PowerOf(player));

    /// <summary>Of the basket, counted alike for everybody: the power that players show is that of all they own.</summary>
    public int PowerOf(string id) => village.Find(id)?.BasketPower ?? powers.Of(cleaner.Clean(FindOwnDeck(id)));

    /// <param name="asker">Who looks.</param>
    /// <param name="rank">In the ranking that is looked at; by default that of the present league.</param>
    public PvpOtherUserData? Find(string id, string asker, Standings.Rank? rank = null) => Fill(new PvpOtherUserData(), id, asker, rank);

    /// <summary>Null for nobody. Whoever has never packed a basket for duels has an empty one.</summary>
    public T? Fill<T>(T person, string id, string asker, Standings.Rank? rank = null) where T : PvpOtherUserData
    {
        if (village.Find(id) is { } neighbour)
            Describe(person, neighbour);
        else if (!DescribePlayer(person, id))
            return null;
        person.UserId = id;
        person.IsFriend = friendships.AreFriends(asker, id);
        // Neighbours who rest in this league still have what the last one has brought.
        rank ??= standings.List(NeighbourVillage.IsResting(id, standings.Now) ? standings.Now.Last : standings.Now, person.PvpClassType).Find(one => one.Id == id);
        person.ClassOrder = rank?.Place ?? Standings.NoPlace;
        person.BattlePoint = rank?.Points ?? person.BattlePoint;
        return person;
    }

    void Describe(PvpOtherUserData person, Neighbour neighbour)
    {
        person.UserName = neighbour.Name;
        person.UserRank = neighbour.Profile.Rank;
        person.CombatPoint = neighbour.Profile.CombatPoint;
        person.PvpClassType = neighbour.Profile.PvpClass;
        person.LocalizeType = neighbour.Language;
        person.DeckData = neighbour.Deck;
    }

    bool DescribePlayer(PvpOtherUserData person, string id) => file.List(
        $"""
        SELECT deck, character, characterLevel, potentials, name, rank, power, language, class, points
        FROM players LEFT JOIN duelists ON duelists.player = id
        LEFT JOIN standings ON standings.player = id AND league = (SELECT max(league) FROM standings WHERE player = id)
        WHERE id = {id}
        """,
        row =>
        {
            (person.UserName, person.UserRank, person.CombatPoint, person.LocalizeType) = (row.GetString(4), row.GetInt32(5), row.GetInt32(6), (LocalizeType)row.GetInt32(7));
            (person.PvpClassType, person.BattlePoint) = row.IsDBNull(8) ? (PvpClass.Beginner, 0) : ((PvpClass)row.GetInt32(8), row.GetInt32(9));
            if (ReadDeck(row) is { } deck)
                person.DeckData = cleaner.Clean(deck);
            return true;
        }).Count > 0;

    PvpDeckData? FindDeck(string player) =>
        file.List($"SELECT deck, character, characterLevel, potentials FROM duelists WHERE player = {player}", ReadDeck).FirstOrDefault();

    /// <summary>Null for whoever has never packed a basket.</summary>
    static PvpDeckData? ReadDeck(SqliteDataReader row) => row.IsDBNull(0) || row.GetString(0) is not { Length: > 0 } deck
        ? null : new() { Deck = deck, CharacterId = row.GetInt32(1), CharacterLevel = row.GetInt32(2), PotentialBoost = row.GetString(3) };
}
