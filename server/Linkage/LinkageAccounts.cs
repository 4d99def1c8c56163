namespace Tessaron.Server;

using System.Globalization;
using System.Security.Cryptography;

/// <summary>Players of all linked games, each known by the game and the id there.</summary>
sealed class LinkageAccounts(ServerFile file, TimeProvider clock)
{
    const long TokenLife = 12 * 60 * 60;

    /// <summary>Games draw ten letters at random, which nobody guesses even so.</summary>
    const int Rounds = 1000;

    const int SaltLength = 16, DigestLength = 32;

    public long? Find(int app, string user) => file.Find($"SELECT id FROM linkageAccounts WHERE app = {app} AND user = {user}") as long?;

    public bool IsInUse(int app, string user) => file.Exists($"SELECT 1 FROM linkageAccounts WHERE app = {app} AND user = {user} AND lastLogin > 0");

    public bool IsPassword(int app, string user, string password) => file.List(
        $"SELECT salt, rounds, digest FROM linkageAccounts WHERE app = {app} AND user = {user}",
        row => DigestOf(password, row.GetFieldValue<byte[]>(0), row.GetInt32(1)).SequenceEqual(row.GetFieldValue<byte[]>(2))).FirstOrDefault();

    /// <summary>The game keeps a password only after the answer, and may lose it. So an account can be made again with another one, which ends its logins.</summary>
    public void Create(int app, string user, string name, string password)
    {
        file.Run($"DELETE FROM linkageTokens WHERE account = {Find(app, user)}");
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        file.Run($"""
            INSERT INTO linkageAccounts (app, user, name, salt, rounds, digest) VALUES ({app}, {user}, {name}, {salt}, {Rounds}, {DigestOf(password, salt, Rounds)})
            ON CONFLICT DO UPDATE SET name = excluded.name, salt = excluded.salt, rounds = excluded.rounds, digest = excluded.digest
            """);
    }

    /// <summary>A token, and when the last login was; null with a wrong password.</summary>
    public (string Token, long LastLogin)? LogIn(int app, string user, string password)
    {
        if (!IsPassword(app, user, password))
            return null;
        var (account, lastLogin) = file.List($"SELECT id, lastLogin FROM linkageAccounts WHERE app = {app} AND user = {user}", row => (row.GetInt64(0), row.GetInt64(1)))[0];
        string token = Secrets.NewToken();
        file.Run($"DELETE FROM linkageTokens WHERE created <= {clock.Now() - TokenLife}");
        file.Run($"INSERT INTO linkageTokens (digest, account, created) VALUES ({Secrets.DigestOf(token)}, {account}, {clock.Now()})");
        file.Run($"UPDATE linkageAccounts SET lastLogin = {clock.Now()} WHERE id = {account}");
        return (token, lastLogin);
    }

    /// <summary>Null for a token that has run out or never was one.</summary>
    public string? FindAccount(string token) =>
        (file.Find($"SELECT account FROM linkageTokens WHERE digest = {Secrets.DigestOf(token)} AND created > {clock.Now() - TokenLife}") as long?)?.ToString(CultureInfo.InvariantCulture);

    static byte[] DigestOf(string password, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, DigestLength);
}
