/*
 * Checks the packing of archives and single blocks, and the digests. Data has to survive packing
 * and unpacking, while damaged data, or data that unpacks to more than the caller's limit, must
 * end in an InvalidDataException. The same 5,000 bytes serve both packing tests.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;

public class PackingTests
{
    static readonly byte[] contents = [.. Enumerable.Range(0, 5000).Select(i => (byte)(i * i >> 5))];

    [Fact]
    public void Archives_keep_names_and_contents()
    {
        var entries = new Dictionary<string, byte[]> { ["UserFile.json"] = contents, ["空"] = [] };
        byte[] archive = Packing.Zip(entries);
        // The limit equals the total size, so reaching it exactly is allowed.
        Assert.Equal(entries, Packing.Unzip(archive, contents.Length));
        // Packing again gives the same bytes, so nothing such as the current time may enter an
        // archive.
        Assert.Equal(archive, Packing.Zip(entries));
        Assert.Empty(Packing.Unzip(Packing.Zip([]), 0));
        Assert.Equal(contents, Packing.Inflate(Packing.Deflate(contents), contents.Length));
    }

    [Fact]
    public void Damaged_and_swollen_data_are_refused()
    {
        byte[] packed = Packing.Deflate(contents), archive = Packing.Zip([new("a", contents), new("b", contents)]);
        Assert.Throws<InvalidDataException>(() => Packing.Inflate(packed, contents.Length - 1));
        // The limit counts all entries together: each holds 5,000 bytes, yet 9,999 is too little
        // for both.
        Assert.Throws<InvalidDataException>(() => Packing.Unzip(archive, contents.Length * 2 - 1));
        // A zip archive ends with its directory, which this cut damages.
        Assert.Throws<InvalidDataException>(() => Packing.Unzip(archive[..^30], int.MaxValue));
        foreach (int length in new[] { 1, packed.Length / 2, packed.Length - 1 })
            Assert.Throws<InvalidDataException>(() => Packing.Inflate(packed[..length], int.MaxValue));
        // Changes the array itself, so it has to come after the checks that slice the intact data.
        packed[^1] ^= 1;
        Assert.Throws<InvalidDataException>(() => Packing.Inflate(packed, int.MaxValue));
    }

    [Fact]
    public void Digests_have_their_letter_case()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Digest.Md5("abc"));
        Assert.Equal("BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD", Digest.Sha256("abc"));
        // Text is digested as its UTF-8 bytes.
        Assert.Equal(Digest.Md5(Encoding.UTF8.GetBytes("剣")), Digest.Md5("剣"));
    }
}
