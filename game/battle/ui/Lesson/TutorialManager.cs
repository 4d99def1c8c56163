/*
 * Runs the first climb as a lesson with a fixed world, a fixed deck and a way to skip it.
 * Initialize stores the world key and wires the skip dialog; ManagerInitialize then connects the
 * signs and the gate to the state of the lesson. Each floor shuts its gate when its loading starts
 * and begins the next phase when its loading ends. Skipping gives the hero the reward first and
 * then skips the stage.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// The first climb of all, on seven small floors. Newcomers learn one thing after the other by doing it, always with the same hero
/// and the same weapons, and nobody can lose.
/// </summary>
public sealed partial class TutorialManager : BattleManager
{
    public static readonly (int WorldId, int DifficultyLevel, StageKind StageKind) TutorialWorldKey = (Define.TutorialEventId, 1, StageKind.EventStage);

    const int CopiesInDeck = 4;

    static readonly int[] deckWeapons = [100001, 100002, 100003, 100007, 100008];

    [Field] TutorialMessageManager tutorialMessageManager;
    [Field] BattleButton skipButton;

    /// <summary>Asks before the lesson is left.</summary>
    [Field] CommonDialog tutorialSkipDialog;
    [Field] CommonButton tutorialSkipButton;

    /// <summary>Fewer than for other climbs.</summary>
    public static IReadOnlyList<SeDefine> NeedSeDefineList => LessonSounds.Needed;

    public override bool IsSuspendDataSaveAndLoad => false;
    public override IReadOnlyList<SeDefine> BattleNeedSeDefineList => NeedSeDefineList;

    public new TutorialPlayerObject PlayerObject => (TutorialPlayerObject)base.PlayerObject;
    public TutorialGimmickManager TutorialGimmickManager => (TutorialGimmickManager)gimmickManager;

    static BattleUtility Hub => BattleUtility.I;

    public override void Initialize()
    {
        // Stored before the base class initializes, so that the key is there for whatever reads it
        // meanwhile.
        Director.I.TempData.Add(TempKey.MainMenuToBattle, TutorialWorldKey);
        base.Initialize();
        skipButton.SetClick(AskToSkip);
        // The dialog opens with EndQuestion as its close action; this swaps in Skip before
        // closing, so the same closing now leaves the lesson. Skip lifts the time stop itself.
        tutorialSkipButton.SetClick(() =>
        {
            tutorialSkipDialog.SetCloseAction(Skip);
            tutorialSkipDialog.CloseDialog();
        });
    }

    /// <summary>
    /// The index is ignored. Places count on through all copies: 5 ids times 4 make 20, where
    /// 100001 gets 1 to 4 and 100002 gets 5 to 8. OfType drops any null that Create returns.
    /// </summary>
    public override void SetDeckData(int index) => PlayerWeaponDeckManager.Set(
        deckWeapons.SelectMany(static id => Enumerable.Repeat(id, CopiesInDeck))
            .Select(static (id, place) => PlayerWeaponData.Create(id, place + 1, level: 1, isDummy: true)).OfType<PlayerWeaponData>());

    public override void ManagerInitialize()
    {
        npcManager.IsHoldEvent = false;
        worldStageManager.WorldEnd += static () => Director.I.Tracking.TrackEventAttribution(AttributionTrackingDefine.Tutorial10);
        inputManager.inputPlayerController.OnGotoNextStageCallback += () =>
        {
            if (worldStageManager.StageId == 1)
                Director.I.Tracking.TrackEventAttribution(AttributionTrackingDefine.Tutorial1);
        };
        base.ManagerInitialize();
        npcManager.ClearNpcAppearanceList();
        tutorialMessageManager.Initialize(inputManager.inputPlayerController);
        tutorialMessageManager.SetTutorialMessage(tutorialPhase);
        // Passes a getter, not the present value, so that later changes of isOpenGate are seen.
        TutorialGimmickManager.SetOpenGateFlag(new(() => isOpenGate));
        SetTutorialCheck();
    }

    public override void OnStartLoadStage(Action action)
    {
        isOpenGate = false;
        base.OnStartLoadStage(action);
    }

    public override void OnEndStageLoad(Action? fadeInCallback)
    {
        base.OnEndStageLoad(() =>
        {
            fadeInCallback?.Invoke();
            Explain();
        });
        // Comes before the next phase: cheers still running would otherwise call back on this
        // floor for a step of the last one.
        tutorialMessageManager.StopCheering();
        BeginNextPhase();
    }

    void AskToSkip()
    {
        Hub.Time.GameStop(Object);
        tutorialSkipDialog.SetCloseAction(EndQuestion);
        tutorialSkipDialog.OpenDialog();
    }

    void EndQuestion() => Hub.Time.ResetTimeScale(Object);

    /// <summary>Whoever knows it all already gets just what the lesson would have brought.</summary>
    void Skip()
    {
        EndQuestion();
        PlayerObject.TutorialSkip();
        worldStageManager.StageSkip();
    }
}
