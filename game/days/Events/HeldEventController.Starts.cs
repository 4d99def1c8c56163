namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

// From the page into a quest: by the hero, or by an expedition.
public sealed partial class HeldEventController
{
    /// <summary>Opens the confirmation again for a player who comes back to it.</summary>
    public void BattleConfirmationPlayback(int id, int diff)
    {
        if (DataStore.StageName.LoadEventMaster().Find(row => (row.Id, row.DifficultyLevel) == (id, diff)) is { } quest)
            MainMenuManager.I.BattleConfirmation.Playback(quest, DataStore.Stage.GetStage(StageKind.EventStage, id, diff) ?? EventQuestGeneralizeData.MakeRecord(quest));
    }

    /// <summary>An expedition wants to leave for the quest in the middle.</summary>
    /// <returns>Whether it may; then it is paid and counted.</returns>
    public bool PunitiveForceSortie(EventStageNameData eventStageNameData)
    {
        if (!CheckHeld(eventStageNameData) || WeaponBehaviourManager.I.CheckWeaponOverAndOpenDialog() || !Header.StaminaBar.CheckStamina(eventStageNameData.Stamina))
            return false;
        DataStore.Commit(() =>
        {
            Header.StaminaBar.ChangeStamina(-eventStageNameData.Stamina);
            if (Define.EventWeeklyQuestIdList.Contains(eventStageNameData.Id))
            {
                DataStore.Mission.SaveJudgeData(MissionJudge.DailyQuestWeeklyCount, 1);
                DataStore.Mission.SaveJudgeData(MissionJudge.WeeklyQuestWeeklyCount, 1);
            }
            CenterEventQuestGroupData!.StartEventQuest(NowEventContent.NowIndex);
        });
        return true;
    }

    /// <summary>False, and the player reads why, if its time has run out, perhaps while he still looked at it. Then the list loads anew.</summary>
    public bool CheckInSession(int questId)
    {
        var quest = eventQuestGroupDataList.Find(quest => quest.QuestId == questId);
        quest?.UpdateElapsedTime();
        if (quest is { IsInSession: true })
            return true;
        Director.I.Dialog.OpenNoButtonDialog(Text("EventList", 5), Text("EventList", 4), () => requestEventData?.Invoke());
        return false;
    }

    void OnClickStartButton(EventStageNameData row)
    {
        if (!CheckHeld(row))
            return;
        if (DataStore.PunitiveForce.GetPunitiveList().Exists(force => force.IsSortie && force.Id == row.Id))
            Director.I.Dialog.OpenDialog(Text("CommonList", 5), Text("PunitiveForce", 9), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
        else if (!WeaponBehaviourManager.I.CheckWeaponOverAndOpenDialog() && Header.StaminaBar.CheckStamina(row.Stamina))
            MainMenuManager.I.BattleConfirmation.OpenAndSetData(row, NowEventContent.NowEventQuestData.UserStageData);
    }

    /// <summary>False, and the player learns more, if the quest is over or its tries are.</summary>
    bool CheckHeld(EventStageNameData row)
    {
        var quest = CenterEventQuestGroupData!;
        if (!CheckInSession(quest.QuestId))
            return false;
        if (quest.IsLimit)
            onClickLimitQuestCallback(row);
        return !quest.IsLimit;
    }

    /// <summary>These answer a tap by telling what is missing, or where the quest can be opened again.</summary>
    void OnDisableStartButton(EventStageNameData row, PlayButtonManager.StartDisableType reason)
    {
        if (reason is PlayButtonManager.StartDisableType.LackingStamina or PlayButtonManager.StartDisableType.WeaponLimit
            or PlayButtonManager.StartDisableType.PunitiveForceSortie or PlayButtonManager.StartDisableType.CharacterPunitiveForceSortie
            || reason == PlayButtonManager.StartDisableType.TryLimit && OpenEventController.HasPrice(row))
            playButtonManager.StartButton.IsEnable = true;
    }
}
