namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// A ring of weapon types that turns under the finger. The one that rests at the marked place is chosen. Its scroll view shows
/// nothing: it only tells how fast the finger moves.
/// </summary>
public class WeaponTypeHandle : Component
{
    public static readonly float TextMaxWidth = 180;

    /// <summary>Sixtieths of a second in which the ring comes to rest.</summary>
    public static readonly int FadeTimes = 5;

    /// <summary>Faster than this when the finger lets go, the ring spins on; slower than the other, it comes to rest.</summary>
    public static readonly float DragRotationSpeed = 1000, FreeRotationMinSpeed = 100;

    /// <summary>The ring turns no faster than at this speed.</summary>
    public static readonly float RotationMinSpeed = 2000;

    /// <summary>Seconds. A shorter flick always reaches the next type.</summary>
    public static readonly float DefaultDragTime = 0.5f;

    /// <summary>Radians in a sixtieth of a second, for a speed of 10,000.</summary>
    public static readonly float SpeedRate = 1.2f;

    const float FramesPerSecond = 60, SpeedUnit = 10_000;

    /// <summary>With the number of tags it says at which angle the chosen one rests.</summary>
    [Field] protected float selectAngle = 40;

    [Field] protected float handleRadius = 140;
    [Field] protected CanvasRect trsCenter, trsSelectingCircle;

    /// <summary>In their order round the ring.</summary>
    [Field] protected List<HandleWeaponTypeTag> weaponTypeList;

    [Field] protected ScrollRectListener scroll;
    [Field] protected Label typeNameText;

    /// <summary>Between these two the name has room.</summary>
    [Field] protected CanvasRect trsTypeNameText, trsTypeNameTextButtom;

    /// <summary>Whether Down leaves it for what is done with the weapons, as soon as that is possible. Up still turns it to any type.</summary>
    [Field] bool leadsDown;

    HandleWeaponTypeTag? dragBeginTag;
    Vector2 centerPos, selectingCirclePos, dragPosition;
    float fixedRad, dragTime;
    Routine? rotationCoro;
    Action<WeaponType>? typeChangeCallBack;

    public bool LeadsDown => leadsDown;
    public HandleWeaponTypeTag? SelectTag { get; private set; }
    public WeaponType SelectType => SelectTag?.Type ?? WeaponType.None;

    /// <summary>May be called again: the new callback takes the place of the old one.</summary>
    public void Init(List<UserWeaponData> weaponList, Action<WeaponType>? typeChangeCallBack, WeaponType initType)
    {
        this.typeChangeCallBack = typeChangeCallBack;
        SetPostionNoneAnimation(initType, 0);
        scroll.Content.Offset = Vector2.Zero;
        scroll.SetDragEvent(OnDragBegin, OnDrag, OnDragEnd, null);
        scroll.Changed = view =>
        {
            SetRotation();
            Director.I.Sound.ScrollOnValueChanged(view);
        };
        foreach (var tag in weaponTypeList)
        {
            tag.SetClickCallBack(SetPostion);
            tag.SetScroll(scroll);
            tag.SetWheel(this);
        }
        SetNewAnimation(weaponList);
    }

    /// <summary>Turns the ring to a choice.</summary>
    public void SetPostion(WeaponType type, int number)
    {
        if (!SetPostionBase(type, number))
            return;
        scroll.Stop();
        Settle();
    }

    /// <summary>To the choice above or below the present one.</summary>
    public HandleWeaponTypeTag TurnTo(float up)
    {
        int count = weaponTypeList.Count, at = weaponTypeList.IndexOf(SelectTag!);
        // From the left side, on which the chosen one rests, the ring's order leads up.
        var next = weaponTypeList[(at + (up > 0 ? 1 : count - 1)) % count];
        next.OnPointerClick(new());
        return next;
    }

    /// <summary>The same at once.</summary>
    public void SetPostionNoneAnimation(WeaponType type, int number)
    {
        if (SetPostionBase(type, number))
            Turn(fixedRad - AngleOf(SelectTag!));
    }

    /// <summary>Marks the types of which there is a new weapon.</summary>
    public virtual void SetNewAnimation(List<UserWeaponData> weaponList)
    {
        var store = WeaponBehaviourManager.I;
        var types = weaponList.Where(weapon => weapon.IsNew).Select(weapon => store.GetWeapon(weapon.WeaponId).WeaponType).ToHashSet();
        foreach (var tag in weaponTypeList)
            tag.SetNewImgActive(tag.Type == WeaponType.None ? types.Count > 0 : types.Contains(tag.Type));
    }

    public virtual void SetSelect(HandleWeaponTypeTag tag)
    {
        if (ChangeSelected(tag))
            typeChangeCallBack?.Invoke(tag.Type);
        typeNameText.Text = NameOf(tag.Type);
    }

    /// <summary>Gives the name as much room as the screen has.</summary>
    public void AutoSetSize()
    {
        float room = trsTypeNameText.Object.LocalPosition.X - trsTypeNameTextButtom.Object.LocalPosition.X;
        typeNameText.Rect.Size = typeNameText.Rect.Size with { X = MathF.Min(TextMaxWidth, room) };
    }

    protected static string NameOf(WeaponType type) => type == WeaponType.None
        ? Localization.GetText(LocalizeSheet.MainMenu, "WeaponFilterList", 1)
        : Localization.GetText(LocalizeSheet.Define, "WeaponTypeList", (int)type);

    /// <summary>False if it was the chosen one already.</summary>
    protected bool ChangeSelected(HandleWeaponTypeTag tag)
    {
        if (tag == SelectTag)
            return false;
        SelectTag?.SetOn(false);
        tag.SetOn(true);
        SelectTag = tag;
        return true;
    }

    bool SetPostionBase(WeaponType type, int number)
    {
        if (SelectTag is { } current && current.Type == type && current.TagNumber == number)
            return false;
        if (weaponTypeList.Find(tag => tag.Type == type && tag.TagNumber == number) is not { } found)
            return false;
        (centerPos, selectingCirclePos) = (trsCenter.Object.LocalPosition, trsSelectingCircle.Object.LocalPosition);
        fixedRad = (selectAngle - 360f / weaponTypeList.Count) * MathF.PI / 180;
        SetSelect(found);
        return true;
    }

    void Settle()
    {
        rotationCoro?.Stop();
        rotationCoro = StartRoutine(SettleRoutine());
    }

    IEnumerator<Wait> SettleRoutine()
    {
        float seconds = FadeTimes / FramesPerSecond, way = MathF.IEEERemainder(fixedRad - AngleOf(SelectTag!), 2 * MathF.PI);
        for (float left = seconds; left > 0; left -= Time.UnscaledDelta)
        {
            Turn(way * MathF.Min(1, Time.UnscaledDelta / seconds));
            yield return Wait.NextFrame;
        }
        Turn(fixedRad - AngleOf(SelectTag!));
    }

    IEnumerator<Wait> SpinRoutine()
    {
        while (MathF.Abs(scroll.Velocity.X) + MathF.Abs(scroll.Velocity.Y) > FreeRotationMinSpeed)
            yield return Wait.NextFrame;
        scroll.Stop();
        Settle();
    }

    void OnDragBegin(PointerEvent pointer)
    {
        rotationCoro?.Stop();
        (dragBeginTag, dragTime, dragPosition) = (SelectTag, 0, pointer.Position);
    }

    void OnDrag(PointerEvent pointer)
    {
        dragPosition = pointer.Position;
        dragTime += Time.UnscaledDelta;
    }

    void OnDragEnd(PointerEvent pointer)
    {
        scroll.Content.Offset = Vector2.Zero;
        rotationCoro?.Stop();
        float velocity = GetVelocity();
        if (SelectTag == dragBeginTag && dragTime < DefaultDragTime && velocity != 0)
        {
            int count = weaponTypeList.Count;
            SetSelect(weaponTypeList[(weaponTypeList.IndexOf(SelectTag!) + (velocity > 0 ? 1 : count - 1)) % count]);
        }
        if (MathF.Abs(velocity) > DragRotationSpeed)
        {
            rotationCoro = StartRoutine(SpinRoutine());
            return;
        }
        scroll.Stop();
        Settle();
    }

    /// <summary>Follows the finger, or glides on after it.</summary>
    void SetRotation()
    {
        float velocity = GetVelocity();
        if (velocity == 0)
            return;
        Turn(MathF.CopySign(SpeedRate * MathF.Min(RotationMinSpeed, MathF.Abs(velocity)) / SpeedUnit, velocity) * Time.UnscaledDelta * FramesPerSecond);
        SetSelect(weaponTypeList.MinBy(tag => Vector2.Distance(tag.Object.LocalPosition, selectingCirclePos))!);
    }

    /// <summary>How fast the finger goes round the middle; above 0 against the clock.</summary>
    float GetVelocity()
    {
        var (x, y) = (scroll.Velocity.X, scroll.Velocity.Y);
        float absX = MathF.Abs(x), absY = MathF.Abs(y);
        float velocity = MathF.CopySign(absX + absY, absX >= absY ? x : y);
        var finger = trsCenter.FromScreen(dragPosition);
        return absX > absY && finger.Y > 0 || absY > absX && finger.X < 0 ? -velocity : velocity;
    }

    float AngleOf(HandleWeaponTypeTag tag)
    {
        var way = (Vector2)tag.Object.LocalPosition - centerPos;
        return MathF.Atan2(way.Y, way.X);
    }

    void Turn(float radians)
    {
        foreach (var tag in weaponTypeList)
        {
            var (sin, cos) = MathF.SinCos(AngleOf(tag) + radians);
            tag.Object.LocalPosition = centerPos + handleRadius * new Vector2(cos, sin);
        }
    }
}
