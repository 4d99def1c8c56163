/*
 * Compares saving through DataStore with a bare rewrite of the same weapons as JSON. The
 * constructor fills the store of a veteran account in a temporary folder and opens two BareFiles
 * beside it. Each measurement then pairs a DataStore action with ChangeBareWeapons, which carries
 * its text in bareText from one run to the next.
 */
namespace Tessaron.Desktop;

using System.Text.Json;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a tap costs somebody who has played for years.</summary>
sealed class PlayerBench : IDisposable
{
    const int KindsOfWeapons = 400, Decks = 12, Price = 300;

    readonly string folder = Directory.CreateTempSubdirectory("tessaron-bench-").FullName;
    /// <summary>
    /// System.Text.Json skips public fields unless told otherwise, and the bare text would then
    /// lack them.
    /// </summary>
    readonly JsonSerializerOptions bareOptions = new() { IncludeFields = true };
    readonly BareFile bareWeapons, bareUser;
    string bareText;

    public PlayerBench()
    {
        // Storage has to point into the temporary folder before the first save, or the saves would
        // go elsewhere.
        Storage.Use(Path.Combine(folder, "ours"), Define.SaveFileName.PassWord);
        DataStore.Weapon.SaveAllWeaponList(NewWeapons(Define.MaxWeapon));
        DataStore.Weapon.SaveWeaponBookList(NewEntries(KindsOfWeapons));
        DataStore.Weapon.SaveAllDeckList([.. Enumerable.Range(0, Decks).Select(NewDeck)]);
        // Enough for about 7.1 million draws at 300 each, so repeated runs do not use up the gems.
        DataStore.User.SetGem(int.MaxValue, PaymentType.Paid);

        bareWeapons = new(Path.Combine(folder, "weapons"));
        bareUser = new(Path.Combine(folder, "user"));
        bareText = JsonSerializer.Serialize(DataStore.Weapon.GetAllList(), bareOptions);
    }

    public IEnumerable<Measurement> Measurements =>
    [
        new("change one of 1,800 weapons", () => DataStore.Weapon.SaveList(NewWeapons(1)[0]), ChangeBareWeapons),
        new("pay for ten more, in one commit", Draw, () =>
        {
            ChangeBareWeapons();
            bareUser.Write("gems");
        }),
    ];

    public void Dispose()
    {
        // The files are closed before their folder goes, because Windows refuses to delete an open
        // file.
        bareWeapons.Dispose();
        bareUser.Dispose();
        Directory.Delete(folder, true);
    }

    static List<UserWeaponData> NewWeapons(int count) =>
    [
        .. Enumerable.Range(0, count).Select(index => new UserWeaponData
        {
            Index = index,
            WeaponId = index % KindsOfWeapons,
            WeaponLevel = 60,
            GetDate = 1_750_000_000,
            Experience = 123_456,
        }),
    ];

    static List<UserWeaponBookData> NewEntries(int count) =>
        [.. Enumerable.Range(0, count).Select(id => new UserWeaponBookData { Id = id, Level = 80 })];

    static WeaponDeckData NewDeck(int number) => new() { DeckIndex = number, IndexList = [.. Enumerable.Range(0, 20)] };

    /// <summary>
    /// Three saves share one commit, which is why the bare side writes just two files for it.
    /// </summary>
    static void Draw() => DataStore.Commit(() =>
    {
        DataStore.User.UseGem(Price);
        DataStore.Weapon.SaveLists(NewWeapons(10));
        DataStore.Weapon.AddWeaponBookIds(NewEntries(10));
    });

    void ChangeBareWeapons()
    {
        var weapons = JsonSerializer.Deserialize<List<UserWeaponData>>(bareText, bareOptions);
        bareText = JsonSerializer.Serialize(weapons, bareOptions);
        bareWeapons.Write(bareText);
    }
}
