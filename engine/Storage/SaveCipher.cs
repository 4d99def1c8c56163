namespace Tessaron.Engine;

using System.Security.Cryptography;
using System.Text;

/// <summary>Encrypts saved files, and notices when it decrypts them every changed bit, and a file in the place of another one. Any thread may use it.</summary>
sealed class SaveCipher
{
    /// <summary>The contents begin here, behind a mark, a random nonce and the tag that proves the file whole.</summary>
    public const int ContentsStart = 32;

    const int NonceStart = 4, TagStart = 16;
    static ReadOnlySpan<byte> Mark => "TSF2"u8;

    /// <summary>Of older files, which don't know their names.</summary>
    static ReadOnlySpan<byte> NamelessMark => "TSF1"u8;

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
    /// <param name="name">Only under this one can it be opened.</param>
    public void Encrypt(string name, Span<byte> file)
    {
        Mark.CopyTo(file);
        var nonce = file[NonceStart..TagStart];
        var contents = file[ContentsStart..];
        RandomNumberGenerator.Fill(nonce);
        lock (aes)
            aes.Encrypt(nonce, contents, contents, file[TagStart..ContentsStart], MarkOf(name));
    }

    /// <exception cref="InvalidDataException">The file is damaged, foreign, of another name or of another password.</exception>
    public byte[] Decrypt(string name, ReadOnlySpan<byte> file)
    {
        bool isNameless = file.StartsWith(NamelessMark);
        if (file.Length < ContentsStart || !(isNameless || file.StartsWith(Mark)))
            throw new InvalidDataException("This is no saved file.");
        var contents = GC.AllocateUninitializedArray<byte>(file.Length - ContentsStart);
        try
        {
            lock (aes)
                aes.Decrypt(file[NonceStart..TagStart], file[ContentsStart..], file[TagStart..ContentsStart], contents, isNameless ? NamelessMark : MarkOf(name));
        }
        catch (AuthenticationTagMismatchException exception)
        {
            throw new InvalidDataException("The saved file is damaged, or of another name or password.", exception);
        }
        return contents;
    }

    public bool IsSound(string name, ReadOnlySpan<byte> file)
    {
        try
        {
            Decrypt(name, file);
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    static byte[] MarkOf(string name) => [.. Mark, .. Encoding.UTF8.GetBytes(name)];
}
