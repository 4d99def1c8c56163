namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A mission: what it asks, how far the player is, and what it brings.</summary>
public sealed class MissionRow : Component
{
    [Field] Label missionInfo, achieveText, targetText;
    [Field] ProgressBar achieveBar;
    [Field] CommonScrollButton acceptBtn;
    [Field] SceneObject objProgressBtn, objAcceptBtn;

    /// <summary>The row while one works at the mission, and once its reward waits.</summary>
    [Field] SceneObject progressFrame, acceptFrame;

    [Field] SceneObject beginnerImage;

    /// <summary>Marks what the player came for.</summary>
    [Field] SceneObject soughtFrame;

    /// <summary>Rewards beyond them aren't shown.</summary>
    [Field] CommonItemIcon[] items;

    Action<MissionData> clickAcceptCallback;

    public enum MissionStatus { None, Progress, Accept }

    public MissionData RowMissionData { get; private set; }
    public bool IsInit { get; private set; }

    /// <param name="scroll">The list, which a drag on the button moves.</param>
    public void Init(Action<MissionData> accept, ScrollView scroll)
    {
        clickAcceptCallback = accept;
        acceptBtn.SetScroll(scroll);
        acceptBtn.SetClick(OnClickAccept);
        IsInit = true;
    }

    public void ChangeInfo(MissionData mission, int achieved)
    {
        RowMissionData = mission;
        missionInfo.Text = mission.NowTextCondition;
        achieveText.Text = Thousands.Write(achieved);
        targetText.Text = Thousands.Write(mission.TargetValue);
        bool isDone = achieved >= mission.TargetValue;
        // What is done is shown as a gain.
        achieveBar.GainValue = isDone ? 1 : 0;
        achieveBar.Value = isDone ? 0 : (float)achieved / mission.TargetValue;
        achieveBar.Jump();
        beginnerImage.IsActiveSelf = mission.IsBeginner;
        ChangeMissionStatus(isDone ? MissionStatus.Accept : MissionStatus.Progress);
    }

    public void SetSought(bool isSought) => soughtFrame.IsActiveSelf = isSought;

    public void ChangeMissionStatus(MissionStatus status)
    {
        objProgressBtn.IsActiveSelf = status == MissionStatus.Progress;
        objAcceptBtn.IsActiveSelf = acceptFrame.IsActiveSelf = status == MissionStatus.Accept;
        progressFrame.IsActiveSelf = status != MissionStatus.Accept;
    }

    public void ChangeItem(ItemType[] types, string[] paths, Rarity[] rarities, int[] counts)
    {
        for (int i = 0; i < items.Length; i++)
        {
            items[i].SetActive(i < types.Length);
            if (i >= types.Length)
                continue;
            items[i].SetImageByTypePath(types[i], paths[i]);
            items[i].SetRare(types[i], rarities[i]);
            items[i].SetCountHideOne(counts[i], "{0}");
        }
    }

    void OnClickAccept() => clickAcceptCallback(RowMissionData);
}
