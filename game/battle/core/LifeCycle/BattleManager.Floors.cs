namespace Tessaron.Battle;

using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

// From one floor to the next, and the entrance of bosses.
public partial class BattleManager
{
    /// <summary>Seconds for which a boss is shown that isn't the last one.</summary>
    const float BossProductionTime = 2;

    /// <summary>Nothing of the last floor stays; what the hero could have picked up is the hero's.</summary>
    public void StageReset()
    {
        enemyManager.AllEnforceDelete();
        LeaveFloor();
    }

    /// <summary>Leaves for any floor. Nobody has to fight the foes of this one.</summary>
    /// <param name="stageId">Its place, from 1.</param>
    public void GoToFloor(int stageId) => worldStageManager.StartLoadStageCallbackMethod(() =>
    {
        enemyManager.AllEnforceDelete();
        worldStageManager.LoadStage(stageId - 1);
    });

    /// <param name="action">Loads the next floor.</param>
    public virtual void OnStartLoadStage(Action action)
    {
        Director.I.Overlay.SetEnableCover(true);
        Director.I.BackKey.SetEnabled(false);
        stageTransitionPhase = StageTransitionPhase.GotoNextFadeOut;
        Director.I.Fade.FadeOut(LoadFloor, FadeManager.FadeTime, isMark: false);

        void LoadFloor()
        {
            stageTransitionPhase = StageTransitionPhase.LoadStage;
            SetFieldAction(false);
            PlayerObject.PlayerReset();
            LeaveFloor();
            Hub.BattleUnit.ObjectFixedUpdate();
            uIManager.Clear();
            action();
        }
    }

    /// <summary>A floor stands.</summary>
    public virtual void OnEndStageLoad(Action? fadeInCallback)
    {
        // A fight makes so little garbage that all foes of earlier floors would wait for their end.
        Assets.ReleaseWaste();
        if (isLoadSuspendData)
            RestoreFloor();
        else if (worldStageManager.StageId == 1)
            KeepFirstFloor();
        var floor = worldStageManager.FloorData;
        PlayerObject.EndLoadStage();
        cameraMove.Initialize(PlayerObject, CameraFocusTarget.Player);
        npcManager.OnEndLoadStage(floor);
        enemyManager.OnEndLoadStage();
        gimmickManager.GateOpenCheck();
        uIManager.OnEndLoadStage();
        inputManager.EndLoadStage();
        Hub.WeaponObject.ObjectFixedUpdate();
        if (floor.IsBattleStartDirection && FindBoss() is { } boss)
        {
            PlayerObject.SetDirection(boss.Position.X - PlayerObject.Position.X);
            stageTransitionPhase = StageTransitionPhase.BossProduction;
            FadeIn(() => StartRoutine(BossStageDirection(boss, floor.StageFloorType == StageFloorType.LastBoss)));
        }
        else
        {
            BeginFight();
            Director.I.Overlay.SetEnableCover(false);
            FadeIn(() => Hub.Sound.PlayBgm(floor.BgmDefine));
        }
        if (!enemyManager.IsExist())
            SaveSuspendData();

        void FadeIn(Action begin) => Director.I.Fade.FadeIn(
            () =>
            {
                Director.I.Overlay.SetEnableCover(false);
                Director.I.BackKey.SetEnabled(true);
                begin();
                fadeInCallback?.Invoke();
            },
            FadeManager.FadeTime);
    }

    /// <summary>The camera visits the boss before the fight.</summary>
    /// <param name="isAnimation">Whether it is presented as the last one.</param>
    public IEnumerator<Wait> BossStageDirection(EnemyObject focusEnemy, bool isAnimation)
    {
        var bgm = worldStageManager.FloorData.BgmDefine;
        cameraMove.ChangeFocusToEnemy(focusEnemy);
        inputManager.SetTechnicalAttackButtonEnabled(false);
        if (isAnimation)
        {
            Hub.Sound.StopBgm();
            Hub.Sound.PlaySe(SeDefine.EnemyBossAlert);
        }
        else
            Hub.Sound.PlayBgm(bgm);
        while (cameraMove.ChangeTargetProgress < 1)
            yield return Wait.NextFrame;

        bool isShown = false;
        if (isAnimation)
            enemyBossAppearanceDirection.StartDirection(focusEnemy, ReturnToPlayer);
        else
            Hub.Time.Timer(ReturnToPlayer, BossProductionTime);
        while (!isShown || cameraMove.ChangeTargetProgress < 1)
            yield return Wait.NextFrame;

        BeginFight();
        Hub.Sound.PlayBgm(bgm);
        uIManager.enemyBossHitPoint.MoveStart();
        inputManager.SetTechnicalAttackButtonEnabled(true);

        void ReturnToPlayer()
        {
            isShown = true;
            cameraMove.ChangeFocusToPlayer(CameraFocusTarget.Player, null);
        }
    }

    /// <summary>Everybody may still walk about, but nobody can be hurt and no clock runs.</summary>
    internal void EndFight()
    {
        isFarewell = true;
        stageTransitionPhase = StageTransitionPhase.BossProduction;
        Director.I.BackKey.SetEnabled(false);
        inputManager.SetTechnicalAttackButtonEnabled(false);
        itemManager.AllItemReflectOnPlayer(PlayerObject);
    }

    /// <summary>The climb ends where the two stand, and not at a gate. Who sees that for the first time also sees the cast.</summary>
    IEnumerator<Wait> TakeLeave(EnemyObject guest)
    {
        const float fadeTime = 2;
        var farewell = new Farewell(this, guest);
        yield return Wait.For(farewell.AwaitHero());
        var zoom = StartRoutine(farewell.Zoom());
        yield return Wait.For(farewell.Play());
        Director.I.Fade.SetFadeColor(1, 0.97f, 0.88f, 1);
        Director.I.Fade.FadeOut(
            () =>
            {
                zoom.Stop();
                Hub.MainCamera.Size = Hub.DefaultCameraOrthographicSize;
                Director.I.BackKey.SetEnabled(true);
                var world = worldStageManager.WorldData!;
                if (DataStore.Stage.GetStage(worldStageManager.WorldKind, world.Id, world.DifficultyLevel) is { ClearCount: > 0 })
                    worldStageManager.StageSkip();
                else
                    uIManager.ShowCast(() =>
                    {
                        worldStageManager.StageSkip();
                        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
                    });
                Director.I.Fade.FadeIn(null, fadeTime);
            },
            fadeTime, isMark: false);
    }

    void LeaveFloor()
    {
        npcManager.InactiveNpc();
        gimmickManager.RemoveAllGimmickObject();
        itemManager.AllItemReflectOnPlayer(PlayerObject);
        PlayerObject.TreasureAllGetting();
        Hub.BattleUnit.AllLifeStealReflectOnPlayer(PlayerObject);
        Hub.BattleUnit.AllBattleUnitUseEnd();
        Hub.Effect.AllInactive();
        Hub.EffectText.AllInactive();
    }

    void BeginFight()
    {
        stageTransitionPhase = StageTransitionPhase.PlayBattle;
        SetFieldAction(true);
        enemyManager.ResettingActivity();
    }

    void SetFieldAction(bool isAction)
    {
        enemyManager.SetEnemyAction(isAction);
        gimmickManager.SetGimmickAction(isAction);
    }

    /// <summary>Of several the nearest one; where there is none, any enemy.</summary>
    EnemyObject? FindBoss() =>
        enemyManager.GetNearEnemyInList(PlayerObject.Center, enemyManager.GetEnemyBossList())
        ?? enemyManager.GetNearEnemyInRange(PlayerObject.Center, float.PositiveInfinity);
}
