namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Everything that is written and drawn over a battle.</summary>
// To come: the gauges, the pause, the result and the choices.
public class UIManager : Component
{
    public PlayerStatus playerStatus;
    public LevelUpSkillManager levelUpSkillManager;
    public Pause pause;
    public EnemyBossHitPoint enemyBossHitPoint;

    /// <summary>Seconds that were really played.</summary>
    public float PlayTime { get; protected set; }

    public int RevivalCount { get; protected set; }

    public virtual void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, BattleStageManager worldStageManager, InputManager inputManager, CameraMove cameraMove,
        Reference<bool> isPlayBattle, SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager,
        IReadOnlyList<int> userItemIdList, Action retireCallback)
    { }

    /// <summary>Takes up what a saved battle knew.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        RevivalCount = suspendBattleData.RevivalCount;
        PlayTime += suspendBattleData.PlayTime;
    }

    public void UpdatePlayTime() => PlayTime += Time.Delta;

    /// <summary>A floor stands.</summary>
    public void OnEndLoadStage() { }

    /// <summary>Nothing of the last floor is shown any longer.</summary>
    public void Clear() { }

    public void ResultStart() { }
}
