/*
 * Extends the weapon wheel with tags that stand for a condition instead of a type. Such a tag has
 * type None and is known by its number, which is looked up in the list given to Init. That entry
 * supplies the name shown on selection and the test that decides whether the tag is marked as new.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>A wheel that offers more than types, such as weapons that are only food.</summary>
public class WeaponTypeHandleOtherAddition : WeaponTypeHandle
{
    Action<WeaponType, int>? typeChangeCallBack;
    IReadOnlyDictionary<int, (Func<UserWeaponData, bool> IsMeant, string Name)> otherWeaponTypeList = new Dictionary<int, (Func<UserWeaponData, bool>, string)>();

    /// <param name="otherWeaponTypeList">What is offered, by the numbers of the tags.</param>
    public void Init(
        List<UserWeaponData> weaponList, Action<WeaponType, int>? typeChangeCallBack,
        IReadOnlyDictionary<int, (Func<UserWeaponData, bool> IsMeant, string Name)> otherWeaponTypeList, WeaponType initType)
    {
        (this.typeChangeCallBack, this.otherWeaponTypeList) = (typeChangeCallBack, otherWeaponTypeList);
        // The base gets no callback of its own, because SetSelect here reports the tag's number
        // along with the type.
        Init(weaponList, null, initType);
    }

    public override void SetNewAnimation(List<UserWeaponData> weaponList)
    {
        base.SetNewAnimation(weaponList);
        // A None tag whose number isn't listed keeps the mark that the base gave it.
        foreach (var tag in weaponTypeList)
            if (tag.Type == WeaponType.None && otherWeaponTypeList.TryGetValue(tag.TagNumber, out var other))
                tag.SetNewImgActive(weaponList.Exists(weapon => weapon.IsNew && other.IsMeant(weapon)));
    }

    public override void SetSelect(HandleWeaponTypeTag tag)
    {
        if (ChangeSelected(tag))
            typeChangeCallBack?.Invoke(tag.Type, tag.TagNumber);
        typeNameText.Text = tag.Type == WeaponType.None && otherWeaponTypeList.TryGetValue(tag.TagNumber, out var other) ? other.Name : NameOf(tag.Type);
    }
}
