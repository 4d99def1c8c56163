namespace Tessaron.Pvp.Replay;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Input;
using Tessaron.Pvp.UI;

/// <summary>
/// Makes matches repeatable: simulates the physics once a step after everybody has moved, and notes what can't be worked out
/// again, or gives it back.
/// </summary>
[ExecutionOrder(int.MinValue)]
public sealed class ReplayManager : Component
{
    /// <summary>All numbers are kept in hundredths.</summary>
    const float SaveRate = 100;

    readonly List<UnitData> collisionDataList = [];
    readonly List<TechnicalAttackReplayData> technicalAttackReplayDataList = [];
    readonly List<ContactPoint> contacts = [];

    PvpPlayerManager pvpPlayerManager = null!;
    PvpEnemyManager pvpEnemyManager = null!;
    PvpGameTimer pvpGameTimer = null!;
    bool isReplay;

    /// <summary>The moment of the match by which everything is noted.</summary>
    public int GameTime => (int)(pvpGameTimer.GameTimer * SaveRate);

    public bool IsBattleStart => pvpGameTimer.IsBattleStart;

    public void Initialize(
        PvpPlayerManager pvpPlayerManager, PvpEnemyManager pvpEnemyManager, PvpInputManager pvpInputManager, PvpUIManager pvpUIManager, PvpGameTimer pvpGameTimer,
        PvpReplayLogData pvpReplayLogData, bool isReplay)
    {
        (this.pvpPlayerManager, this.pvpEnemyManager, this.pvpGameTimer, this.isReplay) = (pvpPlayerManager, pvpEnemyManager, pvpGameTimer, isReplay);
        Physics.IsAutomatic = false;
        if (isReplay)
        {
            collisionDataList.AddRange(pvpReplayLogData.UnitDataList);
            technicalAttackReplayDataList.AddRange(pvpReplayLogData.TechnicalAttackReplayDataList);
        }
        else
        {
            pvpUIManager.ResultStartCallback += () =>
            {
                pvpReplayLogData.SetPlayerInputLogList(pvpInputManager.PvpInputController.PlayerInputLogList);
                pvpReplayLogData.SetUnitDataList(collisionDataList);
                pvpReplayLogData.SetTechnicalAttackReplayDataList(technicalAttackReplayDataList);
            };
            pvpPlayerManager.PvpMainPlayer.TechnicalAttackManager.OnStartTechnicalAttack += Note;
        }
        StartRoutine(Simulate());
    }

    /// <summary>In a replay: starts what was started at this moment.</summary>
    public void BeforeTimeCountObjectUpdate()
    {
        if (!isReplay)
            return;
        int now = GameTime, place = technicalAttackReplayDataList.FindLastIndex(entry => entry.GameTime == now);
        if (place < 0)
            return;
        var entry = technicalAttackReplayDataList[place];
        technicalAttackReplayDataList.RemoveAt(place);
        var attacks = pvpPlayerManager.PvpMainPlayer.TechnicalAttackManager;
        if (attacks.TechnicalAttackOperationDataList.FirstOrDefault(operation => operation.Id == entry.Id) is { } operation)
            attacks.StartTechnicalAttack(operation);
    }

    protected override void OnDestroyed() => Physics.IsAutomatic = true;

    IEnumerator<Wait> Simulate()
    {
        while (true)
        {
            yield return Wait.EndOfStep;
            if (!BattleUtility.I.Time.IsStop)
                Physics.Simulate(Time.StepLength);
        }
    }

    void Note(TechnicalAttackOperationData operation) => technicalAttackReplayDataList.Add(new(operation.Id, GameTime));
}
