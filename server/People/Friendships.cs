/*
 * Keeps friendships, requests and limits in the tables friends, friendRequests and players. A
 * friendship is two rows, one for each direction, while a request is one row from sender to
 * receiver. The writing methods check no limits: callers ask AreFriends, HasAsked and HasPlace
 * first. Several statements, as in Join, succeed or fail together only within ServerFile.Change.
 */
namespace Tessaron.Server;

/// <summary>Who is whose friend, and who would like to be.</summary>
sealed class Friendships(ServerFile file, TimeProvider clock)
{
    public const int FirstLimit = 30;

    /// <summary>
    /// One direction is enough, as Join writes both rows and Part deletes both.
    /// </summary>
    public bool AreFriends(string player, string other) => file.Exists($"SELECT 1 FROM friends WHERE player = {player} AND friend = {other}");

    public bool HasAsked(string sender, string receiver) => file.Exists($"SELECT 1 FROM friendRequests WHERE sender = {sender} AND receiver = {receiver}");

    /// <summary>The newest first.</summary>
    public List<string> ListFriends(string player) =>
        file.List($"SELECT friend FROM friends WHERE player = {player} ORDER BY since DESC, friend", row => row.GetString(0));

    /// <summary>Those who ask the player, the newest first.</summary>
    public List<string> ListReceived(string player) =>
        file.List($"SELECT sender FROM friendRequests WHERE receiver = {player} ORDER BY time DESC, sender", row => row.GetString(0));

    /// <summary>Those whom the player has asked.</summary>
    public List<(string Player, long Time)> ListSent(string player) =>
        file.List($"SELECT receiver, time FROM friendRequests WHERE sender = {player}", row => (row.GetString(0), row.GetInt64(1)));

    public int CountFriends(string player) => file.Count($"SELECT count(*) FROM friends WHERE player = {player}");

    /// <summary>
    /// An id without a row gives 0, as does a player whose limit hasn't been set yet. HasPlace is
    /// then false even without friends, since 0 &lt; 0 doesn't hold.
    /// </summary>
    public int LimitOf(string player) => file.Count($"SELECT friendLimit FROM players WHERE id = {player}");

    /// <summary>Neighbours always have a place.</summary>
    public bool HasPlace(string player) => NeighbourVillage.IsNeighbour(player) || CountFriends(player) < LimitOf(player);

    /// <summary>Asking twice is asking once.</summary>
    public void Ask(string sender, string receiver) =>
        file.Run($"INSERT OR IGNORE INTO friendRequests (sender, receiver, time) VALUES ({sender}, {receiver}, {clock.Now()})");

    public void Decline(string sender, string receiver) => file.Run($"DELETE FROM friendRequests WHERE sender = {sender} AND receiver = {receiver}");

    public void Join(string player, string other)
    {
        // Requests go in both directions, so that none is left between two who are now friends.
        Decline(player, other);
        Decline(other, player);
        foreach (var (one, friend) in new[] { (player, other), (other, player) })
            file.Run($"INSERT OR IGNORE INTO friends (player, friend, since) VALUES ({one}, {friend}, {clock.Now()})");
    }

    public void Part(string player, string other) =>
        file.Run($"DELETE FROM friends WHERE (player = {player} AND friend = {other}) OR (player = {other} AND friend = {player})");

    /// <summary>
    /// Never lowers: at 45, asking for 40 leaves 45. The upper bound is the caller's to check.
    /// </summary>
    public void RaiseLimit(string player, int limit) =>
        file.Run($"UPDATE players SET friendLimit = max(friendLimit, {limit}) WHERE id = {player}");
}
