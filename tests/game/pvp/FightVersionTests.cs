/*
 * Replays a made-up record and compares the course of the duel with a written one, so that a
 * change in how fights go cannot pass unnoticed. The test first puts its own tables and maps in
 * place of the usual ones, then MakeRecord builds the record from fixed seeds and Play runs it to
 * the result. Play writes down a line at regular steps, and these lines together must equal
 * Course.
 */
namespace Tessaron.Tests;

using System.Globalization;
using System.Text;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>A duel with tables and maps of its own, which only somebody who changes how fights go can change.</summary>
[Collection("game")]
public sealed class FightVersionTests : IDisposable
{
    /// <summary>Hearts and places of both, the foes' level and how many there are.</summary>
    const string Course =
        """
        160 s: 92.86 % at -1.95 3.08, 98.88 % at 0.3 1.28, level 13, 2 foes
        140 s: 93.53 % at 2.49 1.28, 100 % at -3.17 1.28, level 44, 6 foes
        120 s: 68.61 % at 3.68 1.28, 100 % at -1.22 5.25, level 100, 11 foes
        100 s: 41.1 % at 6.55 2.61, 94.6 % at 6.33 1.28, level 166, 6 foes
        """;

    /// <summary>
    /// The place in this list becomes the slot in the deck of both heroes, so changing the order
    /// changes the duel.
    /// </summary>
    static readonly int[] weapons = [1021, 2031, 7021, 3021, 5031, 4021, 6031, 8021, 9031, 1011];

    readonly TestTables tables = new();
    readonly StartedGame game = new();

    /// <summary>
    /// The game goes before the tables it runs on, the reverse of the order in which the fields
    /// create them.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        tables.Dispose();
    }

    [Fact]
    public void Whoever_changes_how_fights_go_raises_their_version()
    {
        string rules = Path.Combine(AppContext.BaseDirectory, "rules"), maps = Content.PathOf("stages");
        foreach (string table in Directory.GetFiles(rules))
            tables.Write(Path.GetFileNameWithoutExtension(table), File.ReadAllText(table));
        // A link cannot be made where something already lies, so the old entry has to go first.
        File.Delete(maps);
        File.CreateSymbolicLink(maps, Path.Combine(rules, "stages"));
        // The game was started before these tables were written, so each one is handed to the
        // store again.
        foreach (string table in ContentTables.FileNames)
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));

        string course = Play(MakeRecord());
        // Comes before the comparison, so that an error is reported as itself and not as another
        // course.
        LoggedErrors.AssertNone();
        Assert.True(course == Course, $"This duel has had another course. If code is the reason, raise {nameof(PvpDefine)}.{nameof(PvpDefine.FightVersion)}. Then write the new course into this test:\n{course}");
    }

    string Play(PvpReplayLogData record)
    {
        // The record has to be in TempData before the scene changes.
        Director.I.TempData.Add(TempKey.ToPvpReplay, (record, WatchPlayerType.MainPlayer));
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsPlayBattle: true }, 2000);
        var duel = Scene.Find<PvpManager>()!;
        var course = new StringBuilder();
        int steps = 0;
        duel.replayManager.StepEndCallback += () =>
        {
            // Steps count only once the battle has started, because the left side ends the check
            // before the counter rises. Every thousandth step writes a line, and these lie 20 s
            // apart on the timer.
            if (!duel.PvpGameTimer.IsBattleStart || ++steps % 1000 != 0)
                return;
            // The invariant culture keeps the decimal point the same on every machine.
            course.Append(CultureInfo.InvariantCulture, $"{duel.PvpGameTimer.GameTimer:0} s:");
            foreach (var hero in (PvpPlayerObject[])[duel.PlayerObject, duel.MatchPlayerObject])
            {
                course.Append(CultureInfo.InvariantCulture, $" {hero.GetHitPointRate() * 100:0.##} % at {hero.Position.X:0.##} {hero.Position.Y:0.##},");
                // Refills both heroes after their numbers are written, so that knacks can be
                // released all through the duel. This is part of the course, and leaving it out
                // would change the lines that follow.
                hero.TechnicalAttackManager.AddPoint(Battle.TechnicalAttack.TechnicalAttackManager.MaxPoint);
            }
            course.Append(CultureInfo.InvariantCulture, $" level {duel.enemyManager.EnemyLevel}, {duel.enemyManager.EnemyList.Count} foes\n");
        };
        game.RunUntil(() => duel.uIManager.IsResult, 20_000);
        // Course has no line break at its end, so the last one is cut off here.
        return course.ToString().TrimEnd();
    }

    static PvpReplayLogData MakeRecord()
    {
        // The seed is fixed and the draws are made in order, frame count, X, then Y for each
        // entry. Adding or moving a draw changes all later inputs and with them the course.
        var random = new RandomGenerator(6);
        // Each input has a frame count from 5 to 39 and -1, 0 or 1 on each axis. The knacks go
        // from 1012 with 16000 down to 1013 with 2000, as 1011 + i % 3 runs through three ids.
        return new()
        {
            ReplayVersion = PvpReplayCheck.ReplayVersion, Seed = 5, SpecialSkillIdList = [1, 2, 3, 4, 5, 6],
            SpecialSkillAcquisitionType = SpecialSkillAcquisitionType.Random, WeaponAppearanceType = WeaponAppearanceType.CurtainRaising,
            OwnData = Side(101), MatchPlayerData = Side(201), PvpStageNameData = DataStore.StageName.LoadPvpMaster()[0],
            PlayerInputLogList = [.. Enumerable.Range(0, 400).Select(_ => new PlayerInputLog { FrameCount = random.Range(5, 40), XVector = (sbyte)random.Range(-1, 2), YVector = (sbyte)random.Range(-1, 2) })],
            TechnicalAttackReplayDataList = [.. Enumerable.Range(1, 8).Select(i => new TechnicalAttackReplayData(1011 + i % 3, 18_000 - i * 2000))],
        };
    }

    /// <summary>
    /// Both sides differ only in the hero: level, open knacks, skills and weapons are the same.
    /// </summary>
    static PvpUserData Side(int hero) => new(
        $"{hero}", new() { Id = hero, Level = 60, OpenTechnicalAttacks = [true, true, true], OpenMagicSkills = [true, true, true, true, true] },
        weapons.Select((id, place) => new Data.Network.DeckWeaponSlot { SlotIndex = place, WeaponId = id, WeaponLevel = 20 }), [], []);
}
