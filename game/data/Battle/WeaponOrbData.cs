/*
 * Keeps an orb's X and Y and its two weapons, each turned into a HaveWeaponData.
 */
namespace Tessaron.Data;

using Tessaron.Battle.Gimmick;
using Tessaron.Engine;

/// <summary>An orb with two weapons in a saved battle.</summary>
public sealed class WeaponOrbData
{
    [JsonKey("x")] public float PositionX;
    [JsonKey("y")] public float PositionY;
    [JsonKey("data1")] public HaveWeaponData HaveWeaponData1 = new();
    [JsonKey("data2")] public HaveWeaponData HaveWeaponData2 = new();

    public WeaponOrbData() { }

    public WeaponOrbData(WeaponOrb orb)
    {
        (PositionX, PositionY) = (orb.Object.Position.X, orb.Object.Position.Y);
        // No skill controllers are passed, so both weapons are saved with an empty skill list, but
        // with their level, limit break and experience.
        HaveWeaponData1 = new(orb.PlayerWeaponData1, []);
        HaveWeaponData2 = new(orb.PlayerWeaponData2, []);
    }
}
