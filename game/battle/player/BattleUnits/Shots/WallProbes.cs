namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Where something that bounces feels for the wall it has just met: at its tip and its sides, seen from its middle.</summary>
public readonly record struct WallProbes(Vector2 Tip, Vector2 Side, Vector2 OtherSide)
{
    public static WallProbes OfCircle(float radius) => new(new(radius, 0), new(0, radius), new(0, -radius));

    /// <summary>Looks from each of them as far back as it came, and as far ahead.</summary>
    /// <param name="movement">The way of the last step.</param>
    /// <param name="angle">How far the probes are turned, in degrees.</param>
    public bool FindWall(Vector2 position, Vector2 movement, float scale, float angle, out Hit wall)
    {
        return Look(Tip, out wall) || Look(Side, out wall) || Look(OtherSide, out wall);

        bool Look(Vector2 probe, out Hit wall)
        {
            probe = position + BattleUtility.GetVector(BattleUtility.GetAngle(probe) + angle) * (probe.Length() * scale);
            return Physics.Raycast(probe - movement, movement.Normalized(), 2 * movement.Length(), Layer.GroundPlatformLayerMask, out wall);
        }
    }
}
