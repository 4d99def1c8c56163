namespace Tessaron.Pvp.TechnicalAttack;

using Tessaron.Battle.TechnicalAttack;
using Tessaron.Define.Pvp;

/// <summary>The knacks of one side as they are seen. Only those of the player's own hero can be tapped, and none in a replay.</summary>
public class PvpTechnicalAttackButtonManager : TechnicalAttackButtonManager
{
    public bool IsPlayerMember => PlayerObject is IPvpMode { MemberType: MemberType.Player };

    public void SetReplay(WatchPlayerType watchPlayerType, bool isReplay) { }
}
