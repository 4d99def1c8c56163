namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Weapon;

/// <summary>Lets pass what its own side throws.</summary>
public sealed class PvpShield : Shield
{
    protected override bool ShieldTerms(BaseAttackObject attackObject) => PvpSides.AreOpponents(SoldierUnit, attackObject) && base.ShieldTerms(attackObject);
}
