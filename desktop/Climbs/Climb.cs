/*
 * Turns the running battle into a ClimbReport without steering it. The caller runs one frame of
 * the game, calls Watch once, and repeats this until IsOver. The first Watch that finds the battle
 * scene hooks into the hero's damage; later ones add the frame's time to the record of the current
 * floor. A climb ends when the battle scene is gone, when the single wanted floor is passed, or
 * through GiveUp.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Stage;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Watches one climb from its first floor to its end.</summary>
/// <param name="onlyFloor">The climb counts from this floor on and ends behind it; 0 for the whole world.</param>
sealed class Climb(int onlyFloor = 0)
{
    /// <summary>Width by height.</summary>
    const float NarrowestPicture = 4 / 3f;

    /// <summary>Seconds of the game after which a floor counts as stuck.</summary>
    const float LongestFloor = 300;

    /// <summary>
    /// Null until the battle scene is first seen, which also tells a climb that hasn't begun from
    /// one that is over.
    /// </summary>
    BattleManager? battle;
    BattlePlayerObject hero = null!;
    IReadOnlyList<EnemyObject> foes = [];

    public ClimbReport Report { get; } = new();
    public bool IsOver { get; private set; }

    public void Watch()
    {
        if (!Scene.IsLoaded("Battle"))
        {
            // Before the battle has been seen, a missing scene only means that it is still
            // loading.
            IsOver = battle != null;
            return;
        }
        if (battle == null)
            Begin(Scene.Find<BattleManager>()!);
        var stage = (BattleStageManager)BattleUtility.I.Stage;
        // Stands before the early return below, as the end may come while no fight is being
        // played.
        if (battle!.StageTransitionPhase == StageTransitionPhase.End)
            Report.IsCleared = hero.IsAlive && Report.Floors.Count > 0;
        // With onlyFloor = 12, floor 13 ends the climb as cleared, and floors up to 11 are left
        // out by the next check.
        if (onlyFloor > 0 && stage.StageId > onlyFloor)
            Report.IsCleared = IsOver = true;
        if (IsOver || !battle.IsPlayBattle || stage.StageId < onlyFloor)
            return;
        if (Report.Floors.Count == 0 || Report.Last.Number != stage.StageId)
            Report.Floors.Add(new() { Number = stage.StageId, Map = stage.FloorData.FloorId });
        foes = battle.enemyManager.EnemyList;
        var floor = Report.Last;
        floor.Seconds += Time.Delta;
        floor.Life = hero.NowHitPoint;
        if (foes.Count > 0)
            floor.Fight += Time.Delta;
        // Seen grows only in frames in which Fight grows too, so it can't exceed it.
        if (foes.Any(IsSeen))
            floor.Seen += Time.Delta;
        // Any foe sets this back to 0. If the last one falls at 40 s and the floor is left at 52
        // s, about 12 remain; foes that come later start it afresh.
        floor.WayOut = foes.Count > 0 ? 0 : floor.WayOut + Time.Delta;
        var weapons = hero.PlayerWeaponManager.PlayerWeaponInformationList;
        (Report.Level, Report.Weapons) = (hero.BattleLevel, weapons.Count);
        // Shields are left out, and DefaultIfEmpty makes the average 0 where Average would throw
        // on an empty list.
        Report.Attack = weapons.Where(entry => entry.PlayerWeaponData.WeaponType != WeaponType.Shield).Select(entry => (float)entry.PlayerWeaponData.Attack).DefaultIfEmpty().Average();
        using (new Glance())
            Report.Blow = weapons.Where(entry => entry.PlayerWeaponData.WeaponType != WeaponType.Shield).Select(entry => entry.Weapon?.Attack ?? 0).DefaultIfEmpty().Average();
        if (floor.Seconds > LongestFloor)
            GiveUp();
    }

    public void GiveUp()
    {
        IsOver = true;
        // The hero is still null if the battle never came up. The foes are those of the last frame
        // that Watch counted.
        Report.Stuck = hero == null ? "before it began" : $"at {CellAt(hero.Position)} with {string.Join(", ", foes.Select(foe => $"{foe.EnemyData.ModelName} at {CellAt(foe.Center)}"))}";
    }

    /// <summary>Whether it has come, and its middle is on the screen, also in the narrowest window.</summary>
    static bool IsSeen(EnemyObject foe)
    {
        if (foe is BattleEnemyObject { IsAppearance: false })
            return false;
        // Size is used as half the height of the picture: with a Size of 6, a foe counts up to 8
        // to the side and 6 up or down.
        var eye = BattleUtility.I.MainCamera;
        var way = Vector2.Abs(foe.Center - eye.Position);
        return way.X < eye.Size * NarrowestPicture && way.Y < eye.Size;
    }

    /// <summary>As designers count in their maps: from the left, and from below.</summary>
    static string CellAt(Vector2 place)
    {
        // The cast drops the fraction and counting starts at 1, so a place 2.5 cells from the left
        // edge is in column 3.
        var cell = (place - BattleUtility.I.Stage.NormalCollider2D.Bounds.Min) / StageMapCompiler.CellSize;
        return string.Create(CultureInfo.InvariantCulture, $"column {(int)cell.X + 1}, row {(int)cell.Y + 1}");
    }

    void Begin(BattleManager found)
    {
        (battle, hero) = (found, found.PlayerObject);
        // Begin runs once for each Climb, so a wound isn't counted twice. Damage before the first
        // counted floor is dropped; later damage goes to the newest floor and is also summed by
        // cause.
        hero.OnReceiveDamageCallback += damage =>
        {
            if (damage.ValueSign != ValueSign.Minus || Report.Floors.Count == 0)
                return;
            Report.Last.Hits++;
            Report.Last.LifeLost += damage.Value;
            string cause = NameOf(damage);
            Report.Wounds[cause] = Report.Wounds.GetValueOrDefault(cause) + damage.Value;
        };
    }

    /// <summary>
    /// A wound without an attacker goes by its damage type. An enemy's own body is told apart from
    /// other attackers, which go by the name of their class.
    /// </summary>
    static string NameOf(DamageData damage) => damage.AttackRelay?.AttackerUnit switch
    {
        null => damage.DamageType.ToString(),
        EnemyObject enemy => $"{enemy.EnemyData.ModelName} by touch",
        var other => other.GetType().Name,
    };
}
