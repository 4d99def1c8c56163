/*
 * Follows gold, experience and treasure from the moment they drop until the hero owns them.
 * ItemManager makes the pieces and keeps them in ItemObjectList; they lie while enemies live, fly
 * to the hero once battle.Clear has ended the fight, and are credited to him on arrival.
 * AllItemReflectOnPlayer takes the short way and credits what still lies at once. Finished pieces
 * are used again, so nothing of an earlier life may cling to them.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Item;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Util;

[Collection("game")]
public sealed class DropTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    ItemManager Items => battle.Manager.itemManager;

    /// <summary>
    /// A piece is worth up to 20 until there are four of them, and then the four share the amount:
    /// 81 makes four times 20.25.
    /// </summary>
    [Theory]
    [InlineData(0, new float[0])]
    [InlineData(5, new float[] { 5 })]
    [InlineData(50, new float[] { 20, 20, 10 })]
    [InlineData(80, new float[] { 20, 20, 20, 20 })]
    [InlineData(81, new[] { 20.25f, 20.25f, 20.25f, 20.25f })]
    public void An_amount_falls_into_few_pieces(float gold, float[] pieces)
    {
        Assert.Equal(pieces, Items.GenerateMoneyObject(gold).Select(piece => piece.Value));
        Assert.Equal(gold, Items.GetGold());
        // A piece of experience is worth 1 where one of gold is worth 20, so a twentieth of the
        // amount falls into equally many pieces.
        Assert.Equal(pieces.Length, Items.GenerateExperiencePointObject(gold / 20).Count);
    }

    [Fact]
    public void Pieces_lie_while_enemies_live_and_then_fly_to_the_hero_once()
    {
        // A fixed seed throws the pieces the same way in each run.
        var random = new BattleRandom(1);
        foreach (var piece in Items.GenerateMoneyObject(80).Concat(Items.GenerateExperiencePointObject(3)))
            piece.Firing(battle.Hero.Center + new Vector2(1, 0), random);
        battle.Run(150);
        Assert.Equal((0, 80, 3), (battle.Hero.GettingGold, Items.GetGold(), Items.GetExperiencePoint()));
        Assert.All(Items.ItemObjectList, piece => Assert.Equal(battle.Hero.Position.Y, piece.Position.Y, 0.3f));

        battle.Clear();
        battle.Run(3);
        Assert.All(Items.ItemObjectList.Cast<GatheringItemObject>(), piece => Assert.True(piece.IsGathering));
        // In flight, some gold may have arrived already. The sum shows that none is lost or
        // counted twice on the way.
        Assert.Equal(80, battle.Hero.GettingGold + Items.GetGold());
        battle.Run(200);
        Assert.Equal((80, 3, 0), (battle.Hero.GettingGold, battle.Hero.GettingExperiencePoint, Items.ItemObjectList.Count));
    }

    [Fact]
    public void Pieces_on_a_block_or_between_boughs_come_with_the_others()
    {
        var gimmicks = battle.Manager.gimmickManager;
        var place = battle.Hero.Position + new Vector2(-1, 0);
        // The stone stands one unit to the left of the hero, and the first piece is dropped onto
        // it from above.
        gimmicks.AddGimmickObject(gimmicks.GimmickSetting(new() { Type = (int)GimmickType.Stone, PosX = place.X, PosY = place.Y, CommonOne = 30 }, battle.Stage.FloorData)!);
        Items.GenerateMoneyObject(5).Single().Position = place + new Vector2(0, 1);
        // This one starts outside the bounds of the stage collider, below and to the left of its
        // corner.
        Items.GenerateMoneyObject(6).Single().Position = battle.Stage.NormalCollider2D.Bounds.Min - new Vector2(1, 0);
        battle.Run(150);
        battle.Clear();
        battle.Run(250);
        Assert.Equal(11, battle.Hero.GettingGold);
    }

    /// <summary>The next floor begins far away.</summary>
    [Fact]
    public void Treasures_that_the_hero_left_behind_are_heard_on_the_next_floor()
    {
        Director.I.Sound.IsSound3d = true;
        Items.GenerateTreasureItemObject(new() { Rare = DropRare.Rare }, battle.Hero.Position + new Vector2(0, 20));
        battle.Leave();
        battle.Run();
        // The sound must come from where the hero stands now, and not from the place of the
        // treasure 20 units above his old one.
        Assert.Equal(battle.Hero.Position, Director.I.Sound.Se3DSoundPlayers.Single(player => player.Se == SeDefine.GettingTreasureChest).Position);
    }

    [Fact]
    public void What_still_lies_when_the_hero_leaves_is_his()
    {
        var pieces = Items.GenerateMoneyObject(50);
        Items.AllItemReflectOnPlayer(battle.Hero);
        // The second call finds nothing left to credit, so the hero still has 50 and not 100.
        Items.AllItemReflectOnPlayer(battle.Hero);
        Assert.Equal((50, 0), (battle.Hero.GettingGold, Items.ItemObjectList.Count));
        // One of them is used anew, and nothing of its first life takes it away.
        var again = Items.GenerateMoneyObject(7).Single();
        Assert.Contains(again, pieces);
        battle.Run(60);
        Assert.Equal(7, Items.GetGold());
    }

    /// <summary>
    /// The throw fades with the distance from the landing and is gone at one unit. Half a unit away
    /// halves (2, 4) to (1, 2), and the sideways part points away from the landing, to the left for
    /// a negative way.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 4)]
    [InlineData(-0.5f, -1, 2)]
    [InlineData(1, 0, 0)]
    [InlineData(2, 0, 0)]
    public void A_hard_landing_throws_pieces_into_the_air(float way, float speedX, float speedY)
    {
        var piece = Items.GenerateMoneyObject(5).Single();
        piece.Position = battle.Hero.Position + new Vector2(0, 0.3f);
        // The piece has to come to rest first, so that the speed measured below comes from the
        // landing alone.
        battle.Run(60);
        Items.OnBlowAway(piece.Position - new Vector2(way, 0));
        Assert.Equal(speedX, piece.rigidbody2d.Velocity.X, 0.01f);
        Assert.Equal(speedY, piece.rigidbody2d.Velocity.Y, 0.01f);
    }
}
