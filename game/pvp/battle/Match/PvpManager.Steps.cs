namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// From the loaded stage through all steps to the way home.
public sealed partial class PvpManager
{
    /// <summary>Puts everybody on hundredths, so that rests too small to be noted never decide anything.</summary>
    public void PositionAdjust()
    {
        Adjust(PlayerObject);
        Adjust(MatchPlayerObject);
        AdjustAll(enemyManager.EnemyList);
        AdjustAll(Hub.WeaponObject.UsingWeaponList);
        AdjustAll(Hub.BattleUnit.BattleUnitList);
        AdjustAll(itemManager.ItemObjectList);
    }

    public static float AdjustRound(float value) => BattleUtility.Round(value, 2);

    static void AdjustAll<T>(IReadOnlyList<T> bodies) where T : Component
    {
        for (int i = 0; i < bodies.Count; i++)
            Adjust(bodies[i]);
    }

    static void Adjust(Component body)
    {
        var place = body.Position;
        body.Position = new(AdjustRound(place.X), AdjustRound(place.Y));
    }

    /// <summary>Clears the field for a map.</summary>
    public void StartLoadStage(Action? next)
    {
        Director.I.Overlay.SetEnableCover(true);
        PlayerObject.PlayerReset();
        gimmickManager.RemoveAllGimmickObject();
        routePointManager.RemoveAll();
        Hub.BattleUnit.AllBattleUnitUseEnd();
        Hub.Effect.AllInactive();
        Hub.EffectText.AllInactive();
        next?.Invoke();
    }

    public void OnEndStageLoad()
    {
        PlayerObject.EndLoadStage();
        MatchPlayerObject.EndLoadStage();
        var livery = uIManager.LoadEnemyLivery(waveManager.EnemyIdList);
        waveManager.LoadEnemyData(() => StartRoutine(OpenCurtain(livery)));
        isEndStageLoad = true;
    }

    IEnumerator<Wait> OpenCurtain(Task livery)
    {
        yield return Wait.For(livery);
        // What loading has left would otherwise be cleared away in the middle of the fight, and stop it for a moment.
        Assets.ReleaseWaste(isAtOnce: true);
        Director.I.Fade.FadeIn(ShowEntrance, FadeManager.FadeTime);
    }

    /// <summary>Leaves without a result.</summary>
    public void ForceEnd() => Leave();

    /// <summary>The way home from anywhere in a match.</summary>
    public static void Leave()
    {
        Director.I.Overlay.SetEnableCover(true);
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.BackKey.SetEnabled(true);
            Director.I.Overlay.SetEnableCover(false);
            Director.I.Resource.ReleaseLoadAll();
            Hub.ChangeScene(SceneName.PvpTop);
        }, FadeManager.FadeTime, isMark: true);
    }

    /// <summary>The one place from which everything in the match is moved on; the physics follow at the end of the step.</summary>
    protected override void OnStep()
    {
        if (!Hub.IsResourceLoadComplete || isBattleLimitTime || !isEndStageLoad)
            return;
        replayManager.BeforeTimeCountObjectUpdate();
        if (Hub.Time.IsStop)
            return;
        if (IsPlayBattle)
            PvpGameTimer.Update();
        PositionAdjust();
        playerManager.ObjectFixedUpdate();
        if (Hub.Time.IsStop)
            return;
        enemyManager.ObjectFixedUpdate();
        Hub.WeaponObject.ObjectFixedUpdate();
        Hub.BattleUnit.ObjectFixedUpdate();
        gimmickManager.ObjectFixedUpdate();
        itemManager.ObjectFixedUpdate();
        waveManager.ObjectFixedUpdate();
        PositionAdjust();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // While it loads, what comes next would keep fingers off the message.
        if (!isFadeIn || isBattleLimitTime || isPractice || isReplay || uIManager.IsResult || Director.I.UserCommon.GetNowTime() - entryTime <= BattleLimitTime)
            return;
        Director.I.Dialog.OpenNoButtonDialog(
            Localization.GetText(LocalizeSheet.Battle, "PvpBattleTimeLimit_Title"), Localization.GetText(LocalizeSheet.Battle, "PvpBattleTimeLimit_Body"), ForceEnd);
        Hub.Time.GameStop(Object);
        isBattleLimitTime = true;
    }

    void ShowEntrance()
    {
        isFadeIn = true;
        uIManager.StartPvpAnimation(() =>
        {
            Director.I.Overlay.SetEnableCover(false);
            Director.I.BackKey.SetEnabled(true);
            startCountDown.CountStart(isTimePause: false, isCountSkip: false);
        });
    }
}
