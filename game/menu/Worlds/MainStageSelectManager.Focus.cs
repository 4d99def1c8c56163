/*
 * Brings a world to the middle of the list and fills the texts, crowns and buttons for it. Jump
 * buttons and taps go through MoveTo, drags through OnBeginDrag, OnEndDrag and Settle; both ways
 * lock the buttons in CommonMoveStart and hand SetStopStageByIndex to the scroll as its callback.
 * SetStopStage then stores nowStopStageId and unlocks what fits the new place. Until then
 * nowStopStageId still names the old world, which CommonMoveStart needs to set the right row back.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

// The world in the middle: how it gets there, and what the screen tells of it.
public sealed partial class MainStageSelectManager
{
    const int JumpUnit = 10;

    /// <summary>Canvas units a second at which the nearest world comes to the middle, and below which a list is slow enough for that.</summary>
    const float DragMinSpeed = 800, FlyingSpeed = 400;

    /// <summary>Beyond its ends the list doesn't fly on.</summary>
    const float EndRoom = 350;

    [Field] Label stageNameText, stageCountText, bossNameText;
    [Field] SceneObject comingSoonHideGroup, clearCrownObj, clearCrownParent;
    [Field] DifficultyCrownMedal clearCrownTemplate;
    [Field] EnemyTypeGroup enemyTypeGroup;

    /// <summary>
    /// Copies of the template, added when needed and used again for the next world; index i stands
    /// for difficulty i + 1.
    /// </summary>
    readonly List<DifficultyCrownMedal> clearCrownList = [];
    Routine? scrollRoutine;

    static HomeManager Home => MainMenuManager.I.HomeManager;

    /// <summary>The world stands in the middle.</summary>
    public void SetStopStage(int id)
    {
        nowStopStageId = id;
        int position = IndexOf(id);
        SetUsable(position >= 1, minus10Button, firstButton);
        // With worlds 1 to 7 open and 8 closed, LastStageIndex is 6: at index 6, or on the closed
        // world at 7, there is nothing further to jump to.
        SetUsable(position < LastStageIndex, plus10Button, lastButton);
        foreach (var crown in clearCrownList)
            crown.Button.IsEnable = true;
        // The world may have no row at the moment; InfoChange sets the look when it gets one.
        if (stageRowList.Find(row => row.StageId == id) is { } shown)
        {
            shown.SetSizeAnimation(true);
            shown.SetBaseColor(true);
        }
        bool isComingSoon = id == ComingSoonDummyId;
        comingSoonHideGroup.IsActiveSelf = !isComingSoon;
        SetUsable(!isComingSoon && userTopStageId >= id, okButton);
        // The last entry has nothing but its id, so ShowStage would find no boss for it.
        if (isComingSoon)
            stageNameText.Text = "Coming soon！";
        else
            ShowStage(nowStageNameList[position]);
    }

    public void SetStopStageByIndex(int index) => SetStopStage(nowStageNameList[index].Id);

    public void OnClickLeftJump() => MoveTo(Math.Max(IndexOf(nowStopStageId) - JumpUnit, 0));
    /// <summary>
    /// From index 3 with LastStageIndex 6, Min(13, 6) gives 6: a jump ends at the last open world,
    /// not at the closed one after it.
    /// </summary>
    public void OnClickRightJump() => MoveTo(Math.Min(IndexOf(nowStopStageId) + JumpUnit, LastStageIndex));
    public void OnClickLeftEdge() => MoveTo(0);
    public void OnClickRightEdge() => MoveTo(LastStageIndex);

    public void OnBeginDrag()
    {
        stageScroll.StopFocusMoveNonCover();
        okButton.IsEnable = false;
        // A Settle still waiting from the last drag would otherwise pull the list away under the
        // finger.
        scrollRoutine?.Stop();
    }

    public void OnEndDrag() => scrollRoutine = StartRoutine(Settle());

    /// <summary>Nothing can be chosen while the list moves.</summary>
    public void CommonMoveStart(int nowIndex, int nowStopStageIndex)
    {
        SetUsable(false, okButton, plus10Button, minus10Button, firstButton, lastButton);
        foreach (var crown in clearCrownList)
            crown.Button.IsEnable = false;
        // nowIndex is where the list goes. If that is the world already in the middle, its row
        // keeps its size and colour.
        if (nowIndex == nowStopStageIndex || stageRowList.Find(row => row.StageId == nowStopStageId) is not { } shown)
            return;
        shown.SetSizeAnimation(false);
        shown.SetBaseColor(false);
    }

    /// <summary>The next world is seen, but still closed.</summary>
    void TellWhatComesFirst()
    {
        // The last entry's id of −1 is not above userTopStageId, so it gives no tip; nor does a
        // list without the top world, as when the player has no record yet.
        if (nowStopStageId > userTopStageId && nowStageNameList.Find(stage => stage.Id == userTopStageId) is { } open)
            Director.I.Dialog.OpenTipsDialog(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "StageSelect", 5), open.NowTextStageName), Color.White);
    }

    static void SetUsable(bool isUsable, params ReadOnlySpan<CommonButton> buttons)
    {
        foreach (var button in buttons)
            button.IsEnable = isUsable;
    }

    void MoveTo(int index)
    {
        CommonMoveStart(index, IndexOf(nowStopStageId));
        stageScroll.SetFocusPosUseCoroNonCover(index, SetStopStageByIndex, 0);
    }

    /// <summary>Lets the list fly on, and brings the nearest world to the middle when it has become slow.</summary>
    IEnumerator<Wait> Settle()
    {
        var scroll = stageScroll.Scroll;
        while (IsFlying())
            yield return Wait.NextFrame;
        int index = stageScroll.FocusIndex;
        // The offset at which this world's column stands in the middle. The distance to it,
        // divided by DragMinSpeed, gives the time: 400 units take 0.5 seconds.
        float target = (scroll.Viewport.Size.X - Define.CanvasSize.X) / 2 - stageScroll.ItemWidth * (index / stageScroll.HeightItemCount);
        CommonMoveStart(index, IndexOf(nowStopStageId));
        stageScroll.SetFocusPosUseCoroNonCover(index, SetStopStageByIndex, MathF.Abs(target - scroll.Content.Offset.X) / DragMinSpeed);

        bool IsFlying()
        {
            float x = scroll.Content.Offset.X, width = scroll.Content.Size.X;
            // The wait ends when the list is slow or has gone EndRoom past an end. With a viewport
            // 1000 wide and content of 3000, an offset of 350 or of −2350 is enough, however fast
            // it moves.
            return MathF.Abs(scroll.Velocity.X) > FlyingSpeed && x < EndRoom && scroll.Viewport.Size.X - x < width + EndRoom;
        }
    }

    void ShowStage(StageNameData stage)
    {
        stageNameText.Text = $"{stage.Id}. {stage.NowTextStageName}";
        stageCountText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "StageSelect", 7), stage.StageCount);
        var boss = enemyDic[stage.BossId];
        string name = enemyDetailDic.GetValueOrDefault(UserCommonManager.GetEnemySkeletonId(boss.ModelName))?.EnemyName ?? "";
        bossNameText.Text = $"<size=26><color=#FFFF4C>BOSS</color></size>  {name}";
        enemyTypeGroup.SetView((int)stage.BossType, (int)stage.SubType, (int)boss.Attribute);
        while (clearCrownList.Count < stageNameDic.Keys.Max(key => key.Difficulty))
        {
            var crown = clearCrownTemplate.Copy(clearCrownParent);
            crown.Button.SetScroll(stageScroll.Scroll);
            clearCrownList.Add(crown);
        }
        for (int i = 0; i < clearCrownList.Count; i++)
            ShowCrown(clearCrownList[i], (stage.Id, i + 1));
        clearCrownObj.IsActiveSelf = clearCrownList.Exists(crown => crown.Obj.IsActiveSelf);
    }

    void ShowCrown(DifficultyCrownMedal crown, (int Id, int Difficulty) key)
    {
        crown.Obj.IsActiveSelf = userStageDataDic.ContainsKey(key);
        if (!userStageDataDic.TryGetValue(key, out var record))
            return;
        var stage = stageNameDic[key];
        crown.Crown.IsActiveSelf = record.ClearCount > 0;
        crown.SetImage(record.BestClearTime, stage);
        crown.Notice.SetActive(HomeManager.CheckTimeReward(stage, record));
        // Set anew for each world, since the crown is reused and the click holds one world's stage
        // and record.
        crown.Button.SetClick(() =>
        {
            Home.OpenTimeAttackDialog(stage, record);
            crown.Notice.SetActive(HomeManager.CheckTimeReward(stage, record));
        });
    }
}
