/*
 * Tests how the parameters of attacks and moves are written by name in table cells and turned into
 * the numbers that the game reads. The first two tests call EnemyParameterNames directly, there
 * and back. The last two put small tables into a TestContent and let TableCheck or ContentTables
 * read them, so faults and defaults are seen as they come out of whole files.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class EnemyParameterNamesTests : IDisposable
{
    readonly TestContent content = new();
    readonly EnemyParameterNames names = new();

    public void Dispose() => content.Dispose();

    /// <summary>The numbers are those that the game has always read.</summary>
    [Theory]
    [InlineData("WayShot", "speed=34 attackDirection=Player wayNumber=2 isWallIgnore=no isBounding=yes", "1 34 1 1 2 2 30 1 0.5 1 0 10 1 0 1")]
    [InlineData("WayShot", "shotType=Exploding attackDirection=Player", "1 10 1 3 1 10 2 1 0 1 0 1 1 10 1 0 0")]
    [InlineData("Increase", "isSelfDelete=yes appearanceDistance=15 101 2 4 102 1 1", "1 1 15 101 2 4 102 1 1")]
    [InlineData("Slash", "", "1 1")]
    [InlineData("PlayerDirectionMove", "isDrop=no termDistanceType=MoveEnd targetTermDistance=6.5", "0 0 0 0 0 1 1 6.5")]
    [InlineData("PlayerWarp", "", "")]
    public void Names_stand_for_numbers(string pattern, string cell, string numbers)
    {
        // Attacks are tried first, so a name that both enums had would be read as an attack.
        Enum kind = Enum.TryParse(pattern, out EnemyAttackPattern attack) ? attack : Enum.Parse<EnemyMovePattern>(pattern);
        var read = names.Read(kind, cell);
        Assert.Equal(numbers, string.Join(' ', read));
        // The way back must give the very same cell: what has its usual value is left out, and the
        // rest keeps a fixed order. In the Increase case the threes 101 2 4 and 102 1 1 follow the
        // names without names of their own.
        Assert.Equal(cell, names.Write(kind, read));
    }

    [Fact]
    public void An_empty_cell_is_the_usual_of_each_kind()
    {
        foreach (Enum kind in Enum.GetValues<EnemyAttackPattern>().Cast<Enum>().Concat(Enum.GetValues<EnemyMovePattern>().Cast<Enum>()))
            Assert.Equal("", names.Write(kind, names.Read(kind, "")));
    }

    [Theory]
    [InlineData("WayShot", "spede=3", "WayShot has no \"spede\" beside hitbackRate=1 speed=10 scale=1 shotType=Normal ")]
    [InlineData("WayShot", "attackDirection=Player shotAngle=90", "WayShot has no \"shotAngle\" beside ")]
    [InlineData("WayShot", "isBounding=yes", "WayShot has no \"isBounding\" beside ")]
    [InlineData("WayShot", "attackDirection=Hero", "\"Hero\" should be one of InputSelection, Player, Random.")]
    [InlineData("WayLaserShot", "help=1", "WayLaserShot has no \"help\" beside hitbackRate=1 scale=1 attackDirection=InputSelection shotAngle=0 wayNumber=1 isPursuing=no ")]
    [InlineData("WayShot", "speed=1e40", "\"1e40\" should be a number.")]
    [InlineData("WayShot", "wayNumber=2.5", "\"2.5\" should be a whole number.")]
    [InlineData("WayShot", "speed=3 speed=4", "speed stands there twice.")]
    [InlineData("WayShot", "speed 34", "\"speed\" should be a name with its value, as in speed=34.")]
    [InlineData("Slash", "1.4 0", "\"1.4\" should be a name with its value, as in speed=34. These numbers stand for \"hitbackRate=1.4 isDestroy=no\".")]
    [InlineData("Increase", "101 2", "\"101 2\" should be threes: whom it calls, how many at once, how many may live.")]
    [InlineData("NoneAttack", "speed=3", "NoneAttack has no parameters.")]
    [InlineData("", "speed=3", "A row without a kind has no parameters.")]
    public void A_wrong_parameter_is_named_with_file_and_line(string kind, string cell, string fault)
    {
        // The faulty row is the third line after the header and a good row, hence the (3) below.
        // Some names exist only beside others: isBounding is refused here alone, but is accepted
        // above together with isWallIgnore=no.
        content.Add("master/EnemyAttack.csv", $"Id,CommonItems,AttackType\n1,,Slash\n2,{cell},{kind}\n");
        // Only the beginning is compared, as the list of possible names goes on; Single makes sure
        // that the good row isn't reported.
        Assert.StartsWith($"master/EnemyAttack.csv(3): CommonItems: {fault}", Assert.Single(TableCheck.FindFaults()));
    }

    [Fact]
    public void Parameters_may_stand_apart_from_their_kind()
    {
        content.Add("master/EnemyMove.csv", "Id,Note\n1,\n2,\n");
        content.Add("master/EnemyMove.Kinds.csv", "Id,MoveType\n1,NoneMove\n2,DetourMove\n");
        // The rows are joined by Id. Neither table has CommonItems, so each row gets the usual
        // numbers of its kind, which is known from the second table alone.
        Assert.Equal([[0, 0], [10, 0, 1, 0]], ContentTables.Read<Data.EnemyMoveData>("EnemyMove.json").Select(row => row.CommonItems));
    }
}
