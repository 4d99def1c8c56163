namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.Input;
using Tessaron.Pvp.Proof;
using Tessaron.Util;

/// <summary>A whole duel that played itself: its record, and all that decided it, step by step.</summary>
sealed class RecordedDuel
{
    const string RecordFile = "record", TraceFile = "trace";

    /// <summary>Of all kinds.</summary>
    static readonly int[] weapons = [1021, 2031, 7021, 3021, 5031, 4021, 6031, 8021, 9031, 1011];

    readonly string record;
    readonly byte[] trace;

    RecordedDuel(string record, byte[] trace) => (this.record, this.trace) = (record, trace);

    /// <summary>As it would come from a server: without what only proves it.</summary>
    public PvpReplayLogData Record => JsonRecord.Read<PvpReplayLogData>(record);

    /// <param name="host">Runs the game; its frames last as they like.</param>
    public static RecordedDuel Play(HeadlessHost host, int stage, int seed)
    {
        using var tape = new MemoryStream();
        var heroes = DataStore.Character.LoadMaster();
        DataStore.Character.SaveCharacter(new() { Id = heroes[seed % heroes.Count].Id, Level = 60, OpenTechnicalAttacks = [true, true, true], OpenMagicSkills = [true, true, true] });
        DataStore.Character.SaveSelectedPvpCharacterId(heroes[seed % heroes.Count].Id);
        DataStore.Weapon.SaveAllWeaponList([.. weapons.Select((id, place) => new UserWeaponData { Index = place, WeaponId = id, WeaponLevel = 20 })]);
        DataStore.Weapon.SaveAllDeckList([new() { DeckIndex = DataStore.Weapon.GetPvpDeckIndex(), IndexList = [.. Enumerable.Range(0, weapons.Length)] }]);
        // The same hero, of whom the one in other colours is not the same for each who watches.
        var opponent = new PvpUserData(
            "2", new DeckCharacterData { Id = heroes[seed % heroes.Count].Id, Level = 60, OpenTechnicalAttacks = [true, true, true] },
            weapons.Select((id, place) => new DeckWeaponSlot { SlotIndex = place, WeaponId = id, WeaponLevel = 20 }), [], []);
        var delivery = new PvpDeliveryTempData(
            DataStore.StageName.LoadPvpMaster()[stage], opponent, PvpClass.Gold1, 1, 1, [1, 2, 3, 4, 5, 6], SpecialSkillAcquisitionType.Random, WeaponAppearanceType.CurtainRaising,
            isRematch: false, isPractice: true);
        var played = PlayedDuel.Play(delivery, duel =>
        {
            Substitute.Play(duel, seed);
            MatchTrace.Write(tape).Follow(duel);
        }, new Disturbance(host, seed).Frame);
        played.UnitDataList.Clear();
        return new(JsonRecord.Write(played), tape.ToArray());
    }

    /// <returns>The first thing that isn't the same; null when all is.</returns>
    public string? Repeat(HeadlessHost host, WatchPlayerType watch, int seed) =>
        PlayedDuel.Repeat(Record, new MemoryStream(trace), watch, new Disturbance(host, seed).Frame);

    public void Save(string folder)
    {
        File.WriteAllText(Path.Combine(folder, RecordFile), record);
        File.WriteAllBytes(Path.Combine(folder, TraceFile), trace);
    }

    /// <summary>Sees it again in a process of its own, as another player with another window, on a machine whose files come when they come.</summary>
    public static void RepeatSaved(string folder)
    {
        var duel = new RecordedDuel(File.ReadAllText(Path.Combine(folder, RecordFile)), File.ReadAllBytes(Path.Combine(folder, TraceFile)));
        var host = new HeadlessHost { Language = "ko", WindowSize = new(1024, 768), WaitsForBackground = false };
        GameLoop.Start(host);
        GameStart.Prepare(Path.Combine(folder, Environment.ProcessId.ToString(System.Globalization.CultureInfo.InvariantCulture)));
        FreshTables.Take();
        Console.WriteLine(duel.Repeat(host, WatchPlayerType.MatchPlayer, Environment.ProcessId) ?? "the same");
        GameLoop.Stop();
    }
}
