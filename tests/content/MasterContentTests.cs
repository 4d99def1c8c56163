/*
 * Compares the master tables with each other, with the enums and with the battle code that reads
 * their numbers. Rows takes a table by its record type from DataStore, while ContentTables reads
 * by file name, which the floors need because many files share the type StageData. Tests that hand
 * a query to Faults.AssertNone give it one message for each wrong row, whereas a plain assertion
 * in a loop stops at the first. No test leaves anything behind for another.
 */
namespace Tessaron.Tests;

using System.Globalization;
using System.Text.RegularExpressions;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Pvp.Enemy;
using EnemyAttackData = Tessaron.Data.EnemyAttackData;
using EnemyMoveData = Tessaron.Data.EnemyMoveData;

public class MasterContentTests
{
    [Fact]
    public void Tables_have_no_wrong_cells_and_no_broken_references() => Faults.AssertNone(TableCheck.FindFaults());

    /// <summary>
    /// The fields are found by reflection: a new LocalText field whose name ends in "Name" is
    /// checked without a change here, and one named otherwise is passed over.
    /// </summary>
    [Fact]
    public void Whatever_players_read_the_name_of_has_one_in_each_language() => Faults.AssertNone(
        from file in ContentTables.FileNames
        from record in ContentTables.Read(file, _ => { })
        from field in record.Value.GetType().GetFields()
        where field.FieldType == typeof(LocalText) && field.Name.EndsWith("Name", StringComparison.Ordinal)
        let text = (LocalText)field.GetValue(record.Value)!
        where new[] { text.Japanese, text.English, text.Korean, text.TraditionalChinese, text.SimplifiedChinese }.Contains("")
        select record.Table.Fault(record.Row.Line, $"{field.Name} is missing in some language.").Message);

    /// <summary>It stands on the ribbon when a boss appears.</summary>
    [Fact]
    public void Foes_have_names()
    {
        // The last four characters of the model's name are the number to look up: BattleEnemy_0012
        // needs a detail row with Id 12. Foes without a model are left out. A name that ends in
        // something else makes int.Parse throw; the pattern in What_the_code_counts_on_is_there
        // keeps the form.
        var named = Rows<EnemyDetailData>().Select(row => row.Id).ToHashSet();
        Faults.AssertNone(
            from foe in Rows<EnemyData>()
            where foe.ModelName != "" && !named.Contains(int.Parse(foe.ModelName[^4..], CultureInfo.InvariantCulture))
            select $"Foe {foe.Id} has no name: EnemyData.csv needs a row for the number of {foe.ModelName}.");
    }

    /// <summary>A table that nobody has begun yet may lack all of it.</summary>
    [Fact]
    public void What_the_code_counts_on_is_there()
    {
        Contains<CharacterData>(row => row.Code == "000101");
        Contains<CharacterWeaponData>(row => row.Code == "000101");
        foreach (var seed in new[] { ItemKind.AttackSeed, ItemKind.LuckSeed, ItemKind.HpSeed })
            Contains<ItemData>(row => row.Id == (int)seed);
        Contains<AllianceDefineData>(row => row.Value != 0);
        // Either the table is empty or it has ten rows or more; a table that is only begun fails.
        Assert.True(Rows<AllianceDefineData>().Count is 0 or >= 10);
        var ranks = Rows<UserRankData>();
        // The first row sets the length for the others, and it must be at least 1. ranks[0] is
        // read only while there is a row to check, so an empty table doesn't throw.
        Assert.All(ranks, row => Assert.Equal(Math.Max(1, ranks[0].TotalExperiences.Count), row.TotalExperiences.Count));
        Assert.All(Rows<EnemyData>(), row => Assert.Matches("^(BattleEnemy_[0-9]{4})?$", row.ModelName));
    }

    /// <summary>Menus show that number, and whoever came further in a world is put back to it.</summary>
    [Fact]
    public void Worlds_and_quests_say_how_many_floors_they_have() => Faults.AssertNone(
        from stage in ContentTables.Read<StageNameData>("StageName.json").Select(world => (Floors: $"StageNormal{world.Id:0000}", world.DifficultyLevel, world.StageCount))
            .Concat(ContentTables.Read<EventStageNameData>("EventStageName.json").Select(quest => (Floors: $"StageEvent{quest.Id:0000}", quest.DifficultyLevel, quest.StageCount)))
        let last = ContentTables.Read<StageData>(stage.Floors + ".json").Where(floor => floor.DifficultyLevel == stage.DifficultyLevel).Max(floor => floor.EndFloor)
        where stage.StageCount != last
        select $"{stage.Floors}, difficulty {stage.DifficultyLevel}: StageCount is {stage.StageCount}, but the last floor {last}.");

    [Fact]
    public void Battles_know_all_skills()
    {
        // A cast from int to an enum succeeds for numbers that have no member, so only IsDefined
        // shows that a row has a skill the code knows.
        Assert.All(Rows<WeaponSkillData>(), row => Assert.True(Enum.IsDefined((MagicSkillType)row.Id), $"MagicSkillType {row.Id}"));
        Assert.All(Rows<SpecialSkillData>(), row => Assert.True(Enum.IsDefined((SpecialSkillType)row.Id), $"SpecialSkillType {row.Id}"));
        Assert.All(Rows<SkillTypeData>(), row => Assert.True(Enum.IsDefined((SkillType)row.Id), $"SkillType {row.Id}"));
    }

    /// <summary>They reach the whole field or move the hero, which no weapon can.</summary>
    [Fact]
    public void Moves_of_the_hero_himself_are_for_nobody_else()
    {
        TechnicalAttackType[] own =
        [
            TechnicalAttackType.TimeStop, TechnicalAttackType.Slow, TechnicalAttackType.AbsoluteZero, TechnicalAttackType.WorldSpark, TechnicalAttackType.Warp,
            TechnicalAttackType.ShadowShift,
        ];
        // A weapon flag that is added to the table has to be added to this condition too, or a
        // knack of the hero could slip through by it.
        Assert.All(Rows<TechnicalAttackData>().Where(row => own.Contains(row.TechnicalAttackType)), row => Assert.False(
            row.IsSword || row.IsLargeSword || row.IsBomb || row.IsCane || row.IsMagic || row.IsBow || row.IsSpear || row.IsBoomerang || row.IsShield || row.IsUniqueWeapon,
            $"Knack {row.Id} is only for heroes."));
    }

    /// <summary>Each kind of move and attack reads as many numbers as it has parameters; others would mean something else than their place says.</summary>
    [Fact]
    public void Enemies_have_the_numbers_that_their_moves_and_attacks_read()
    {
        // It serves only to find the attack or move object that belongs to a type; no fight is
        // run.
        var enemy = new PvpEnemyObject();
        var foes = Rows<EnemyData>().Select(row => row.Id).ToHashSet();
        foreach (var row in Rows<EnemyAttackData>())
        {
            // The written record starts out empty and is filled by the attack itself, so its
            // length tells how many numbers that kind of attack has.
            var (attack, written) = (enemy.GetMatchEnemyAttack(row.AttackType)!, new Battle.Enemy.EnemyAttackData());
            // First the row goes into the attack, then the attack writes itself out again. An
            // attack that writes 3 numbers refuses a row with 4 as well as one with 2; only the
            // count is compared, not the values.
            attack.SetStatus(new Battle.Enemy.EnemyAttackData(row), isOutput: false);
            attack.SetStatus(written, isOutput: true);
            Assert.True(written.CommonItems.Count == row.CommonItems.Count, $"Attack {row.Id} needs {written.CommonItems.Count} numbers.");
            // Only Increase has such a list. For other attacks the cast gives null and the empty
            // list passes.
            Assert.All((attack as Increase)?.GetIncreaseEnemyIdList() ?? [], id => Assert.True(foes.Contains(id), $"Attack {row.Id} calls an enemy {id}, who doesn't exist."));
        }
        foreach (var row in Rows<EnemyMoveData>())
        {
            // Moves go the same way there and back as the attacks above.
            var (move, written) = (enemy.GetMatchEnemyMove(row.MoveType)!, new Battle.Enemy.EnemyMoveData());
            move.SetStatus(new Battle.Enemy.EnemyMoveData(row), isOutput: false);
            move.SetStatus(written, isOutput: true);
            Assert.True(written.CommonItems.Count == row.CommonItems.Count, $"Move {row.Id} needs {written.CommonItems.Count} numbers.");
        }
    }

    /// <summary>One that came back to its own attack would multiply until the game stands still.</summary>
    [Fact]
    public void Shots_that_split_come_to_an_end()
    {
        var names = new EnemyParameterNames();
        // Maps each attack to the one its shots turn into, or to 0 if they don't split. The place
        // of that number differs by type, so it is looked up by name in the text that
        // EnemyParameterNames writes.
        var parts = Rows<EnemyAttackData>().ToDictionary(
            row => row.Id, row => Regex.Match(names.Write(row.AttackType, row.CommonItems), "occurrenceShotId=([0-9]+)") is { Success: true } part ? int.Parse(part.Groups[1].Value, CultureInfo.InvariantCulture) : 0);
        // Follows the chain from each attack and counts its steps. Without a circle, three attacks
        // allow two steps at most: 1 to 2 to 3 to 0 stops after splits 1 and 2. If 3 led back to
        // 1, splits would reach 3 and fail. An Id that no attack has throws at the lookup.
        foreach (int id in parts.Keys)
            for (int attack = parts[id], splits = 1; attack != 0; attack = parts[attack], splits++)
                Assert.True(splits < parts.Count, $"The shots of attack {id} split for ever.");
    }

    [Fact]
    public void Floors_have_treasures_to_choose_from()
    {
        // Files with floors are known by their record type and not by name, so a new one is
        // checked as soon as it is listed.
        foreach (string floors in ContentTables.FileNames.Where(name => ContentTables.RecordTypeOf(name) == typeof(StageData)))
        {
            // The patterns stand in a file beside the floors: StageNormal0001.json goes with
            // StageNormal0001Set.json. PatternID 0 needs no row there.
            var patterns = ContentTables.Read<StageSettingsData>(floors.Replace(".json", "Set.json")).Select(row => row.PatternID).ToHashSet();
            Assert.All(ContentTables.Read<StageData>(floors), row => Assert.True(row.PatternID == 0 || patterns.Contains(row.PatternID), $"{floors}: PatternID {row.PatternID}"));
        }
    }

    /// <summary>Each list is drawn from anew, so what stands in two of them could be climbed twice.</summary>
    [Fact]
    public void No_floor_comes_twice_in_a_climb()
    {
        // Maps are counted over all rows of one difficulty, so a map twice in the same list fails
        // too. The same map in two difficulties is allowed.
        foreach (string floors in ContentTables.FileNames.Where(name => ContentTables.RecordTypeOf(name) == typeof(StageData)))
            foreach (var climb in ContentTables.Read<StageData>(floors).GroupBy(row => row.DifficultyLevel))
                Assert.True(climb.SelectMany(row => row.FloorList).CountBy(map => map).All(map => map.Value == 1), $"{floors}, difficulty {climb.Key}");
    }

    /// <summary>Coins lie on each of them, and the hero, his fire and his gold are red and yellow.</summary>
    [Fact]
    public void On_no_floor_do_foes_shoot_what_looks_like_coins_or_the_hero()
    {
        // Colours are allowed by name here, so a new colour fails until it is added to the list.
        foreach (string floors in ContentTables.FileNames.Where(name => ContentTables.RecordTypeOf(name) == typeof(StageData)))
            Assert.All(ContentTables.Read<StageData>(floors), row => Assert.True(
                row.EnemyShotColorType is EnemyShotColorType.Blue or EnemyShotColorType.Purple or EnemyShotColorType.Green, $"{floors}, floor {row.EndFloor}: {row.EnemyShotColorType}"));
    }

    /// <summary>Any of them may be drawn at any time, and each group has a price.</summary>
    [Fact]
    public void The_alliance_board_lacks_nothing()
    {
        var blocks = Rows<AllianceParameterData>();
        // Both sides are sorted, so rows may stand in any order, but each parameter needs exactly
        // one.
        Assert.Equal(Enum.GetValues<AllianceParameter>(), blocks.Select(row => row.Id).Order());
        // Blocks of type Item give their list, and the others give by their Rate, so only the one
        // that counts is checked.
        Assert.All(blocks, row => Assert.True(row.Type == AllianceType.Item ? row.ItemList.Count > 0 : row.Rate > 0, $"{row.Id} gives nothing."));
        var prices = Rows<AllianceCostData>();
        // Group counts must run from 0 without a gap or a double, with two rows at least. Three
        // rows must be 0, 1 and 2; a single row fails because 0 and 1 are expected.
        Assert.Equal(Enumerable.Range(0, Math.Max(2, prices.Count)), prices.Select(row => row.GroupCount).Order());
        // The smallest of the three prices is above zero only if all three are.
        Assert.All(prices, row => Assert.True(Math.Min(row.Major, Math.Min(row.Middle, row.Minor)) > 0, $"Group {row.GroupCount} is free."));
    }

    /// <summary>
    /// Passes for an empty table, so a wanted row is missed only once the table has others. The
    /// message is the name of the record type.
    /// </summary>
    static void Contains<TRow>(Predicate<TRow> isWanted)
    {
        var rows = Rows<TRow>();
        Assert.True(rows.Count == 0 || rows.Exists(isWanted), typeof(TRow).Name);
    }

    static List<TRow> Rows<TRow>() => DataStore.GetTutorialMaster<TRow>();
}
