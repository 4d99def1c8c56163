namespace Tessaron.Pvp.Replay;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

/// <summary>
/// Whatever touches something solid is put on hundredths, in the match and in its replay alike. The match notes it, so that a
/// replay can prove itself, or find its way back.
/// </summary>
sealed class Corrections(PvpPlayerManager players, PvpEnemyManager enemies)
{
    /// <summary>All numbers are kept in hundredths.</summary>
    const float SaveRate = 100;

    readonly List<UnitData> noted = [];
    readonly List<ContactPoint> contacts = [];

    /// <summary>The first one that a replay hasn't used.</summary>
    int next;

    public IReadOnlyList<UnitData> Noted => noted;

    /// <summary>What a replay gives back.</summary>
    public void Load(IEnumerable<UnitData> list) => noted.AddRange(list);

    /// <summary>After each simulation of a match.</summary>
    public void Note(int moment) => Snap(moment, isNoted: true);

    /// <summary>After each simulation of a replay.</summary>
    public void Apply(int moment)
    {
        Snap(moment, isNoted: false);
        while (next < noted.Count && noted[next].PvpGameTime > moment)
            next++;
        // The next step may have the same moment.
        bool isShared = Time.Scale == 0 || Time.StepLength <= 1 / SaveRate;
        for (int last = -1; next < noted.Count && noted[next].PvpGameTime == moment; next++)
        {
            // Whoever comes again, comes before the last one, or touches nothing yet belongs to it.
            int place = PlaceOf(noted[next]);
            if (place <= last || isShared && !Touches(UnitAt(place)))
                return;
            last = place;
            Put(UnitAt(place), noted[next]);
        }
    }

    void Snap(int moment, bool isNoted)
    {
        Snap(players.PvpMainPlayer, UnitType.Player, (int)MemberType.Player, moment, isNoted);
        Snap(players.MatchPlayer, UnitType.Player, (int)MemberType.MatchPlayer, moment, isNoted);
        for (int i = 0; i < enemies.EnemyList.Count; i++)
            Snap(enemies.EnemyList[i], UnitType.Enemy, enemies.EnemyList[i].UniqueId, moment, isNoted);
    }

    void Snap(BaseSoldierUnit unit, UnitType type, int number, int moment, bool isNoted)
    {
        if (!Touches(unit))
            return;
        var entry = new UnitData
        {
            PvpGameTime = moment,
            UnitType = type,
            UnitNumber = number,
            Position = Cut(unit.Position),
            Velocity = Cut(unit.Rigidbody2D.Velocity),
            UnitVelocity = Cut(unit.Velocity),
        };
        if (isNoted)
            noted.Add(entry);
        Put(unit, entry);
    }

    bool Touches(BaseSoldierUnit unit)
    {
        unit.Rigidbody2D.GetContacts(contacts);
        return contacts.Count > 0;
    }

    /// <summary>The heroes come first, then the foes in their order; −1 for one that isn't there.</summary>
    int PlaceOf(in UnitData entry)
    {
        if (entry.UnitType == UnitType.Player)
            return entry.UnitNumber == (int)MemberType.Player ? 0 : 1;
        for (int i = 0; i < enemies.EnemyList.Count; i++)
            if (enemies.EnemyList[i].UniqueId == entry.UnitNumber)
                return i + 2;
        return -1;
    }

    BaseSoldierUnit UnitAt(int place) => place switch { 0 => players.PvpMainPlayer, 1 => players.MatchPlayer, _ => enemies.EnemyList[place - 2] };

    static void Put(BaseSoldierUnit unit, in UnitData entry)
    {
        unit.Position = Restore(entry.Position);
        unit.Rigidbody2D.Velocity = Restore(entry.Velocity);
        unit.Velocity = Restore(entry.UnitVelocity);
    }

    static IntVector Cut(Vector2 value) => new((int)(value.X * SaveRate), (int)(value.Y * SaveRate));

    static Vector2 Restore(IntVector value) => new(value.X / SaveRate, value.Y / SaveRate);
}
