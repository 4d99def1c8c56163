/*
 * Pairs the engine's saving, writing and reading of 1,800 weapons with the same work done by
 * System.Text.Json and a BareFile. Everything is written to a temporary folder, which Dispose
 * deletes after closing the bare file in it.
 */
namespace Tessaron.Desktop;

using System.Text.Json;
using Tessaron.Engine;

/// <summary>Files and JSON as the engine writes and reads them.</summary>
sealed class FileBench : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tessaron-bench-").FullName;
    readonly BareFile bare;
    /// <summary>
    /// OwnedWeapon has only fields, which System.Text.Json skips by default; without this the bare
    /// side would handle empty objects.
    /// </summary>
    readonly JsonSerializerOptions bareOptions = new() { IncludeFields = true };
    readonly List<OwnedWeapon> weapons = [.. Enumerable.Range(0, 1800).Select(i => new OwnedWeapon { a = i, b = 1000 + i % 97, c = i % 60, d = i * 31L, e = i % 2 == 0 })];

    public FileBench() => bare = new(Path.Combine(folder, "bare"));

    public IEnumerable<Measurement> Measurements =>
    [
        SaveFile(),
        new("write 1,800 owned weapons as JSON", () => JsonRecord.Write(weapons), () => JsonSerializer.Serialize(weapons, bareOptions)),
        ReadWeapons(),
    ];

    public void Dispose()
    {
        bare.Dispose();
        Directory.Delete(folder, true);
    }

    Measurement SaveFile()
    {
        const int Size = 100_000;
        var file = new SaveFolder(folder, "password").Open("ours");
        for (int i = 0; i < 50; i++)
            file.Set($"{i:000}_Number", i);
        // Leaves 16 characters for each of the 50 numbers, so the text has 100,000 - 800 = 99,200.
        // The range throws if the JSON is shorter than that.
        string text = JsonRecord.Write(weapons)[..(Size - 50 * 16)];
        file.Set("051_Weapons", text);
        return new("save a 100 kB key-value file", file.Write, () => bare.Write(text));
    }

    Measurement ReadWeapons()
    {
        string text = JsonRecord.Write(weapons);
        return new("read them", () => JsonRecord.Read<List<OwnedWeapon>>(text), () => JsonSerializer.Deserialize<List<OwnedWeapon>>(text, bareOptions));
    }

    sealed class OwnedWeapon
    {
        public int a, b, c;
        public long d;
        public bool e;
        public string f = "";
        public List<int> g = [1, 2];
    }
}
