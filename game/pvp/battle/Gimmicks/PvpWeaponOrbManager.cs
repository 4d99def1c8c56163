namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Item;

/// <summary>Decides when a bud grows, where, for whom, and with which weapon.</summary>
public class PvpWeaponOrbManager : GimmickObject
{
    public override GimmickType GimmickType => GimmickType.PvpWeaponOrb;

    public void Initialize(
        PlayerWeaponDeckManager playerWeaponDeckManager, PlayerWeaponDeckManager matchPlayerWeaponDeckManager, Reference<int> playerWeaponCount,
        Reference<int> matchPlayerWeaponCount, Reference<int> playerWeaponSlotCount, Reference<int> matchPlayerWeaponSlotCount, WatchPlayerType watchPlayer, int seed,
        Reference<bool> isPlayBattle, Func<PvpWeaponOrb> generateWeaponTreasureChest, WeaponAppearanceType weaponAppearanceType) { }

    public void AddAppearPosition(Vector2 position) { }

    public void Clear() { }
}
