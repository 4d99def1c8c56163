namespace Tessaron.Server;

using System.Globalization;
using System.Security.Cryptography;

/// <summary>Players of all linked games, each known by the game and the id there.</summary>
sealed class LinkageAccounts(ServerFile file, TimeProvider clock)
{
    const long TokenLife = 12 * 60 * 60;

    /// <summary>Of an account. With each one a game may send several calls at once.</summary>
    const int MostTokens = 5;

    /// <summary>
    /// Games draw ten letters at random, which nobody guesses even so. Many more rounds, and a few hundred players who ask for them
    /// would hold up all others.
    /// </summary>
    const int Rounds = 1000;

    const int SaltLength = 16, DigestLength = 32;

    public long? Find(int app, string user) => file.Find($"SELECT id FROM linkageAccounts WHERE app = {app} AND user = {user}") as long?;

    /// <summary>Takes as long for a user whom nobody knows: else the time would tell who has an account.</summary>
    public async Task<Proof> Prove(int app, string user, string password)
    {
        var (salt, rounds) = await file.ChangeInTurn(() => file.List(
            $"SELECT salt, rounds FROM linkageAccounts WHERE app = {app} AND user = {user}", row => (row.GetFieldValue<byte[]>(0), row.GetInt32(1)))) is [var known]
            ? known : (RandomNumberGenerator.GetBytes(SaltLength), Rounds);
        return new(salt, rounds, Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, DigestLength));
    }

    /// <summary>
    /// The game keeps a password only after the answer. So until the first login an account can be made again with another one.
    /// </summary>
    /// <param name="isOwner">The player's own game asks for sure. It gets the account, whoever has come first.</param>
    /// <returns>False if somebody else has the account.</returns>
    public bool Create(int app, string user, string name, Proof password, bool isOwner)
    {
        if (isOwner && !IsPassword(app, user, password))
            ForgetStranger(app, user);
        else if (file.Exists($"SELECT 1 FROM linkageAccounts WHERE app = {app} AND user = {user} AND lastLogin > 0"))
            return IsPassword(app, user, password);
        file.Run($"""
            INSERT INTO linkageAccounts (app, user, name, salt, rounds, digest, lastLogin, isOwned)
            VALUES ({app}, {user}, {name}, {password.Salt}, {password.Rounds}, {password.Digest}, {(isOwner ? clock.Now() : 0)}, {isOwner})
            ON CONFLICT DO UPDATE SET name = excluded.name, salt = excluded.salt, rounds = excluded.rounds, digest = excluded.digest,
            lastLogin = excluded.lastLogin, isOwned = excluded.isOwned
            """);
        return true;
    }

    /// <summary>A token, and when the last login was; null with a wrong password.</summary>
    public (string Token, long LastLogin)? LogIn(int app, string user, Proof password)
    {
        if (!IsPassword(app, user, password))
            return null;
        var (account, lastLogin) = file.List($"SELECT id, lastLogin FROM linkageAccounts WHERE app = {app} AND user = {user}", row => (row.GetInt64(0), row.GetInt64(1)))[0];
        string token = Secrets.NewToken();
        file.Run($"DELETE FROM linkageTokens WHERE created <= {clock.Now() - TokenLife}");
        file.Run($"INSERT INTO linkageTokens (digest, account, created) VALUES ({Secrets.DigestOf(token)}, {account}, {clock.Now()})");
        file.Run($"""
            DELETE FROM linkageTokens WHERE account = {account} AND rowid <=
            (SELECT rowid FROM linkageTokens WHERE account = {account} ORDER BY rowid DESC LIMIT 1 OFFSET {MostTokens})
            """);
        file.Run($"UPDATE linkageAccounts SET lastLogin = {clock.Now()} WHERE id = {account}");
        return (token, lastLogin);
    }

    /// <summary>Null for a token that has run out or never was one.</summary>
    public string? FindAccount(string token) =>
        (file.Find($"SELECT account FROM linkageTokens WHERE digest = {Secrets.DigestOf(token)} AND created > {clock.Now() - TokenLife}") as long?)?.ToString(CultureInfo.InvariantCulture);

    /// <summary>What the player's own game was paid stays noted, or players could take it again under a new password.</summary>
    void ForgetStranger(int app, string user)
    {
        file.Run($"DELETE FROM linkageAccounts WHERE app = {app} AND user = {user} AND NOT isOwned");
        if (Find(app, user) is not { } account)
            return;
        file.Run($"DELETE FROM linkageTokens WHERE account = {account}");
        file.Run($"DELETE FROM links WHERE applicant = {account} OR target = {account}");
        file.Run($"DELETE FROM linkageMissions WHERE account = {account}");
    }

    bool IsPassword(int app, string user, Proof password) =>
        file.Find($"SELECT digest FROM linkageAccounts WHERE app = {app} AND user = {user}") is byte[] kept && CryptographicOperations.FixedTimeEquals(kept, password.Digest);

    /// <summary>What a password becomes with the salt and the rounds of an account.</summary>
    public sealed record Proof(byte[] Salt, int Rounds, byte[] Digest);
}
