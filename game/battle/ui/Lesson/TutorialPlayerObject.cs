namespace Tessaron.Battle.Player;

using Tessaron.Battle.Skill;
using Tessaron.Define.Tutorial;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>The hero of the lesson, who can do no more than was explained and is back at once after a fall.</summary>
public sealed class TutorialPlayerObject : BattlePlayerObject
{
    /// <summary>What the whole lesson brings.</summary>
    const int LessonGold = 1060, LessonExperience = 119;

    TutorialPhase tutorialPhase;

    public override float MaxJumpCount => tutorialPhase switch
    {
        < TutorialPhase.Jump => 0,
        TutorialPhase.Jump => 1,
        _ => base.MaxJumpCount,
    };

    /// <summary>Whoever plays, and whatever boosts there are already: the lesson is the same for all.</summary>
    public override void Initialize(
        BattleCharacterData characterData, BattlePotentialBoostData potentialBoostData, BattleAllianceBoostData allianceBoostData,
        BaseSpecialSkillManager specialSkillManager) =>
        base.Initialize(new(Define.CharacterStartId, level: 1, overLimit: 0, [], [], 0, 0, 0), new(), new(), specialSkillManager);

    /// <summary>What is new can be tried at once.</summary>
    public void SetTutorialPhase(TutorialPhase tutorialPhase)
    {
        this.tutorialPhase = tutorialPhase;
        JumpCount = MaxJumpCount;
    }

    public override void SetHighSpeedDrop()
    {
        if (tutorialPhase >= TutorialPhase.SkyHighSpeedDrop || tutorialPhase == TutorialPhase.GroundHighSpeedDrop && IsGround)
            base.SetHighSpeedDrop();
    }

    public override void AfterDeath(PlayingMotion trackEntry)
    {
        if (trackEntry.Name != AnimationDead)
            return;
        IsDeath = true;
        skeletonAnimation.CompleteCallback = null;
        Revival(1, isTechnicalMax: false);
    }

    public void TutorialSkip() => (GettingGold, GettingExperiencePoint) = (LessonGold, LessonExperience);
}
