namespace Tessaron.Battle;

using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>A panel over a stopped battle that shows which weapons the hero carries.</summary>
public interface IWeaponCountGroupEvent
{
    /// <summary>Where the counters go.</summary>
    SceneObject WeaponCountGroupParent { get; }

    void SetWeaponCountGroup(WeaponCountGroup weaponCountGroup);
}
