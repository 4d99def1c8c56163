namespace Tessaron.MainMenu.Event;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The sign of a quest that can be played, with the player's best time and the medal for it.</summary>
public sealed class HeldEventContent : EventContent
{
    const int NoneId = -1, UnitFontSize = 13;

    [Field] SceneObject clearTimeObj;
    [Field] Label bastClearTime;
    [Field] RecordImage recordImage;

    /// <summary>Lies over the medal: a tap pays what it has earned.</summary>
    [Field] CommonScrollButton recordButton;

    [Field] SceneObject recordRewardIcon;

    /// <summary>Lies over the sign while an expedition is there, with the faces of those who went.</summary>
    [Field] SceneObject punitiveForceCover;
    [Field] CharacterIcon[] punitiveForceCharaList;

    [Field] SceneObject nonTryCountObj, newQuestObject;

    TimeAttackDialog timeAttackDialog;

    public void SetTimeAttackDialog(TimeAttackDialog timeAttackDialog, ScrollView scroll)
    {
        this.timeAttackDialog = timeAttackDialog;
        recordButton.SetScroll(scroll);
        recordButton.SetClick(OnClickRecord);
    }

    public override void SetBannerStatus(int index)
    {
        base.SetBannerStatus(index);
        var row = NowEventQuestData.EventStageNameData;
        var record = NowEventQuestData.UserStageData;
        var times = new ClearTimes(row);
        bastClearTime.Text = Define.PlayTimeRecord(record.BestClearTime, UnitFontSize);
        recordImage.Show(times.MedalFor(record.BestClearTime));
        recordRewardIcon.IsActiveSelf = times.OwesReward(record);
        clearTimeObj.IsActiveSelf = times.Exist;
        nonTryCountObj.IsActiveSelf = EventQuestGroupData.IsLimit;
        newQuestObject.IsActiveSelf = record is { ClearCount: 0, Progress: 0 } && !NowEventQuestData.IsRankLimit;
        ShowExpedition(row.Id);
    }

    void ShowExpedition(int quest)
    {
        var party = DataStore.PunitiveForce.GetPunitiveList().Find(force => force.IsSortie && force.Id == quest)?.CharacterList.FindAll(id => id != NoneId);
        punitiveForceCover.IsActiveSelf = party != null;
        for (int i = 0; i < punitiveForceCharaList.Length; i++)
        {
            var hero = party?.Count > i ? CharacterBehaviourManager.I.GetCharaData(party[i]) : null;
            punitiveForceCharaList[i].Object.IsActiveSelf = hero != null;
            if (hero != null)
                punitiveForceCharaList[i].SetSpriteByPath(hero.IconName);
        }
    }

    /// <summary>Gives what is owed and shows the times to beat.</summary>
    void OnClickRecord()
    {
        var record = NowEventQuestData.UserStageData;
        recordRewardIcon.IsActiveSelf = false;
        timeAttackDialog.SetStageData(NowEventQuestData.EventStageNameData, record.BestClearTime);
        timeAttackDialog.SetAlreadyDirection(record);
        timeAttackDialog.Receive(record);
        timeAttackDialog.OpenDialog();
    }
}
