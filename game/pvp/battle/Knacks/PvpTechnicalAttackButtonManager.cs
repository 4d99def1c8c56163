namespace Tessaron.Pvp.TechnicalAttack;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>The knacks of one side as they are seen. Only those of the player's own hero can be tapped, and none in a replay.</summary>
public sealed class PvpTechnicalAttackButtonManager : TechnicalAttackButtonManager
{
    /// <summary>Lets fingers through, or not.</summary>
    [Field] CanvasGroup canvasGroup;

    bool isReplay;
    WatchPlayerType watchPlayerType;

    public bool IsPlayerMember => PlayerObject is IPvpMode { MemberType: MemberType.Player };

    /// <summary>Whether these are the knacks of the watched side.</summary>
    public bool Is1PSide => PlayerObject is IPvpMode player && PvpDefine.IsWatchMember(watchPlayerType, player.MemberType);

    public override Vector2 LeftGaugePosition => new(520, 97);

    /// <summary>To be told before it is initialised: the player's settings place only the watched side's.</summary>
    public void SetReplay(WatchPlayerType watchPlayerType, bool isReplay) => (this.watchPlayerType, this.isReplay) = (watchPlayerType, isReplay);

    /// <param name="playerName">Both players may have the same hero.</param>
    public void Initialize(PlayerObject playerObject, string playerName)
    {
        cutIn.PlayerName = playerName;
        Initialize(playerObject);
    }

    public override void Initialize(PlayerObject playerObject)
    {
        base.Initialize(playerObject);
        canvasGroup.TakesTaps = !isReplay && IsPlayerMember;
    }

    /// <summary>The other side's stay where they are drawn.</summary>
    public override void SetButtonPosition()
    {
        if (!Is1PSide)
            return;
        if (isReplay)
            controllerSettingType = ControllerSettingType.Hide;
        base.SetButtonPosition();
    }
}
