/*
 * Hands a unit on to CharacterWeapon's hit list only if PvpSides counts it as an opponent of
 * PlayerObject.
 */
namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.Weapon;

/// <summary>Passes the enemies of its own side.</summary>
public sealed class PvpCharacterWeapon : CharacterWeapon
{
    public override void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (PvpSides.AreOpponents(PlayerObject, soldierUnit))
            base.AddAttackHitUnitList(soldierUnit);
    }
}
