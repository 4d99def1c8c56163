/*
 * Follows a wandering recovery point through fifty steps and then puts it on the hero to have it
 * caught. It needs a battle that really runs, since both the movement and the catch happen in
 * battle.Run.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Item;
using Tessaron.Engine;

[Collection("game")]
public sealed class WanderingPointTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Wanders_at_its_pace_and_gives_strength_to_whoever_catches_it()
    {
        var items = battle.Manager.itemManager;
        var point = items.ItemInstantiate(Template.Find("battle/field/TechnicalPoint").Prototype.Get<TechnicalAttackRecoveryObject>()!);
        point.SetStatus(new BattleRandom(3));
        point.Position = battle.Hero.Center + new System.Numerics.Vector2(0, 3);
        var last = point.Position;
        for (int step = 0; step < 50; step++)
        {
            battle.Run();
            // The small surplus allows for rounding in the positions.
            Assert.InRange((point.Position - last).Length(), 0, 3 * Time.FullStep + 1e-4f);
            last = point.Position;
        }
        // Read only after the wandering, so that the difference below comes from the catch alone.
        int before = battle.Hero.TechnicalAttackManager.TechnicalAttackPoint;
        point.Position = battle.Hero.Center;
        battle.Run(2);
        Assert.Equal(before + TechnicalAttackRecoveryObject.Point, battle.Hero.TechnicalAttackManager.TechnicalAttackPoint);
        Assert.Empty(items.ItemObjectList);
    }
}
