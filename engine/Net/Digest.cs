namespace Tessaron.Engine;

using System.Security.Cryptography;
using System.Text;

/// <summary>Digests as hexadecimal texts. The letter case is part of what servers and file names expect.</summary>
public static class Digest
{
    /// <summary>32 lower-case digits.</summary>
    public static string Md5(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>Of the text in UTF-8.</summary>
    public static string Md5(string text) => Md5(Encoding.UTF8.GetBytes(text));

    /// <summary>64 upper-case digits.</summary>
    public static string Sha256(ReadOnlySpan<byte> bytes) => Convert.ToHexString(SHA256.HashData(bytes));

    /// <summary>Of the text in UTF-8.</summary>
    public static string Sha256(string text) => Sha256(Encoding.UTF8.GetBytes(text));
}
