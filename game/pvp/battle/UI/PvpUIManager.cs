namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Skill;
using Tessaron.Pvp.Wave;

/// <summary>Everything that is written and drawn over a match. It changes nothing in it.</summary>
public class PvpUIManager : Component
{
    public DamageNotationManager damageNotationManager;
    public PvpStartDirection pvpStartDirection;
    public PvpPause pvpPause;
    public PvpResult pvpResult;

    /// <summary>The result begins; its screen stands already.</summary>
    public event Action? ResultStartCallback;

    public DamageNotationManager DamageNotationManager => damageNotationManager;
    public PvpPause Pause => pvpPause;
    public bool IsPause => pvpPause.Object.IsActive;
    public bool IsResult => pvpResult.IsResult;

    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new(static () => true);

    public void Initialize(
        PvpPlayerObject playerObject, PvpPlayerObject matchPlayerObject, PvpEnemyManager enemyManager, WaveManager waveManager, CameraMove cameraMove,
        PvpSpecialSkillManager playerSpecialSkillManager, PvpSpecialSkillManager matchPlayerSpecialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager,
        PlayerWeaponDeckManager matchPlayerWeaponDeckManager, StartCountDown startCountDown, PvpGameTimer pvpGameTimer, Reference<bool> isPlayBattle,
        PvpReplayLogData pvpBattleData, WatchPlayerType watchPlayer, bool isPractice, bool isRematch, bool isReplay)
    {
        IsPlayBattle = isPlayBattle;
        pvpResult.Initialize(pvpBattleData, watchPlayer, isPractice, isRematch, isReplay, new(playerObject.GetHitPointRate), new(matchPlayerObject.GetHitPointRate));
        pvpPause.RestartCallback += () =>
        {
            if (pvpStartDirection.IsDirection)
                startCountDown.CountStart(isTimePause: true, isCountSkip: isReplay);
        };
    }

    public void StartPvpAnimation(Action callback) => pvpStartDirection.StartAnimation(callback);

    public void PauseStart()
    {
        if (!IsResult)
            pvpPause.PauseStart();
    }

    /// <summary>Once: the clock and a fall may come in the same step.</summary>
    public void ResultStart()
    {
        if (IsResult)
            return;
        pvpResult.ResultStart();
        ResultStartCallback?.Invoke();
    }

    protected override void OnDestroyed()
    {
        IsPlayBattle = new();
        ResultStartCallback = null;
    }
}
