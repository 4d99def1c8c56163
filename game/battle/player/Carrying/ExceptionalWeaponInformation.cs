/*
 * Joins a weapon to a position that can end, and passes StartEndMove and the end states through to
 * it.
 */
namespace Tessaron.Battle.Weapon;

/// <summary>The place of a weapon that only stays for a while.</summary>
public sealed class ExceptionalWeaponInformation(PlayerWeaponData playerWeaponData)
    : PlayerWeaponInformation(playerWeaponData, new ExceptionalWeaponPosition())
{
    /// <summary>
    /// The cast holds because the constructor hands over this type and the property has no setter.
    /// </summary>
    public ExceptionalWeaponPosition ExceptionalWeaponPosition => (ExceptionalWeaponPosition)PlayerWeaponPosition;
    public int WeaponId => PlayerWeaponData.WeaponData.Id;
    public bool IsEndMove => ExceptionalWeaponPosition.IsEndMove;
    public bool IsEnd => ExceptionalWeaponPosition.IsEnd;

    public void StartEndMove() => ExceptionalWeaponPosition.StartEndMove();
}
