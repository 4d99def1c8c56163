namespace Tessaron.PunitiveForce;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A party on its way, and how long it still needs; or one that waits at the door with its chests.</summary>
public sealed class PunitiveForceQuestRow : Component
{
    [Field] Label remainingText;

    /// <summary>Seen while the party is away, and when it is back.</summary>
    [Field] SceneObject remainingObj, completeObj, chests;

    /// <summary>Lies over the whole row, and shines when the party is back.</summary>
    [Field] CommonScrollButton onDutyButton, completeButton;

    [Field] TravellingParty party;
    [Field] EventQuestContent eventContent;

    Routine? timer;

    public void Init(ScrollView scroll)
    {
        onDutyButton.SetScroll(scroll);
        completeButton.SetScroll(scroll);
    }

    public void SetData(EventStageNameData stage, UserPunitiveForceData userData, Action<EventStageNameData, UserPunitiveForceData> buttonAction)
    {
        onDutyButton.SetClick(() => buttonAction(stage, userData));
        completeButton.SetClick(() => buttonAction(stage, userData));
        eventContent.SetBanner(stage);
        timer?.Stop();
        timer = StartRoutine(Watch(userData));
    }

    /// <summary>There is only one golden button in a list.</summary>
    public void SetFirst(bool isFirst) => completeButton.SetColor(isFirst ? ColorDefine.YesButton : CommonSelectionButton.DefaultOnColor);

    IEnumerator<Wait> Watch(UserPunitiveForceData userData)
    {
        long Remaining() => userData.ReturnTime - Director.I.UserCommon.GetNowTime();
        bool isBack = Remaining() < 1;
        Show(userData, isBack);
        if (isBack)
            yield break;
        for (long remaining; (remaining = Remaining()) > 0;)
        {
            remainingText.Text = UserCommonManager.GetTimeFormatHourMinute(remaining);
            party.Walk(1 - (float)remaining / Math.Max(userData.ClearTime, 1));
            yield return Wait.RealSeconds(1);
        }
        Show(userData, isBack: true);
    }

    void Show(UserPunitiveForceData userData, bool isBack)
    {
        remainingObj.IsActiveSelf = !isBack;
        completeObj.IsActiveSelf = chests.IsActiveSelf = isBack;
        party.Show(userData.CharacterList, isBack);
    }
}
