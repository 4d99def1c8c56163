/*
 * Lets the player edit a copy of a party, edtingIds, and writes it to the kept one only in Save.
 * SetDataAndOpen must run first, as it sets the stage, the copy and the flight that the other
 * methods use. Taps in the list, the seats' callbacks and the auto and remove buttons change
 * edtingIds at once; seats and list cells follow it, and DataReCalculation renews the numbers when
 * the members change. A flight carries only the picture: the data is already final when it starts,
 * and the next flight cuts it short.
 */
namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Puts a party together: five seats above, all heroes below, and beside them what the party could do. Only OK keeps it.</summary>
public sealed partial class PunitiveForceMemberSelectDialog : CommonDialog
{
    const int NoneId = PunitiveForceDataManager.NoneId;

    [Field] List<PunitiveForceCharacterButtonSlot> slotList;
    [Field] CommonInfiniteScroll stockScroll;
    [Field] CanvasRect stockTemplate;
    [Field] CommonButton okButton, autoButton, removeButton;
    [Field] EventQuestContent questName;
    [Field] Image attributeIcon;

    /// <summary>
    /// The scroll's cells with their buttons. A hero out of sight may have none, so look up with
    /// FindStock and expect null.
    /// </summary>
    readonly Dictionary<CanvasRect, PunitiveForceCharacterButtonStock> stockDic = [];
    EventStageNameData eventStageNameData;
    /// <summary>
    /// The kept party; this dialog leaves it as it was until Save, so it also serves to tell
    /// whether anything changed.
    /// </summary>
    UserPunitiveForceData userData;
    IReadOnlyList<int> deckIds = [];
    Action? resetAction;
    List<UserCharacterData> userCharaList = [];

    /// <summary>Who sits where, until OK.</summary>
    List<int> edtingIds = [];

    HeroFlight flight;

    /// <param name="deckIds">Whoever leads a climb or a duel.</param>
    /// <param name="resetAction">Called once the party is saved.</param>
    public void SetDataAndOpen(EventStageNameData stage, UserPunitiveForceData userData, IReadOnlyList<int> deckIds, Action resetAction)
    {
        (eventStageNameData, this.userData, this.deckIds, this.resetAction) = (stage, userData, deckIds, resetAction);
        userCharaList = CharacterBehaviourManager.I.GetAllUserChara();
        // A copy, so that edits don't reach the kept party. It needs an entry for every seat, as
        // SetSlotButton reads it by seat index.
        edtingIds = [.. userData.CharacterList];
        flight = new(this);
        Object.IsActiveSelf = true;
        stockScroll.Init(stockTemplate, InfoChange, 0, InitStock);
        order.Index = DataStore.PunitiveForce.GetMemberSortIndex();
        // Fills the list and the seats as well as sorting, so the scroll must have had its Init
        // before.
        OnClickSortButton(order.Index);
        questName.SetBanner(stage);
        attributeIcon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(stage.Attribute);
        OpenDialog();
        DataReCalculation(isInit: true);
        okButton.SetClick(OkAction);
        autoButton.SetClick(AutoAddAciton);
        removeButton.SetClick(OnClickRemove);
        sortButton.SetClick(sortDialog.OpenDialog);
        sortDialog.Init(OnClickSortButton);
    }

    /// <summary>Asks first whether somebody may go who is needed elsewhere. The ids of two parties can have the same sum; then nobody asks.</summary>
    public void OkAction()
    {
        if (edtingIds.Sum() == userData.CharacterList.Sum() || !edtingIds.Exists(IsInDeck))
        {
            Save();
            return;
        }
        Ask(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 7), Text(18), Save);
    }

    /// <summary>Asks first whether the party may be forgotten, if it isn't the one that was kept.</summary>
    public override void CloseDialog()
    {
        // Both are sorted first, so the order of seats doesn't count: 3, 5 against 5, 3 closes
        // without a question, and the swap isn't kept.
        if (edtingIds.Order().SequenceEqual(userData.CharacterList.Order()))
            base.CloseDialog();
        else
            Ask(Localization.GetText(LocalizeSheet.MainMenu, "DeckEditList", 1), Localization.GetText(LocalizeSheet.MainMenu, "DeckEditList", 2), base.CloseDialog).WarnOfLoss();
    }

    /// <summary>Takes the strongest who have nothing else to do.</summary>
    public void AutoAddAciton()
    {
        var away = MainMenuManager.I.PunitiveForceManger.CanNotSortieCharacterList;
        // Strength decides first, as tuples are compared item by item from the front; full ties
        // keep the order of the list. Those who sit in the party now are candidates too, and fewer
        // than a full party may come out.
        var free = userCharaList.OrderByDescending(hero => PunitiveForceDataManager.I.GetCharacterSuccess(eventStageNameData, hero))
            .Select(hero => hero.Id).Where(id => !away.Contains(id) && !IsInDeck(id)).Take(slotList.Count).ToList();
        Empty();
        for (int i = 0; i < free.Count; i++)
        {
            edtingIds[i] = free[i];
            slotList[i].SetData(free[i], isInDeck: false);
            slotList[i].PlayBoyoyonAnime();
            // Without a cell in sight nothing is lost: StockButtonSetData finds the seat in
            // edtingIds when the hero scrolls in.
            FindStock(free[i])?.SetSlot(true, i);
        }
        DataReCalculation(isInit: false);
        // The old party has been emptied by now, even if nobody was free to replace it.
        if (free.Count == 0)
        {
            ShowTip(Text(16));
            return;
        }
        Director.I.Sound.PlaySe(SeDefine.PunitiveForceAutoSetting);
        KeyFocus.GoTo(okButton.Object);
    }

    public void OnClickRemove()
    {
        if (Empty())
            DataReCalculation(isInit: false);
        else
            ShowTip(Text(17));
    }

    /// <summary>Somebody may have grown meanwhile.</summary>
    public void CharacterRefresh()
    {
        userCharaList = PunitiveForceSortDialog.SortRefineList(userCharaList, eventStageNameData, order.Index, order.IsDescending);
        stockScroll.ResetInfo();
        SetSlotButton();
        DataReCalculation(isInit: false);
    }

    public void StockButtonClick(PunitiveForceCharacterButtonStock stock)
    {
        if (stock.IsSlot)
        {
            RemoveChara(stock.UserCharaData, Vector2.Zero);
            return;
        }
        // The first empty seat from the front, so a gap in the middle is filled before the end.
        int seat = edtingIds.IndexOf(NoneId);
        if (seat < 0)
        {
            ShowTip(string.Format(Text(15), PunitiveForceDataManager.CharacterLimit));
            return;
        }
        var slot = slotList[seat];
        edtingIds[seat] = stock.UserCharaData.Id;
        slot.SetDataOnly(edtingIds[seat]);
        stock.SetSlot(true, seat);
        DataReCalculation(isInit: false);
        flight.End();
        var copy = stock.CreateDummyIcon();
        flight.Start(copy, copy.Position, MiddleOf(slot), null, () =>
        {
            slot.PlayBoyoyonAnime();
            slot.ReFreshView(IsInDeck(slot.UserCharaData?.Id ?? NoneId));
        });
    }

    /// <param name="startPosition">In the world; zero for the seat.</param>
    public void RemoveChara(UserCharacterData hero, Vector2 startPosition)
    {
        // Whoever is still flying to a seat lands first, so that the seat shows him before it is
        // copied or emptied.
        flight.End();
        int seat = edtingIds.IndexOf(hero.Id);
        if (seat < 0)
            return;
        var slot = slotList[seat];
        // Copied before SetData clears the seat, while there is still a hero to show.
        var copy = slot.CreateDummyIcon();
        edtingIds[seat] = NoneId;
        slot.SetData(NoneId, isInDeck: false);
        Rebind(hero.Id);
        DataReCalculation(isInit: false);
        // The copy fades on its way to the middle of the list: after a quarter of the way its
        // alpha is 0.75.
        flight.Start(copy, startPosition == Vector2.Zero ? copy.Position : startPosition, MiddleOf(stockScroll), share => copy.SetAlpha(1 - share), null);
    }

    /// <summary>How long the way takes stays as it was.</summary>
    /// <param name="drop">From where somebody was dragged.</param>
    /// <param name="hit">To where.</param>
    public void ExchangeSlot(PunitiveForceCharacterButtonSlot drop, PunitiveForceCharacterButtonSlot hit)
    {
        flight.End();
        // An empty seat gives NoneId, so a drop there moves the hero and leaves his old seat
        // empty.
        int id = drop.UserCharaData?.Id ?? NoneId, hitId = hit.UserCharaData?.Id ?? NoneId;
        (edtingIds[slotList.IndexOf(drop)], edtingIds[slotList.IndexOf(hit)]) = (hitId, id);
        var copy = hitId == NoneId ? null : hit.CreateDummyIcon();
        // The dragged hero is drawn on the new seat at once, as the drag has already carried him
        // there; only the other one flies, back to the first seat.
        hit.SetData(id, IsInDeck(id));
        drop.SetDataOnly(hitId);
        Rebind(id);
        Rebind(hitId);
        hit.PlayBoyoyonAnime();
        if (copy == null)
            drop.ReFreshView(isInDeck: false);
        else
            flight.Start(copy, copy.Position, MiddleOf(drop), null, () =>
            {
                drop.PlayBoyoyonAnime();
                drop.ReFreshView(IsInDeck(hitId));
            });
    }

    protected override void OnDestroyed() => flight?.End();

    /// <param name="yes">Done when the question has gone.</param>
    static StandardCommonDialog Ask(string title, string text, Action yes) => Director.I.Dialog.OpenDialog(
        title, text, Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), null).OnYes(yes);

    static string Text(int index) => Localization.GetText(LocalizeSheet.MainMenu, "PunitiveForce", index);

    static void ShowTip(string text) => Director.I.Dialog.OpenTipsDialog(text, Color.White);

    /// <summary>
    /// The middle of the rectangle, which differs from the widget's position when the pivot lies
    /// elsewhere.
    /// </summary>
    static Vector2 MiddleOf(Component widget) => widget.Object.Place.World.Apply(widget.Get<CanvasRect>()!.Rect.Center);

    bool IsInDeck(int id) => deckIds.Contains(id);

    /// <returns>Whether anybody sat there.</returns>
    bool Empty()
    {
        flight.End();
        var members = edtingIds.FindAll(id => id != NoneId);
        edtingIds = PunitiveForceDataManager.MakeEmptyParty();
        slotList.ForEach(slot => slot.SetData(NoneId, isInDeck: false));
        // Comes after edtingIds has been emptied, so that Rebind finds no seat and clears the
        // marks.
        members.ForEach(Rebind);
        return members.Count > 0;
    }

    void SetSlotButton()
    {
        for (int i = 0; i < slotList.Count; i++)
        {
            // Init comes first because SetData writes the sorted value with its stage and order.
            slotList[i].Init(eventStageNameData, order.Index, RemoveChara, ExchangeSlot, CharacterRefresh);
            slotList[i].SetData(edtingIds[i], IsInDeck(edtingIds[i]));
        }
    }

    void InitStock(List<CanvasRect> items)
    {
        stockDic.Clear();
        foreach (var item in items)
        {
            var stock = stockDic[item] = item.Get<PunitiveForceCharacterButtonStock>()!;
            stock.Init(stockScroll.Scroll, eventStageNameData, order.Index, StockButtonClick, CharacterRefresh);
        }
    }

    void InfoChange(CanvasRect item, int index) => StockButtonSetData(stockDic[item], userCharaList[index]);

    void StockButtonSetData(PunitiveForceCharacterButtonStock stock, UserCharacterData hero)
    {
        int seat = edtingIds.IndexOf(hero.Id);
        // Without a seat IndexOf gives -1; the mark is then off and the index falls back to 0.
        stock.SetData(hero, seat >= 0, Math.Max(seat, 0), IsInDeck(hero.Id));
    }

    /// <summary>Null while the hero isn't in sight.</summary>
    PunitiveForceCharacterButtonStock? FindStock(int id) => stockDic.Values.FirstOrDefault(stock => stock.UserCharaData?.Id == id);

    void Rebind(int id)
    {
        if (FindStock(id) is { } stock)
            StockButtonSetData(stock, stock.UserCharaData);
    }

    /// <summary>Empty seats move to the end.</summary>
    void Save()
    {
        // False sorts before true and the sort is stable, so 3, none, 7, none, 5 becomes 3, 7, 5,
        // none, none.
        userData.CharacterList = [.. edtingIds.OrderBy(id => id == NoneId)];
        (userData.SuccessRate, userData.ClearTime, userData.DropItemStarCount) = (successRate, clearTime, dropItemStarCount);
        DataStore.PunitiveForce.AddPunitiveData(userData);
        MainMenuManager.I.PunitiveForceManger.ResetPunitiveList();
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
        resetAction?.Invoke();
        base.CloseDialog();
    }
}
