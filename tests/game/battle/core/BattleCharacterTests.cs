/*
 * Checks how character values and boosts are worked out from master data. Small JSON tables go
 * into a started battle, and the data classes are then built directly and compared with numbers
 * that follow from those tables. xUnit makes a new instance for each test, so the tables are
 * loaded afresh and Dispose takes the battle down again before the next one.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

[Collection("game")]
public sealed class BattleCharacterTests : IDisposable
{
    /// <summary>
    /// Character and weapon share the key 000101, which the test asks for as the number 101. The
    /// tables must be in place before a data object is built, as its results come from them.
    /// </summary>
    readonly StartedBattle battle = new(
        ("Character.json", """
            [{"a":"000101","ae":100,"af":40,"ag":20,"ah":5,"ai":10,"aj":60,"ak":20,"al":0.5,
            "be":10,"bf":5,"bg":10,"bh":20,"bi":10,"bj":0,"bk":10,"bl":10,"ce":50,"cf":0,"cg":0,"ch":0,"ci":0,"cj":0,"ck":0,"cl":0,
            "da":[{"a":1,"d":1},{"a":2,"d":5},{"a":3,"d":5}],"ea":[{"a":7,"b":1},{"a":99,"b":1},{"a":8,"b":9}]}]
            """),
        ("CharacterWeapon.json", """[{"a":"000101","b":2,"af":1,"ag":3,"bg":0.25,"ah":2,"bh":0.1,"i":60}]"""),
        ("MagicSkill.json", """[{"a":1,"p":1},{"a":2,"p":2},{"a":3,"p":3}]"""),
        ("TechnicalAttack.json", """[{"a":7},{"a":8}]"""),
        ("Item.json", """[{"a":1,"j":1},{"a":2,"j":1},{"a":3,"j":2}]"""),
        ("PotentialBoostStatus.json", """[{"a":1,"b":10,"e":20,"h":5},{"a":2,"b":30}]"""),
        ("AllianceParameter.json", """[{"a":201,"c":0,"d":1,"e":0.1},{"a":101,"c":0,"d":1,"e":0.2},{"a":110,"c":1,"d":9,"e":0.5},{"a":302,"c":2,"d":9,"e":9}]"""));

    public void Dispose() => battle.Dispose();

    [Fact]
    public void A_character_grows_by_levels_limits_and_seeds()
    {
        var grown = new BattleCharacterData(101, level: 6, overLimit: 1, [false, true], [], upCountHp: 5, upCountAttack: 0, upCountLuck: 10);
        // Half as much for the levels, half as much for the limit, a tenth for the seeds, but at least one for each.
        Assert.Equal(248, grown.MaxHitPoint);
        Assert.Equal((50, 30, 60, 0.25f), (grown.MoveSpeed, grown.JumpPower, grown.JumpSpeed, grown.JumpInterval));
        Assert.Equal((30, 10, 0.25f), (grown.Attack, grown.Defense, grown.Luck));
        Assert.Equal((4, 1.5f, 3), (grown.AttackCount, grown.CoolTime, grown.Distance));
        Assert.Equal([1, 2], grown.MagicSkillDataList.Select(skill => (int)skill.MagicSkillType));
        // Of the three attacks in the row, 99 has no entry in TechnicalAttack.json, and 8 has one
        // but carries b 9 where 7 carries b 1.
        Assert.Equal([7], grown.TechnicalAttackDataList.Select(attack => attack.Id));
    }

    [Fact]
    public void Of_potentials_the_last_counts_and_alliance_boosts_add_up()
    {
        var potentials = new BattlePotentialBoostData([
            new UserPotentialBoostData { Id = (int)PotentialBoostType.LifeUp, Level = 1 },
            new() { Id = (int)PotentialBoostType.LifeUp, Level = 2 },
            new() { Id = (int)PotentialBoostType.AttackRangeUp, Level = 1 },
            new() { Id = (int)PotentialBoostType.AvoidanceUp, Level = 9 },
            new() { Id = (int)PotentialBoostType.OfflineRewardsUp, Level = 1 },
        ]);
        // Life takes the 30 of level 2 alone; adding level 1 would give 1.4. Level 9 has no row,
        // so avoidance stays at 0.
        Assert.Equal((1.3f, 1, 1, 0), (potentials.LifePotentialBoost, potentials.AttackRangePotentialBoost, potentials.LuckPotentialBoost, potentials.AvoidancePotentialBoost));
        var alliance = new BattleAllianceBoostData([
            new DeckAllianceBoostSlot(AllianceParameter.SwordAttackS, 3), new(AllianceParameter.SwordAttackM, 1),
            new(AllianceParameter.CharacterHpM, 1), new(AllianceParameter.GoldS, 1),
        ]);
        // 1 + 3 * 0.1 + 0.2 is 1.5, whereas multiplying the slots would give about 1.597.
        Assert.Equal(1.5f, alliance.GetAttackRate(WeaponType.Shield), 5);
        Assert.Equal((1, 1.5f, 1), (alliance.GetAttackRate(WeaponType.Bow), alliance.CharacterHitPointRate, alliance.CharacterAttackRate));
    }
}
