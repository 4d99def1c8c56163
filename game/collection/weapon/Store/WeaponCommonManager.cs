namespace Tessaron.Weapon;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What all screens with lists of weapons share.</summary>
public class WeaponCommonManager : SingletonComponent<WeaponCommonManager>
{
    /// <summary>Where weapons fly that leave their place.</summary>
    [Field] SceneObject iconHidePointTrs;

    public SceneObject IconHidePointTrs => iconHidePointTrs;

    public WeaponAnimaIcon WeaponAnimaIcon => throw new NotImplementedException();

    /// <summary>An empty deck.</summary>
    public List<WeaponAllData> GetDefaultWeaponList()
    {
        var store = WeaponBehaviourManager.I;
        return [.. Enumerable.Range(0, store.DeckLimitCount).Select(slot =>
        {
            var placeholder = store.GetDummyWeaponByIndex(slot)!;
            return new WeaponAllData(placeholder, store.GetWeapon(placeholder.WeaponId), slot);
        })];
    }
}
