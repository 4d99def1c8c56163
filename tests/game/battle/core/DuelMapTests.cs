/*
 * Compiles small duel maps with StageMapCompiler and checks the stage data, or the complaint, that
 * comes out. Only one half of a map is drawn; the compiler adds its mirror image with the sides
 * exchanged. The sign and tile tables are copied into a TestContent, which also takes the map that
 * Compile writes.
 */
namespace Tessaron.Tests;

using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class DuelMapTests : IDisposable
{
    const string Whole = """
        ########
        ##     N
        ##a G   
        ## O   P
        ##===  R
        ##O S ##
        ########
        """;

    static readonly string[] tables = ["stages/signs.csv", "stages/signs.0001.csv", "stages/signs.duel.csv", "tiles/assets.csv"];

    readonly TestContent content;

    public DuelMapTests()
    {
        // Read before the TestContent is made, which then gets them under the same names.
        string[] texts = Array.ConvertAll(tables, table => File.ReadAllText(Content.PathOf(table)));
        content = new();
        foreach (var (table, text) in tables.Zip(texts))
            content.Add(table, text);
    }

    public void Dispose() => content.Dispose();

    StageData Compile(string map) => JsonRecord.Read<StageData>(StageMapCompiler.Compile(content.Add("stages/PvpStageMapData_0001_0099.txt", "A test\n\n" + map)));

    [Fact]
    public void The_other_half_is_the_same_for_the_other_side()
    {
        var things = Compile(Whole).GimmickDataList;
        var starts = things.FindAll(thing => thing.GimmickType == GimmickType.StartPosition);
        Assert.Equal([2, 4], starts.Select(start => start.CommonOne));
        Assert.Equal(0.64f, starts[0].PosX + starts[1].PosX, 4);
        Assert.Equal([4, 2], things.Where(thing => thing.GimmickType == GimmickType.EnemyAppearanceGate).Select(gate => gate.CommonOne));
        // Two are drawn, and two are their mirror images.
        Assert.Equal(4, things.Count(thing => thing.GimmickType == GimmickType.PvpWeaponOrb));
        Assert.Single(things, thing => thing.GimmickType == GimmickType.ItemAppearance);
    }

    /// <summary>
    /// Replace takes away all signs of a kind at once, so both buds go and their mirror images with
    /// them: 0 of 4.
    /// </summary>
    [Theory]
    [InlineData('S', "Each side begins at one place.")]
    [InlineData('G', "Each side has one gate.")]
    [InlineData('a', "Each gate has one area to float about in.")]
    [InlineData('R', "The referee stands at one place.")]
    [InlineData('O', "There are places for 0 buds; 4 are needed.")]
    public void A_map_without_something_that_duels_need_is_refused(char missing, string fault) =>
        Assert.Equal($"stages/PvpStageMapData_0001_0099.txt(3): {fault}", Assert.Throws<TableException>(() => Compile(Whole.Replace(missing, ' '))).Message);

    /// <summary>It jumps only at what lies steep above it: on a wide step it finds the way from edge to edge.</summary>
    [Theory]
    [InlineData("        ", "##x   x ", ",1,1 2,1 2 3")]
    [InlineData("##   x  ", "##x  ###", ",,1,2 3")]
    [InlineData("##     x", "##x  ###", null)]
    [InlineData("        ", "##x  ###", null)]
    public void Ways_lead_where_an_opponent_gets_along(string high, string low, string? expected)
    {
        // The low row comes twice, first with a blank for each x, so that an x has free space
        // above it.
        string map = $"########\n##aG   N\n##OSO  R\n##======\n##\n##\n{high}\n{low.Replace('x', ' ')}\n{low}\n########";
        // Null means that the map must be refused. Otherwise a comma separates points and a blank
        // the relations of one point: ",,1,2 3" is four points, the first two without any.
        if (expected == null)
            Assert.Contains("No way that an opponent can walk leads from here", Assert.Throws<TableException>(() => Compile(map)).Message);
        else
            Assert.Equal(expected, string.Join(',', Compile(map).AutoPositionDataList.Select(point => point.RelationObject.Replace(',', ' '))));
    }
}
