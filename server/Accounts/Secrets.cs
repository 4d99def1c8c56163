namespace Tessaron.Server;

using System.Globalization;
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

    /// <summary>Nine digits, the first of them not 0.</summary>
    public static string NewPlayerId() => PlayerId(RandomNumberGenerator.GetInt32);

    /// <summary>The same for whoever begins with the same seed: anybody could guess it.</summary>
    public static string RepeatPlayerId(RandomGenerator luck) => PlayerId(luck.Range);

    static string PlayerId(Func<int, int, int> draw) => draw(100_000_000, 1_000_000_000).ToString(CultureInfo.InvariantCulture);

    public static string DigestOf(string secret) => Digest.Sha256(secret);
}
