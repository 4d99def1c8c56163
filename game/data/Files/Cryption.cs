namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Digests by the names that servers and files know: MD5 in small letters, SHA-256 in capitals.</summary>
public static class Cryption
{
    public static string GetMD5Hash(string text) => Digest.Md5(text);

    public static string GetMD5Hash(byte[] bytes) => Digest.Md5(bytes);

    public static string GetSHA256Hash(string text) => Digest.Sha256(text);

    public static string GetSHA256Hash(byte[] bytes) => Digest.Sha256(bytes);
}
