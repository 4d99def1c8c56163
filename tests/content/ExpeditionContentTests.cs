/*
 * Checks the tables behind expeditions: each destination open to parties needs finds for the
 * patterns of its floors and a reward for coming through. Drop rows are looked up by PatternID
 * alone, so the second test keeps difficulties from sharing one. The third test compares two
 * columns of the traits for treasure.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Wherever parties may go, they can come home with something.</summary>
public class ExpeditionContentTests
{
    [Fact]
    public void Destinations_have_all_that_parties_need()
    {
        var destinations = ContentTables.Read<EventStageNameData>("EventStageName.json").FindAll(row => row is { IsNoSortie: false, Id: not Define.TutorialEventId });
        Assert.NotEmpty(destinations);
        foreach (var row in destinations)
        {
            string name = $"Quest {row.Id} at difficulty {row.DifficultyLevel}";
            Assert.True(row is { PunitiveForceLevel: > 0, PunitiveForceTime: > 0, StageCount: > 1 }, $"{name} needs a strength, a time and a second floor, or IsNoSortie.");
            var found = ContentTables.Read<StagePunitiveData>($"StageEvent{row.Id:0000}Punitive.json");
            // Only patterns on floors of this row's difficulty are asked for.
            var patterns = ContentTables.Read<StageData>($"StageEvent{row.Id:0000}.json").Where(floor => floor.DifficultyLevel == row.DifficultyLevel).Select(floor => floor.PatternID);
            // The sorted rarities are compared as a whole, so a second row for Rare fails just
            // like a missing one. Rows without items are left out first and count as missing.
            Assert.All(patterns.Distinct(), pattern => Assert.True(
                found.Where(finds => finds.ItemKind == PunitiveForceItemKind.Drop && finds.PatternID == pattern && finds.ItemList.Count > 0).Select(finds => finds.DropRare).Order()
                    .SequenceEqual([DropRare.Normal, DropRare.Rare, DropRare.SuperRare]),
                $"{name}: PatternID {pattern} needs a Drop row for each rarity."));
            // In Clear rows PatternID holds the difficulty level, not the pattern of a floor.
            Assert.True(found.Exists(finds => finds.ItemKind == PunitiveForceItemKind.Clear && finds.PatternID == row.DifficultyLevel && finds.ItemList.Count > 0), $"{name} needs a Clear row.");
        }
    }

    /// <summary>Drop rows know no difficulty.</summary>
    [Fact]
    public void Difficulties_share_no_chests()
    {
        // StageEvent0012Punitive.json leads to the floors in StageEvent0012.json; floors without
        // such a partner aren't checked.
        foreach (string floors in ContentTables.FileNames.Where(name => name.EndsWith("Punitive.json", StringComparison.Ordinal)).Select(name => name.Replace("Punitive", "")))
            Assert.All(ContentTables.Read<StageData>(floors).GroupBy(floor => floor.PatternID), pattern => Assert.Single(pattern.Select(floor => floor.DifficultyLevel).Distinct()));
    }

    /// <summary>Otherwise they would count for those who lack them.</summary>
    [Fact]
    public void Traits_for_treasure_are_worth_the_same_at_each_level() => Assert.All(
        ContentTables.Read<WeaponSkillData>("MagicSkill.json").Where(row => (MagicSkillType)row.Id is MagicSkillType.TreasureChestAppearenceRateUp or MagicSkillType.TreasureChestHighRareRateUp),
        row => Assert.Equal(row.Value, row.Rate));
}
