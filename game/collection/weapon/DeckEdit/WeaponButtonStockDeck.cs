namespace Tessaron.Weapon;

using Tessaron.Engine;

/// <summary>A weapon of the stock beside a deck.</summary>
public class WeaponButtonStockDeck : WeaponButtonStock
{
    /// <summary>Says that it is in the deck.</summary>
    [Field] SceneObject editingImage;

    public bool IsEdited { get; private set; }

    public void SetWeaponButtonClick(
        Action<WeaponButtonStockDeck> clickIconCallback, Action<WeaponButtonStockDeck> clickLockCallback, Action<WeaponButtonStockDeck> clickCoverCallback) =>
        SetClick(() => (IsLockMode ? clickLockCallback : IsCovered ? clickCoverCallback : clickIconCallback)(this));

    public void SetEdited(bool isEd) => editingImage.IsActiveSelf = IsEdited = isEd;
}
