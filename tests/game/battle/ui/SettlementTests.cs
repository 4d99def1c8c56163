/*
 * Checks how the outcome of a climb is booked: the record of its world, the finds, gold and
 * experience, and the achievements for other games. The tests build a Settlement from the stage
 * kind, world, floors, clear and time, call Pay, and then read DataStore. What the player had
 * before is saved ahead of that, because the outcome depends on it.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using TreasureData = Tessaron.Battle.Item.TreasureData;

[Collection("game")]
public sealed class SettlementTests : IDisposable
{
    /// <summary>
    /// Stands for null when a Settlement is made, and is also what a record without a clear holds
    /// as its best time.
    /// </summary>
    const float NoTime = -1;

    /// <summary>
    /// Small tables make the sums foreseeable. Ranks 2 and 3 begin at 100 and 250 experience, and
    /// the attack of 10.9 turns up in the weapon book as 10.
    /// </summary>
    readonly StartedBattle battle = new(
        ("Weapon.json", """[{"a":1,"d":1,"ai":10.9,"e":3},{"a":2,"d":1,"ai":20,"e":5}]"""),
        ("UserRank.json", """[{"a":1,"c":40,"bb":[0]},{"a":2,"c":41,"bb":[100],"f":[{"b":10,"c":2}]},{"a":3,"c":42,"bb":[250],"f":[{"b":10,"c":2}]}]"""));

    public void Dispose() => battle.Dispose();

    /// <summary>Clears and best time before; floors, whether it was a clear, and its time; then clears, progress and best time, and what is shown of the time.</summary>
    [Theory]
    [InlineData(0, NoTime, 4, false, NoTime, 0, 4, NoTime, "")]
    [InlineData(0, NoTime, 10, true, 300, 1, 10, 300, "new record")]
    [InlineData(1, 300, 10, true, 250, 2, 10, 250, "timed, new record")]
    [InlineData(1, 300, 10, true, 190, 2, 10, 190, "timed, new record, new medal")]
    [InlineData(1, 90, 10, true, 80, 2, 10, 80, "timed, new record, new medal")]
    [InlineData(1, 90, 10, true, 95, 2, 10, 90, "timed")]
    [InlineData(1, 90, 2, false, NoTime, 1, 8, 90, "")]
    public void A_climb_enters_the_record_of_its_world(
        int clears, float best, int floors, bool isClear, float time, int clearsAfter, int progress, float bestAfter, string shown)
    {
        // The earlier record has progress 8, so a climb of 2 floors leaves 8 and one of 10 raises
        // it. Without earlier clears there is no record at all, and Pay has to leave one behind.
        if (clears > 0)
            DataStore.Stage.SaveStage(new() { Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = clears, Progress = 8, BestClearTime = best });
        var settlement = new Settlement(new(StageKind.NormalStage, World(1), floors, isClear, time < 0 ? null : time));
        settlement.Pay([], 0, 0);
        var record = DataStore.Stage.GetStage(StageKind.NormalStage, 1, 1)!;
        Assert.Equal((clearsAfter, progress, bestAfter), (record.ClearCount, record.Progress, record.BestClearTime));
        // A medal is noted only along with a time. Against the limits of 100, 200 and 300, 190
        // after 300 brings a new one and 250 after 300 doesn't; 80 after 90 counts too, though
        // both lie below 100.
        string[] found = [settlement.IsTimed ? "timed" : "", settlement.IsNewRecord ? "new record" : "", settlement.IsNewMedal && settlement.IsTimed ? "new medal" : ""];
        Assert.Equal(shown, string.Join(", ", found.Where(word => word != "")));
    }

    [Fact]
    public void All_finds_join_what_the_player_has()
    {
        // Weapon 2 is owned and in the book beforehand, so finding it is nothing new; index 7
        // makes the found weapons start at 8.
        DataStore.Weapon.SaveLists([new() { Index = 7, WeaponId = 2 }]);
        DataStore.Weapon.AddWeaponBookId(2, 1, 1, 0);
        int hero = Tessaron.Define.Define.CharacterStartId;
        TreasureData[] finds =
        [
            Find(ItemType.Weapon, 1, 3), Find(ItemType.Weapon, 1, 1), Find(ItemType.Weapon, 2, 1), Find(ItemType.Character, hero, 2), Find(ItemType.Character, hero, 1),
            Find(ItemType.Material, 4, 5), Find(ItemType.Money, 0, 500), Find(ItemType.Gem, 0, 3),
        ];
        // The 40 gold come on top of the 500 found, which makes 540.
        new Settlement(new(StageKind.NormalStage, World(1), 3, false, null)).Pay(finds, gold: 40, experience: 260);

        // Both finds of weapon 1 count as new, but of the two finds of the hero only the first
        // does.
        Assert.Equal([true, true, false, true, false, false, false, false], finds.Select(find => find.IsNewItem));
        var weapons = DataStore.Weapon.GetAllList();
        // Finds are split into single weapons: 3 and 1 of weapon 1 take the indices 8 to 11, and
        // weapon 2 follows as 12, locked.
        Assert.Equal([(7, 2, false), (8, 1, false), (9, 1, false), (10, 1, false), (11, 1, false), (12, 2, true)], weapons.Select(weapon => (weapon.Index, weapon.WeaponId, weapon.IsLock)));
        Assert.Equal([(1, 10), (2, 20)], DataStore.Weapon.GetWeaponBookDatas().Select(entry => (entry.Id, entry.Attack)));
        Assert.Equal((3, 5), (DataStore.Character.GetCharacter(hero)!.HaveCount, DataStore.Item.GetItem(4)!.Quantity));
        // Two ranks were passed, with ten gems each; experience ends with the table.
        Assert.Equal((540, 23, 3, 250), (DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem(), DataStore.User.GetUserRank(), DataStore.User.GetUserExperience()));
    }

    [Theory]
    [InlineData(5, true, 1)]
    [InlineData(4, true, 0)]
    [InlineData(5, false, 0)]
    public void Some_worlds_count_for_other_games(int world, bool isClear, int achievements)
    {
        // World and clear must both fit: world 5 without a clear gives as little as world 4 with
        // one.
        new Settlement(new(StageKind.NormalStage, World(world), 3, isClear, null)).Pay([], 0, 0);
        Assert.Equal(achievements, DataStore.Cooperation.GetCooperationAchievementList().Count);
    }

    static TreasureData Find(ItemType type, int id, int count) => new(DropRare.Normal, type, id, count, isTreasureBox: true, isGetting: true);

    /// <summary>
    /// The three limits are what the times in the record test are measured against.
    /// </summary>
    static WorldData World(int id) => new()
    {
        Id = id,
        DifficultyLevel = 1,
        GoldClearTimeRewardData = new() { ClearTime = 100 },
        SilverClearTimeRewardData = new() { ClearTime = 200 },
        BronzeClearTimeRewardData = new() { ClearTime = 300 },
    };
}
