namespace Tessaron.Engine;

using System.Security.Cryptography;
using System.Text;

/// <summary>Encrypts saved files, and notices every changed bit when it decrypts them.</summary>
sealed class SaveCipher
{
    /// <summary>The contents begin here, behind a mark, a random nonce and the tag that proves the file whole.</summary>
    public const int ContentsStart = 32;

    const int NonceStart = 4, TagStart = 16;
    static ReadOnlySpan<byte> Mark => "TSF1"u8;

    readonly AesGcm aes;

    /// <summary>
    /// The key rests on the password alone, so that a backup opens on any machine. The password is a long random setting
    /// and no word that somebody chose: it needs no slow derivation.
    /// </summary>
    public SaveCipher(string password)
    {
        byte[] key = HKDF.DeriveKey(HashAlgorithmName.SHA256, Encoding.UTF8.GetBytes(password), 32, info: "saved files"u8.ToArray());
        aes = new(key, ContentsStart - TagStart);
    }

    /// <summary>Encrypts the contents where they stand and fills in what belongs before them.</summary>
    public void Encrypt(Span<byte> file)
    {
        Mark.CopyTo(file);
        var nonce = file[NonceStart..TagStart];
        var contents = file[ContentsStart..];
        RandomNumberGenerator.Fill(nonce);
        aes.Encrypt(nonce, contents, contents, file[TagStart..ContentsStart], Mark);
    }

    /// <exception cref="InvalidDataException">The file is damaged, foreign or of another password.</exception>
    public byte[] Decrypt(ReadOnlySpan<byte> file)
    {
        if (file.Length < ContentsStart || !file.StartsWith(Mark))
            throw new InvalidDataException("This is no saved file.");
        var contents = GC.AllocateUninitializedArray<byte>(file.Length - ContentsStart);
        try
        {
            aes.Decrypt(file[NonceStart..TagStart], file[ContentsStart..], file[TagStart..ContentsStart], contents, Mark);
        }
        catch (AuthenticationTagMismatchException exception)
        {
            throw new InvalidDataException("The saved file is damaged, or of another password.", exception);
        }
        return contents;
    }

    public bool IsSound(ReadOnlySpan<byte> file)
    {
        try
        {
            Decrypt(file);
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
