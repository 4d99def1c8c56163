/*
 * Shows the board of one class and lets the player change to the other league or, for the last
 * league, to another class. Initialize wires the buttons once, and OpenScene then stores list,
 * class and league and fills the rows. A choice in the dialog leads through LoadRankingData back
 * to OpenScene, while ReSceneOpen brings back what is already filled in. The buttons read the
 * stored class only when clicked, so they follow each change.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>How a class stands: in this league, or in the last one, of which the classes below the player's own can be seen, too.</summary>
public sealed class PvpRankingManager : LobbyPanel
{
    [Field] Image pvpClassImage;
    [Field] Label pvpClassText, battlePointText;

    /// <summary>What leads from this class to the next one.</summary>
    [Field] Label rankUpTermsText;

    [Field] CommonButton changeNowRanking, changeLastRanking, changeRankingButton;
    [Field] List<SceneObject> nowRankingActivityObjectList, lastRankingActivityObjectList;
    [Field] CanvasRect pvpRankingContentPfb;
    [Field] SceneObject nonePlayerMessage;
    [Field] CommonInfiniteScroll commonInfiniteScroll;
    [Field] ChangeRankingDialog changeRankingDialog;

    Action<PvpOtherUserData>? detailButtonClickCallback;
    string ownUserId = "";

    /// <summary>The highest one of the last league that is open to the player.</summary>
    PvpClass pvpTopClass;

    PvpClass pvpClass;
    bool isLast;
    IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList = [];

    static PvpTopDataManager Data => PvpTopDataManager.I;

    /// <summary>The best first. Among equals one finds oneself first.</summary>
    public static IReadOnlyList<PvpOtherUserData> Order(PvpRankingData ranking)
    {
        string own = DataStore.User.GetId();
        // False sorts before true, so the comparison puts the player's own row ahead of others
        // with the same ClassOrder.
        return [.. ranking.ListUser.OrderBy(player => player.ClassOrder).ThenBy(player => player.UserId != own)];
    }

    public void Initialize(Action backButtonCallback, Action<PvpOtherUserData> detailButtonClickCallback, Action changeNowRankingAction, Action changeLastRankingAction)
    {
        (this.detailButtonClickCallback, ownUserId) = (detailButtonClickCallback, DataStore.User.GetId());
        backButton.SetClick(() => CloseScene(backButtonCallback));
        changeNowRanking.SetClick(() =>
        {
            // Needs LeagueData to be loaded by the time of the click. While no league is held, a
            // message appears and this board stays open.
            if (Data.LeagueData!.IsHeld)
                CloseScene(changeNowRankingAction);
            else
                Director.I.Dialog.OpenNoButtonDialog(Text(18), Text(19));
        });
        changeLastRanking.SetClick(() => CloseScene(changeLastRankingAction));
        changeRankingButton.SetClick(() => changeRankingDialog.OpenDialog(pvpTopClass, pvpClass));
        changeRankingDialog.SetCloseAction(() =>
        {
            // OpenDialog sets the dialog's class to the one on display, so closing it without a
            // choice finds both equal and loads nothing.
            if (changeRankingDialog.PvpClass != pvpClass)
                LoadRankingData();
        });
    }

    /// <param name="isTopRanking">Whether this is the class in which the player was.</param>
    public void OpenScene(IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList, PvpClass pvpClass, bool isLast, bool isTopRanking)
    {
        (this.pvpOtherUserDataList, this.pvpClass, this.isLast) = (pvpOtherUserDataList, pvpClass, isLast);
        // Stays as it is when a lower class is loaded from the dialog. Otherwise the way back up
        // to the player's own class would no longer be offered.
        if (isTopRanking)
            pvpTopClass = pvpClass;
        Appear();
        ShowClass();
        ShowOwnPoints();
        nonePlayerMessage.IsActiveSelf = pvpOtherUserDataList.Count == 0;
        // Rows take their player from the field whenever they are filled, so the new list has to
        // be stored before this, and its length must match the count given here.
        commonInfiniteScroll.Init(
            pvpRankingContentPfb, (row, index) => row.Get<PvpRankingContent>()!.SetUserData(this.pvpOtherUserDataList[index], ownUserId), pvpOtherUserDataList.Count,
            rows => rows.ForEach(row => row.Get<PvpRankingContent>()!.Initialize(this.detailButtonClickCallback!, commonInfiniteScroll.Scroll)));
        // With whoever comes next above.
        commonInfiniteScroll.SetPositionByIndex(Math.Max(0, pvpOtherUserDataList.Select(static player => player.UserId).ToList().IndexOf(ownUserId) - 1));
    }

    /// <summary>Shows the same board where it was.</summary>
    public void ReSceneOpen()
    {
        // Rows, class and place in the list stay as OpenScene left them; only the points are read
        // again.
        Appear();
        ShowOwnPoints();
    }

    public void CloseScene(Action? callback) => Vanish(callback);

    /// <summary>Shows the class that was chosen. If it can't be loaded, the present one stays.</summary>
    public void LoadRankingData()
    {
        var chosen = changeRankingDialog.PvpClass;
        // Off until an answer comes, so that nobody leaves during the change. Both outcomes have
        // to switch it on again, or it would stay dead.
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() => PvpRestClient.GetPvpRanking(chosen, isLast, ranking =>
        {
            Director.I.BackKey.SetEnabled(true);
            // The fields change only here, after the answer has come. After a failure they still
            // describe the old board, and the dialog starts from its class next time.
            OpenScene(Order(ranking), chosen, isLast, isTopRanking: false);
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceCheckPvpRankingCount, 1);
        }, code =>
        {
            Director.I.BackKey.SetEnabled(true);
            // OpenScene isn't called after a failure, so the fade has to be lifted here for the
            // old board and the message to be seen.
            Director.I.Fade.FadeIn(null, 0);
            Director.I.Dialog.OpenErrorDialog(code);
        }), FadeManager.FadeTime, isMark: true);
    }

    static string Text(int term) => Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", term);

    void ShowClass()
    {
        // Only the last league offers other classes, so the button is hidden for the present one.
        changeRankingButton.Object.IsActiveSelf = isLast;
        nowRankingActivityObjectList.ForEach(shown => shown.IsActiveSelf = !isLast);
        lastRankingActivityObjectList.ForEach(shown => shown.IsActiveSelf = isLast);
        pvpClassText.Text = Localization.GetText(LocalizeSheet.Define, "PvpClassNameList", (int)pvpClass);
        pvpClassImage.Sprite = PvpClassSpriteLoader.I.GetEmblem(pvpClass);
        // The text stays empty if the class has no row or its AfterClassUpValue isn't above 0, so
        // no way up is promised where none is given.
        rankUpTermsText.Text = Data.PvpClassDataDictionary.GetValueOrDefault(pvpClass) is { AfterClassUpValue: > 0 } row ? PvpTopManager.DescribeWayUp(row) : "";
    }

    void ShowOwnPoints() => battlePointText.Text = Thousands.Write(Data.OwnUserData.BattlePoint);
}
