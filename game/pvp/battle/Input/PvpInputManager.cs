/*
 * Connects the input of a match to its two heroes. Initialize sets up the stick, either to record
 * or to play back a log, gives the match player to the automatic controller, and hands each knack
 * bar its hero and name. The bars go by who is watched, not by who is the main player.
 */
namespace Tessaron.Pvp.Input;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Item;
using Tessaron.Pvp.Route;
using Tessaron.Pvp.TechnicalAttack;

/// <summary>What steers both heroes of a match: the stick, the mind of the opponent, and the knacks of each.</summary>
public sealed class PvpInputManager : Component
{
    public PvpInputController pvpInputController;
    public AutoPlayerController autoPlayerController;
    /// <summary>
    /// 1P belongs to the hero who is watched, 2P to the other one.
    /// </summary>
    public PvpTechnicalAttackButtonManager technicalAttackButtonManager1P, technicalAttackButtonManager2P;

    /// <summary>The opponent's knacks come forward while one of them is shown, and go back.</summary>
    public SceneObject technicalAttackButtonManagerParent, opponentTechnicalAttackButtonManagerParent;

    public PvpInputController PvpInputController => pvpInputController;
    public AutoPlayerController AutoPlayerController => autoPlayerController;
    public PvpTechnicalAttackButtonManager TechnicalAttackButtonManager1P => technicalAttackButtonManager1P;
    public PvpTechnicalAttackButtonManager TechnicalAttackButtonManager2P => technicalAttackButtonManager2P;

    public void Initialize(
        PvpPlayerManager pvpPlayerManager, PvpEnemyManager pvpEnemyManager, PvpItemManager itemManager, RoutePointManager routePointManager,
        PvpReplayLogData pvpReplayLogData, WatchPlayerType watchPlayerType, bool isReplay, Reference<bool> isPlayBattle)
    {
        // Set before the controller is initialized, so that it is there from the first reading.
        pvpInputController.IsPlayBattle = isPlayBattle;
        // Null makes the controller note its readings; a log makes it give them back.
        pvpInputController.Initialize(isReplay ? pvpReplayLogData.PlayerInputLogList : null);
        autoPlayerController.Initialize(pvpPlayerManager.MatchPlayer, pvpEnemyManager, itemManager, routePointManager);
        // Hero and name are swapped as a pair, so a bar can't show the name of the wrong side.
        var (watched, other) = PvpDefine.PutWatchedFirst(
            watchPlayerType, (Hero: pvpPlayerManager.PvpMainPlayer, pvpReplayLogData.OwnData.Name), (Hero: pvpPlayerManager.MatchPlayer, pvpReplayLogData.MatchPlayerData.Name));
        // Both bars learn whether this is a replay before they get their heroes.
        technicalAttackButtonManager1P.SetReplay(watchPlayerType, isReplay);
        technicalAttackButtonManager2P.SetReplay(watchPlayerType, isReplay);
        technicalAttackButtonManager1P.Initialize(watched.Hero, watched.Name);
        technicalAttackButtonManager2P.Initialize(other.Hero, other.Name);
        technicalAttackButtonManager2P.OnTechnicalAttackAnimation += isShown =>
        {
            var bar = technicalAttackButtonManager2P.Object;
            bar.SetParent(isShown ? technicalAttackButtonManagerParent : opponentTechnicalAttackButtonManagerParent);
            // Follows SetParent because the index counts among the children of the new parent; the
            // highest number puts the bar last there.
            bar.SiblingIndex = int.MaxValue;
        };
    }
}
