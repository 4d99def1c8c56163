namespace Tessaron.Weapon;

using Tessaron.Engine;

/// <summary>A weapon of the stock beside a deck.</summary>
public class WeaponButtonStockDeck : WeaponButtonBase
{
    public const string PickUpAnimation = "Open", NoneAnimation = "NoneStay";

    /// <summary>Marks: in the deck; never seen before; can't go into a deck; locked, and the same as long as taps change it.</summary>
    [Field] SceneObject editingImage, newImg, cover, lockImage, lockText;

    public bool IsEdited { get; private set; }
    public bool IsLockMode { get; set; }

    public void SetWeaponButtonClick(
        Action<WeaponButtonStockDeck> clickIconCallback, Action<WeaponButtonStockDeck> clickLockCallback, Action<WeaponButtonStockDeck> clickCoverCallback) =>
        SetClick(() => (IsLockMode ? clickLockCallback : cover.IsActiveSelf ? clickCoverCallback : clickIconCallback)(this));

    public void ViewLock()
    {
        bool isLocked = UserWeapon is { IsLock: true };
        lockImage.IsActiveSelf = isLocked;
        lockText.IsActiveSelf = isLocked && IsLockMode;
    }

    public void SetEdited(bool isEd) => editingImage.IsActiveSelf = IsEdited = isEd;

    public void SetCover(bool isCover) => cover.IsActiveSelf = isCover;

    public void SetNewImgActive() => newImg.IsActiveSelf = UserWeapon is { IsNew: true };

    public void PlayPickUpAnime() => Animator!.Play(PickUpAnimation);

    public void PlayNoneAnime() => Animator!.Play(NoneAnimation);
}
