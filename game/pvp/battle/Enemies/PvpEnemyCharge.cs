namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>Runs through enemies of another side, and turns at its own.</summary>
public class PvpEnemyCharge : EnemyCharge
{
    protected override void OnStay(Collider collider2D)
    {
        if (collider2D.Object.Tag == "Enemy" && OwnerComponent is IPvpMode own
            && BattleUtility.I.Component.GetSoldierUnit(collider2D.MainObject()) is IPvpMode other && own.MemberType != other.MemberType)
            return;
        base.OnStay(collider2D);
    }
}
