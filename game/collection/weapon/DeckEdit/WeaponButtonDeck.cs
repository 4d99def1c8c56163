/*
 * Handles one place in the deck row: its click, its remove button and its drags. A drag starts
 * undecided: OnDrag has FindDirection measure it, and then either the base class goes on with the
 * scrolling or PickUp hands the weapon to the shared flying icon. OnEndDrag closes both kinds and
 * calls Drop for a carried weapon, which decides between a swap, a return and a removal. The deck
 * itself isn't changed here; swaps and removals go out through the callbacks given to Init, after
 * the shared selection has been cleared.
 */
namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A place of a deck. A drag along the row moves the row; a drag across it picks the weapon up.</summary>
public class WeaponButtonDeck : WeaponButtonBase, ICarried
{
    const string BoyoyonAnimation = "Boyoyon";

    /// <summary>Pixels before the way of a drag is clear.</summary>
    public static readonly float MoveOffset = 15;

    [Field] CommonScrollButton removeButton;

    /// <summary>What an empty place shows while its weapon is in the air.</summary>
    [Field] SceneObject defaultImage;
    [Field] SceneObject iconObj;

    Action<WeaponButtonDeck, bool>? setOutCallback;
    Action<WeaponButtonDeck, WeaponButtonDeck>? changeCallback;
    /// <summary>
    /// True from PickUp until Drop. EndDrag checks it, so a loss of focus or a pause leaves a mere
    /// scroll alone.
    /// </summary>
    bool isIconDrag;

    static SelectedWeapon<WeaponButtonDeck, WeaponButtonStockDeck> SelectWeapon => WeaponDeckManager.I.SelectWeapon;

    /// <param name="setOutCallback">Takes the weapon out; told whether it flies from where the finger left it.</param>
    /// <param name="changeCallback">Swaps it with the one on which it was dropped.</param>
    public void Init(
        ScrollView scroll, Action<WeaponButtonDeck>? clickIconCallback, Action<WeaponButtonDeck, bool>? setOutCallback,
        Action<WeaponButtonDeck, WeaponButtonDeck>? changeCallback)
    {
        (this.setOutCallback, this.changeCallback) = (setOutCallback, changeCallback);
        Init(scroll);
        SetClick(() => clickIconCallback?.Invoke(this));
        removeButton.SetScroll(scroll);
        removeButton.SetClick(() =>
        {
            SelectWeapon.ClearSelected();
            setOutCallback?.Invoke(this, false);
        });
    }

    public override void SetWeaponData(UserWeaponData? userWeapon, int indexScroll)
    {
        base.SetWeaponData(userWeapon, indexScroll);
        // Null and a placeholder both fail this pattern, so either one disables the place.
        IsEnable = userWeapon is { IsDummy: false };
        ShowIcon(true);
    }

    /// <summary>Keeps the look until the weapon has arrived.</summary>
    public void SetWeaponDataOnly(UserWeaponData userWeapon, int indexScroll)
    {
        (UserWeapon, IndexScroll) = (userWeapon, indexScroll);
        IsEnable = !userWeapon.IsDummy;
    }

    /// <summary>
    /// Completes SetWeaponDataOnly: draws the weapon stored there and brings the icon back.
    /// </summary>
    public void ReFreshView()
    {
        weaponIcon.SetWeapon(UserWeapon);
        ShowIcon(true);
    }

    /// <summary>
    /// Switching on also registers this place and its present weapon with the manager. Switching
    /// off leaves that entry, and WeaponDeckButtonScroll.InfoChange uses it to show the offer
    /// again.
    /// </summary>
    public void SetRemoveButtonActive(bool isActive)
    {
        removeButton.Object.IsActiveSelf = isActive;
        if (isActive)
            WeaponDeckManager.I.SetRemoveWeapon(this);
    }

    /// <summary>Whoever plays with keys takes it out by pressing Enter once more.</summary>
    public void OfferRemoval()
    {
        SetRemoveButtonActive(true);
        KeyFocus.GoTo(removeButton.Object);
    }

    public void PlayBoyoyonAnime() => Animator!.Play(BoyoyonAnimation, layer: 1);

    /// <summary>Swaps it with the weapon beside it.</summary>
    public SceneObject? Carry(Vector2 direction)
    {
        // Matches by IndexScroll and not by the order of the children: from place 3, an X of 1
        // looks for 4 and an X of -1 for 2. A purely vertical direction has X 0 and finds this
        // place itself, which the next check refuses.
        var beside = Object.Parent!.Children.Select(static place => place.Get<WeaponButtonDeck>())
            .FirstOrDefault(other => other is { Object.IsActive: true, UserWeapon.IsDummy: false } && other.IndexScroll == IndexScroll + (int)direction.X);
        if (beside == null || beside == this || UserWeapon is not { IsDummy: false })
            return null;
        SelectWeapon.ClearSelected();
        changeCallback?.Invoke(this, beside);
        return beside.Object;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (UserWeapon is { IsDummy: true })
            IsLongPress = false;
    }

    public override void OnInitializePotentialDrag(PointerEvent pointer)
    {
        dragBeginPos = pointer.Position;
        base.OnInitializePotentialDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (!IsDrag)
            return;
        // Without a real weapon there is nothing to pick up, so the drag can only scroll, whatever
        // its direction.
        if (UserWeapon is not { IsDummy: false })
        {
            base.OnDrag(pointer);
            return;
        }
        FindDirection(pointer);
        if (isIconDrag)
            WeaponCommonManager.I.WeaponAnimaIcon.SetPosition(pointer.Position.X, pointer.Position.Y, 0);
        else
            base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (!IsDrag)
            return;
        base.OnEndDrag(pointer);
        // Cleared before Drop, so that when EndDrag has cut a drag short, later events of the same
        // drag return at once.
        IsDrag = false;
        if (isIconDrag)
            Drop(pointer.Under);
    }

    protected override void OnFocus(bool focused)
    {
        EndDrag();
        base.OnFocus(focused);
    }

    protected override void OnPause(bool paused)
    {
        EndDrag();
        base.OnPause(paused);
    }

    /// <summary>
    /// Decides once per drag, and horizontal is tested first: a way of (20, 18) is horizontal, (9,
    /// 16) is vertical, and (9, 9) stays open until the next event. The weapon is picked up only if
    /// the scroll doesn't move in the direction found.
    /// </summary>
    void FindDirection(PointerEvent pointer)
    {
        if (isHorizontal || isVertical)
            return;
        var way = Vector2.Abs(pointer.Position - dragBeginPos);
        isHorizontal = way.X >= MoveOffset;
        isVertical = !isHorizontal && way.Y >= MoveOffset;
        if (isHorizontal && !Scroll!.IsHorizontal || isVertical && !Scroll!.IsVertical)
            PickUp(pointer);
    }

    void PickUp(PointerEvent pointer)
    {
        isIconDrag = true;
        ShowIcon(false);
        // Pressing back while the weapon is in the air ends the drag. Drop removes this callback
        // again, so the two must stay paired.
        Director.I.BackKey.AddKeyCallback(Object, EndDrag, true);
        OnPointerExit(pointer);
        SelectWeapon.ClearSelected();
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(UserWeapon);
        icon.SetDragStart(pointer.Position.X, pointer.Position.Y);
    }

    /// <summary>Lets go in the empty air, so that the weapon leaves the deck.</summary>
    void EndDrag()
    {
        if (isIconDrag)
            OnEndDrag(new());
    }

    void Drop(SceneObject? under)
    {
        // Reset first, so that an EndDrag set off by one of the callbacks below can't drop the
        // weapon a second time.
        isIconDrag = false;
        PlaySound(se);
        Director.I.BackKey.RemoveKeyCallback(Object);
        SelectWeapon.ClearSelected();
        var target = under?.GetAbove<WeaponButtonDeck>();
        // Another place with a real weapon means a swap. This place, one without a real weapon, or
        // any other spot in the same scroll gives the icon back; all else takes the weapon out.
        // The test for null keeps a drop in empty air from matching a Scroll that is null too.
        // After a swap or a removal the icon stays hidden until SetWeaponData or ReFreshView runs.
        if (target is { UserWeapon.IsDummy: false } && target != this)
            changeCallback?.Invoke(this, target);
        else if (target != null || under?.GetAbove<ScrollView>() == Scroll && under != null)
            ShowIcon(true);
        else
            setOutCallback?.Invoke(this, true);
    }

    void ShowIcon(bool isShown)
    {
        defaultImage.IsActiveSelf = !isShown;
        iconObj.IsActiveSelf = isShown;
    }
}
