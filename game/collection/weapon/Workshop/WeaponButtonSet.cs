/*
 * Holds one chosen weapon and lets the player drag it out. Data and picture are separate:
 * SetWeaponDataOnly stores the weapon, and ViewWeapon draws it later. A drag runs from OnBeginDrag
 * through OnDrag to OnEndDrag, with isInAir as the shared state and the common floating icon
 * following the pointer. The back key, a change of focus and a pause end it through the same
 * OnEndDrag, with an empty event.
 */
namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A place for a chosen weapon. Dragged out of it, the weapon leaves.</summary>
public class WeaponButtonSet : WeaponButtonBase
{
    const string BoyoyonAnimation = "Boyoyon";

    /// <summary>All that is seen of the weapon.</summary>
    [Field] SceneObject obj;

    /// <summary>Hidden while the weapon is in the air.</summary>
    [Field] SceneObject dragHideObj;

    Action<WeaponButtonSet>? setOutCallback;
    /// <summary>
    /// True from an accepted OnBeginDrag until the first OnEndDrag.
    /// </summary>
    bool isInAir;

    /// <param name="setOutCallback">Takes the weapon out.</param>
    public void Init(Action<WeaponButtonSet>? clickIconCallback, Action<WeaponButtonSet>? setOutCallback)
    {
        this.setOutCallback = setOutCallback;
        IsCover = IsChangeBackKey = false;
        SetClick(() => clickIconCallback?.Invoke(this));
    }

    /// <summary>Keeps the look until the weapon has arrived.</summary>
    public void SetWeaponDataOnly(UserWeaponData userWeapon) => UserWeapon = userWeapon;

    public void ViewWeapon()
    {
        obj.IsActiveSelf = true;
        RefreshWeapon();
    }

    public void RefreshWeapon() => weaponIcon.SetWeapon(UserWeapon);

    /// <summary>
    /// The weapon is set to null before the refresh, so that the icon doesn't keep the old one.
    /// ViewWeapon makes the place visible again.
    /// </summary>
    public virtual void ClearWeapon()
    {
        UserWeapon = null;
        RefreshWeapon();
        obj.IsActiveSelf = false;
    }

    public void PlayBoyoyonAnime() => Animator!.Play(BoyoyonAnimation, layer: 1);

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsDrag || UserWeapon == null)
            return;
        base.OnBeginDrag(pointer);
        isInAir = true;
        dragHideObj.IsActiveSelf = false;
        // While the weapon is in the air, the back key ends the drag; OnEndDrag takes this
        // callback away again.
        Director.I.BackKey.AddKeyCallback(Object, EndDrag, true);
        OnPointerExit(pointer);
        WeaponUpManager.I.SelectWeapon.ClearSelected();
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(UserWeapon);
        icon.SetDragStart(pointer.Position.X, pointer.Position.Y);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (isInAir)
            WeaponCommonManager.I.WeaponAnimaIcon.SetPosition(pointer.Position.X, pointer.Position.Y, 0);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        // A drag that was ended by the back key or a pause may still get the pointer's own end
        // event. This keeps setOutCallback from being called twice.
        if (!isInAir)
            return;
        // With IsDrag cleared too, OnBeginDrag refuses the next drag until IsDrag is set again.
        isInAir = IsDrag = false;
        PlaySound(se);
        WeaponUpManager.I.SelectWeapon.ClearSelected();
        Director.I.BackKey.RemoveKeyCallback(Object);
        dragHideObj.IsActiveSelf = true;
        // Let go over a place of this kind, even this one, the weapon isn't taken out here. With
        // nothing under the pointer, it goes on to setOutCallback.
        if (pointer.Under?.GetAbove<WeaponButtonSet>() != null)
            return;
        WeaponCommonManager.I.WeaponAnimaIcon.SetUseOwnPosition();
        setOutCallback?.Invoke(this);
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

    /// <summary>Lets go in the empty air, so that the weapon leaves.</summary>
    void EndDrag() => OnEndDrag(new());
}
