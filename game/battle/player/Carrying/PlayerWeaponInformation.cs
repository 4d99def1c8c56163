/*
 * Ties a weapon's data to its own position on the ring, which Update moves on by the time passed.
 */
namespace Tessaron.Battle.Weapon;

/// <summary>One place on the ring: a weapon and where it circles.</summary>
public class PlayerWeaponInformation(PlayerWeaponData playerWeaponData, PlayerWeaponPosition playerWeaponPosition)
{
    public PlayerWeaponData PlayerWeaponData { get; } = playerWeaponData;
    public PlayerWeaponPosition PlayerWeaponPosition { get; } = playerWeaponPosition;

    /// <summary>
    /// Kept in the data, so setting a weapon also makes IsHavePlayer true and stops the deck from
    /// offering it.
    /// </summary>
    public Weapon? Weapon { get => PlayerWeaponData.Weapon; set => PlayerWeaponData.Weapon = value; }
    public bool IsHavePlayer => PlayerWeaponData.IsHavePlayer;

    public virtual void Update(float deltaTime) => PlayerWeaponPosition.Move(deltaTime);
}
