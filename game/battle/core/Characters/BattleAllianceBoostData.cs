namespace Tessaron.Battle;

using Tessaron.Define;

/// <summary>What the alliance board adds in battle.</summary>
// To come: adding it up.
public sealed class BattleAllianceBoostData
{
    public float CharacterHitPointRate => 1;
    public float CharacterAttackRate => 1;

    public float GetAttackRate(WeaponType weaponType) => 1;
}
