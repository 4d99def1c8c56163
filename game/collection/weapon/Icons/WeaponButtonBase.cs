namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon in a list. Held, it opens all about the weapon.</summary>
public class WeaponButtonBase : CommonScrollButton
{
    /// <summary>Seconds.</summary>
    public static readonly float LongPressTime = 0.5f;

    [Field] protected WeaponIcon weaponIcon;

    /// <summary>Lies round the selected one.</summary>
    [Field] protected SceneObject? selectImage;

    protected Vector2 dragBeginPos;

    /// <summary>The way of a drag, once it is clear.</summary>
    protected bool isHorizontal, isVertical;

    float pressTimer;

    public WeaponIcon WeaponIcon => weaponIcon;
    public CanvasRect Trs => Get<CanvasRect>()!;

    /// <summary>In the world: from here and to here weapons fly. Lists hold their buttons by a corner.</summary>
    public Vector2 Middle => Object.Place.World.Apply(Trs.Rect.Center);

    public UserWeaponData? UserWeapon { get; protected set; }

    /// <summary>Its place in the list.</summary>
    public int IndexScroll { get; protected set; } = -1;

    /// <summary>Whether a drag may still move the list. Off, the button has taken it for itself.</summary>
    [Derived]
    public bool IsDrag
    {
        get;
        set
        {
            field = value;
            if (value)
                isHorizontal = isVertical = false;
            else if (!WeaponCommonManager.IsNull)
                WeaponCommonManager.I.HideFlyingIcon();
        }
    }

    /// <summary>Whether a press is being timed.</summary>
    [Derived]
    public bool IsLongPress
    {
        get;
        set
        {
            field = value;
            if (!value)
                pressTimer = 0;
        }
    }

    /// <param name="scroll">The list that takes drags.</param>
    public void Init(ScrollView? scroll)
    {
        IsCover = false;
        SetScroll(scroll);
    }

    public virtual void SetWeaponData(UserWeaponData? userWeapon, int indexScroll)
    {
        if (userWeapon?.Index != UserWeapon?.Index)
            ForgetTap();
        (UserWeapon, IndexScroll) = (userWeapon, indexScroll);
        weaponIcon.SetWeapon(userWeapon);
    }

    public void SetSelect(bool isActive)
    {
        if (selectImage.IsAlive())
            selectImage.IsActiveSelf = isActive;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        IsDrag = true;
        base.OnPointerDown(pointer);
        IsLongPress = IsEnable;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        IsLongPress = false;
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsDrag)
            return;
        IsLongPress = false;
        base.OnBeginDrag(pointer);
    }

    protected override void OnStep()
    {
        if (!IsLongPress)
            return;
        pressTimer += Time.Delta;
        if (pressTimer < LongPressTime)
            return;
        OnPointerExit(new());
        IsLongPress = IsDrag = false;
        if (UserWeapon != null)
            WeaponBehaviourManager.I.OpenDetailsDialog(UserWeapon);
    }

    protected override void OnFocus(bool focused)
    {
        base.OnFocus(focused);
        IsDrag = IsLongPress = false;
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        IsDrag = IsLongPress = false;
    }

    /// <summary>It was meant for the weapon that was seen here.</summary>
    void ForgetTap()
    {
        if (IsDown)
            OnPointerExit(new());
        IsLongPress = false;
        StopRoutines();
        EndPause();
    }
}
