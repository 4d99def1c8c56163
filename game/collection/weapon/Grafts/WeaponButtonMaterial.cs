namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using System.Globalization;
using Tessaron.Engine;

/// <summary>A place for a twin that is grafted onto a weapon. The places overlap like cards in a hand.</summary>
public sealed class WeaponButtonMaterial : WeaponButtonSet
{
    /// <summary>How much lower the last twin lies than the first.</summary>
    const float PosYPlus = -15;

    /// <summary>Seen on the twin that was chosen last.</summary>
    [Field] SceneObject editingTag, outsideGroup;

    /// <summary>Its turn among the chosen ones.</summary>
    [Field] Label editIndex;

    /// <summary>Where it lies as the first one.</summary>
    float posYBase;

    /// <param name="index">Its turn, from 0 on. Later ones lie on top.</param>
    public void SetMaterialNumber(int index)
    {
        editIndex.Text = (index + 1).ToString(CultureInfo.InvariantCulture);
        int last = WeaponUpManager.I.MaterialsList.Count - 1;
        editingTag.IsActiveSelf = outsideGroup.IsActiveSelf = index == last;
        Trs.Offset = Trs.Offset with { Y = posYBase + (index == 0 ? 0 : PosYPlus * index / last) };
        Object.SiblingIndex = index;
    }

    public override void ClearWeapon()
    {
        base.ClearWeapon();
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        posYBase = Trs.Offset.Y;
    }
}
