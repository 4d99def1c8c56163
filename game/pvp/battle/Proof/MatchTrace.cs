namespace Tessaron.Pvp.Proof;

using System.Globalization;
using Tessaron.Battle;

/// <summary>
/// Takes down all that decides a match, step by step, or compares it with what another run has taken down: of equal records
/// both must be equal to the last bit.
/// </summary>
public sealed class MatchTrace : IDisposable
{
    /// <summary>In the step that isn't as it was; what follows from the first difference shows where it leads.</summary>
    const int MostTold = 12;

    readonly NumberTape tape;
    readonly bool isWriting;
    readonly StateReader state = new();
    PvpManager match = null!;

    MatchTrace(Stream stream, bool isWriting) => (tape, this.isWriting) = (new(stream, isWriting), isWriting);

    /// <summary>The first thing that wasn't as in the other run: step, clock, unit, value, and what it was.</summary>
    public string? Difference { get; private set; }

    public int StepCount { get; private set; }

    public static MatchTrace Write(Stream stream) => new(stream, isWriting: true);

    public static MatchTrace Compare(Stream stream) => new(stream, isWriting: false);

    /// <summary>From the first step of its clock on.</summary>
    public void Follow(PvpManager match)
    {
        this.match = match;
        match.replayManager.StepEndCallback += TakeStep;
    }

    /// <summary>The first difference; also that the other run went on.</summary>
    public string? End() => Difference ?? (tape.Read() == null ? null : Tell("The other run went on."));

    public void Dispose() => tape.Dispose();

    void TakeStep()
    {
        if (!match.PvpGameTimer.IsBattleStart || match.uIManager.IsResult || Difference != null)
            return;
        StepCount++;
        Read();
        if (isWriting)
            tape.Write(state.Numbers);
        else
            Compare(tape.Read());
    }

    void Read()
    {
        state.Clear();
        state.Read("clock", match.PvpGameTimer.GameTimer);
        state.Read("chances", BattleUtility.Random);
        state.ReadUnit("first hero", match.PlayerObject);
        state.ReadUnit("second hero", match.MatchPlayerObject);
        state.ReadUnit("first ring", match.PlayerObject.PlayerWeaponManager);
        state.ReadUnit("second ring", match.MatchPlayerObject.PlayerWeaponManager);
        state.ReadMind("mind", match.inputManager.AutoPlayerController);
        state.ReadUnit("foes", match.enemyManager);
        foreach (var enemy in match.enemyManager.EnemyList)
            state.ReadUnit($"foe {enemy.UniqueId}", enemy);
        foreach (var weapon in BattleUtility.I.WeaponObject.UsingWeaponList)
            state.ReadUnit(weapon.GetType().Name, weapon);
        foreach (var unit in BattleUtility.I.BattleUnit.BattleUnitList)
            state.ReadUnit(unit.GetType().Name, unit);
        state.ReadUnit("field", match.gimmickManager);
        foreach (var gimmick in match.gimmickManager.GimmickObjectList)
            state.ReadUnit(gimmick.GetType().Name, gimmick);
        foreach (var item in match.itemManager.ItemObjectList)
            state.ReadUnit(item.GetType().Name, item);
        state.ReadUnit("waves", match.waveManager);
    }

    void Compare(IReadOnlyList<int>? other)
    {
        if (other == null)
        {
            Difference = Tell("The other run had ended.");
            return;
        }
        var now = state.Numbers;
        int count = Math.Max(now.Count, other.Count);
        for (int i = 0; i < count && state.Wanted.Count < MostTold; i++)
            if (i >= now.Count || i >= other.Count || now[i] != other[i])
                state.Wanted.Add(i);
        if (state.Wanted.Count == 0)
            return;
        var found = state.Wanted.Select(place => $"{Show(now, place)} and was {Show(other, place)}").ToList();
        Read();
        Difference = Tell(string.Join("; ", found.Zip(state.Names.Append("the end"), (values, name) => $"{name} is {values}")));
    }

    string Tell(string what) => string.Create(CultureInfo.InvariantCulture, $"Step {StepCount}, clock {match.PvpGameTimer.GameTimer:0.00}: {what}");

    /// <summary>Nobody knows any more whether it was a fraction.</summary>
    static string Show(IReadOnlyList<int> numbers, int place) => place >= numbers.Count
        ? "nothing"
        : string.Create(CultureInfo.InvariantCulture, $"{numbers[place]} ({BitConverter.Int32BitsToSingle(numbers[place]):R})");
}
