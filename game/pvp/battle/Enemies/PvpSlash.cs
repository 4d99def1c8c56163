/*
 * Compares sides before the inherited hit runs and drops it when they match; without a side on
 * both, the hit stands.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.Player;
using Tessaron.Pvp;

/// <summary>Spares the player of its own side.</summary>
public class PvpSlash : Slash
{
    protected override void OnHitPlayer(PlayerObject playerObject)
    {
        if (OwnerComponent is IPvpMode own && playerObject is IPvpMode player && own.MemberType == player.MemberType)
            return;
        base.OnHitPlayer(playerObject);
    }
}
