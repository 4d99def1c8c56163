/*
 * Checks that alliance points, the board and its history are kept in the player's files, without
 * starting a game.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

[Collection("game")]
public sealed class AllianceBoostTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Spent_points_still_count_as_gained()
    {
        DataStore.AllianceBoost.AddAlliancePoint(5);
        // A negative gain changes nothing: the points stay at 5. UseAlliancePoint returns what
        // remains, so using 0 just reads the balance, and using 2 leaves 3 while the total stays
        // 5.
        DataStore.AllianceBoost.AddAlliancePoint(-3);
        Assert.Equal(5, DataStore.AllianceBoost.UseAlliancePoint(0));
        Assert.Equal(3, DataStore.AllianceBoost.UseAlliancePoint(2));
        Assert.Equal((3, 5), (DataStore.AllianceBoost.GetAlliancePoint(), DataStore.AllianceBoost.GetTotalPoint()));
    }

    [Fact]
    public void The_board_is_remembered_until_it_begins_anew()
    {
        DataStore.AllianceBoost.SaveGroupList([AllianceParameter.GemS, AllianceParameter.BowAttackL]);
        DataStore.AllianceBoost.SaveParameterList(new() { [AllianceParameter.BowAttackL] = 2, [AllianceParameter.GemS] = 0 });
        DataStore.AllianceBoost.AddGroupHistory(new() { Number = 1, Kind = GroupKind.B, List = [AllianceParameter.GoldS], GotMajorIndex = -1 });
        // Makes the data be read back from the files, so the order of the groups, the levels and
        // the history entry must all have been saved.
        files.Restart();
        Assert.Equal([AllianceParameter.GemS, AllianceParameter.BowAttackL], DataStore.AllianceBoost.GetGroupList());
        Assert.Equal(2, DataStore.AllianceBoost.GetParameterList()[AllianceParameter.BowAttackL]);
        Assert.True(DataStore.AllianceBoost.GetGroupHistory() is [{ Number: 1, Kind: GroupKind.B, List: [AllianceParameter.GoldS], GotMajorIndex: -1 }]);

        DataStore.AllianceBoost.DeleteAllianceBoostFile();
        Assert.Empty(DataStore.AllianceBoost.GetGroupHistory());
        // After the file is deleted the index is back at -1, and the history is empty instead of
        // failing to load.
        Assert.Equal(-1, DataStore.AllianceBoost.GetGotMajorIndex());
    }
}
