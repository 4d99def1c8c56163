namespace Tessaron.Battle.Weapon;

using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>The ring on which the weapons hang, as thin as a thread. It opens with the first weapon.</summary>
public sealed class WeaponRingLine : LineRenderer
{
    const int Corners = 72;
    const float OpenSpeed = 8;

    PlayerWeaponManager weapons = null!;
    float size;

    protected override void OnCreated()
    {
        weapons = Object.GetAbove<PlayerWeaponManager>()!;
        (PointCount, IsClosed) = (Corners, true);
        for (int i = 0; i < Corners; i++)
            Points[i] = BattleUtility.GetVector(i * 360f / Corners) * PlayerWeaponManager.RotationRadius;
    }

    protected override void OnAfterFrame()
    {
        float goal = weapons.PlayerWeaponInformationList.Count > 0 && !weapons.IsLaidDown ? 1 : 0;
        size += (goal - size) * Easing.Share(OpenSpeed, Time.Delta);
        Object.LocalScale = new(size);
        Object.Position = weapons.DrawnCenter;
    }
}
