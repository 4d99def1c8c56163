/*
 * Leads the lesson through its phases. SetTutorialCheck hangs handlers on the hero, enemies,
 * gimmicks, messages and boons; they look at tutorialPhase when they are raised, and what is
 * learnt ends in ClearTutorial. That marks the phase as clear, opens the gate for some phases and
 * tells tutorialMessageManager what follows. SetNextPhase, often handed over as that follow-up,
 * moves tutorialPhase on and explains the new one.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Skill;
using Tessaron.Define.Tutorial;
using Tessaron.Engine;
using Tessaron.Util;

// From one thing to learn to the next. Some of them open the gate when they are done.
public sealed partial class TutorialManager
{
    /// <summary>
    /// Clearing one of these opens the gate.
    /// </summary>
    static readonly TutorialPhase[] openingPhases =
    [
        TutorialPhase.GotoGate, TutorialPhase.SkyHighSpeedDrop, TutorialPhase.EnemyAllEliminate3, TutorialPhase.GettineWeapon, TutorialPhase.EnemyAllEliminate5,
        TutorialPhase.SpecialSkill, TutorialPhase.EnemyAllEliminate9, TutorialPhase.EnemyAllEliminate10,
    ];

    TutorialPhase tutorialPhase = TutorialPhase.Start;
    bool isOpenGate, isPhaseClear;

    /// <summary>What is learnt now.</summary>
    public TutorialPhase TutorialPhase => tutorialPhase;

    /// <summary>
    /// Relies on the order of the enum's values: below EnemyAllEliminate5 it counts up by one, so a
    /// member inserted there becomes a phase of its own. After that it leaps, from SpecialSkill
    /// straight to EnemyAllEliminate10; values that have no case, such as EnemyAllEliminate9, lead
    /// to End.
    /// </summary>
    public static TutorialPhase GetNextPhase(TutorialPhase tutorialPhase) => tutorialPhase switch
    {
        < TutorialPhase.EnemyAllEliminate5 => tutorialPhase + 1,
        TutorialPhase.EnemyAllEliminate5 => TutorialPhase.SpecialSkill,
        TutorialPhase.SpecialSkill => TutorialPhase.EnemyAllEliminate10,
        _ => TutorialPhase.End,
    };

    /// <summary>Listens to everything by which the player can show that a thing is learnt.</summary>
    public void SetTutorialCheck()
    {
        var hero = PlayerObject;
        hero.OnMovementCallback += _ => ClearIf(tutorialPhase == TutorialPhase.Move);
        // For ConsecutiveJump a jump counts only if the hero is off the ground when the callback
        // comes.
        hero.OnJumpCallback += () => ClearIf(tutorialPhase == TutorialPhase.Jump || tutorialPhase == TutorialPhase.ConsecutiveJump && !hero.IsGround);
        hero.OnHighSpeedDropCallback += () => ClearIf(
            tutorialPhase == TutorialPhase.GroundHighSpeedDrop && hero.IsGround || tutorialPhase == TutorialPhase.SkyHighSpeedDrop && !hero.IsGround);
        enemyManager.AllEliminateCallback += isEliminated => ClearIf(
            isEliminated && (tutorialPhase is TutorialPhase.EnemyAllEliminate3 or TutorialPhase.EnemyAllEliminate9 or TutorialPhase.EnemyAllEliminate10
                || tutorialPhase is >= TutorialPhase.EnemyAllEliminate5 and <= TutorialPhase.EnemyAllEliminate8));
        // With two orbs on the floor, the removal of the first clears nothing; none may be left in
        // the list.
        gimmickManager.OnRemoveGimmickCallback += () => ClearIf(
            gimmickManager.IsAlive() && tutorialPhase == TutorialPhase.GettineWeapon && !gimmickManager.GimmickObjectList.OfType<WeaponOrb>().Any());
        tutorialMessageManager.OnCloseDescriptionMessageCallback += () =>
        {
            // This phase is left without being cleared, and the check below already sees the new
            // one.
            if (tutorialPhase == TutorialPhase.FirstMessage)
                SetNextPhase();
            ClearIf(tutorialPhase is TutorialPhase.JumpGaugeDescription or TutorialPhase.GotoGate);
        };
        var boons = uIManager.levelUpSkillManager;
        boons.OnEndAnimationCallback += () =>
        {
            if (tutorialPhase == TutorialPhase.SpecialSkill && !boons.IsReflesh)
                tutorialMessageManager.OpenTutorialDescriptionMessage();
        };
        boons.OnEndCallback += OnBoonTaken;
        // The first one of all must be felt.
        boons.Terms = hero.MainSkillManager.IsUseful;
    }

    public void ClearTutorial()
    {
        // What was learnt may be done again before the next phase begins, as moving is; only the
        // first time counts.
        if (isPhaseClear)
            return;
        isPhaseClear = true;
        // Must come before the choice of the follow-up below, which reads isOpenGate: after
        // EnemyAllEliminate3 it is true, so null is passed and SetNextPhase isn't handed over.
        if (openingPhases.Contains(tutorialPhase))
            OpenGate();
        if (tutorialPhase == TutorialPhase.GotoGate)
            return;
        tutorialMessageManager.ClearNowPhase(
            tutorialPhase == TutorialPhase.SkyHighSpeedDrop ? tutorialMessageManager.GotoGateMessage : isOpenGate ? null : SetNextPhase);
    }

    public void OpenGate()
    {
        isOpenGate = true;
        gimmickManager.GateOpenCheck();
    }

    /// <summary>Goes on to the next thing on the same floor.</summary>
    public void SetNextPhase()
    {
        BeginNextPhase();
        Explain();
    }

    void BeginNextPhase()
    {
        // Without this ClearTutorial would turn back at once in the new phase.
        isPhaseClear = false;
        tutorialPhase = GetNextPhase(tutorialPhase);
        tutorialMessageManager.SetTutorialMessage(tutorialPhase);
        PlayerObject.SetTutorialPhase(tutorialPhase);
        // Nobody is bothered with a gauge that still is of no use.
        uIManager.PlayerGauge.jumpGauge.Object.IsActiveSelf = tutorialPhase >= TutorialPhase.Jump;
    }

    /// <summary>Boons explain themselves when they are offered, and at the end everything is known.</summary>
    void Explain()
    {
        if (tutorialPhase <= TutorialPhase.EnemyAllEliminate5)
            tutorialMessageManager.OpenTutorialDescriptionMessage();
        else
            tutorialMessageManager.ActiveSimpleMessage();
    }

    void ClearIf(bool isLearnt)
    {
        if (isLearnt)
            ClearTutorial();
    }

    void OnBoonTaken()
    {
        if (tutorialPhase != TutorialPhase.SpecialSkill)
            return;
        // With foes left, the phase waits for their end. The added handler stays on the callback,
        // so it asks for the phase again and leaves later ones alone.
        if (!enemyManager.IsExist())
            ClearTutorial();
        else
            enemyManager.AllEliminateCallback += isEliminated => ClearIf(isEliminated && tutorialPhase == TutorialPhase.SpecialSkill);
    }
}
