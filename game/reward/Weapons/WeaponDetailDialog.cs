namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>All about a weapon.</summary>
public sealed class WeaponDetailDialog : Component
{
    /// <summary>What the lock on it shows; None for a weapon that can't be locked.</summary>
    public enum LockType { None, Lock, Unlock }

    public WeaponData WeaponData { get; private set; } = new();
    public int WeaponLevel { get; private set; }
    public int Experience { get; private set; }
    public int LimitBreak { get; private set; }

    /// <summary>Whether it only fills a place of a deck.</summary>
    public bool IsDummy { get; private set; }

    /// <param name="blackCavar">Whether all behind it turns darker.</param>
    /// <param name="isResources">Whether its pictures come with the program.</param>
    /// <param name="isLockAllow">Whether a tap on the lock turns it.</param>
    public void SetWeaponData(UserWeaponData userWeaponData, bool blackCavar, bool isResources, bool isLockAllow) => throw new NotImplementedException();

    public void SetWeaponData(int weaponId, int weaponLevel, int experience, int limitBreak, bool isDummy, bool blackCavar, bool isResources, LockType lockType) =>
        throw new NotImplementedException();

    public void SetWeaponData(WeaponData weaponData, int weaponLevel, int experience, int limitBreak, bool isDummy, bool blackCavar, bool isResources, LockType lockType) =>
        throw new NotImplementedException();

    public void Close() => throw new NotImplementedException();

    public void SetCloseAction(Action? action) => throw new NotImplementedException();
}
