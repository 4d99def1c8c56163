namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Util;

/// <summary>
/// Takes down where everybody is in a match, and tells in its replay what isn't the same. Nobody calls it, and it removes itself when
/// a scene starts: the proof of duels sees more.
/// </summary>
public sealed partial class PvpReplayDebuger : SingletonComponent<PvpReplayDebuger>
{
    /// <summary>Says nothing of moments that are the same.</summary>
    public bool isDelayOnly;

    /// <summary>By the clock of the match and the part of the step.</summary>
    readonly Dictionary<(float Timer, bool IsAfter), PvpReplayLogData> pvpReplayLogDataList = [];

    PvpPlayerObject? mainPvpvPlayerObject, matchPvpvPlayerObject;
    PvpManager? pvpManager;
    PvpEnemyManager? pvpEnemyManager;

    public PvpManager PvpManager => (pvpManager = pvpManager.Alive() ?? Scene.Find<PvpManager>())!;
    public PvpEnemyManager PvpEnemyManager => (pvpEnemyManager = pvpEnemyManager.Alive() ?? PvpManager.enemyManager)!;
    public PvpPlayerObject MainPvpvPlayerObject => (mainPvpvPlayerObject = mainPvpvPlayerObject.Alive() ?? PvpManager.playerManager.PvpMainPlayer)!;
    public PvpPlayerObject MatchPvpvPlayerObject => (matchPvpvPlayerObject = matchPvpvPlayerObject.Alive() ?? PvpManager.playerManager.MatchPlayer)!;

    /// <summary>Takes down this moment, or compares it with the same one of the match that is seen again.</summary>
    /// <param name="isMove">Whether everybody has moved in this step already.</param>
    public void LogUpdate(bool isPlayBattle, bool isMove)
    {
        if (!BattleUtility.I.IsResourceLoadComplete || !isPlayBattle || !MainPvpvPlayerObject.IsAlive || !MatchPvpvPlayerObject.IsAlive)
            return;
        var key = (PvpManager.PvpGameTimer.GameTimer, isMove);
        Vector2 main = MainPvpvPlayerObject.Position, match = MatchPvpvPlayerObject.Position;
        if (PvpManager.IsReplay && pvpReplayLogDataList.TryGetValue(key, out var known))
            known.Draw(key.GameTimer, main.X, main.Y, match.X, match.Y, PvpEnemyManager, isDelayOnly, isMove);
        else
            pvpReplayLogDataList[key] = new(main.X, main.Y, match.X, match.Y, PvpEnemyManager);
    }

    protected override void OnStarted() => Object.Destroy();
}
