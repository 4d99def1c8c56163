namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Who has won, what it brings, and the ways on.</summary>
public class PvpResult : Component
{
    public bool IsResult { get; private set; }

    /// <param name="mainPlayerHitPointRateLocalMethod">Of the side that is watched.</param>
    public void Initialize(
        PvpReplayLogData pvpBattleData, WatchPlayerType watchPlayer, bool isPractice, bool isRematch, bool isReplay, Reference<float> mainPlayerHitPointRateLocalMethod,
        Reference<float> matchPlayerHitPointRateLocalMethod) { }

    public void ResultStart()
    {
        IsResult = true;
        BattleUtility.I.Sound.StopBgm();
        BattleUtility.I.Time.GameStop(Object);
    }
}
