namespace Tessaron.Battle.Ability;

public sealed partial class AbilityManager
{
    /// <summary>A weapon that somebody carries for a while beside his own.</summary>
    /// <param name="ChangeAttack">Takes the place of the weapon's attack unless it is below 0.</param>
    public readonly record struct ExceptionalWeaponData(int Id, int ChangeAttack = -1);
}
