/*
 * Offers the quests that have a price in gems or items and lets the player open the one in the
 * middle. Initialzie picks the rows with a price, and SetEventData shows the panel and builds one
 * entry for each quest id. ScrollContentsChange and ButtonUpdate then show either the prices or
 * that the quest is already playable. A tap on a price goes through Ask to openQuestDialog, which
 * calls OnOpenQuest on agreement. SetCloseButtonCallback has to run before OnLoadEnd, which gives
 * onClose to the back key.
 */
namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The quests that can be opened with a key or gems. They wait behind the others, at night and locked.</summary>
public sealed partial class OpenEventController : EventController
{
    [Field] OpenQuestDialog openQuestDialog;

    /// <summary>What the price brings.</summary>
    [Field] Label openDetailsText;

    [Field] CommonButton questOpenButtonGem, questOpenButtonItem, backButton;
    [Field] CommonItemIcon itemImage;
    [Field] Label itemHaveCountText;

    /// <summary>Holds the prices.</summary>
    [Field] SceneObject openGrop;

    /// <summary>In their place while the quest can be played already.</summary>
    [Field] SceneObject alreadyOpenQuestImage;

    /// <summary>Hangs before the quest; it bursts for whoever pays.</summary>
    [Field] Animator padlock;

    /// <summary>
    /// One row for each difficulty with a price, so an id can occur several times. Filled once in
    /// Initialzie.
    /// </summary>
    List<EventStageNameData> eventStageOpenPossibleDataList = [];

    /// <summary>
    /// Shared by the back button and the back key, so both leave the same way.
    /// </summary>
    Action onClose;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>
    /// Follows the scrolling, so it is read anew at each use and needs a quest in the middle.
    /// </summary>
    EventStageNameData NowRow => NowEventContent.NowEventQuestData.EventStageNameData;

    /// <summary>
    /// One kind of price is enough. HeldEventController also asks this, to decide whether a quest
    /// without tries keeps its button enabled.
    /// </summary>
    public static bool HasPrice(EventStageNameData row) => row.OpenQuestGemCount > 0 || HasItemPrice(row);

    public override void Initialzie()
    {
        base.Initialzie();
        // Sorted by id, so that SetEventData lists the quests in ascending order.
        eventStageOpenPossibleDataList = [.. EventStageNameDataList.Where(HasPrice).OrderBy(row => row.Id)];
        // The price is made at the tap, from the row that is in the middle then.
        questOpenButtonGem.SetClick(() => Ask(new(ItemType.Gem, 0, NowRow.OpenQuestGemCount)));
        questOpenButtonItem.SetClick(() => Ask(ItemPriceOf(NowRow)));
        openQuestDialog.SetOKButtonCallback(OnOpenQuest);
    }

    /// <param name="callback">Gets the quest and the difficulty for which the panel was opened.</param>
    public void SetCloseButtonCallback(Action<int, int> callback)
    {
        onClose = () =>
        {
            // Removed before the fade starts, so that the back key can't close the panel a second
            // time meanwhile.
            Director.I.BackKey.RemoveKeyCallback(Object);
            Director.I.Fade.FadeOut(() =>
            {
                Header.SetMainMenuButtonAction();
                // These are the values from SetEventData, unless a quest was opened since:
                // OnOpenQuest puts that quest and difficulty 0 in their place.
                callback(eventStageId, difficultyLevel);
                Object.IsActiveSelf = false;
            }, FadeManager.FadeTime, isMark: true);
        };
        backButton.SetClick(onClose);
    }

    public override void SetEventData(List<QuestEventData> questEventDataList, int eventStageId, int difficultyLevel)
    {
        (this.eventStageId, this.difficultyLevel) = (eventStageId, difficultyLevel);
        Object.IsActiveSelf = true;
        Header.SetHeaderButtonAction();
        int userRank = DataStore.User.GetUserRank();
        OrderlinessOpenEventData();
        var opened = DataStore.Stage.GetOpenStageList();
        eventQuestGroupDataList.Clear();
        // Distinct makes one entry of a quest's several difficulties.
        foreach (int id in eventStageOpenPossibleDataList.Select(row => row.Id).Distinct())
        {
            // While the player has it open, the server's tries don't count.
            var own = opened.Find(stage => stage.Id == id);
            var held = own == null ? questEventDataList.Find(quest => quest.QuestId == id) : null;
            eventQuestGroupDataList.Add(new(id, held, own, eventStageOpenPossibleDataList, userRank));
        }
    }

    public override void OnLoadEnd()
    {
        base.OnLoadEnd();
        Director.I.BackKey.AddKeyCallback(Object, onClose, true);
    }

    /// <summary>Shows what opens the quest in the middle, or that nothing has to.</summary>
    public void ButtonUpdate()
    {
        if (CenterEventQuestGroupData is not { } quest)
            return;
        bool isPlayable = !quest.IsLimit;
        alreadyOpenQuestImage.IsActiveSelf = isPlayable;
        openGrop.IsActiveSelf = !isPlayable;
        padlock.Play(isPlayable ? "Gone" : "Locked");
        // The prices are hidden now, so they needn't be filled in.
        if (isPlayable)
            return;
        var row = NowRow;
        questOpenButtonGem.Object.IsActiveSelf = row.OpenQuestGemCount > 0;
        questOpenButtonGem.SetText(string.Format(Text("EventList", 2), row.OpenQuestGemCount));
        questOpenButtonItem.Object.IsActiveSelf = HasItemPrice(row);
        // ItemPriceOf may only be asked for a row with an item price, because it looks the id up
        // in a dictionary and fails on an unknown one.
        if (HasItemPrice(row))
            ShowItemPrice(ItemPriceOf(row));
        quest.UpdateElapsedTime();
    }

    protected override void ScrollContentsChange()
    {
        base.ScrollContentsChange();
        // Without a quest NowRow has nothing to read.
        if (CenterEventQuestGroupData == null)
            return;
        string? term = NowRow.OpenType switch { ItemUseType.Count => "TryPossibleCount", ItemUseType.Time => "TryPossibleTime", _ => null };
        if (term != null)
            openDetailsText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, term), NowRow.OpenValue);
        ButtonUpdate();
    }

    /// <summary>The rope may still run: the quest that is asked about stays in the middle.</summary>
    void Ask(ItemPatternData price)
    {
        eventScroll.Stop();
        openQuestDialog.OpenDialog(NowRow.BannerTextCenter, price);
    }

    /// <summary>
    /// Both must be above zero: an item id with count 0 is no price.
    /// </summary>
    static bool HasItemPrice(EventStageNameData row) => row is { OpenQuestItemId: > 0, OpenQuestItemCount: > 0 };

    static ItemPatternData ItemPriceOf(EventStageNameData row) => new(Road.ItemDataDic[row.OpenQuestItemId].ItemType, row.OpenQuestItemId, row.OpenQuestItemCount);

    static string Text(string term, int index) => Localization.GetText(LocalizeSheet.MainMenu, term, index);

    void ShowItemPrice(ItemPatternData price)
    {
        itemImage.SetData(Road.GetBonusResultViewData(price));
        long held = Road.GetStockCount(price.Type, price.Id);
        itemHaveCountText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "QuestOpenItemHaveCount"), held);
        // With a price of 3, holding 2 disables the button and holding 3 enables it. The gem
        // button isn't checked here; a lack of gems shows only when OnOpenQuest tries to pay.
        questOpenButtonItem.IsEnable = held >= price.Quantity;
    }
}
