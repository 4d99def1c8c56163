namespace Tessaron.Battle;

using Tessaron.Battle.Weapon;
using Tessaron.Engine;

/// <summary>Stops the battle and lets the player give up weapons of a full ring for a new one.</summary>
public sealed class WeaponExchange : Component
{
    /// <param name="addWeaponSlot">Places that the hero has by skills other than those of his weapons.</param>
    public void Initialize(PlayerWeaponDeckManager playerWeaponDeckManager, IReadOnlyList<PlayerWeaponInformation> playerWeaponInformationList, Reference<int> addWeaponSlot) =>
        throw new NotImplementedException();

    /// <param name="endCallBack">Hears whether anything was exchanged.</param>
    public void ChooseStart(PlayerWeaponData playerWeaponData1, PlayerWeaponData? playerWeaponData2, Action<bool> endCallBack) => throw new NotImplementedException();
}
