namespace Tessaron.Server;

/// <summary>Who may speak for which player: with a password, and after a login for some hours with a token.</summary>
sealed class Logins(ServerFile file, TimeProvider clock)
{
    const long TokenLife = 12 * 60 * 60;

    public bool IsPassword(string player, string password) =>
        file.Exists($"SELECT 1 FROM passwords WHERE player = {player} AND digest = {Secrets.DigestOf(password)}");

    /// <param name="transfer">With which the password goes, as long as that isn't completed.</param>
    public void AddPassword(string player, string password, long? transfer = null) =>
        file.Run($"INSERT INTO passwords (player, digest, transfer) VALUES ({player}, {Secrets.DigestOf(password)}, {transfer})");

    /// <param name="password">With which the token goes.</param>
    /// <param name="bringsWeek">The reply with this token tells of a new week.</param>
    public string AddToken(string player, string password, bool bringsWeek)
    {
        string token = Secrets.NewToken();
        file.Run($"DELETE FROM tokens WHERE created <= {clock.Now() - TokenLife}");
        file.Run($"""
            INSERT INTO tokens (digest, player, password, created, bringsWeek)
            VALUES ({Secrets.DigestOf(token)}, {player}, {Secrets.DigestOf(password)}, {clock.Now()}, {bringsWeek})
            """);
        return token;
    }

    /// <summary>Null for a token that has run out or never was one.</summary>
    public string? FindPlayer(string token) => Find(token)?.Player;

    /// <summary>The same, and notes that whoever uses the token has heard of the new week.</summary>
    public string? HearPlayer(string token)
    {
        var login = Find(token);
        if (login is { BringsWeek: true })
            ConfirmWeek(login.Player);
        return login?.Player;
    }

    /// <param name="digest">Of a token: enough to tell whose it is, and nothing that one could log in with.</param>
    public bool IsLogin(string player, string digest) =>
        file.Exists($"SELECT 1 FROM tokens WHERE digest = {digest} AND player = {player} AND created > {clock.Now() - TokenLife}");

    Login? Find(string token) => file.List(
        $"SELECT player, bringsWeek FROM tokens WHERE digest = {Secrets.DigestOf(token)} AND created > {clock.Now() - TokenLife}",
        row => new Login(row.GetString(0), row.GetBoolean(1))).FirstOrDefault();

    void ConfirmWeek(string player)
    {
        file.Run($"UPDATE players SET isNewWeek = 0 WHERE id = {player}");
        file.Run($"UPDATE tokens SET bringsWeek = 0 WHERE player = {player}");
    }

    sealed record Login(string Player, bool BringsWeek);
}
