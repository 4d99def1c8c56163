/*
 * Each test does one thing in a battle while the disk is full, then either makes room or leaves,
 * and begins the battle again where needed. Who makes room must keep the result; who leaves must
 * find the state of the last save and be able to do the same thing once more.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Gimmick;
using Tessaron.Data;

/// <summary>The disk fills up in the middle of a climb: it stands still, and then goes on with all of it, or from where it was last saved.</summary>
[Collection("game")]
public sealed class FullDiskClimbTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_weapon_is_carried_on_or_still_lies_there(bool isLeaving)
    {
        battle.Clear();
        battle.Run(2);
        using (var disk = new FullDisk(battle.Game))
        {
            battle.TouchOrb();
            battle.TakeWeapon();
            disk.End(isLeaving, () => true);
        }
        battle.Begin();
        // The pairs are weapons carried and orbs lying there. Leaving loses the taking, so it is
        // none and two; otherwise one orb has become a weapon.
        Assert.Equal(isLeaving ? (0, 2) : (1, 1), (
            battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Count,
            battle.Manager.gimmickManager.GimmickObjectList.OfType<WeaponOrb>().Count()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_end_of_a_climb_is_paid_once(bool isLeaving)
    {
        battle.Clear();
        battle.Hero.AddMoney(40);
        // Saves the 40 while there is still room. Without this, whoever leaves would have nothing
        // to be paid at the second result.
        battle.Manager.SaveSuspendData();
        using (var disk = new FullDisk(battle.Game))
        {
            battle.Manager.uIManager.ResultStart();
            disk.End(isLeaving, () => true);
        }
        // Payment and its mark must go together: either 40 and received, or nothing and not
        // received.
        Assert.Equal((isLeaving ? 0 : 40, !isLeaving), (DataStore.User.GetTotalGold(), DataStore.Battle.GetSuspendBattleDataCheckIgnore()!.IsReceiveResultReward));
        if (!isLeaving)
            return;
        battle.Begin(isFromMenu: false);
        battle.Manager.uIManager.ResultStart();
        Assert.Equal(40, DataStore.User.GetTotalGold());
    }
}
