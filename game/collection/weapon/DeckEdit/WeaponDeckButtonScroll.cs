/*
 * Connects the scroll of a deck to the code that fills its places. Init stores the callbacks and
 * starts the scroll with DeckLimitCount places; the scroll gets InitWeaponButton for its buttons
 * and InfoChange for filling one.
 */
namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>The row of the places of a deck.</summary>
public class WeaponDeckButtonScroll : Component
{
    /// <summary>Seconds in which it runs to a place.</summary>
    const float AnimTrsTime = 0.2f;

    [Field] VisibilityEndChckScroll deckScroll;
    [Field] CanvasRect deckWeaponButtonPfb;

    Action<WeaponButtonDeck, int>? infoChangeCallback;
    Action<List<CanvasRect>>? buttonInitCallback;

    public VisibilityEndChckScroll DeckScroll => deckScroll;

    public void Init(Action<WeaponButtonDeck, int>? infoChangeCallback, Action<List<CanvasRect>>? buttonInitCallback)
    {
        (this.infoChangeCallback, this.buttonInitCallback) = (infoChangeCallback, buttonInitCallback);
        SetScroll();
    }

    /// <summary>Begins anew, as for another deck.</summary>
    public void SetScroll() => deckScroll.Init(deckWeaponButtonPfb, InfoChange, WeaponBehaviourManager.I.DeckLimitCount, InitWeaponButton);

    public void InitWeaponButton(List<CanvasRect> list) => buttonInitCallback?.Invoke(list);

    /// <summary>
    /// The callback must fill the button first, because the selection is applied to it afterwards.
    /// Then the removal offer is checked: if its button now holds another weapon, the offer is
    /// hidden, and it returns once that button has the registered weapon again.
    /// </summary>
    public void InfoChange(CanvasRect item, int scrollIndex)
    {
        var button = item.Get<WeaponButtonDeck>()!;
        infoChangeCallback?.Invoke(button, scrollIndex);
        var manager = WeaponDeckManager.I;
        manager.SelectWeapon.SetSelectedWeapon(button);
        if (manager.RemoveWeaponButton is { } remove)
            remove.SetRemoveButtonActive(remove.UserWeapon == manager.RemoveWeaponData);
    }

    public void JumpToChild(int index, Action<int>? completeCallback) => deckScroll.SetPositionByIndexAnimated(index, completeCallback, AnimTrsTime);
}
