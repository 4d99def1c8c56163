/*
 * Leads from the battle button to the battle scene. OnClickBattleButton turns away a hero on an
 * expedition and an event that is no longer in session, then fades out and saves the deck;
 * StartBattle follows as the callback of that save. It commits stamina, tries and missions
 * together, leaves the stage for the battle scene in TempData and changes the scene. The methods
 * rely on stage and userStageData, which are set when the panel opens.
 */
namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Network;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

// From the button into the battle.
public sealed partial class BattleConfirmationManager
{
    static UserCommonManager Status => Director.I.UserCommon;

    void OnClickBattleButton()
    {
        if (IsHeroAway)
        {
            Director.I.Dialog.OpenDialog(
                Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 5), Localization.GetText(LocalizeSheet.MainMenu, "PunitiveForce", 23),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
            return;
        }
        // An event can end while the panel stands open. It then closes before any stamina is
        // taken.
        if (stage.Event != null && !Menu.EventManager.HeldEventController.CheckInSession(StageId))
        {
            OnClose();
            return;
        }
        // Only the bar moves here. The stamina itself is taken in StartBattle, once the deck is
        // saved.
        header.StaminaBar.ChangeStaminaPerformance(-stage.Stamina);
        Director.I.Fade.FadeOut(() =>
        {
            // Stays set while the deck is being saved; StartBattle clears it.
            Director.I.Dialog.IsLoadingManual = true;
            DeckRestClient.SaveDeckInfo(StartBattle, null, isBackGround: false);
        }, FadeManager.FadeTime, isMark: true);
    }

    /// <summary>The server knows the basket. What the climb costs, what it counts for and that it has begun is saved at one stroke.</summary>
    void StartBattle()
    {
        Director.I.Dialog.IsLoadingManual = false;
        DataStore.Commit(() =>
        {
            Status.AddStamina(-stage.Stamina);
            CountTry();
            CountMissions();
            BattleManager.SetOut(StageId, DifficultyLevel, stage.Kind);
            if (MainMenuTutorialManager.I.IsHomeTutorial)
                MainMenuTutorialManager.I.SaveDeckArrowTutorial();
        });
        // Has to be in place before the scene changes. It names the same stage, difficulty and
        // kind that SetOut received within the commit.
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (StageId, DifficultyLevel, stage.Kind));
        CommonBehaviourManager.I.ToBattleAddition();
        Director.I.Scene.ChangeScene(SceneName.Battle, true);
    }

    void CountTry()
    {
        // A stage without a record gets a new one with no tries. It is kept only because
        // SaveWorldData stores it at the end.
        var world = DataStore.Stage.GetWorldData(stage.Kind, StageId)
            ?? new() { Id = StageId, StageKind = stage.Kind, TrackPoint = stage.Event?.TrackPoint ?? TrackPoint.Entry, Version = stage.Event == null ? 0 : 1 };
        // Checked before the count goes up: the first try finds 0 and is reported, the next finds
        // 1 and isn't. After the increment no try would pass.
        if (world.TryCount == 0)
            Director.I.Tracking.TrackEventAnalyticsFirstQuest(StageId, DifficultyLevel, stage.Kind);
        // Event stages that track clears aren't counted at the start; all others are, normal
        // stages included.
        if (stage.Event is not { TrackPoint: TrackPoint.Clear })
            world.TryCount++;
        if (stage.Event != null)
        {
            (world.TryTiming, world.SelectDifficulty) = (Status.GetNowTime(), DifficultyLevel);
            // Each new try of an event clears this mark, and it is saved with the stage record,
            // apart from the world record below.
            userStageData.IsGetRewardDialog = false;
            DataStore.Stage.SaveStage(userStageData);
        }
        DataStore.Stage.SaveWorldData(world);
    }

    void CountMissions()
    {
        // A quest from the weekly list adds two entries to the three that every start makes, so it
        // makes five in all.
        if (stage.Event != null && Define.EventWeeklyQuestIdList.Contains(StageId))
        {
            DataStore.Mission.SaveJudgeData(MissionJudge.DailyQuestWeeklyCount, 1);
            DataStore.Mission.SaveJudgeData(MissionJudge.WeeklyQuestWeeklyCount, 1);
        }
        DataStore.Mission.SaveJudgeData(MissionJudge.OncePlayQuestCount, 1);
        DataStore.Mission.SaveJudgeData(MissionJudge.DailyQuestCount, 1);
        DataStore.Mission.SaveJudgeData(MissionJudge.WeeklyQuestCount, 1);
    }
}
