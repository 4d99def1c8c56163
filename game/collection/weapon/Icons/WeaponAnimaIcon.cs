namespace Tessaron.Weapon;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The one icon of a screen that follows a finger, or flies into a place or away from it.</summary>
public class WeaponAnimaIcon : WeaponIcon
{
    /// <summary>World units in a sixtieth of a second.</summary>
    public static readonly float EquipAniMoveSpeed = 1, RemoveAniMoveSpeed = 0.5f;

    const float StepsPerSecond = 60;

    [Field] SceneObject obj;
    [Field] CanvasRect trs;
    [Field] CanvasGroup canvasGroup;

    Routine? flight;
    Action? cmopletedCallBack;
    bool isUseOwnPos;

    public void SetDragStart(float x, float y)
    {
        EndFlight();
        trs.Pivot = new(0.5f);
        SetPosition(x, y, 0);
        obj.IsActiveSelf = true;
    }

    /// <param name="x">In pixels of the window, like y.</param>
    public void SetPosition(float x, float y, float z) =>
        trs.Offset = trs.Parent!.FromScreen(new(x, y));

    public void SetHide()
    {
        if (!obj.IsActiveSelf)
            return;
        EndFlight();
        obj.IsActiveSelf = false;
    }

    /// <summary>Flies from one place in the world to another.</summary>
    /// <param name="completed">Called once, also if the flight is broken off.</param>
    public void MoveTo(Action? completed, Vector2 start, Vector2 target)
    {
        EndFlight();
        cmopletedCallBack = completed;
        Fly(start, target, EquipAniMoveSpeed, isFading: false);
    }

    /// <summary>The next flight out starts where the icon is now.</summary>
    public void SetUseOwnPosition() => isUseOwnPos = true;

    /// <summary>Flies out of the screen.</summary>
    public void MoveOut(Vector2 start)
    {
        EndFlight();
        Fly(isUseOwnPos ? Position : start, WeaponCommonManager.I.IconHidePointTrs.Position, RemoveAniMoveSpeed, isFading: true);
        isUseOwnPos = false;
    }

    void Fly(Vector2 start, Vector2 target, float speed, bool isFading)
    {
        obj.IsActiveSelf = true;
        trs.Pivot = new(0.5f);
        Position = start;
        flight = StartRoutine(Move(start, target, speed, isFading));
    }

    IEnumerator<Wait> Move(Vector2 start, Vector2 target, float speed, bool isFading)
    {
        float distance = Vector2.Distance(start, target);
        for (float travelled = 0; travelled < distance; travelled += speed * StepsPerSecond * Time.UnscaledDelta)
        {
            Position = Vector2.Lerp(start, target, travelled / distance);
            if (isFading)
                canvasGroup.Alpha = 1 - travelled / distance;
            yield return Wait.NextFrame;
        }
        Position = target;
        yield return Wait.NextFrame;
        EndFlight();
    }

    /// <summary>One that is under way counts as arrived.</summary>
    void EndFlight()
    {
        if (flight == null)
            return;
        flight.Stop();
        flight = null;
        obj.IsActiveSelf = false;
        canvasGroup.Alpha = 1;
        var completed = cmopletedCallBack;
        cmopletedCallBack = null;
        completed?.Invoke();
    }
}
