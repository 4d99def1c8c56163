/*
 * Keeps one place's current bud, its rest after that bud and how often it has been used, which
 * PvpWeaponOrbManager reads to choose among places.
 */
namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle.Item;
using Tessaron.Pvp.Item;

/// <summary>A place where buds grow, one after the other.</summary>
sealed class WeaponOrbPointData(Vector2 appearancePosition)
{
    const float PointRevivalInterval = 2;

    float revivalTimer;

    /// <summary>The one that stands there now.</summary>
    public PvpWeaponOrb? PvpWeaponOrb { get; private set; }

    public int AppearanceCount { get; private set; }

    public bool IsUsePossible => PvpWeaponOrb == null && revivalTimer <= 0;

    /// <summary>
    /// May run far below zero; DataClear sets it anew when a bud goes.
    /// </summary>
    public void Rest(float delta) => revivalTimer -= delta;

    /// <summary>
    /// Call it only while IsUsePossible holds, or the old bud's end would clear the new one.
    /// </summary>
    public void UseStart(PvpWeaponOrb orb)
    {
        AppearanceCount++;
        PvpWeaponOrb = orb;
        orb.Position = appearancePosition;
        orb.Object.Place.Jump();
        orb.DestroyCallback += DataClear;
    }

    void DataClear(ItemObject orb)
    {
        orb.DestroyCallback -= DataClear;
        (PvpWeaponOrb, revivalTimer) = (null, PointRevivalInterval);
    }
}
