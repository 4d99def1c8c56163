namespace Tessaron.Pvp.Item;

using Tessaron.Battle.Item;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A bud that opens for one side only, and holds a weapon of its basket.</summary>
public class PvpWeaponOrb : ItemObject, IPvpMode
{
    [Derived] public MemberType MemberType { get; private set; } = MemberType.None;

    public PlayerWeaponData? PlayerWeaponData { get; private set; }

    public void SetData(MemberType memberType, WatchPlayerType watchPlayer, PlayerWeaponData? playerWeaponData) =>
        (MemberType, PlayerWeaponData) = (memberType, playerWeaponData);

    public override void ReflectOnPlayer(PlayerObject playerObject) { }
}
