namespace Tessaron.Weapon.WeaponUp;

using System.Globalization;
using Tessaron.Engine;

/// <summary>A weapon of the stock in the workshop. Chosen ones are numbered.</summary>
public class WeaponButtonStockUp : WeaponButtonStock
{
    [Field] SceneObject editingTag, editingFrame;

    /// <summary>Its turn among the chosen ones.</summary>
    [Field] Label editIndex;

    /// <summary>The number stands in its place.</summary>
    protected override bool HasRoomForNew => !editingTag.IsActiveSelf;

    /// <param name="clickCoverCallback">For a weapon that can't be chosen.</param>
    public void SetWeaponButtonClick(
        Action<WeaponButtonStockUp> clickIconCallback, Action<WeaponButtonStockUp> clickLockCallback, Action<WeaponButtonStockUp>? clickCoverCallback) =>
        SetClick(() => (IsLockMode ? clickLockCallback : IsCovered ? clickCoverCallback : clickIconCallback)?.Invoke(this));

    public void SetEdited(bool isOn)
    {
        editingTag.IsActiveSelf = editingFrame.IsActiveSelf = isOn;
        SetNewImgActive();
    }

    public void SetEditIndex(int number) => editIndex.Text = number.ToString(CultureInfo.InvariantCulture);
}
