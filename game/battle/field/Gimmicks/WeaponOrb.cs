namespace Tessaron.Battle.Gimmick;

using Tessaron.Battle.Weapon;
using Tessaron.Define.Battle;

/// <summary>Lets the player choose between two weapons of the deck.</summary>
// To come: drawing the weapons, and being touched.
public sealed class WeaponOrb : GimmickObject
{
    public override GimmickType GimmickType => GimmickType.WeaponOrb;

    public PlayerWeaponData PlayerWeaponData1 { get; private set; }
    public PlayerWeaponData PlayerWeaponData2 { get; private set; }

    public void SetPlayerWeaponData(PlayerWeaponData first, PlayerWeaponData second) => (PlayerWeaponData1, PlayerWeaponData2) = (first, second);
}
