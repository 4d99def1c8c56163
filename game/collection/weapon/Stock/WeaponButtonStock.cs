namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A weapon of a stock, with the marks that it can bear there.</summary>
public abstract class WeaponButtonStock : WeaponButtonBase
{
    public const string OpenAnimation = "Open", NoneAnimation = "NoneStay";

    /// <summary>Marks: never seen before; can't be chosen; locked, and the same as long as taps change it.</summary>
    [Field] SceneObject newImg, cover, lockImage, lockText;

    public bool IsLockMode { get; set; }

    protected bool IsCovered => cover.IsActiveSelf;

    /// <summary>Whether there is room to say that the weapon is new.</summary>
    protected virtual bool HasRoomForNew => true;

    public void ViewLock()
    {
        bool isLocked = UserWeapon is { IsLock: true };
        lockImage.IsActiveSelf = isLocked;
        lockText.IsActiveSelf = isLocked && IsLockMode;
    }

    /// <summary>Locks the weapon, or unlocks it.</summary>
    public void SwitchLock()
    {
        var weapon = UserWeapon!;
        weapon.IsLock = !weapon.IsLock;
        ViewLock();
        DataStore.Weapon.SaveList(weapon);
    }

    public void SetCover(bool isCover) => cover.IsActiveSelf = isCover;

    public void SetNewImgActive() => newImg.IsActiveSelf = UserWeapon is { IsNew: true } && HasRoomForNew;

    public void PlayOpenAnime() => Animator!.Play(OpenAnimation);

    public void PlayNoneAnime() => Animator!.Play(NoneAnimation);
}
