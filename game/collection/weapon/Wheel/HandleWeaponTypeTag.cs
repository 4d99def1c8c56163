namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One choice on the wheel of weapon types. Drags on it turn the wheel.</summary>
public class HandleWeaponTypeTag : Component, IClickable, IDraggable, ITurned
{
    /// <summary>None for all weapons, and for what some screens offer beside the types.</summary>
    [Field] WeaponType type;

    /// <summary>Tells those of the same type apart.</summary>
    [Field] int tagNumber;

    [Field] SceneObject newImg;

    /// <summary>Seen while it is the chosen one.</summary>
    [Field] SceneObject onImg;

    ScrollView? scroll;
    bool isScroll;
    Action<WeaponType, int>? clickCallBack;
    WeaponTypeHandle? wheel;

    public CanvasRect Trs => Get<CanvasRect>()!;
    public WeaponType Type => type;
    public int TagNumber => tagNumber;

    public void SetNewImgActive(bool isActive) => newImg.IsActiveSelf = isActive;

    public void SetOn(bool isOn) => onImg.IsActiveSelf = isOn;

    public void SetScroll(ScrollView? view) => scroll = view;

    public void SetClickCallBack(Action<WeaponType, int>? action) => clickCallBack = action;

    public void SetWheel(WeaponTypeHandle? owner) => wheel = owner;

    /// <summary>Keys meet the wheel as one thing: at its chosen tag.</summary>
    public SceneObject? Entry => wheel?.SelectTag?.Object;

    /// <summary>Up and down turn the wheel. What is done with the weapons stands beyond it, to the right, and in workshops also below it.</summary>
    public SceneObject? Turn(Vector2 direction)
    {
        if (direction.X < 0)
            return null;
        var wayOn = direction.X > 0 || direction.Y < 0 && wheel is { LeadsDown: true } ? KeyFocus.FindMain() : null;
        return wayOn ?? (direction.X > 0 ? Object : wheel?.TurnTo(direction.Y).Object);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (isScroll || clickCallBack == null)
            return;
        Director.I.Sound.PlaySe(SeDefine.ScrollMove);
        clickCallBack(type, tagNumber);
    }

    public void OnInitializePotentialDrag(PointerEvent pointer)
    {
        isScroll = false;
        scroll?.OnInitializePotentialDrag(pointer);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        isScroll = true;
        scroll?.OnBeginDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer) => scroll?.OnDrag(pointer);

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isScroll)
            return;
        isScroll = false;
        scroll?.OnEndDrag(pointer);
    }

    protected override void OnFocus(bool focused) => OnEndDrag(new());

    protected override void OnPause(bool paused) => OnEndDrag(new());
}
