namespace Tessaron.Data;

using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Where a unit was when it touched something; a replay puts it there again.</summary>
public struct UnitData
{
    [JsonKey("t")] public int PvpGameTime;
    [JsonKey("u")] public UnitType UnitType;

    /// <summary>The side of a player, the number of an enemy.</summary>
    [JsonKey("n")] public int UnitNumber;

    [JsonKey("p")] public IntVector Position;
    [JsonKey("v")] public IntVector Velocity;

    /// <summary>How fast it wanted to move by itself.</summary>
    [JsonKey("uv")] public IntVector UnitVelocity;
}
