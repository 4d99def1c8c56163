/*
 * Turns a dictionary into bytes and back. A first byte tells whether the rest is gzipped; then
 * come the count and, for each entry, the key, a byte for the kind and the value. Write and Read
 * must keep to the same order, as nothing in the bytes marks where an entry starts.
 */
namespace Tessaron.Engine;

using System.IO.Compression;
using System.Text;

/// <summary>The bytes of a key-value file before they are encrypted.</summary>
static class KeyValueFormat
{
    const byte Plain = 0, Packed = 1;

    // These numbers stand in the players' files.
    enum Kind : byte { Bool = 0, Int = 1, Long = 2, Float = 3, Text = 4 }

    public static void Write(Dictionary<string, object> values, Stream target, bool isPacked)
    {
        target.WriteByte(isPacked ? Packed : Plain);
        // Disposed in reverse order: the writer first, then the packer, which only then writes its
        // last block. The target stays open for the caller.
        using var packer = isPacked ? new GZipStream(target, CompressionLevel.Optimal, leaveOpen: true) : null;
        using var writer = new BinaryWriter(packer ?? target, Encoding.UTF8, leaveOpen: true);
        writer.Write(values.Count);
        foreach (var (key, value) in values)
        {
            writer.Write(key);
            WriteValue(writer, value);
        }
    }

    public static Dictionary<string, object> Read(byte[] contents)
    {
        using var source = new MemoryStream(contents);
        bool isPacked = source.ReadByte() == Packed;
        using var reader = new BinaryReader(isPacked ? new GZipStream(source, CompressionMode.Decompress) : source, Encoding.UTF8);
        int count = reader.ReadInt32();
        var values = new Dictionary<string, object>(count);
        // C# evaluates the index before the right side, so the key is read before its value.
        for (int i = 0; i < count; i++)
            values[reader.ReadString()] = ReadValue(reader);
        return values;
    }

    static void WriteValue(BinaryWriter writer, object value)
    {
        // KeyValueFile.Set lets in just these five types. Another one needs a Kind, a case here
        // and one in ReadValue.
        switch (value)
        {
            case bool flag: Mark(Kind.Bool); writer.Write(flag); break;
            case int number: Mark(Kind.Int); writer.Write(number); break;
            case long number: Mark(Kind.Long); writer.Write(number); break;
            case float number: Mark(Kind.Float); writer.Write(number); break;
            case string text: Mark(Kind.Text); writer.Write(text); break;
        }

        void Mark(Kind kind) => writer.Write((byte)kind);
    }

    static object ReadValue(BinaryReader reader) => (Kind)reader.ReadByte() switch
    {
        Kind.Bool => reader.ReadBoolean(),
        Kind.Int => reader.ReadInt32(),
        Kind.Long => reader.ReadInt64(),
        Kind.Float => reader.ReadSingle(),
        Kind.Text => ReadText(reader),
        var kind => throw new InvalidDataException($"A value of the unknown kind {kind}: the file is of a newer version."),
    };

    /// <summary>The reader itself would put it together from scraps, which takes ten times as long for a picture of a megabyte.</summary>
    static string ReadText(BinaryReader reader)
    {
        // BinaryWriter puts the length in UTF-8 bytes before a text, seven bits to a byte: 300
        // becomes AC 02. ReadExactly is needed because a gzip stream may return less than asked
        // for.
        byte[] text = new byte[reader.Read7BitEncodedInt()];
        reader.BaseStream.ReadExactly(text);
        return Encoding.UTF8.GetString(text);
    }
}
