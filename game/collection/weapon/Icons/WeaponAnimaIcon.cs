namespace Tessaron.Weapon;

using System.Numerics;

/// <summary>The one icon of a screen that follows a finger, or flies into a place or away from it.</summary>
public class WeaponAnimaIcon : WeaponIcon
{
    public void SetDragStart(float x, float y) => throw new NotImplementedException();

    public void SetPosition(float x, float y, float z) => throw new NotImplementedException();

    public void SetHide() => throw new NotImplementedException();

    public void MoveTo(Action? completed, Vector2 start, Vector2 target) => throw new NotImplementedException();

    public void SetUseOwnPosition() => throw new NotImplementedException();

    public void MoveOut(Vector2 start) => throw new NotImplementedException();
}
