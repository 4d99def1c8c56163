namespace Tessaron.Battle.Weapon;

/// <summary>All weapons that came into the battle; offers favour those that were seen least.</summary>
// To come: filling it and drawing offers.
public sealed class PlayerWeaponDeckManager
{
    public IReadOnlyList<PlayerWeaponData> PlayerWeaponDeckList { get; private set; } = [];

    public void Set(IEnumerable<PlayerWeaponData> playerWeaponDataList) => PlayerWeaponDeckList = [.. playerWeaponDataList.OrderBy(data => data.WeaponType)];

    /// <summary>Null when every other one is carried.</summary>
    public PlayerWeaponData? GetMostAppearCountNoneHaveRandomPlayerWeapon(IReadOnlyCollection<PlayerWeaponData> exclusionWeaponDataList, BattleRandom? random = null) => null;

    public PlayerWeaponData? Find(Func<PlayerWeaponData, bool> terms) => PlayerWeaponDeckList.FirstOrDefault(terms);
}
