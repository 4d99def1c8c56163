/*
 * Shows the rivals that PvpTopManager has fetched and hands the chosen one on. Initialize has to
 * come first, as it stores the callbacks that the rows use. SetPvpOtherUserDataList then takes a
 * list, picks the rival to be marked and sets up the scroll with Bind, which ties the rows to the
 * callbacks, and Fill, which puts a rival into a row. A tap closes the panel, and selectCallback
 * runs once the picture is dark.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Up to three rivals hang under the bough like lanterns; one of them is dared to a league match.</summary>
public sealed class ChooseMatchingPlayerManager : LobbyPanel
{
    const int MaxSelectCount = 3;

    [Field] Label battlePointText, combatPointText;
    [Field] SceneObject nonePlayerMessage;
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pvpSelectMatchingPlayerButtonPfb;

    Action<PvpOtherUserData>? selectCallback, detailButtonClickCallback;

    /// <summary>The first one who isn't ahead of the player, if there is one.</summary>
    PvpOtherUserData? equal;

    public IReadOnlyList<PvpOtherUserData> PvpOtherUserDataList { get; private set; } = [];

    /// <summary>
    /// The player's points are written here and not when a list comes, so a change in them shows
    /// only after another Initialize.
    /// </summary>
    public void Initialize(Action backButtonCallback, Action<PvpOtherUserData> selectCallback, Action<PvpOtherUserData> detailButtonClickCallback)
    {
        (this.selectCallback, this.detailButtonClickCallback) = (selectCallback, detailButtonClickCallback);
        battlePointText.Text = Thousands.Write(PvpTopDataManager.I.OwnUserData.BattlePoint);
        combatPointText.Text = Thousands.Write(DataStore.User.GetUserCombatPoint());
        backButton.SetClick(() => CloseScene(backButtonCallback));
    }

    public void OpenScene(IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList)
    {
        Appear();
        SetPvpOtherUserDataList(pvpOtherUserDataList);
    }

    public void SetPvpOtherUserDataList(IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList)
    {
        PvpOtherUserDataList = pvpOtherUserDataList;
        int points = PvpTopDataManager.I.OwnUserData.BattlePoint;
        // PvpTopManager sorts the list by points, highest first, so this finds the strongest rival
        // whom the row doesn't call stronger. If the gap were 100 and the player had 1000, then of
        // 1200, 1050 and 900 it would take 1050. If all three are stronger, the first is taken; an
        // empty list gives null.
        equal = pvpOtherUserDataList.Take(MaxSelectCount).FirstOrDefault(other => other.BattlePoint - points < PvpTopManager.HigherJudgGapPoint) ?? pvpOtherUserDataList.FirstOrDefault();
        nonePlayerMessage.IsActiveSelf = pvpOtherUserDataList.Count == 0;
        // Fill reads the list and equal, so both are set before this.
        scroll.Init(pvpSelectMatchingPlayerButtonPfb, Fill, Math.Min(MaxSelectCount, pvpOtherUserDataList.Count), Bind);
    }

    public void CloseScene(Action? callback) => Vanish(callback);

    void Fill(CanvasRect item, int index)
    {
        var row = item.Get<PvpSelectMatchingPlayerButton>()!;
        row.SetUserData(PvpTopDataManager.I.OwnUserData, PvpOtherUserDataList[index], false);
        // There is one golden button on a screen, and keys begin there.
        row.CommonScrollButton.SetColor(PvpOtherUserDataList[index] == equal ? ColorDefine.YesButton : CommonSelectionButton.DefaultOnColor);
    }

    void Bind(List<CanvasRect> items)
    {
        foreach (var item in items)
            item.Get<PvpSelectMatchingPlayerButton>()!.Initialize(scroll.Scroll, player => CloseScene(() => selectCallback?.Invoke(player)), detailButtonClickCallback!);
    }
}
