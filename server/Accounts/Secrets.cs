namespace Tessaron.Server;

using System.Security.Cryptography;
using Tessaron.Engine;

/// <summary>Makes what nobody may guess. Files hold only its digests.</summary>
static class Secrets
{
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>None of these is easily taken for another one.</summary>
    const string ClearLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    const int PasswordLength = 32, TokenLength = 32, TransferIdLength = 8;

    public static string NewPassword() => RandomNumberGenerator.GetString(Letters, PasswordLength);

    public static string NewToken() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(TokenLength));

    /// <summary>Players copy it by hand.</summary>
    public static string NewTransferId() => RandomNumberGenerator.GetString(ClearLetters, TransferIdLength);

    public static string DigestOf(string secret) => Digest.Sha256(secret);
}
