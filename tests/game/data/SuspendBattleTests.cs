/*
 * Checks that a battle broken off midway can be stored through DataStore.Battle and picked up
 * again, and how that store treats another version or an unknown setting. The first test builds
 * live battle objects, turns them into records with their Saved methods, stores them, restarts the
 * files and compares what is read back. RunningGame is there for the scene objects and PlayerFiles
 * for the stored data, and both last for one test.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// xUnit doesn't run the classes of one collection side by side. That matters here because
/// DataStore is static and shared between the test classes.
/// </summary>
[Collection("game")]
public sealed class SuspendBattleTests : IDisposable
{
    readonly RunningGame game = new();
    readonly PlayerFiles files = new();

    public void Dispose()
    {
        // The files were created after the game, so they go first.
        files.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_battle_goes_on_as_it_was()
    {
        var intact = new IntactSkillController(new MagicSkillData(new() { Id = 1, SkillType = MagicSkillKind.Intact })) ;
        // The count of 4 differs from the 0 that the special skill shows below, so a lost count
        // can't pass unnoticed.
        intact.SetIntactCount(4);
        var special = new SkillController(new Battle.Skill.SpecialSkillData(new() { Id = 201 }));
        var weapon = new PlayerWeaponData(new() { Id = 1001 }, number: 3, level: 20, isDummy: false);
        var chest = new SceneObject { Position = new(2, -1) }.Add<TreasureChest>();
        chest.SetTreasureData(new() { ItemID = 23, Quantity = 2, IsTreasureBox = true });
        var orb = new SceneObject { Position = new(4, 0) }.Add<WeaponOrb>();
        orb.SetPlayerWeaponData(weapon, weapon);
        var buffs = new BuffManager();
        // The test object itself is the source of the buff. A live reference isn't kept in the
        // record, and BuffSource is expected to be null after loading.
        buffs.Set(BuffType.AttackUp, 1.2f, this, 5);
        DataStore.Battle.SaveSuspendBattle(1, new()
        {
            WorldId = 2,
            StageKind = StageKind.NormalStage,
            PlayTime = 61.3f,
            IsMagicSkillRevival = true,
            IsLevelUpSkillReflesh = true,
            GimmickRandomState = new(1, -2, 3, int.MinValue),
            HaveWeaponDataList = [weapon.Saved([intact])],
            SpecialSkillDataList = [special.Saved()],
            TreasureChestDataList = [chest.Saved()],
            WeaponOrbDataList = [orb.Saved()],
            BuffDataList = [buffs.BuffControllerList[0].Saved()],
            ConditionDataList = [new Battle.ConditionData(ConditionType.Freeze, abnormalEffectTime: 3, common: 0.5f).Saved()],
        });
        // Restarting between saving and reading makes the comparison depend on what was stored,
        // not on the objects built above.
        files.Restart();

        var battle = DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false)!;
        // The flag was saved as true. Changing it on the loaded battle shows that the result can
        // be written to, while its neighbour IsLevelUpSkillReflesh stays true.
        battle.IsMagicSkillRevival = false;
        Assert.True(battle is { WorldId: 2, StageKind: StageKind.NormalStage, PlayTime: 61.3f, IsMagicSkillRevival: false, IsLevelUpSkillReflesh: true });
        Assert.Equal(new RandomState(1, -2, 3, int.MinValue), battle.GimmickRandomState);
        Assert.True(battle.HaveWeaponDataList is [{ Number: 3, Level: 20, WeaponId: 1001 }]);
        // A saved skill fills one of the two type fields and leaves the other at 0: the magic
        // skill here, the special skill in the next check.
        Assert.True(battle.HaveWeaponDataList[0].SkillDataList is [{ IntactCount: 4, MagicSkillType: MagicSkillType.AttackUp, SpecialSkillType: 0 }]);
        Assert.True(battle.SpecialSkillDataList is [{ IntactCount: 0, MagicSkillType: 0, SpecialSkillType: SpecialSkillType.InvincibleTime }]);
        Assert.True(battle.TreasureChestDataList is [{ PositionX: 2, PositionY: -1, TreasureData: { ItemID: 23, Quantity: 2, IsTreasureBox: true } }]);
        // The orb's weapon was saved without skills and must come back with an empty list, not
        // null.
        Assert.True(battle.WeaponOrbDataList is [{ PositionX: 4, HaveWeaponData2: { WeaponId: 1001, SkillDataList: [] } }]);
        Assert.True(battle.BuffDataList is [{ BuffType: BuffType.AttackUp, Value: 1.2f, BuffTimer: 5, BuffSource: null }]);
        Assert.True(battle.ConditionDataList is [{ ConditionType: ConditionType.Freeze, AbnormalTimer: 3, AbnormalEffectTime: 3, Common: 0.5f }]);
    }

    [Fact]
    public void A_battle_of_another_version_is_only_looked_at()
    {
        var begun = new SuspendBattleData();
        // The three arguments come back as WorldId 4, DifficultyLevel 2 and StageKind, together
        // with IsLoadingResources.
        begun.LoadingResources(4, 2, StageKind.EventStage);
        DataStore.Battle.SaveSuspendBattle(2, begun);
        // Stored under version 2 and asked for with version 1, the battle is withheld. The failed
        // request must not delete it, since the next check still reads it.
        Assert.Null(DataStore.Battle.GetSuspendBattleData(1, isIgnoreVersion: false));
        Assert.True(DataStore.Battle.GetSuspendBattleDataCheckIgnore() is
            { IsLoadingResources: true, WorldId: 4, DifficultyLevel: 2, StageKind: StageKind.EventStage, NpcDataList: [] });
        DataStore.Battle.DeleteSuspendBattleData();
        Assert.Null(DataStore.Battle.GetSuspendBattleDataCheckIgnore());
    }

    [Fact]
    public void Strange_settings_are_replaced()
    {
        // With nothing stored the answer is Hide, whereas the unknown value 9 is read as PadLeft
        // below. Missing and unknown values have different substitutes.
        Assert.Equal(ControllerSettingType.Hide, DataStore.Battle.GetControllerSetting());
        DataStore.Battle.SaveControllerSetting((ControllerSettingType)9);
        DataStore.Battle.SaveTechnicalAttackButtonSetting((TechnicalAttackButtonSettingType)2);
        Assert.Equal(ControllerSettingType.PadLeft, DataStore.Battle.GetControllerSetting());
        Assert.Equal(TechnicalAttackButtonSettingType.Right, DataStore.Battle.GetTechnicalAttackButtonSetting());
    }
}
