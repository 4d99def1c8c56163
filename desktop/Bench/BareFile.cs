/*
 * Encrypts a text with AES-GCM and puts it in place of a file by way of a temporary neighbour,
 * using the platform's own classes alone.
 */
namespace Tessaron.Desktop;

using System.Security.Cryptography;
using System.Text;

/// <summary>An encrypted file as the bare libraries replace it.</summary>
sealed class BareFile(string path) : IDisposable
{
    readonly AesGcm aes = new(new byte[32], 16);

    public void Write(string text)
    {
        byte[] contents = Encoding.UTF8.GetBytes(text), encrypted = new byte[contents.Length], nonce = new byte[12], tag = new byte[16];
        RandomNumberGenerator.Fill(nonce);
        aes.Encrypt(nonce, contents, encrypted, tag);
        // The old file stays whole until the move replaces it.
        File.WriteAllBytes(path + ".new", encrypted);
        File.Move(path + ".new", path, true);
    }

    public void Dispose() => aes.Dispose();
}
