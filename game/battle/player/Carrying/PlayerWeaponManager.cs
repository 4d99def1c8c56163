namespace Tessaron.Battle.Player;

using Tessaron.Battle.Weapon;
using Tessaron.Engine;

/// <summary>The ring of weapons round the hero, and whose turn it is to attack.</summary>
// To come: taking, dropping, turning and the sign to attack.
public sealed class PlayerWeaponManager : Component
{
    public const int DefaultWeaponCount = 10;
    public const int MaxWeaponCount = 13;

    /// <summary>How a weapon turns back after an attack that was called off.</summary>
    public Curve attackCancelCurve;

    readonly List<PlayerWeaponInformation> playerWeaponInformationList = [];

    public event Action? HaveWeaponUpdateCallback;

    public IReadOnlyList<PlayerWeaponInformation> PlayerWeaponInformationList => playerWeaponInformationList;

    /// <summary>How many there is room for.</summary>
    public int WeaponSlot => DefaultWeaponCount;

    public void Initialize(PlayerObject playerObject, PlayerWeaponDeckManager playerWeaponDeckManager) { }

    /// <summary>One step of the ring.</summary>
    public void AttackUpdate(bool isPlayBattle) { }

    /// <summary>False when there is no room.</summary>
    public bool GettingWeapon(PlayerWeaponData playerWeaponData) => false;

    public void DropWeapon(PlayerWeaponData playerWeaponData) => HaveWeaponUpdateCallback?.Invoke();

    /// <param name="indexList">The old place of each weapon in its new order.</param>
    public void WeaponSwap(IReadOnlyList<int> indexList) { }

    public void WeaponReset() { }
}
