namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>
/// Moves an account to another device. The old one shows a transfer id; with it the new one gets a password of its own. Both
/// passwords work until the new device has everything.
/// </summary>
/// <remarks>
/// Wrong tries aren't counted: whoever knows the player's public id could use up the right one.
/// </remarks>
sealed class TransferCalls(ServerFile file, Logins logins, TimeProvider clock)
{
    const long Life = 30 * 24 * 60 * 60;

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("POST /users/migrations/create", Create);
        calls.ForPlayers("POST /users/migrations/verify", Verify);
        calls.Open("POST /users/migrations/transfer", Transfer);
        calls.Open("POST /users/migrations/complete", Complete);
        calls.Open("POST /users/migrations/cancel", Cancel);
    }

    object Create(ServerCall call)
    {
        string id = Secrets.NewTransferId();
        // One that has been used may be under way to the new device.
        file.Run($"DELETE FROM transfers WHERE player = {call.Player} AND usedAt IS NULL");
        file.Run($"INSERT INTO transfers (player, digest) VALUES ({call.Player}, {DigestOf(call.Player, id)})");
        return new JsonMap { ["tid"] = id };
    }

    object Verify(ServerCall call)
    {
        var transfer = Find(call.Player, call.Text("tid")) ?? throw Refusal.UnknownTransfer;
        if (transfer.ValidUntil == 0)
            file.Run($"UPDATE transfers SET validUntil = {clock.Now() + Life} WHERE id = {transfer.Id}");
        return new JsonMap();
    }

    object Transfer(ServerCall call)
    {
        string player = call.Text("id");
        if (Find(player, call.Text("tid")) is not { } transfer || transfer.ValidUntil <= clock.Now())
            throw Refusal.UnknownTransfer;
        string password = Secrets.NewPassword();
        logins.AddPassword(player, password, transfer.Id);
        file.Run($"UPDATE transfers SET usedAt = {clock.Now()} WHERE id = {transfer.Id}");
        return new JsonMap { ["passwd"] = password };
    }

    object Complete(ServerCall call)
    {
        string player = call.Text("id"), digest = DigestOf(player, call.Text("tid"));
        if (IsCompleted(digest))
            return new JsonMap();
        if (Find(digest) is not { IsUsed: true } transfer)
            throw Refusal.UnknownTransfer;
        file.Run($"DELETE FROM passwords WHERE player = {player} AND transfer IS NOT {transfer.Id}");
        file.Run($"UPDATE passwords SET transfer = NULL WHERE player = {player}");
        file.Run($"DELETE FROM transfers WHERE player = {player}");
        file.Run($"INSERT INTO completedTransfers (digest) VALUES ({digest})");
        return new JsonMap();
    }

    /// <summary>Only the device whose account has moved away may hear that: it then deletes everything. Any other one must be able to go on.</summary>
    object Cancel(ServerCall call)
    {
        string digest = DigestOf(call.Text("id"), call.Text("tid"));
        if (IsCompleted(digest))
            throw Refusal.TransferCompleted;
        file.Run($"DELETE FROM transfers WHERE digest = {digest}");
        return new JsonMap();
    }

    bool IsCompleted(string digest) => file.Exists($"SELECT 1 FROM completedTransfers WHERE digest = {digest}");

    OpenTransfer? Find(string player, string id) => Find(DigestOf(player, id));

    OpenTransfer? Find(string digest) => file.List(
        $"SELECT id, validUntil, usedAt IS NOT NULL FROM transfers WHERE digest = {digest}",
        row => new OpenTransfer(row.GetInt64(0), row.GetInt64(1), row.GetBoolean(2))).FirstOrDefault();

    /// <summary>Ids are made of capitals, however players write them.</summary>
    static string DigestOf(string player, string id) =>
        Secrets.DigestOf($"{player} {string.Concat(id.Where(sign => !char.IsWhiteSpace(sign))).ToUpperInvariant()}");

    /// <param name="ValidUntil">0 until the old device has confirmed it.</param>
    /// <param name="IsUsed">Whether a device has got a password for it.</param>
    sealed record OpenTransfer(long Id, long ValidUntil, bool IsUsed);
}
