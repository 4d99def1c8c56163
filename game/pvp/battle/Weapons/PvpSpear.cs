namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.Weapon;

/// <summary>Passes the enemies of its own side.</summary>
public sealed class PvpSpear : Spear
{
    public override void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (PvpSides.AreOpponents(SoldierUnit, soldierUnit))
            base.AddAttackHitUnitList(soldierUnit);
    }
}
