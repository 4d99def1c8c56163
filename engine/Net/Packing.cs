namespace Tessaron.Engine;

using System.IO.Compression;

/// <summary>Packs bytes small, and unpacks what may come from anybody: never more than the caller expects.</summary>
public static class Packing
{
    /// <summary>An archive of its own entries must never differ by the hour, so all have the format's first day.</summary>
    static readonly DateTimeOffset noTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Zip(IEnumerable<KeyValuePair<string, byte[]>> entries)
    {
        var target = new MemoryStream();
        using (var archive = new ZipArchive(target, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, contents) in entries)
            {
                var entry = archive.CreateEntry(name, CompressionLevel.SmallestSize);
                entry.LastWriteTime = noTime;
                using var stream = entry.Open();
                stream.Write(contents);
            }
        return target.ToArray();
    }

    /// <summary>All entries by their exact names.</summary>
    /// <exception cref="InvalidDataException">This is no sound ZIP archive, or it holds more than <paramref name="limit"/> bytes.</exception>
    public static Dictionary<string, byte[]> Unzip(byte[] archive, int limit)
    {
        var entries = new Dictionary<string, byte[]>();
        using var source = new ZipArchive(new MemoryStream(archive));
        foreach (var entry in source.Entries)
        {
            using var stream = entry.Open();
            byte[] contents = entries[entry.FullName] = ReadAll(stream, limit);
            limit -= contents.Length;
        }
        return entries;
    }

    /// <summary>A zlib stream with header and check sum.</summary>
    public static byte[] Deflate(ReadOnlySpan<byte> contents)
    {
        var target = new MemoryStream();
        using (var stream = new ZLibStream(target, CompressionLevel.Fastest, leaveOpen: true))
            stream.Write(contents);
        return target.ToArray();
    }

    /// <exception cref="InvalidDataException">This is no sound zlib stream, or it holds more than <paramref name="limit"/> bytes.</exception>
    public static byte[] Inflate(byte[] packed, int limit)
    {
        using var stream = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress);
        return ReadAll(stream, limit);
    }

    static byte[] ReadAll(Stream stream, int limit)
    {
        var contents = new MemoryStream();
        var buffer = new byte[16 * 1024];
        for (int count; (count = stream.Read(buffer)) > 0;)
        {
            if (contents.Length + count > limit)
                throw new InvalidDataException("There is more in the packed data than anybody would send.");
            contents.Write(buffer, 0, count);
        }
        return contents.ToArray();
    }
}
