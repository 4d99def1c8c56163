/*
 * Drives a match step by step, recording what a replay needs or feeding it back. Initialize must
 * come first, since it sets the clock, corrections and taps that the other methods use, and wires
 * up either recording or replaying. BeforeTimeCountObjectUpdate then starts knacks, from the
 * waiting taps or from the noted list. At the end of the step, Simulate moves the physics and
 * either notes or applies corrections. Both modes key their entries by GameTime, so a replay meets
 * them at the same moments.
 */
namespace Tessaron.Pvp.Replay;

using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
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
    /// <summary>Moments are hundredths of a second of the match's clock.</summary>
    const float SaveRate = 100;

    /// <summary>
    /// Grows while recording; in a replay it shrinks, as Repeat takes out what it has played.
    /// </summary>
    readonly List<TechnicalAttackReplayData> technicalAttackReplayDataList = [];

    PvpGameTimer pvpGameTimer = null!;
    Corrections corrections = null!;
    Taps taps = null!;
    PlayerObject player = null!;
    bool isReplay;

    /// <summary>After the simulation of each step.</summary>
    public event Action? StepEndCallback;

    /// <summary>The moment of the match by which everything is noted.</summary>
    public int GameTime => (int)(pvpGameTimer.GameTimer * SaveRate);

    public bool IsBattleStart => pvpGameTimer.IsBattleStart;

    public void Initialize(
        PvpPlayerManager pvpPlayerManager, PvpEnemyManager pvpEnemyManager, PvpInputManager pvpInputManager, PvpUIManager pvpUIManager, PvpGameTimer pvpGameTimer,
        PvpReplayLogData pvpReplayLogData, bool isReplay)
    {
        (this.pvpGameTimer, this.isReplay, player) = (pvpGameTimer, isReplay, pvpPlayerManager.PvpMainPlayer);
        (corrections, taps) = (new(pvpPlayerManager, pvpEnemyManager), new(player));
        // Simulate steps the physics itself; left automatic, the engine would step it as well.
        Physics.IsAutomatic = false;
        if (isReplay)
        {
            corrections.Load(pvpReplayLogData.UnitDataList);
            // Copied, because Repeat removes entries and the log should keep its own list whole.
            technicalAttackReplayDataList.AddRange(pvpReplayLogData.TechnicalAttackReplayDataList);
        }
        else
        {
            pvpInputManager.TechnicalAttackButtonManager1P.TapCallback = taps.Add;
            pvpPlayerManager.TapCallback = taps.Add;
            player.TechnicalAttackManager.OnStartTechnicalAttack += Note;
            // The log gets its lists only when the result starts.
            pvpUIManager.ResultStartCallback += () =>
            {
                pvpReplayLogData.SetPlayerInputLogList(pvpInputManager.PvpInputController.PlayerInputLogList);
                pvpReplayLogData.SetUnitDataList(corrections.Noted);
                pvpReplayLogData.SetTechnicalAttackReplayDataList(technicalAttackReplayDataList);
            };
        }
        StartRoutine(Simulate());
    }

    /// <summary>At the start of each step: the first player's knacks.</summary>
    public void BeforeTimeCountObjectUpdate()
    {
        // Taps made before the start stay queued until the battle runs.
        if (!IsBattleStart)
            return;
        if (isReplay)
            Repeat(GameTime);
        else
            taps.Take(GameTime);
    }

    /// <summary>Wants a knack of the first player, as a tap does.</summary>
    public void Tap(TechnicalAttackOperationData operation) => taps.Add(operation);

    protected override void OnDestroyed()
    {
        Physics.IsAutomatic = true;
        StepEndCallback = null;
    }

    IEnumerator<Wait> Simulate()
    {
        while (true)
        {
            yield return Wait.EndOfStep;
            // Stopped time skips only the physics; corrections and the callback still run.
            if (!BattleUtility.I.Time.IsStop)
                Physics.Simulate(Time.StepLength);
            if (IsBattleStart && isReplay)
                corrections.Apply(GameTime);
            else if (IsBattleStart)
                corrections.Note(GameTime);
            // Comes last, so listeners see positions after any correction.
            StepEndCallback?.Invoke();
        }
    }

    void Repeat(int moment)
    {
        // Only an exact match plays: clock times 3.141 and 3.149 both give moment 314. Removing
        // the entry keeps a second step of that moment from repeating it.
        int place = technicalAttackReplayDataList.FindLastIndex(entry => entry.GameTime == moment);
        if (place < 0)
            return;
        var entry = technicalAttackReplayDataList[place];
        technicalAttackReplayDataList.RemoveAt(place);
        if (entry is RandomWarpClickReplayData click && Taps.FindWarp(player) is { } warp)
            warp.SetWarpPosition(click.Position);
        else if (player.TechnicalAttackManager.TechnicalAttackOperationDataList.FirstOrDefault(operation => operation.Id == entry.Id) is { } operation)
            player.TechnicalAttackManager.StartTechnicalAttack(operation);
    }

    void Note(TechnicalAttackOperationData operation)
    {
        technicalAttackReplayDataList.Add(new(operation.Id, GameTime));
        // GameTime is read again when the place is set, so the click gets its own moment, not that
        // of the warp's start.
        if (operation.TechnicalAttackType == TechnicalAttackType.Warp && Taps.FindWarp(player) is { } warp)
            warp.OnSetWarpPosition += place => technicalAttackReplayDataList.Add(new RandomWarpClickReplayData(operation.Id, GameTime, place));
    }
}
