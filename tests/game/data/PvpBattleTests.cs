/*
 * Checks what is stored for duels between players: tickets by kind, the language of an opponent,
 * and two lists that keep only their newest entries.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class PvpBattleTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Tickets_are_known_by_name_and_counted_together()
    {
        // Names are read whatever their case, and the unknown "Gift" is left out of the sum: 12 +
        // 3 = 15.
        DataStore.SaveData(Define.SaveFileName.PvpBattleFile, Define.KeyName(UserPvpBattleKind.Ticket), """{"normal":12,"Add":3,"Gift":5}""");
        Assert.Equal((12, 15), (DataStore.PvpBattle.GetTicketCount(TicketType.Normal), DataStore.PvpBattle.GetTicketCount(TicketType.Total)));
        // The total is computed from the others, so saving it changes nothing. The next save
        // writes the names in their own spelling and drops "Gift".
        DataStore.PvpBattle.SaveTicketCount(TicketType.Total, 99);
        DataStore.PvpBattle.SaveTicketCount(TicketType.Add, 4);
        Assert.Equal("""{"Normal":12,"Add":4}""", DataStore.LoadData(Define.SaveFileName.PvpBattleFile, Define.KeyName(UserPvpBattleKind.Ticket), ""));
    }

    [Fact]
    public void A_language_of_a_newer_version_stays_what_it_is() =>
        Assert.Equal((LocalizeType)7, JsonRecord.Read<PvpOtherUserData>("""{"country":7}""").LocalizeType);

    [Fact]
    public void Only_the_latest_opponents_are_remembered()
    {
        // The newest come first and three are kept: "a", then "b" go in front, and "y" and "z"
        // fall out.
        DataStore.PvpBattle.SaveExcludeList(["x", "y", "z"]);
        DataStore.PvpBattle.AddExcludeList(["a", "b"]);
        Assert.Equal(["b", "a", "x"], DataStore.PvpBattle.GetExcludeList());

        // Ten of twelve are kept, from "11" down to "2".
        for (int i = 0; i < 12; i++)
            DataStore.PvpBattle.AddBattleHistoryList($"{i}");
        Assert.Equal((10, "11", "2"), (DataStore.PvpBattle.GetBattleHistoryList().Count,
            DataStore.PvpBattle.GetBattleHistoryList()[0], DataStore.PvpBattle.GetBattleHistoryList()[^1]));
    }
}
