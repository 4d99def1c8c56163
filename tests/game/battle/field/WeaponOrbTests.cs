/*
 * Checks that the orbs on a floor never share a weapon and that a resumed battle brings back just
 * the orbs not yet used. Orbs and Offered are read anew from the gimmick list on each access, so
 * they follow each change to it.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Weapon;
using Tessaron.CreateStage;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class WeaponOrbTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    GimmickManager Gimmicks => battle.Manager.gimmickManager;
    IEnumerable<WeaponOrb> Orbs => Gimmicks.GimmickObjectList.OfType<WeaponOrb>();
    List<PlayerWeaponData> Offered => [.. Orbs.SelectMany(orb => new[] { orb.PlayerWeaponData1, orb.PlayerWeaponData2 })];

    [Fact]
    public void All_orbs_of_a_floor_offer_different_weapons_also_after_another_draw()
    {
        // Nine weapons are enough for both draws: three orbs need six, and with two shown ones set
        // aside, seven remain.
        battle.Manager.PlayerWeaponDeckManager.Set(Enumerable.Range(0, 9).Select(number => PlayerWeaponData.Create(1, number, 1, isDummy: false)!));
        Gimmicks.RemoveAllGimmickObject();
        Gimmicks.GenerateGimmick([.. Enumerable.Range(0, 3).Select(place => new SetGimmickData { Type = (int)GimmickType.WeaponOrb, PosX = place })], battle.Stage.FloorData);
        Assert.Equal(6, Offered.Distinct().Count());
        var shown = battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList.Take(2).ToList();
        Gimmicks.WeaponOrbDataShuffle(shown);
        Assert.Equal(8, Offered.Concat(shown).Distinct().Count());
    }

    [Fact]
    public void A_battle_that_is_taken_up_again_has_only_the_orbs_that_were_left()
    {
        battle.Clear();
        var left = Orbs.Last();
        battle.TouchOrb();
        battle.TakeWeapon();
        // Noted before Begin replaces the floor. Weapons are compared by number, which does not
        // depend on getting the same objects back.
        var (place, offered) = (left.Position, Offered.ConvertAll(weapon => weapon.Number));
        battle.Begin();
        Assert.Equal(place, Orbs.Single().Position);
        Assert.Equal(offered, Offered.ConvertAll(weapon => weapon.Number));
    }
}
