/*
 * Checks how often a chest appears, how rare it is, what it holds and whether it survives saving.
 * SetTable writes a small drop table into the master data and points the battle at that stage, so
 * it has to run before a TreasureData is created. The random source has a fixed seed, which makes
 * the counts repeatable.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using TreasureData = Tessaron.Battle.Item.TreasureData;

[Collection("game")]
public sealed class TreasureTests : IDisposable
{
    /// <summary>
    /// With 4000 draws a share strays by a standard deviation of at most 0.008, so the tolerance of
    /// 0.03 leaves ample room.
    /// </summary>
    const int Draws = 4000;

    readonly StartedBattle battle = new();
    readonly BattleRandom random = new(5);

    public void Dispose() => battle.Dispose();

    /// <param name="rates">Of normal, rare and super rare; below 0 there is nothing of that kind.</param>
    /// <param name="shares">Of none, normal, rare and super rare.</param>
    [Theory]
    [InlineData(new float[] { 70, 20, 10 }, 1, 1, new[] { 0, 0.7f, 0.2f, 0.1f })]
    [InlineData(new float[] { 70, 20, 10 }, 1, 2, new[] { 0, 0.636f, 0.182f, 0.182f })]
    [InlineData(new float[] { 70, 20, -10 }, 1, 2, new[] { 0, 0.636f, 0.364f, 0 })]
    [InlineData(new float[] { 35, 10, 5 }, 1, 1, new[] { 0.5f, 0.35f, 0.1f, 0.05f })]
    [InlineData(new float[] { 35, 10, 5 }, 0.5f, 1, new[] { 0.75f, 0.175f, 0.05f, 0.025f })]
    [InlineData(new float[] { -70, -20, -10 }, 1, 1, new[] { 1f, 0, 0, 0 })]
    [InlineData(new float[0], 1, 1, new[] { 1f, 0, 0, 0 })]
    public void Chests_are_as_frequent_and_as_rich_as_the_table_and_luck_say(float[] rates, float appearance, float luck, float[] shares)
    {
        // Luck weighs on super rare: 70, 20 and 10 with luck 2 count as 70, 20 and 20 of 110,
        // hence 0.636, 0.182 and 0.182. If super rare has nothing to give, its part falls to rare:
        // 40 of 110 is 0.364.
        SetTable(rates);
        int[] counts = new int[4];
        for (int i = 0; i < Draws; i++)
            counts[(int)new TreasureData(DropRare.None, 3, random, appearance, luck).Rare]++;
        // Shares of 0 and 1 must be met exactly, as a single stray draw would be a wrong rule and
        // not chance.
        for (int rare = 0; rare < 4; rare++)
            Assert.True(Math.Abs(shares[rare] - counts[rare] / (float)Draws) < (shares[rare] is 0 or 1 ? 1e-6f : 0.03f), $"{(DropRare)rare}: {counts[rare]} of {Draws}");
    }

    [Fact]
    public void Holds_one_thing_of_its_row_and_comes_back_from_a_saved_battle()
    {
        SetTable([70, 20, 10]);
        var treasure = new TreasureData(DropRare.Rare, 3, random, 1, 1);
        Assert.Equal((DropRare.Rare, ItemType.Money, 2), (treasure.Rare, treasure.ItemType, treasure.Quantity));
        Assert.Equal("Gold", treasure.Name);
        treasure.IsGetting = treasure.IsNewItem = true;
        var again = new TreasureData(treasure.Saved());
        Assert.Equal((DropRare.Rare, 2, true, true, true), (again.Rare, again.Quantity, again.IsTreasureBox, again.IsGetting, again.IsNewItem));
    }

    void SetTable(float[] rates)
    {
        // A rate's place gives its kind, from 1 to 3. A negative rate keeps its weight through
        // Math.Abs but gets an empty list.
        var rows = rates.Select((rate, place) =>
            $$"""{"f":1,"g":{{place + 1}},"h":{{Math.Abs(rate)}},"i":[{{(rate > 0 ? $$"""{"b":{{place + 1}},"c":1}""" : "")}}],"j":3}""");
        DataStore.Download.UpdateMaster("StageNormal0001Set.json", $"[{string.Join(',', rows)}]");
        battle.Hub.SetStageSettingData(1, 1, StageKind.NormalStage);
    }
}
