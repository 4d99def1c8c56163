/*
 * Wires the controller and the technical attack buttons to the battle once, in Initialize, and
 * afterwards only passes on that a floor stands or that the attack buttons are switched.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Engine;

/// <summary>Connects the player's fingers with the battle.</summary>
public class InputManager : Component
{
    public BattleInputPlayerController inputPlayerController;
    public TechnicalAttackButtonManager technicalAttackButtonManager;

    public BattleInputPlayerController InputPlayerController => inputPlayerController;

    /// <summary>
    /// Null when the manager is of another kind; the calls through it are then skipped.
    /// </summary>
    BattleTechnicalAttackButtonManager? BattleButtons => technicalAttackButtonManager as BattleTechnicalAttackButtonManager;

    public void Initialize(PlayerObject playerObject, GimmickManager gimmickManager, BattleStageManager worldStageManager, Reference<bool> isPlayBattle)
    {
        // The shared reference itself is handed over, so the controller lets go of the stick once
        // it turns false.
        inputPlayerController.IsPlayBattle = isPlayBattle;
        inputPlayerController.Initialize();
        inputPlayerController.Initialize(gimmickManager);
        inputPlayerController.OnGotoNextStageCallback += worldStageManager.LoadNextStage;
        technicalAttackButtonManager.Initialize(playerObject);
        // Reads the flag anew when asked, so entering or leaving the gate needs no further call
        // here.
        BattleButtons?.IsButtonInactiveFlag.SetReference(() => inputPlayerController.IsGotoNextButtonActive);
    }

    /// <summary>A floor stands.</summary>
    public void EndLoadStage() => BattleButtons?.EndLoadStage();

    public void SetTechnicalAttackButtonEnabled(bool isEnabled) => technicalAttackButtonManager.SetButtonEnable(isEnabled);
}
