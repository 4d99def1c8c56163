namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What taps and drags do to the deck. The rules of its places are those of DeckSlots.
public partial class DeckEditManager
{
    /// <summary>Fills the free places with the best of these.</summary>
    public void AutoAddAciton(List<UserWeaponData> weaponList)
    {
        var added = slots.Fill(weaponList);
        if (added.Count > 0)
            Director.I.Sound.PlaySe(SeDefine.AutoDeckSettingWeapon);
        else
            ShowTip(4);
        ShowDeck();
        foreach (var weapon in added)
            Bounce(slots.SlotOf(weapon));
    }

    void OnClickStockWeapon(WeaponButtonStockDeck button)
    {
        var weapon = button.UserWeapon!;
        if (button.IsEdited)
        {
            JumpTo(slots.SlotOf(weapon));
            SelectWeapon.SetSelect(button);
        }
        else if (SelectWeapon.IsSet() && SelectWeapon.GetWeaponType() == slots.TypeOf(weapon))
        {
            int slot = SelectWeapon.ScrollIndex;
            slots.Exchange(slot, weapon);
            Land(slot, button);
            SelectWeapon.SetSelect(button);
        }
        else
        {
            SelectWeapon.SetSelect(button);
            SetDeckSlot(button);
        }
    }

    /// <summary>Food can be looked at, but it doesn't fight.</summary>
    void OnClickStockWeaponCover(WeaponButtonStockDeck button)
    {
        SelectWeapon.SetSelect(button);
        ShowTip(17);
    }

    void OnClickStockWeaponLock(WeaponButtonStockDeck button)
    {
        SelectWeapon.SetSelect(button);
        button.SwitchLock();
    }

    void OnClickDeckWeapon(WeaponButtonDeck slotButton)
    {
        var type = slots.TypeOf(slotButton.UserWeapon!);
        if (SelectWeapon is { StockWeapon: { } stock, UserWeapon: { } chosen } && SelectWeapon.GetWeaponType() == type && slots.SlotOf(chosen) < 0)
        {
            if (!slots.CanFight(chosen))
            {
                ShowTip(17);
                SelectWeapon.SetSelect(slotButton);
                return;
            }
            slots.Exchange(slotButton.IndexScroll, chosen);
            Land(slotButton.IndexScroll, stock);
        }
        else
        {
            SelectWeapon.SetSelect(slotButton);
            slotButton.OfferRemoval();
        }
        if (typeHandle.SelectType != WeaponType.None)
            typeHandle.SetPostion(type, 0);
    }

    /// <summary>Puts a weapon of the stock into the first free place.</summary>
    void SetDeckSlot(WeaponButtonStockDeck button)
    {
        var weapon = button.UserWeapon!;
        if (!slots.HasRoomFor(slots.TypeOf(weapon)))
            ShowTip(12, WeaponBehaviourManager.DeckTypeLimit);
        else if (slots.IsFull)
            ShowTip(8, WeaponBehaviourManager.I.DeckLimitCount);
        else
        {
            slots.Add(weapon);
            Land(slots.SlotOf(weapon), button);
            Director.I.Sound.PlaySe(SeDefine.DeckSettingWeapon);
        }
    }

    /// <param name="isUseOwnPosition">Whether the weapon flies from where the finger left it.</param>
    void RemoveDeckSlot(WeaponButtonDeck slotButton, bool isUseOwnPosition)
    {
        var (weapon, place, slot) = (slotButton.UserWeapon!, slotButton.Middle, slotButton.IndexScroll);
        slots.Remove(slot);
        ShowDeck();
        Bounce(slot);
        if (!CheckDeckIsVisibility(slot))
            return;
        var flying = WeaponCommonManager.I.WeaponAnimaIcon;
        if (isUseOwnPosition)
            flying.SetUseOwnPosition();
        flying.SetWeapon(weapon);
        flying.MoveOut(place);
    }

    /// <summary>One weapon was dropped on another one, which flies to the empty place.</summary>
    void ExchangeDeck(WeaponButtonDeck dragged, WeaponButtonDeck target)
    {
        slots.Swap(dragged.IndexScroll, target.IndexScroll);
        target.SetWeaponData(slots[target.IndexScroll], target.IndexScroll);
        target.PlayBoyoyonAnime();
        Fly(dragged, target);
        ShowCount();
    }

    void OnClickRemove()
    {
        if (GetDeckCount() == 0)
        {
            ShowTip(5);
            return;
        }
        Ask(6, 7, null).OnYes(RemoveAction);
    }

    void RemoveAction()
    {
        SelectWeapon.ClearSelected();
        slots.Clear();
        ShowDeck();
        foreach (var button in deckButtonDic.Values)
            button.PlayBoyoyonAnime();
    }

    void OnClickOrganize()
    {
        if (GetDeckCount() == 0)
        {
            ShowTip(15);
            return;
        }
        SelectWeapon.ClearSelected();
        slots.Organize();
        ShowDeck();
        ShowTip(14);
    }

    /// <summary>A weapon of the stock has come into the deck: it flies there, or the row runs to its place.</summary>
    void Land(int slot, WeaponButtonStockDeck from)
    {
        bool isSeen = deckButtonDic.TryGetValue(slot, out var button) && CheckDeckIsVisibility(slot);
        ShowDeck(isSeen && from.UserWeapon == slots[slot] ? slot : -1);
        Bounce(slot);
        if (!isSeen)
            JumpTo(slot);
        else if (from.UserWeapon == slots[slot])
            Fly(button!, from);
    }

    /// <summary>The place keeps its old look until its new weapon has arrived.</summary>
    void Fly(WeaponButtonDeck to, WeaponButtonBase from)
    {
        var weapon = slots[to.IndexScroll];
        to.SetWeaponDataOnly(weapon, to.IndexScroll);
        var flying = WeaponCommonManager.I.WeaponAnimaIcon;
        flying.SetWeapon(weapon);
        flying.MoveTo(Arrive, from.Middle, to.Middle);

        void Arrive()
        {
            if (to.UserWeapon != weapon)
                return;
            to.PlayBoyoyonAnime();
            to.ReFreshView();
        }
    }

    /// <summary>Shows where something has changed, if the row has a button there now.</summary>
    void Bounce(int slot) => deckButtonDic.GetValueOrDefault(slot)?.PlayBoyoyonAnime();

    void JumpTo(int slot) => weaponDeckScroll.JumpToChild(slot, index =>
    {
        if (!deckButtonDic.TryGetValue(index, out var button))
            return;
        button.PlayBoyoyonAnime();
        button.SetRemoveButtonActive(true);
    });

    /// <summary>Before the row has run to its end it shows places up to its mark; there it shows those from its mark on.</summary>
    bool CheckDeckIsVisibility(int scrollIndex)
    {
        var row = weaponDeckScroll.DeckScroll;
        return row.IsEnd ? scrollIndex >= row.ViewIndex : scrollIndex < row.ViewIndex;
    }

    /// <summary>Shows all that has changed.</summary>
    /// <param name="except">A place that is left as it is.</param>
    void ShowDeck(int except = -1)
    {
        ShowSlots(except);
        foreach (var button in Stock.WeaponBtnList)
            SetEditStatus(button);
        ShowCount();
    }

    void ShowSlots(int except = -1)
    {
        foreach (var (slot, button) in deckButtonDic)
            if (slot != except)
                button.SetWeaponData(slots[slot], slot);
    }

    static void ShowTip(int term, int number = 0) =>
        Director.I.Dialog.OpenTipsDialog(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "DeckEditList", term), number), Color.White);

    static StandardCommonDialog Ask(int title, int body, Action? confirmed) => Director.I.Dialog.OpenDialog(
        Localization.GetText(LocalizeSheet.MainMenu, "DeckEditList", title), Localization.GetText(LocalizeSheet.MainMenu, "DeckEditList", body),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), confirmed).WarnOfLoss();
}
