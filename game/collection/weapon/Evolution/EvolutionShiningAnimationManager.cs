namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Lets the signs of all weapons shine that can evolve now.</summary>
public sealed class EvolutionShiningAnimationManager : SharedMotion<EvolutionShiningAnimationManager>
{
    static readonly Color StartColor = new ByteColor(255, 255, 100), EndColor = new ByteColor(255, 227, 0);

    [Field] Curve curve;

    protected override Pose PoseAt(float time) => Pose.Rest with { Color = Color.Lerp(StartColor, EndColor, Math.Clamp(curve.At(time), 0, 1)) };
}
