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

    /// <param name="bringsWeek">The reply with this token tells of a new week.</param>
    public string AddToken(string player, bool bringsWeek)
    {
        string token = Secrets.NewToken();
        file.Run($"DELETE FROM tokens WHERE created <= {clock.Now() - TokenLife}");
        file.Run($"INSERT INTO tokens (digest, player, created, bringsWeek) VALUES ({Secrets.DigestOf(token)}, {player}, {clock.Now()}, {bringsWeek})");
        return token;
    }

    /// <summary>Null for a token that has run out or never was one.</summary>
    public string? FindPlayer(string token)
    {
        string digest = Secrets.DigestOf(token);
        var found = file.List(
            $"SELECT player, bringsWeek FROM tokens WHERE digest = {digest} AND created > {clock.Now() - TokenLife}",
            row => (Player: row.GetString(0), BringsWeek: row.GetBoolean(1)));
        if (found is not [var login])
            return null;
        if (login.BringsWeek)
            ConfirmWeek(login.Player);
        return login.Player;
    }

    /// <summary>Whoever uses the token has heard of the new week.</summary>
    void ConfirmWeek(string player)
    {
        file.Run($"UPDATE players SET isNewWeek = 0 WHERE id = {player}");
        file.Run($"UPDATE tokens SET bringsWeek = 0 WHERE player = {player}");
    }
}
