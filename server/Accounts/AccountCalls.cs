/*
 * Registers the calls with which players get an account, log in and change what their row says
 * about them. Create and LogIn are open, since their callers have no token yet; the other calls go
 * through Change, with the player already found from the token. Both ways into the players table
 * end in Add, which writes the row and then the password that LogIn checks. JsonServer runs each
 * call as one transaction, so a thrown Refusal also takes back a player added just before.
 */
namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Players come, log in and tell about themselves.</summary>
/// <param name="draw">Gives a number from the first up to, but without, the second, for the ids of new players.</param>
sealed class AccountCalls(ServerFile file, Logins logins, TimeProvider clock, Func<int, int, int> draw)
{
    /// <summary>Of passwords from elsewhere.</summary>
    const int ShortestPassword = 32;

    public void AddTo(CallTable calls)
    {
        calls.Open("POST /users/create", Create);
        calls.Open("POST /login", LogIn);
        // Unescaped first, so that the length limit counts the signs themselves: a\"b takes three
        // places, not four.
        calls.ForPlayers("POST /users/update/name", call => Change($"UPDATE players SET name = {PlayerText.Name(PlayerText.Unescape(call.Text("value")))} WHERE id = {call.Player}"));
        calls.ForPlayers("POST /users/update/comment", call => Change($"UPDATE players SET comment = {PlayerText.Comment(PlayerText.Unescape(call.Text("value")))} WHERE id = {call.Player}"));
        calls.ForPlayers("POST /users/update/rank", call => Change($"UPDATE players SET rank = {call.Number("value")} WHERE id = {call.Player}"));
        calls.ForPlayers("POST /users/update/cp", call => Change($"UPDATE players SET power = {call.Number("value")} WHERE id = {call.Player}"));
        calls.ForPlayers("POST /users/country", call => Change($"UPDATE players SET language = {call.Member<LocalizeType>("value")} WHERE id = {call.Player}"));
    }

    /// <summary>
    /// A FormattableString keeps the values apart from the SQL text until file.Run gets them; a
    /// string parameter would merge the two.
    /// </summary>
    JsonMap Change(FormattableString sql)
    {
        file.Run(sql);
        return [];
    }

    JsonMap Create(ServerCall call)
    {
        string id = FindFreeId(), password = Secrets.NewPassword();
        Add(id, password, PlayerText.Unescape(call.Text("name")), PlayerText.Unescape(call.Text("comment")));
        // The only time the password can be told: the file keeps just its digest.
        return new() { ["id"] = id, ["passwd"] = password };
    }

    /// <summary>Nine digits, the first of them not 0.</summary>
    string FindFreeId()
    {
        string id;
        // Nothing reserves the id until Add inserts it, so both belong in the same call.
        do
            id = draw(100_000_000, 1_000_000_000).ToString(CultureInfo.InvariantCulture);
        while (!IsFree(id));
        return id;
    }

    /// <summary>Ids of deleted players are never given again.</summary>
    bool IsFree(string id) => !NeighbourVillage.IsNeighbour(id) &&
        !file.Exists($"SELECT 1 FROM players WHERE id = {id} UNION SELECT 1 FROM deleted WHERE player = {id}");

    void Add(string id, string password, string name, string comment)
    {
        file.Run($"INSERT INTO players (id, name, comment, created) VALUES ({id}, {PlayerText.Name(name)}, {PlayerText.Comment(comment)}, {clock.Now()})");
        logins.AddPassword(id, password);
    }

    object LogIn(ServerCall call)
    {
        string id = call.Text("id"), password = call.Text("passwd");
        int rank = call.Number("rank"), power = call.Number("cp");
        // The climb on the device is worth more than the servers' file, which may be gone or another one.
        if (IsFree(id) && IsPlayerId(id) && password.Length >= ShortestPassword)
        {
            Add(id, password, "", "");
            file.Run($"UPDATE players SET friendLimit = {Friendships.FirstLimit} WHERE id = {id}");
        }
        // A player added above passes this too, as the password just stored is the one compared.
        if (!logins.IsPassword(id, password))
            throw Refusal.WrongLogin;
        // Counted from the old row, before the update below overwrites it: 4 logins, the last on
        // day 20001, become 5 on day 20006, and the week goes from 2857 to 2858.
        var days = file.List(
            $"SELECT loginCount, loginDay, isNewWeek FROM players WHERE id = {id}",
            row => new LoginDays(row.GetInt32(0), row.GetInt32(1), row.GetBoolean(2)))[0].LogIn(clock.Today());
        file.Run($"""
            UPDATE players SET rank = {rank}, power = {power}, lastLogin = {clock.Now()}, created = min(created, {clock.Now()}),
            loginCount = {days.Count}, loginDay = {days.LastDay}, isNewWeek = {days.IsNewWeek} WHERE id = {id}
            """);
        // The row keeps isNewWeek until this token is used where Logins.HearPlayer looks it up, so
        // after a lost reply the next login tells of the week again.
        return new JsonMap { ["token"] = logins.AddToken(id, password, days.IsNewWeek), ["lcnt"] = days.Count, ["rw"] = days.IsNewWeek };
    }

    /// <summary>
    /// The length comes first, so that an empty id never reaches id[0].
    /// </summary>
    static bool IsPlayerId(string id) => id.Length == 9 && id[0] != '0' && id.All(char.IsAsciiDigit);
}
