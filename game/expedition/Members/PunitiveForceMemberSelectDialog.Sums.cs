/*
 * Works out what the party in edtingIds could achieve and sorts the hero list. DataReCalculation
 * runs after a change of members and leaves its results in fields that Save stores with the party.
 * OnClickSortButton serves both the opening of the member dialog and a choice in the sort dialog.
 */
namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

// What the party could do, and in which order the heroes stand.
public sealed partial class PunitiveForceMemberSelectDialog
{
    const string NoneTimeString = "-", SortWardsPath = "CharacterSortWards_PunitiveForce";

    [Field] TextAnim successValueText, successRateText, timeText;
    [Field] DropRateStarsPerformance dropRateStars;
    [Field] SortFilterButton sortButton;
    [Field] Label sortTypeText;
    [Field] PunitiveForceSortDialog sortDialog;

    readonly HeroOrder order = new();
    /// <summary>
    /// Last result of DataReCalculation, like the two fields below; Save writes them into the party
    /// without reckoning again.
    /// </summary>
    float successRate;
    long clearTime;
    int dropItemStarCount;

    /// <summary>The same order once more turns the list round.</summary>
    public void OnClickSortButton(int buttonIndex)
    {
        order.Choose(buttonIndex, sortDialog.SortButtonList, sortButton);
        DataStore.PunitiveForce.SaveMemberSortIndex(buttonIndex);
        userCharaList = PunitiveForceSortDialog.SortRefineList(userCharaList, eventStageNameData, buttonIndex, order.IsDescending);
        // The list has to be in its new order by now, because InfoChange looks heroes up in it by
        // index.
        stockScroll.ResetCount(userCharaList.Count);
        SetSlotButton();
        sortTypeText.Text = order.Tell(SortWardsPath);
        // Sorting without the sort dialog, as when the member dialog opens, ends here; the rest
        // only times the heroes' animation to its closing.
        if (!sortDialog.Object.IsActive)
            return;
        sortDialog.SetCloseAction(OnCloseSortDialog);
        sortDialog.CloseDialog();
        foreach (var stock in stockDic.Values)
            stock.PlayNoneAnime();
    }

    public void DataReCalculation(bool isInit)
    {
        // Keys begin at the heroes until somebody goes.
        okButton.IsAside = edtingIds.TrueForAll(static id => id == NoneId);
        var rules = PunitiveForceDataManager.I;
        clearTime = rules.GetClaerTime(eventStageNameData, edtingIds);
        dropItemStarCount = rules.GetDropItemStarCount(rules.GetDropItemRate(edtingIds));
        (successRate, int strength, int needed) = rules.GetSuccessRate(eventStageNameData, edtingIds);
        Show(successValueText, strength, $"{Thousands.Format}/{Thousands.Write(needed)}", isInit);
        Show(successRateText, Define.Round(successRate * 100), "{0}%", isInit);
        // The time is counted up or down only between two real times. From 0, shown as "-", to
        // 5400 it is written at once; from 7200 to 5400 it runs through WriteTime.
        if (isInit || clearTime < 1 || timeText.CurrentValuelong == 0)
            timeText.SetText(clearTime, target: WriteTime(clearTime));
        else
            timeText.ChangeValue(clearTime, WriteTime);
        dropRateStars.SetStar(dropItemStarCount, isInit);
    }

    static string WriteTime(long seconds) => seconds < 1 ? NoneTimeString : UserCommonManager.GetTimeFormatHourMinute(seconds);

    static void Show(TextAnim text, long value, string format, bool isAtOnce)
    {
        if (isAtOnce)
            text.SetText(value, format);
        else
            text.ChangeValue(value, format: format);
    }

    /// <summary>Now the heroes come out in their new order.</summary>
    void OnCloseSortDialog()
    {
        foreach (var stock in stockDic.Values)
            stock.PlayPickUpAnime();
        // Taken off after use, so that closing the sort dialog without a choice doesn't play the
        // animation.
        sortDialog.SetCloseAction(null);
    }
}
