/*
 * Sets up the battle screen with the clock hidden and passes texts on to the display that shows
 * them.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;

/// <summary>The screen of the lesson: nobody is hurried, and some places speak.</summary>
public sealed class TutorialUIManager : UIManager
{
    [Field] TutorialTextDisplay tutorialTextDisplay;

    public override void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, BattleStageManager worldStageManager, InputManager inputManager, CameraMove cameraMove,
        Reference<bool> isPlayBattle, SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager,
        IReadOnlyList<int> userItemIdList, Action retireCallback)
    {
        base.Initialize(
            playerObject, enemyManager, worldStageManager, inputManager, cameraMove, isPlayBattle, specialSkillManager, playerWeaponDeckManager, userItemIdList,
            retireCallback);
        // Comes after the base class, so that its setup can't bring the clock back; the callback
        // hides it again whenever the game restarts.
        HideClock();
        BattleUtility.I.Time.GameRestartCallback += HideClock;
    }

    /// <summary>
    /// Call it in every frame while the text is wanted; the display closes after a frame without a
    /// call.
    /// </summary>
    public void SetText(string text) => tutorialTextDisplay.SetText(text);

    void HideClock() => playTimeObject.Object.IsActiveSelf = false;
}
