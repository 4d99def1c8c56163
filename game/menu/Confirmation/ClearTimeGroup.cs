namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The player's best time and its medal. A tap opens the times to beat and gives what they have earned.</summary>
public sealed class ClearTimeGroup : Component
{
    const int UnitFontSize = 13;

    [Field] Label bestTimeText;
    [Field] RecordImage recordImage;
    [Field] CommonButton recordButton;
    [Field] NoticeController rewardNotice;

    /// <summary>Hidden where there is no time to beat.</summary>
    [Field] SceneObject obj;

    /// <param name="fill">Shows the times of the stage in the dialog.</param>
    public void SetData(TimeAttackDialog dialog, UserStageData record, ClearTimes times, Action fill)
    {
        bestTimeText.Text = Define.PlayTimeRecord(record.BestClearTime, UnitFontSize);
        recordImage.Show(times.MedalFor(record.BestClearTime));
        fill();
        obj.IsActiveSelf = dialog.IsExistData;
        rewardNotice.SetActive(dialog.IsPossibleGetReward(record));
        recordButton.SetClick(() =>
        {
            rewardNotice.SetActive(false);
            fill();
            dialog.SetAlreadyDirection(record);
            dialog.Receive(record);
            dialog.OpenDialog();
        });
    }
}
