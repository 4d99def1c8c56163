namespace Tessaron.Server;

/// <summary>
/// Whose token it was when somebody last looked. That only tells for whom a call waits: what the player may do is decided in the
/// call's turn.
/// </summary>
sealed class KnownTokens
{
    const int Most = 10_000;

    readonly Lock gate = new();
    readonly Dictionary<string, Player> players = [];

    /// <summary>Of each player, the oldest first.</summary>
    readonly Dictionary<string, Queue<string>> tokensOf = [];

    public Player? Find(string token)
    {
        lock (gate)
            return players.GetValueOrDefault(token);
    }

    public Player Add(string token, Player player)
    {
        lock (gate)
        {
            if (players.Count >= Most)
            {
                players.Clear();
                tokensOf.Clear();
            }
            if (players.TryAdd(token, player))
            {
                var tokens = tokensOf.GetValueOrDefault(player.Id) ?? [];
                tokens.Enqueue(token);
                // Whoever logs in again and again makes nobody else unknown.
                if (tokens.Count > Logins.MostTokens)
                    players.Remove(tokens.Dequeue());
                tokensOf[player.Id] = tokens;
            }
            return player;
        }
    }

    /// <param name="Since">When the player came, as a timestamp.</param>
    public sealed record Player(string Id, long Since);
}
