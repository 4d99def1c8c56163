/*
 * Checks what happens when a floor is won: the sign on the gate, its opening, and the chests that
 * are left. battle.Clear removes the enemies, which opens the gate and turns unopened chests into
 * treasure that flies to the hero. The way on is offered through the button of the input manager,
 * and that must not wait for the gate's animation. Treasure has to end up both with the hero and
 * in the saved battle.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class FloorEndTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    GimmickManager Gimmicks => battle.Manager.gimmickManager;

    /// <summary>
    /// Ordinary floors show their number and boss floors a coloured mark. The one that isn't used
    /// has to be switched off, which the checks below read as null.
    /// </summary>
    [Theory]
    [InlineData(StageFloorType.Normal, 3, "3", null)]
    [InlineData(StageFloorType.Angel, 8, "8", null)]
    [InlineData(StageFloorType.Boss, 5, null, "#45200E")]
    [InlineData(StageFloorType.LastBoss, 10, null, "#FF2A00")]
    public void The_gate_says_which_floor_this_is(StageFloorType type, int number, string? text, string? colour)
    {
        var floor = new FloorData(1, number, 10, 11, new Data.StageData { FloorType = type }, isBeforeBossStage: false, isBattleStartDirection: false);
        Gimmicks.StageGateObject.OnNextStageNumberUpdate(floor);
        var (label, mark) = (Gimmicks.stageNumberText, Gimmicks.bossMark);
        Assert.Equal(text, label.Object.IsActive ? label.Text : null);
        Assert.Equal(colour, mark.Object.IsActive ? ColourOf(mark.Color) : null);
    }

    [Fact]
    public void The_gate_opens_when_the_last_enemy_has_fallen_and_lets_the_hero_through_at_once()
    {
        var gate = Gimmicks.StageGateObject;
        Assert.False(Gimmicks.GateOpenCheck());
        // While enemies live, standing at the gate must not offer the way on.
        battle.Hero.Position = gate.Position;
        battle.Run(3);
        Assert.False(battle.Manager.inputManager.InputPlayerController.IsGotoNextButtonActive);
        battle.Clear();
        Assert.True(BattleUtility.I.Sound.IsPlaySe(SeDefine.EnemyAllEliminateOpenGate), "It opened without a sound.");
        battle.Hero.Position = gate.Position;
        battle.Run(3);
        // Three frames are enough for the button, although the gate is still in its Move animation
        // and reaches Open only later.
        Assert.True(battle.Manager.inputManager.InputPlayerController.IsGotoNextButtonActive);
        Assert.StartsWith("Move", gate.skeletonAnimation.FirstItem!.Name);
        battle.Run(60);
        Assert.StartsWith("Open", gate.skeletonAnimation.FirstItem!.Name);
    }

    [Fact]
    public void Chests_that_nobody_opened_come_to_the_hero()
    {
        // The chests stand 2 and 6 units away, so the hero touches neither of them by himself.
        AddChest(2);
        AddChest(6);
        battle.Clear();
        Assert.Empty(Gimmicks.GimmickObjectList.OfType<TreasureChest>());
        // The chests are gone at once, but their treasure now lies as items and still has to reach
        // the hero.
        Assert.Equal(2, battle.Manager.itemManager.GetTreasureDataList().Count);
        battle.Run(200);
        Assert.Equal(2, battle.Hero.GettingTreasureDataList.Count);
        // The saved battle must hold the same two, or leaving the game would lose them.
        Assert.Equal(2, DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false)!.TreasureDataList.Count);
    }

    [Fact]
    public void A_touched_chest_gives_its_treasure_once()
    {
        AddChest(0);
        battle.Run(3);
        AssertTaken();
        // The hero goes on standing there, so a chest that could be taken twice would show now.
        battle.Run(60);
        AssertTaken();

        void AssertTaken() => Assert.Equal((1, 0), (battle.Hero.GettingTreasureDataList.Count, Gimmicks.GimmickObjectList.OfType<TreasureChest>().Count()));
    }

    void AddChest(float way)
    {
        // Copies the template under the gimmick manager's object. The copy is switched on before
        // it gets its status, and is then registered so that the manager's list knows it.
        var chest = Gimmicks.treasureChestTemplate.Copy(Gimmicks.Object);
        chest.Object.IsActiveSelf = true;
        chest.SetStatus(battle.Hero.Position + new System.Numerics.Vector2(way, 0), new(DropRare.Rare, ItemType.Money, 0, 100, isTreasureBox: true, isGetting: false));
        Gimmicks.AddGimmickObject(chest);
    }

    /// <summary>
    /// Writes the colour as in the table above and leaves out alpha.
    /// </summary>
    static string ColourOf(Color colour) => string.Create(null, $"#{Part(colour.R)}{Part(colour.G)}{Part(colour.B)}");

    /// <summary>
    /// Turns a share of 0 to 1 into two hexadecimal digits: 1 gives FF, and 0.5 gives 127.5, which
    /// rounds to 128 and reads 80.
    /// </summary>
    static string Part(float value) => ((int)MathF.Round(value * 255)).ToString("X2", null);
}
